import { DISCOUNT_TYPE } from '@/utils/orders/orderConstants';
import { lineTotal } from '@/utils/transform/lineMoney';
import type { OrderProduct } from '@/utils/transform/transformOrderProduct';

export type PricedLine = Pick<
  OrderProduct,
  | 'quantity'
  | 'returned_quantity'
  | 'giftQuantity'
  | 'flashSaleId'
  | 'flashSaleDiscountType'
  | 'flashSaleDiscountAmount'
  | 'flashSaleMaxDiscountAmount'
  | 'flashSaleQuantity'
  | 'flash_sale_max_discount_quantity'
> & { product?: { price: number } };

/** Sale amounts arrive as numbers and as texts. */
const amount = (value: unknown): number => Number(value) || 0;

/** What one unit costs without a flash sale. */
const basePrice = ({ product }: PricedLine): number => product?.price ?? 0;

/** What one unit costs in the line's flash sale, if it is in one. */
export function salePrice(line: PricedLine): number {
  const base = basePrice(line);
  if (!line.flashSaleId) return base;
  const discount = amount(line.flashSaleDiscountAmount);
  const type = amount(line.flashSaleDiscountType);
  if (type === DISCOUNT_TYPE.fixed) return base - discount;
  if (type !== DISCOUNT_TYPE.percentage) return base;
  const cut = (base * discount) / 100;
  const cap = amount(line.flashSaleMaxDiscountAmount);
  return base - (cap > 0 ? Math.min(cap, cut) : cut);
}

/** Units of one line that cost the same. */
export type LinePart = { isFlash: boolean; quantity: number; price: number; total: number };

const part = (isFlash: boolean, quantity: number, price: number): LinePart => ({
  isFlash,
  quantity,
  price,
  total: lineTotal(price, quantity),
});

/** The line as it is charged: in two parts when only some of its units get the flash price. */
export function lineParts(line: PricedLine, isReturn = false): LinePart[] {
  const isFlash = !!line.flashSaleId;
  const returned = isReturn ? amount(line.returned_quantity) : 0;
  if (returned > 0) return [part(isFlash, returned, salePrice(line))];

  const { quantity } = line;
  const most = amount(line.flash_sale_max_discount_quantity);
  const isOverMost = most > 0 && quantity > most;
  if (!isFlash || !(isOverMost || amount(line.giftQuantity) > 0)) return [part(isFlash, quantity, salePrice(line))];

  // The line may now have fewer units than were sold at that price: some were returned, or the order is being changed.
  const atSale = Math.min(quantity, isOverMost ? most : amount(line.flashSaleQuantity));
  return [part(true, atSale, salePrice(line)), part(false, quantity - atSale, basePrice(line))];
}
