/*
 * Turns raw dish records, with fields that may be missing or null, into complete `Product`
 * objects, so that screens needn't check each field. `transformProductList` applies
 * `transformProduct` to the entries of a list, and that in turn hands the nested extras to
 * `transformProductExtraList`. The mappers keep no state and don't change their input. A missing
 * record goes through the same path as an empty one and gives a product of defaults, not null.
 */
import { flag, list, type SentNumber, whole } from './readers';

export type ProductExtraOption = { id: number; name: string };

/** A dish of the menu. */
export type Product = {
  id: number;
  shortName: string;
  name: string;
  price: number;
  /**
   * Null stands for no discount; a sent 0 ends as null too.
   */
  priceDiscount: number | null;
  unitId: number;
  sellingUnitType: number;
  productExtras: ProductExtraOption[];
  /** Minutes. */
  preparationTime: number;
  needProcess: boolean;
  returnable: boolean;
  /** Joined by commas. */
  restaurantIds: string;
  isBestSeller: boolean;
  unitName: string;
  isProductSet: boolean;
};

/** A dish of a set. */
export type ProductSetItem = { id: number; name: string; quantity: number };

/** A dish of the menu on the phone, as read from the menu file or the local database. */
export type MenuProduct = Omit<Product, 'unitName' | 'isProductSet'> & {
  unitName?: string;
  productUnit?: { id: number; name: string; type: number | string };
  isProductSet?: boolean | null;
  productSetItems?: ProductSetItem[];
};

type RawFlag = SentNumber | boolean;
type RawExtra = { id?: number; name?: string | null };
export type RawProduct = {
  id?: SentNumber;
  short_name?: string | null;
  name?: string | null;
  price?: SentNumber;
  price_discount?: SentNumber;
  product_unit_id?: SentNumber;
  selling_unit_type?: SentNumber;
  product_extras?: RawExtra[] | null;
  preparation_time?: SentNumber;
  preparationTime?: SentNumber;
  need_to_be_processed?: RawFlag;
  returnable?: RawFlag;
  restaurant_ids?: number[] | null;
  best_seller?: RawFlag;
  is_product_set?: RawFlag;
  product_unit?: { name?: string | null; type?: SentNumber; can_decimal?: number | boolean | null } | null;
  unit_name?: string | null;
  unit_type?: SentNumber;
  unit_can_decimal?: number | boolean | null;
};

/**
 * `||` replaces null and an empty name alike, so an extra without data becomes id 0 with an empty
 * name.
 */
export const transformProductExtra = (raw?: RawExtra | null): ProductExtraOption => ({
  id: raw?.id || 0,
  name: raw?.name || '',
});

export const transformProductExtraList = (raws: unknown): ProductExtraOption[] => list(raws, transformProductExtra);

/**
 * `preparation_time` wins unless it is null or missing: 0 beside a `preparationTime` of 15 stays
 * 0, while null beside 15 gives 15. Text that isn't a number ends as 0. The ids [3, 8] become
 * "3,8"; anything but an array gives an empty text.
 */
export const transformProduct = (raw?: RawProduct | null): Product => ({
  id: whole(raw?.id),
  shortName: raw?.short_name || '',
  name: raw?.name || '',
  price: whole(raw?.price),
  priceDiscount: raw?.price_discount ? whole(raw.price_discount) : null,
  unitId: whole(raw?.product_unit_id),
  sellingUnitType: whole(raw?.selling_unit_type),
  productExtras: transformProductExtraList(raw?.product_extras),
  preparationTime: Number(raw?.preparation_time ?? raw?.preparationTime) || 0,
  needProcess: flag(raw?.need_to_be_processed),
  returnable: flag(raw?.returnable),
  restaurantIds: Array.isArray(raw?.restaurant_ids) ? raw.restaurant_ids.join(',') : '',
  isBestSeller: flag(raw?.best_seller),
  unitName: raw?.product_unit?.name || '',
  isProductSet: flag(raw?.is_product_set),
});

/** @public */
export const transformProductList = (raws: unknown): Product[] => list(raws, transformProduct);
