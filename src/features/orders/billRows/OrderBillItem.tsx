/*
 * Turns one field of an order's bill into a `PricedRow`. The field's name picks the label and
 * decides the sign: discounts arrive as positive amounts and are negated here, which makes the row
 * draw them in red. Only the coupon's discount also names where it comes from.
 */
import { StyleSheet } from 'react-native';
import { CText } from '@/components/CText';
import { R } from '@/theme/R';
import type { CouponCustomer, OrderBill } from '@/utils/transform/transformOrderBill';
import { createTranslator } from '@/utils/translations';
import { PricedRow } from './PricedRow';

const text = createTranslator('order_detail');

/**
 * The inner type admits only fields of `OrderBill`, so a misspelled key doesn't compile. The outer
 * type takes any string, so `get` accepts `itemKey` as it comes.
 */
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
  /** Names of the applied promotions, one per line. */
  campaignName?: string | null;
  onPress?: () => void;
};

/** One amount of an order's bill. */
export function OrderBillItem({ itemKey, itemValue: [value, coupon], campaignName, onPress }: Props) {
  const label = LABELS.get(itemKey);
  const isCoupon = itemKey === 'discountCoupon';
  const isDiscount = isCoupon || itemKey === 'discountMembership';
  // Promotions win over the coupon's own name. With `||`, an empty campaign name falls back to the
  // coupon as null does.
  const source = campaignName || coupon?.coupon?.name;
  // A key without a label gets no amount either. A coupon discount of 20000 is passed on as
  // -20000.
  return (
    <PricedRow label={label} amount={label === undefined ? undefined : isDiscount ? -value : value} onPress={onPress}>
      {isCoupon && !!source && (
        <CText
          type={campaignName ? 'italic' : 'regular'}
          size={campaignName ? 'micro' : 'small'}
          lineHeight="medium"
          color={R.colors.red}
          style={styles.source}
        >
          {source}
        </CText>
      )}
    </PricedRow>
  );
}

const styles = StyleSheet.create({ source: { textTransform: 'capitalize' } });
