/*
 * Lays out a white rounded card for the rows it is given, under an optional caption. Without a
 * title, or with an empty one, the card stands alone.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import { R } from '@/theme/R';

const SectionLabel = ({ title }: { title: string }) => (
  <CText type="semiBold" size="tiny" color={R.colors.darkBlue64} accessibilityRole="header" style={styles.caption}>
    {title.toUpperCase()}
  </CText>
);

/** A card of menu rows under its caption. */
export const Section = ({ title, children }: { title?: string; children: ReactNode }) => (
  <View>
    {title ? <SectionLabel title={title} /> : null}
    <View style={styles.card}>{children}</View>
  </View>
);

/**
 * The hidden overflow clips the rows, which would otherwise draw over the card's rounded corners.
 */
const styles = StyleSheet.create({
  caption: { marginLeft: 4, marginBottom: 8, letterSpacing: 0.6 },
  card: { borderRadius: 14, backgroundColor: 'white', overflow: 'hidden' },
});
