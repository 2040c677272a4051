/*
 * Finds the requests in a roster cell that wait for approval and words them for display. Both
 * finders narrow the cell to one day first, then split by action: 'tao_ca' asks for a new shift,
 * and any other action counts as a change and has to target the given shift.
 */
import type { PendingException, RosterCell } from '../shifts/rostersApi';

type Cell = RosterCell | null | undefined;

/**
 * A request without a date counts for whichever day is asked about. Otherwise the first ten
 * characters decide, so '2025-01-06T00:00:00+07:00' belongs to '2025-01-06'.
 */
const pendingOfDay = (cell: Cell, day: string): PendingException[] =>
  (cell?.pendingExceptions ?? []).filter(({ date }) => !date || date.slice(0, 10) === day);

/** The request for a new shift on this day that waits for approval. */
export const pendingCreateOf = (cell: Cell, day: string): PendingException | null =>
  pendingOfDay(cell, day).find(({ action }) => action === 'tao_ca') ?? null;

/** The request to change a shift's template, day or person that waits for approval. */
export const pendingChangeOf = (cell: Cell, day: string, shiftId: string): PendingException | null =>
  pendingOfDay(cell, day).find(({ action, targetShiftId }) => action !== 'tao_ca' && targetShiftId === shiftId) ?? null;

const templateText = ({ templateCode, templateName }: PendingException) => templateCode || templateName;

export function pendingCreateLabel(pending: PendingException, myEmployeeId: string | null | undefined): string {
  const { requestedByEmployeeId, requestedByName } = pending;
  // If either id is missing, nobody can tell whose request it is, so the label names no sender.
  const isOthers = myEmployeeId && requestedByEmployeeId && requestedByEmployeeId !== myEmployeeId;
  const sender = isOthers && requestedByName && `${requestedByName} gửi`;
  return ['Chờ phê chuẩn', templateText(pending), sender].filter(Boolean).join(' · ');
}

export function pendingChangeLabel(pending: PendingException): string {
  const template = templateText(pending);
  return template ? `Chờ phê chuẩn đổi sang ${template}` : 'Chờ phê chuẩn đổi ca';
}
