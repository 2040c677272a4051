/** What one unit costs: the discounted price when there is one. */
export const unitPrice = (product: { price: number; priceDiscount: number | null }): number =>
  product.priceDiscount || product.price;

export const lineTotal = (price: number, quantity: number): number => price * quantity;

/** What stays on the bill; without the noise of binary fractions (0.3 less 0.1 is 0.2). */
export const quantityAfterReturn = (quantity: number, returned: number): number =>
  Number((quantity - returned).toFixed(6));
