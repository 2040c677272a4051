import type { CouponCustomer, OrderBill } from './transformOrderBill';

const extras = ['priceShip', 'codCommissionFee', 'discountCoupon', 'discountMembership', 'totalVatExportFee'] as const;

type BillRowKey = 'priceOriginal' | (typeof extras)[number] | 'totalPrice';
/** The rows in the order in which they are shown: each has its amount, the coupon's also the coupon's details. */
export type OrderBillRows = Partial<Record<BillRowKey, [amount: number, couponCustomer?: CouponCustomer | null]>>;

const isAbove0 = (value: unknown) => typeof value === 'number' && value > 0;

/** The rows of a bill, or null if there is nothing to show. A bill without fees and discounts has only its total. */
export function shouldShowOrderBill(bill?: Partial<OrderBill> | null): OrderBillRows | null {
  if (!bill) return null;
  const keys: BillRowKey[] = extras.some((key) => isAbove0(bill[key]))
    ? ['priceOriginal', ...extras, 'totalPrice']
    : ['totalPrice'];
  const rows = keys
    .filter((key) => isAbove0(bill[key]))
    .map((key) => [key, key === 'discountCoupon' ? [bill[key], bill.couponCustomer] : [bill[key]]]);
  return rows.length ? (Object.fromEntries(rows) as OrderBillRows) : null;
}
