import type { HrmBatchResultItem } from '@/components/hrm';
import { parseInstant } from '@/utils/vietnamTime';
import { SHIFT_APPROVAL_TYPE_LABEL } from '../shiftLabels';
import type { ShiftApprovalBulkResult, ShiftApprovalItem, ShiftApprovalType } from '../shiftRequestsApi';

export type ShiftInboxKey = 'all' | 'overdue' | 'warning' | `type:${ShiftApprovalType}`;
export type ShiftInboxFilter = { key: ShiftInboxKey; label: string; count: number };

export const isOverdue = ({ expiresAt }: ShiftApprovalItem, now: number): boolean => parseInstant(expiresAt) < now;

function passes(item: ShiftApprovalItem, key: ShiftInboxKey, now: number): boolean {
  if (key === 'overdue') return isOverdue(item, now);
  if (key === 'warning') return !!item.complianceWarning;
  return key === 'all' || key === `type:${item.type}`;
}

/** The filters of the list: all, overdue and warnings if there are any, then each type of request. */
export function inboxFilters(items: readonly ShiftApprovalItem[], now: number): ShiftInboxFilter[] {
  const filter = (key: ShiftInboxKey, label: string) => ({
    key,
    label,
    count: items.filter((item) => passes(item, key, now)).length,
  });
  const types = [...new Set(items.map(({ type }) => type))];
  return [
    filter('all', 'Tất cả'),
    ...[filter('overdue', 'Quá hạn'), filter('warning', 'Cảnh báo')].filter(({ count }) => count > 0),
    ...types.map((type) => filter(`type:${type}`, SHIFT_APPROVAL_TYPE_LABEL[type] ?? type)),
  ];
}

const rankOf = (item: ShiftApprovalItem, now: number) => (isOverdue(item, now) ? 0 : item.complianceWarning ? 1 : 2);

/** The requests that match the filter: overdue ones first, then those with a warning, else in the service's order. */
export const shownInInbox = (items: readonly ShiftApprovalItem[], key: ShiftInboxKey, now: number) =>
  items.filter((item) => passes(item, key, now)).sort((one, other) => rankOf(one, now) - rankOf(other, now));

/** The results of a bulk decision; null if all went well. `names` come from the list as it was before the decision. */
export function failuresToTell(
  result: ShiftApprovalBulkResult | null,
  names: ReadonlyMap<string, string | null | undefined>,
): HrmBatchResultItem[] | null {
  if (!result?.failed) return null;
  return result.items.map(({ id, success, error }) => ({
    id,
    name: names.get(id) || '—',
    success,
    error: error?.message,
  }));
}
