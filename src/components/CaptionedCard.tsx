/*
 * Stacks a caption, announced as a header, above a white box that holds the children.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import { R } from '@/theme/R';

const { values } = R;

/** A white card under its bold caption. */
export const CaptionedCard = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={styles.section}>
    <CText type="bold" accessibilityRole="header">
      {title}
    </CText>
    <View style={styles.card}>{children}</View>
  </View>
);

/**
 * The gap of `section` parts caption and card; the gap of `card` parts the children, so they need
 * no margins of their own.
 */
const styles = StyleSheet.create({
  section: { gap: values.paddingSmall },
  card: {
    padding: values.padding,
    gap: values.paddingSmall,
    borderRadius: values.borderRadiusLarge,
    backgroundColor: R.colors.white(),
  },
});
