/*
 * Draws a red box with a title, a hint and, below them, optional children such as a button that
 * solves the problem. It has the alert role so that screen readers can treat it as important.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import { R } from '@/theme/R';

const { colors, values } = R;

/** Says why the VAT invoice can't be written yet, and what to do about it. */
export const InvoiceWarning = ({ title, hint, children }: { title: string; hint: string; children?: ReactNode }) => (
  <View accessibilityRole="alert" style={styles.box}>
    <CText type="medium" size="small" lineHeight="medium" color={colors.red}>
      {title}
    </CText>
    <CText size="small" lineHeight="medium" color={colors.red}>
      {hint}
    </CText>
    {children}
  </View>
);

/**
 * The background is the same red at 5 percent opacity, which keeps the red text readable.
 */
const styles = StyleSheet.create({
  box: {
    gap: values.paddingSmall,
    padding: 12,
    borderWidth: 1,
    borderColor: colors.red,
    borderRadius: values.borderRadiusLarge,
    backgroundColor: colors.colorWithAlpha({ color: colors.red, alpha: 0.05 }),
  },
});
