/*
 * Words old and new values without the name or label they belong to, putting a dash for a missing
 * side.
 */
import type { OrderAuditDiffRow, OrderAuditField, OrderAuditItem } from './orderAuditEntry';

const change = (from?: number | string, to?: number | string) => `${from ?? '—'} → ${to ?? '—'}`;

/** Rows with a tone are drawn as pills instead. */
export const diffText = ({ value, from, to }: OrderAuditDiffRow): string => value ?? change(from, to);

/**
 * A return comes first, as it may carry both quantities too. A removed dish shows its old
 * quantity, as "2 →", or nothing if that is unknown.
 */
export function itemValue({ from, to, removed, returned }: OrderAuditItem): string {
  if (returned !== undefined) return `Trả ${returned}`;
  if (removed) return from === undefined ? '' : `${from} →`;
  if (to === undefined) return '';
  return from === undefined ? `× ${to}` : change(from, to);
}

export const fieldValue = ({ from, to }: OrderAuditField): string =>
  from === undefined && to === undefined ? 'Đã thay đổi' : change(from, to);
