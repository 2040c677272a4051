import type { MenuProduct } from '@/utils/transform/transformProduct';

/** A dish as the product picker shows it. */
export type PickerProduct = MenuProduct & {
  /** `canDecimal`: sold by weight, so quantities may have decimals. */
  unit?: { id: number; name: string; type: number | string; canDecimal: boolean };
};

/** A list from the local database. It always has a single page. */
export type LocalProductPage = {
  data: PickerProduct[];
  total: number;
  current_page: 1;
  last_page: 1;
  canLoadMore: false;
  requesting: boolean;
};

export function toPickerProduct(product: MenuProduct): PickerProduct {
  const { productUnit, price, priceDiscount } = product;
  const shown = { ...product, price: priceDiscount || price };
  if (!productUnit) return shown;
  const { id, name, type } = productUnit;
  return { ...shown, unit: { id, name, type, canDecimal: String(type) === '2' }, unitName: name };
}

export const toLocalProductPage = (data: PickerProduct[], requesting = false): LocalProductPage => ({
  data,
  total: data.length,
  current_page: 1,
  last_page: 1,
  canLoadMore: false,
  requesting,
});
