import { decimal } from './readers';

/** The price of one unit: the discounted price if there is one. */
export const unitPrice = (product: { price: number; priceDiscount: number | null }): number =>
  product.priceDiscount || product.price;

export const lineTotal = (price: number, quantity: number): number => price * quantity;

/** Removes floating-point errors: 0.3 − 0.1 gives 0.2. */
const exact = (quantity: number) => Number(quantity.toFixed(6));

/** The quantity that stays on the bill. */
export const quantityAfterReturn = (quantity: number, returned: number): number => exact(quantity - returned);

/** The quantity that the service has for a line, returned units included. */
export const quantityBeforeReturn = (line: { quantity: number | string; returnedOff?: number }): number =>
  exact(decimal(line.quantity) + (line.returnedOff ?? 0));
