/*
 * Answers from a list of protections whether one is active, and sums the list up in numbers.
 */
import type { ProtectedStatus } from './employeesApi';

type Status = Pick<ProtectedStatus, 'isActive'>;

/**
 * A missing list, or a missing entry in it, counts as not protected.
 */
export const hasActiveProtectedStatus = (statuses?: readonly Status[] | null): boolean =>
  !!statuses?.some((status) => status?.isActive);

/** Says how many protections apply, never which. */
export function protectedStatusSummary(statuses: readonly Status[]): string {
  const active = statuses.filter(({ isActive }) => isActive).length;
  // Whatever isn't active counts as ended: three statuses with two active give one ended, and with
  // none ended that part of the text is left out.
  const ended = statuses.length - active;
  return `${active} loại đang áp dụng${ended > 0 ? ` · ${ended} đã kết thúc` : ''}`;
}
