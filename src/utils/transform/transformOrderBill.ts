/*
 * Reads the amounts of a bill and the coupon used for it. transformOrderBill converts each amount
 * with money and passes the nested coupon record down through transformCouponCustomer to
 * transformCoupon. Nothing is added up here: the total is the one that the service sent.
 */
import { money, type SentNumber } from './readers';

export type Coupon = { id: number; name: string };
export type CouponCustomer = { id: number; coupon: Coupon | null };

export type OrderBill = {
  priceShip: number;
  priceOriginal: number;
  totalPrice: number;
  totalVatExportFee: number;
  codCommissionFee: number;
  discountCoupon: number;
  couponCustomer: CouponCustomer | null;
  discountMembership: number;
};

type RawCoupon = { id?: number; name?: string | null };
type RawCouponCustomer = { id?: number; coupon?: RawCoupon | null };
/**
 * An order in full has these fields at its top level, so the whole order record can be passed as
 * the bill.
 */
export type RawOrderBill = {
  price_ship?: SentNumber;
  price_original?: SentNumber;
  total_price?: SentNumber;
  total_vat_export_fee?: SentNumber;
  cod_commission_fee?: SentNumber;
  discount_coupon?: SentNumber;
  coupon_customer?: RawCouponCustomer | null;
  discount_membership?: SentNumber;
};

export const transformCoupon = (raw?: RawCoupon | null): Coupon | null =>
  raw ? { id: raw.id as number, name: raw.name || '' } : null;

/**
 * Null without a record; a record without a coupon keeps its id and has a null coupon.
 */
export const transformCouponCustomer = (raw?: RawCouponCustomer | null): CouponCustomer | null =>
  raw ? { id: raw.id as number, coupon: transformCoupon(raw.coupon) } : null;

export const transformOrderBill = (raw?: RawOrderBill | null): OrderBill => ({
  priceShip: money(raw?.price_ship),
  priceOriginal: money(raw?.price_original),
  totalPrice: money(raw?.total_price),
  totalVatExportFee: money(raw?.total_vat_export_fee),
  codCommissionFee: money(raw?.cod_commission_fee),
  discountCoupon: money(raw?.discount_coupon),
  couponCustomer: transformCouponCustomer(raw?.coupon_customer),
  discountMembership: money(raw?.discount_membership),
});
