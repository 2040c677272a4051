import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import NumberFormat from '@/components/widgets/NumberFormat';
import { R } from '@/theme/R';

const { colors, values } = R;

type Props = { label?: string; amount?: number; onPress?: () => void; children?: ReactNode };

/** A row of the bill: a label, `children` below it, and an amount. It is black if it is above 0, otherwise red. */
export function PricedRow({ label, amount, onPress, children }: Props) {
  const isOwed = !!amount && amount > 0;
  return (
    // Not a button for screen readers: a tap does nothing, or only closes the dish that is open above.
    <CTouchable accessible={false} disabled={!onPress} onPress={onPress} style={styles.row}>
      <View style={styles.texts}>
        <CText size="small">{label}</CText>
        {children}
      </View>
      <CText type={isOwed ? 'medium' : 'light'} color={isOwed ? colors.black() : colors.red}>
        <NumberFormat isMoney value={amount} />
      </CText>
    </CTouchable>
  );
}

const styles = StyleSheet.create({
  row: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    gap: values.paddingSmall,
    paddingVertical: values.paddingSmall,
    paddingHorizontal: values.padding,
    backgroundColor: colors.white(),
  },
  texts: { flex: 1, gap: values.paddingMicro },
});
