// The kitchen's lists as the F&B service sends them and the cache keeps them.

import type { OrderTypeId } from './orderConstants';
import type { RawTable } from '../transform/transformTable';

type Id = number | string;

export type ProcessOrderTable = Omit<RawTable, 'id'> & { id?: Id; nameWithType?: string };

/** One dish of an order, as a line in the kitchen's lists. */
export type ProcessOrderDetail = {
  id: Id;
  parent_id?: Id | null;
  parent_name?: string | null;
  product_id?: Id;
  product_name?: string | null;
  /** One of `PROCESS_PRODUCT_STATUS`. */
  status?: number;
  product_unit_name?: string | null;
  product_extras?: { id: Id; name: string }[] | null;
  note?: string | null;
  preparation_time?: number | null;
  quantity?: number | string | null;
  selling_unit_count?: number | string | null;
  tables?: ProcessOrderTable[] | null;
  order_code?: string | null;
  order_id?: Id;
  order_type?: OrderTypeId;
  receipt_id?: Id | null;
  updated_at?: string | null;
  /** Date and time, year first, so that comparing the texts compares the times. */
  process_requested_at?: string | null;
  /** 1 main kitchen, 2 sub kitchen. */
  kitchen_area?: number | null;
  /** Read aloud instead of the product's name. */
  kitchen_name?: string | null;
  categories?: { id: Id; name: string }[] | null;
  is_product_set?: number | boolean | null;
  product_set_info?: { name?: string | null } | null;
};

/** One order's kitchen lines in one kitchen status. */
export type ProcessOrderGroup = {
  order_id?: Id;
  order_code?: string | null;
  order_type?: OrderTypeId;
  order_status_id?: number;
  tables?: ProcessOrderTable[] | null;
  slot?: number | string | null;
  booking_time?: string | null;
  receipt_id?: Id | null;
  order_details?: ProcessOrderDetail[];
  /** The lines, if the list was grouped on the phone. */
  products?: ProcessOrderDetail[];
  /** The group's title, if the list was grouped on the phone. */
  key?: string;
};
