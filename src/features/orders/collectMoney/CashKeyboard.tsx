/*
 * Draws a key for each banknote and reports the value of the one tapped. It keeps no sum: the
 * owner of `onAmountTap` decides what a tap does, and has to pass a stable function for `memo` to
 * help.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import { R } from '@/theme/R';

/**
 * Each value is also the React key, so it must be unique.
 */
const NOTES = [500_000, 200_000, 100_000, 50_000, 20_000, 10_000, 5000, 2000, 1000];

/** A key for each note, to count what the guest hands over. */
export const CashKeyboard = memo(function CashKeyboard({ onAmountTap }: { onAmountTap: (value: number) => void }) {
  return (
    <View style={styles.keys}>
      {NOTES.map((value) => (
        <CTouchable key={value} accessibilityRole="button" style={styles.key} onPress={() => onAmountTap(value)}>
          <CText type="medium">{value / 1000}K</CText>
        </CTouchable>
      ))}
    </View>
  );
});

/**
 * At 30% of the width three keys fit into a row, so nine notes fill three rows.
 */
const styles = StyleSheet.create({
  keys: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  key: {
    flexGrow: 1,
    flexBasis: '30%',
    height: 48,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: R.values.borderRadiusLarge,
    backgroundColor: R.colors.darkBlue04,
  },
});
