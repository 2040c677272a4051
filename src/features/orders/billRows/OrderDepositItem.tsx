/*
 * Draws the deposit as a negative amount with its payment method below the label, or the remaining
 * price as it is.
 */
import { StyleSheet } from 'react-native';
import { CText } from '@/components/CText';
import { R } from '@/theme/R';
import type { OrderDeposit } from '@/utils/transform/transformOrderDetail';
import { PricedRow } from './PricedRow';

type Props = {
  itemKey: 'deposit' | 'remainingPrice';
  /** Only for the `itemKey` "deposit". */
  deposit?: OrderDeposit;
  value?: number | string | null;
};

/** A deposit, or what is still to be paid. */
export function OrderDepositItem({ itemKey, deposit, value }: Props) {
  // Null, undefined and text that isn't a number all become 0, and "200000" becomes 200000, so the
  // negation below works on a number.
  const amount = Number(value) || 0;
  if (itemKey === 'remainingPrice') return <PricedRow label="Cần thu" amount={amount} />;
  const method = deposit?.payment_method?.name;
  // The minus makes `PricedRow` draw a paid deposit in red. Without a method's name only the label
  // is shown.
  return (
    <PricedRow label="Đã đặt cọc" amount={-amount}>
      {!!method && (
        <CText size="small" color={R.colors.red} style={styles.method}>
          {method}
        </CText>
      )}
    </PricedRow>
  );
}

const styles = StyleSheet.create({ method: { textTransform: 'capitalize' } });
