/*
 * Sorts a scanned text into one of four kinds, first by the start of a link, then by its fields.
 */
import { qrFields } from '@/features/orders/scanner/parseTableQr';
import { chatLoginLinkParams } from './chatLoginLink';

export type ScannedQrKind = 'chat-login' | 'handover' | 'table' | 'other';

/** What a scanned code is for. */
export function classifyScannedQr(text: string): ScannedQrKind {
  if (chatLoginLinkParams(text)) return 'chat-login';
  const fields = qrFields(text);
  // The count goes first: four fields mean a table even if the first is HANDOVER.
  if (fields.length === 4) return 'table';
  return fields.length === 3 && fields[0] === 'HANDOVER' ? 'handover' : 'other';
}
