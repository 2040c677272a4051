/*
 * Turns the entries of a menu file into dishes for the local database. parseProductList checks
 * that the file is a list and drops nulls, then parseProduct reads each dish and hands its extras
 * to parseProductExtraList. Whole numbers that can't be read become 0.
 */
import { withoutNulls } from '../withoutNulls';
import { flag, type SentNumber, whole } from './readers';
import type { MenuProduct, ProductExtraOption, RawProduct } from './transformProduct';

export type MenuFileProduct = Omit<RawProduct, 'product_unit' | 'preparationTime'> & {
  product_unit?: { id?: SentNumber; name?: string | null; type?: number | string } | null;
  /**
   * Unknown because the items are passed on unread, apart from the removal of nulls.
   */
  product_set_items?: unknown;
};

/** The local database can't store NaN. */
const wholeOrZero = (value: unknown) => whole(value) || 0;

/**
 * Copies just these two fields, so whatever else the file has for an extra isn't stored.
 */
export const parseProductExtra = ({ id, name }: ProductExtraOption): ProductExtraOption => ({ id, name });

/**
 * Nulls must go before the mapping, since parseProductExtra destructures its argument and would
 * throw on null.
 */
export const parseProductExtraList = (extras: unknown): ProductExtraOption[] =>
  Array.isArray(extras) ? withoutNulls<ProductExtraOption>(extras).map(parseProductExtra) : [];

export function parseProduct(raw: MenuFileProduct): MenuProduct {
  // Without a unit both unitName and productUnit stay undefined; a unit without a name gives ''.
  const unit = raw.product_unit;
  return {
    id: wholeOrZero(raw.id),
    shortName: raw.short_name || '',
    name: raw.name ?? '',
    price: wholeOrZero(raw.price),
    priceDiscount: raw.price_discount ? wholeOrZero(raw.price_discount) : null,
    unitId: wholeOrZero(raw.product_unit_id),
    sellingUnitType: wholeOrZero(raw.selling_unit_type),
    productExtras: parseProductExtraList(raw.product_extras),
    preparationTime: Number(raw.preparation_time) || 0,
    needProcess: flag(raw.need_to_be_processed),
    returnable: flag(raw.returnable),
    restaurantIds: Array.isArray(raw.restaurant_ids) ? raw.restaurant_ids.join(',') : '',
    isBestSeller: flag(raw.best_seller),
    unitName: unit ? (unit.name ?? '') : undefined,
    productUnit: unit
      ? { id: wholeOrZero(unit.id || raw.product_unit_id), name: unit.name ?? '', type: unit.type ?? 0 }
      : undefined,
    isProductSet: flag(raw.is_product_set),
    productSetItems: Array.isArray(raw.product_set_items) ? withoutNulls(raw.product_set_items) : undefined,
  };
}

/** The dishes of a menu file. Throws for anything but a list. */
export function parseProductList(file: unknown): MenuProduct[] {
  if (!Array.isArray(file)) throw new TypeError('Tệp thực đơn không hợp lệ');
  return withoutNulls<MenuFileProduct>(file).map(parseProduct);
}
