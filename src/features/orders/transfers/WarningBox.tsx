/*
 * Shows a single string in a rounded box whose text and background colours come from the same
 * status entry.
 */
import { StyleSheet } from 'react-native';
import { CText } from '@/components/CText';
import { R } from '@/theme/R';
import { transferStatusColors } from '../payment/transferColors';

const red = transferStatusColors[3];

/** Something about a transfer that needs a closer look. */
export const WarningBox = ({ children }: { children: string }) => (
  <CText size="small" lineHeight="medium" color={red.text} style={styles.box}>
    {children}
  </CText>
);

/**
 * `overflow: 'hidden'` clips the background to the rounded corners, which iOS needs for text.
 */
const styles = StyleSheet.create({
  box: { padding: 10, borderRadius: R.values.borderRadiusLarge, backgroundColor: red.background, overflow: 'hidden' },
});
