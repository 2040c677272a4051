import { PROCESS_PRODUCT_STATUS } from '@/utils/orders/orderConstants';
import { lineTotal, unitPrice } from './lineMoney';
import { decimal, list, type SentNumber, whole } from './readers';
import {
  type Product,
  type ProductExtraOption,
  type ProductSetItem,
  type RawProduct,
  transformProduct,
} from './transformProduct';

/** What is chosen and shown while ordering. */
type LineChoice = {
  productId: number;
  /** `price` is already the discounted price, if there is one. */
  product: Product & {
    unitCanDecimal: number | boolean;
    /** Only for a set just picked from the menu: in saved orders the dishes of a set are lines of their own. */
    productSetItems?: ProductSetItem[];
  };
  quantity: number;
  note: string | null;
  productExtras: ProductExtraOption[];
  productExtra: { id: number; name: string } | null;
  /** Changed in an edit session. */
  edited: boolean;
};

/** Fields from the service; a new line may lack any of them. */
type ServiceFields = {
  parentId: number | null;
  name: string;
  /** The number of pieces, for dishes that are counted in pieces besides their quantity. */
  sellingUnitCount: number;
  /** Set on a line that an edit session deletes. */
  reasonCancel: string | null;
  totalPrice: number;
  returned_quantity: number | string;
  /** Returned units that were subtracted from `quantity`. An order update must add them again. */
  returnedOff?: number;
  /** One of `PROCESS_PRODUCT_STATUS`. */
  statusId: number;
  /** Sent back unchanged with an order update. */
  updatedAt: string | null;
  flashSaleId: number | null;
  flashSaleDiscountType: number | string | null;
  flashSaleDiscountAmount: number | string | null;
  flashSaleMaxDiscountAmount: number | string | null;
  flashSaleQuantity: number | string;
  giftQuantity: number | string;
  flash_sale_max_discount_quantity: number | string | null;
};

/** A dish line that is saved at the service. */
export type SavedOrderProduct = LineChoice & ServiceFields & { id: number };

/** One dish line of an order. Its id is a number once the service knows the line, before that a text: "New_…". */
export type OrderProduct = LineChoice & Partial<ServiceFields> & { id: number | string };

export type RawOrderProduct = {
  id?: number;
  parent_id?: number | null;
  product_id?: number;
  name?: string | null;
  quantity?: SentNumber;
  selling_unit_count?: SentNumber;
  note?: string | null;
  status?: number | null;
  returned_quantity?: SentNumber;
  updated_at?: string | null;
  product_extra_selected?: { product_extra_id: number; name: string } | null;
  flash_sale_id?: number | null;
  flash_sale_discount_type?: SentNumber;
  flash_sale_discount_amount?: SentNumber;
  flash_sale_max_discount_amount?: SentNumber;
  flash_sale_quantity?: SentNumber;
  flash_sale_max_discount_quantity?: SentNumber;
  gift_quantity?: SentNumber;
  product?: RawProduct | null;
};

/** Units in a flash sale, or given for free. Always whole, except for weighed dishes. */
const promotedQuantity = (quantity: SentNumber, unitType: SentNumber) =>
  quantity && Number(unitType) === 1 ? whole(quantity) : quantity || 0;

function transformLineProduct(raw: RawProduct | null | undefined, unitType: SentNumber): OrderProduct['product'] {
  const unit = raw?.product_unit;
  // Orders have many lines: complete the new object instead of copying it.
  const product = transformProduct(raw) as OrderProduct['product'];
  product.price = unitPrice(product);
  product.unitName ||= raw?.unit_name || '';
  product.unitCanDecimal = unit?.can_decimal ?? raw?.unit_can_decimal ?? Number(unitType) === 2;
  return product;
}

const { newOrder, waitingForProcessing, processed } = PROCESS_PRODUCT_STATUS;

export function transformOrderProduct(raw?: RawOrderProduct | null): SavedOrderProduct {
  if (!raw) return {} as SavedOrderProduct;
  const unitType = raw.product?.product_unit?.type || raw.product?.unit_type;
  const product = transformLineProduct(raw.product, unitType);
  const quantity = decimal(raw.quantity);
  const extra = raw.product_extra_selected;
  const statusId = raw.status || newOrder.id;
  return {
    id: raw.id as number,
    parentId: raw.parent_id || null,
    productId: raw.product_id as number,
    name: raw.name || product.name,
    quantity,
    sellingUnitCount: decimal(raw.selling_unit_count),
    note: raw.note || null,
    reasonCancel: null,
    product,
    productExtras: product.productExtras,
    productExtra: extra ? { id: extra.product_extra_id, name: extra.name } : null,
    totalPrice: lineTotal(product.price, quantity),
    returned_quantity: raw.returned_quantity || 0,
    // Dishes that need no preparation skip the kitchen's queue: they are ready at once.
    statusId: statusId === waitingForProcessing.id && !product.needProcess ? processed.id : statusId,
    updatedAt: raw.updated_at || null,
    flashSaleId: raw.flash_sale_id || null,
    flashSaleDiscountType: raw.flash_sale_discount_type || null,
    flashSaleDiscountAmount: raw.flash_sale_discount_amount || null,
    flashSaleMaxDiscountAmount: raw.flash_sale_max_discount_amount || null,
    flashSaleQuantity: promotedQuantity(raw.flash_sale_quantity, unitType),
    giftQuantity: promotedQuantity(raw.gift_quantity, unitType),
    flash_sale_max_discount_quantity: raw.flash_sale_max_discount_quantity || null,
    edited: false,
  };
}

export const transformOrderProductList = (raws: unknown): SavedOrderProduct[] => list(raws, transformOrderProduct);
