// Moves of dishes from one order to another, as the service sends them with both orders.

/** One dish of a move. */
export type OrderTransferLine = {
  product_name?: string | null;
  quantity?: number | string;
  unit_name?: string | null;
  /** Only part of the line's quantity was moved. */
  is_partial?: boolean;
  /** Value of the moved quantity. */
  amount?: number | string | null;
  /** The dish's line in the order that it was moved to. */
  order_detail_id?: number | string | null;
};

export type OrderTransferBatch = {
  batch_id: number | string;
  // Only if the dishes were moved to another order
  to_table_names?: string | null;
  to_order_code?: string | null;
  // Only if the dishes came from another order
  from_table_names?: string | null;
  from_order_code?: string | null;
  transferred_at?: string | null;
  transferred_by_name?: string | null;
  reason_display?: string | null;
  lines?: OrderTransferLine[] | null;
};
