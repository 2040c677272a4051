import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import NumberFormat from '@/components/widgets/NumberFormat';
import { R } from '@/theme/R';
import type { CouponCustomer, OrderBill } from '@/utils/transform/transformOrderBill';
import type { OrderDeposit } from '@/utils/transform/transformOrderDetail';
import { translationsOf } from '@/utils/translations';

const { colors, values } = R;

const text = translationsOf('order_detail');

const LABELS: ReadonlyMap<string, string> = new Map<keyof OrderBill, string>([
  ['priceOriginal', text('bill_temporary')],
  ['priceShip', text('bill_ship')],
  ['codCommissionFee', text('cod_commission_fee')],
  ['discountCoupon', text('bill_discount_coupon')],
  ['discountMembership', text('bill_discount_membership')],
  ['totalVatExportFee', text('bill_service')],
  ['totalPrice', text('bill_final')],
]);

type Props = {
  /** A field of `OrderBill`. */
  itemKey: string;
  /** The amount; for the coupon's discount also the coupon. */
  itemValue: readonly [amount: number, coupon?: CouponCustomer | null];
  /** Names of the applied promotions, one a line. */
  campaignName?: string | null;
  onPress?: () => void;
};

/** One amount of an order's bill. */
export function OrderBillItem({ itemKey, itemValue: [value, coupon], campaignName, onPress }: Props) {
  const label = LABELS.get(itemKey);
  const isCoupon = itemKey === 'discountCoupon';
  const isDiscount = isCoupon || itemKey === 'discountMembership';
  const source = campaignName || coupon?.coupon?.name;
  return (
    <PricedRow label={label} amount={label === undefined ? undefined : isDiscount ? -value : value} onPress={onPress}>
      {isCoupon && !!source && (
        <CText
          type={campaignName ? 'italic' : 'regular'}
          size={campaignName ? 'micro' : 'small'}
          lineHeight="medium"
          color={colors.red}
          style={styles.source}
        >
          {source}
        </CText>
      )}
    </PricedRow>
  );
}

type PricedRowProps = { label?: string; amount?: number; onPress?: () => void; children?: ReactNode };

/** A label, what stands under it, and an amount: black when money is asked for, red otherwise. */
function PricedRow({ label, amount, onPress, children }: PricedRowProps) {
  const isOwed = !!amount && amount > 0;
  return (
    // A row that does nothing is no button.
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

type OrderDepositItemProps = {
  itemKey: 'deposit' | 'remainingPrice';
  /** Of a deposit. */
  deposit?: OrderDeposit;
  value?: number | string | null;
};

/** A deposit, or what is still to be paid. */
export function OrderDepositItem({ itemKey, deposit, value }: OrderDepositItemProps) {
  const amount = Number(value) || 0;
  if (itemKey === 'remainingPrice') return <PricedRow label="Cần thu" amount={amount} />;
  const method = deposit?.payment_method?.name;
  return (
    <PricedRow label="Đã đặt cọc" amount={-amount}>
      {!!method && (
        <CText size="small" color={colors.red} style={styles.source}>
          {method}
        </CText>
      )}
    </PricedRow>
  );
}

const styles = StyleSheet.create({
  source: { textTransform: 'capitalize' },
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
