import type { HrmTone } from '@/theme/hrmTones';
import { codeTable } from '@/utils/codeTable';
import { markerTime } from '@/utils/vietnamTime';
import type { ApprovalInboxItem } from '../../approvals/approvalsApi';
import { isOverdue } from '../../approvals/inbox/inboxRules';
import type { Shift, ShiftSnapshot } from '../../shifts/shiftsApi';

/** When a shift begins and ends, as "07:00". A split shift lasts from its first part to the end of its last. */
export function shiftWindow({ snapshot }: Pick<Shift, 'snapshot'>): { start?: string; end?: string } {
  const { timeMarkers, splitParts } = (snapshot ?? {}) as Partial<ShiftSnapshot>;
  const [from, to] = timeMarkers?.start ? [timeMarkers, timeMarkers] : [splitParts?.[0], splitParts?.at(-1)];
  return { start: markerTime(from?.start) || undefined, end: markerTime(to?.end) || undefined };
}

type Status = { label: string; tone: HrmTone };
const STATUS = codeTable<string, Status>({
  in_progress: { label: 'Đang làm', tone: 'success' },
  on_break: { label: 'Giờ nghỉ', tone: 'info' },
  completed: { label: 'Đã xong', tone: 'neutral' },
  scheduled: { label: 'Sắp tới', tone: 'info' },
});
export const shiftStatus = (state: string): Status => STATUS[state] ?? { label: 'Cần xem', tone: 'warning' };

/** Needs the present time, since deadlines pass while the list stays the same. */
export const countOverdue = (items: readonly ApprovalInboxItem[], now: number): number =>
  items.filter((item) => isOverdue(item, now)).length;

export type ApprovalsSummary = {
  count: number;
  /** The three most frequent request types. */
  topTypes: { code: string; name: string; count: number }[];
};

export function summarizeApprovals(items: readonly ApprovalInboxItem[]): ApprovalsSummary {
  const types = new Map<string, { code: string; name: string; count: number }>();
  for (const { requestTypeCode: code, requestTypeName } of items) {
    const type = types.get(code) ?? { code, name: requestTypeName ?? '', count: 0 };
    types.set(code, { ...type, count: type.count + 1 });
  }
  return {
    count: items.length,
    topTypes: [...types.values()].sort((one, other) => other.count - one.count).slice(0, 3),
  };
}
