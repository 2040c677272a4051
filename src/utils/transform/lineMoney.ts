import { decimal } from './readers';

/** What one unit costs: the discounted price when there is one. */
export const unitPrice = (product: { price: number; priceDiscount: number | null }): number =>
  product.priceDiscount || product.price;

export const lineTotal = (price: number, quantity: number): number => price * quantity;

/** Without the noise of binary fractions: 0.3 less 0.1 is 0.2. */
const exact = (quantity: number) => Number(quantity.toFixed(6));

/** What stays on the bill. */
export const quantityAfterReturn = (quantity: number, returned: number): number => exact(quantity - returned);

/** What the service has of a line, returned units included. */
export const quantityBeforeReturn = (line: { quantity: number | string; returnedOff?: number }): number =>
  exact(decimal(line.quantity) + (line.returnedOff ?? 0));
