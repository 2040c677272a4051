import { roundDecimals } from '@/utils/decimals';
import type { ProductSetItem } from '@/utils/transform/transformProduct';

type RawProduct = {
  name?: string | null;
  quantity?: number | string;
  unit?: string | null;
  /** The price of one unit, after the dish's own discount. */
  discount_price?: number | string | null;
  /** The price of the whole line. */
  price?: number | string | null;
  product_set_items?: ProductSetItem[] | null;
};
type RawBillPreview = Partial<{
  products: RawProduct[] | null;
  price_original: number | string;
  price_ship: number | string;
  total_vat_export_fee: number | string;
  total_price: number | string;
}>;

const numberOf = (value: unknown) => Number(value) || 0;

const readProduct = ({ name, quantity, unit, discount_price, price, product_set_items }: RawProduct) => ({
  name: name || 'Món',
  quantity,
  unit,
  unitPrice: numberOf(discount_price),
  price: numberOf(price),
  setItems: product_set_items ?? [],
});

/** Reads the service's amounts for a new order. Missing ones count as 0. */
export function readBillPreview(raw: RawBillPreview = {}) {
  const products = raw.products ?? [];
  const [subtotal, fee, shipping, total] = [
    numberOf(raw.price_original),
    numberOf(raw.total_vat_export_fee),
    numberOf(raw.price_ship),
    numberOf(raw.total_price),
  ];
  return {
    products: products.map(readProduct),
    // Quantities can be weights: rounding removes floating-point errors from their sum.
    dishCount: roundDecimals(
      products.reduce((count, { quantity }) => count + numberOf(quantity), 0),
      3,
    ),
    subtotal,
    fee,
    shipping,
    discount: Math.max(0, subtotal + fee + shipping - total),
    total,
  };
}
export type BillPreview = ReturnType<typeof readBillPreview>;
