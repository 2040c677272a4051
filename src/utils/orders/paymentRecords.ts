// Records of money taken for orders, as the services send them and the app keeps them.

/** Whole dong; may arrive as numeric text, so read it with `toMoneyNumber`. */
export type MoneyValue = number | string | null;
/** 1, "1" or true means yes. */
export type FlagValue = number | string | boolean | null;
type UserId = number | string | null;

export type PaymentMethod = {
  /** 1 is cash. */
  id: number;
  name: string;
  /** 1: needs a proof photo while the restaurant reconciles transfers. */
  require_proof?: FlagValue;
};

export type PaymentProof = {
  id: number;
  url: string;
  thumbnail?: string | null;
  uploaded_by?: UserId;
  uploaded_by_name?: string | null;
};

export type TransferInfoStatus = 'queued' | 'processing' | 'done' | 'failed';

/** What the service read from the proof photos of a transfer. */
export type TransferInfo = {
  status?: TransferInfoStatus;
  /** The sum over the photos whose amount could be read. */
  amount?: MoneyValue;
  receiver_bank?: string | null;
  receiver_account?: string | null;
  sender_name?: string | null;
  transaction_code?: string | null;
  /** As printed on the photo. */
  transferred_at_text?: string | null;
  amount_mismatch?: boolean;
  account_unknown?: boolean;
  /** Another order whose transfer carries the same transaction code. */
  duplicate_order_code?: string | null;
  photo_count?: number | null;
  read_photo_count?: number | null;
  /** Fields corrected by hand. */
  edited_fields?: string[] | null;
  fail_reason?: string | null;
};

/** 0 pending, 1 received in full, 2 amount differs, 3 not found. */
export type TransferVerificationStatus = 0 | 1 | 2 | 3;

export type OrderPayment = {
  id: number;
  payment_method_name?: string | null;
  /** Some answers have the method's name here instead. */
  payment_method?: { name?: string | null } | null;
  /** 1: taken before the bill. */
  is_deposit?: FlagValue;
  received_amount?: MoneyValue;
  total_amount?: MoneyValue;
  /** Some payments of a receipt have this field instead. */
  amount?: MoneyValue;
  tipped_amount?: MoneyValue;
  returned_amount?: MoneyValue;
  reduced_for_customer_amount?: MoneyValue;
  /** Absent or null until the payment is tied to a receipt. */
  receipt_id?: number | null;
  /** "YYYY-MM-DD HH:mm…" */
  created_at?: string | null;
  created_by?: UserId;
  created_by_name?: string | null;
  /** 1: the signed-in user took it. */
  is_mine?: FlagValue;
  proofs?: PaymentProof[] | null;
  /** Absent until the photos are read. */
  transfer_info?: TransferInfo | null;
  verification_status?: TransferVerificationStatus | null;
  verified_amount?: MoneyValue;
  verification_note?: string | null;
  verified_at?: string | null;
  verified_by_name?: string | null;
  /** Oldest first. */
  verification_logs?: { user_name?: string | null }[] | null;
  /** Other orders with an identical proof photo. */
  duplicate_order_codes?: string[] | null;
  // Where it was taken: only in the list of pending transfers.
  order_code?: string;
  table_name?: string | null;
  restaurant_id?: number;
  restaurant_name?: string;
};
