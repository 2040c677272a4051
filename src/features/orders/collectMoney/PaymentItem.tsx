/*
 * Lays out a method's name, its formatted amount and a remove button in one row; `onRemove` takes
 * no argument, so the parent must bind it to the right line.
 */
import { StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import { RoundIconButton } from '@/components/hrm';
import { R } from '@/theme/R';
import { formatAmount } from '@/utils/money';
import type { PaymentMethod } from '@/utils/orders/paymentRecords';

type Props = { paymentMethod: PaymentMethod; amount: number; onRemove: () => void };

/** One of the entered payments, with a button that removes it. */
export const PaymentItem = ({ paymentMethod, amount, onRemove }: Props) => (
  <View style={styles.row}>
    <CText size="small" numberOfLines={2} style={styles.name}>
      {paymentMethod.name}
    </CText>
    <CText type="bold">{formatAmount(amount)}</CText>
    <RoundIconButton
      icon="close"
      label={`Bỏ ${paymentMethod.name}`}
      size={28}
      iconSize={16}
      color={R.colors.darkBlue64}
      background={R.colors.darkBlue08}
      onPress={onRemove}
    />
  </View>
);

/**
 * The name takes the width that is left and wraps to two lines at most, so a long one leaves room
 * for the amount and the button.
 */
const styles = StyleSheet.create({
  row: { minHeight: 48, flexDirection: 'row', alignItems: 'center', gap: 12, paddingLeft: 12, paddingRight: 10 },
  name: { flex: 1 },
});
