/*
 * Cuts receipts down to three fields; one without an id, or with id 0, becomes null, and the list
 * version filters those out.
 */
import { list } from './readers';

export type Receipt = { id: number; status?: number | null; printed_receipt_count?: number | null };

export type RawReceipt = Partial<Receipt>;

export const transformReceipt = (raw?: RawReceipt | null): Receipt | null =>
  raw?.id ? { id: raw.id, status: raw.status, printed_receipt_count: raw.printed_receipt_count } : null;

/** @public */
export const transformReceiptList = (raws: unknown): Receipt[] =>
  list(raws, transformReceipt).filter((receipt) => receipt !== null);
