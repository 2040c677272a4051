import { codeTable } from '@/utils/codeTable';
import { parseInstant } from '@/utils/vietnamTime';
import type { HrmChipItem } from '@/components/hrm';
import type { ApprovalInboxItem, RequestType } from '../approvalsApi';
import { requestTypeTitle, requestTypeVisual } from '../requestTypes';

/** "all", "overdue" or the code of a request type. */
export type InboxFilter = string;

export const isOverdue = ({ deadlineAt }: Pick<ApprovalInboxItem, 'deadlineAt'>, now: number): boolean =>
  parseInstant(deadlineAt) < now;

const passes = (item: ApprovalInboxItem, filter: InboxFilter, now: number) =>
  filter === 'all' || (filter === 'overdue' ? isOverdue(item, now) : item.requestTypeCode === filter);

/** Sort keys, the most important first. Smaller values come first. */
const urgency = (item: ApprovalInboxItem, now: number): number[] => [
  isOverdue(item, now) ? 0 : 1,
  parseInstant(item.deadlineAt) || Infinity,
  -(item.waitingHours ?? 0),
  -(item.urgencyScore ?? 0),
];

/** The requests that pass the filter, the most urgent first. */
export function shownInInbox(items: readonly ApprovalInboxItem[], filter: InboxFilter, now: number) {
  const keyed = items.filter((item) => passes(item, filter, now)).map((item) => ({ item, keys: urgency(item, now) }));
  keyed.sort((one, other) => {
    const at = one.keys.findIndex((key, i) => key !== other.keys[i]);
    return at < 0 ? 0 : one.keys[at]! < other.keys[at]! ? -1 : 1;
  });
  return keyed.map(({ item }) => item);
}

/** The filter chips above the list; `types` provides the service's names of the request types. */
export function inboxChips(
  items: readonly ApprovalInboxItem[],
  types: readonly RequestType[],
  filter: InboxFilter,
  now: number,
): HrmChipItem[] {
  const names = new Map<string, string>();
  const name = (code: string, called?: string | null) => {
    if (!names.get(code)) names.set(code, called ?? '');
  };
  for (const type of types) name(type.code, type.name);
  const counts = new Map<string, number>();
  for (const { requestTypeCode: code, requestTypeName } of items) {
    if (!code) continue;
    name(code, requestTypeName);
    counts.set(code, (counts.get(code) ?? 0) + 1);
  }
  const ofTypes = [...names]
    .map(([value, label]) => ({ value, label: label || value, count: counts.get(value) ?? 0 }))
    .filter(({ value, count }) => count > 0 || value === filter)
    .sort((one, other) => other.count - one.count || one.label.localeCompare(other.label, 'vi'));
  const overdue = items.filter((item) => isOverdue(item, now)).length;
  return [
    { value: 'all', label: 'Tất cả', count: items.length },
    { value: 'overdue', label: 'Quá hạn', count: overdue, disabled: !overdue && filter !== 'overdue' },
    ...ofTypes,
  ];
}

const LIMIT = 100;

/** Why a request of this type can't be selected as well; undefined if it can. `selected` maps ids to type codes. */
export function selectionRefusal(selected: ReadonlyMap<string, string>, typeCode: string): string | undefined {
  const [firstType] = selected.values();
  if (selected.size > 0 && firstType !== typeCode) return 'Chỉ chọn được các đơn cùng loại để duyệt hàng loạt.';
  return selected.size < LIMIT ? undefined : `Tối đa ${LIMIT} đơn mỗi lần duyệt hàng loạt.`;
}

const SUMMARY_CODE = codeTable({
  QR_BROKEN: 'Mã QR bị hỏng',
  BUSINESS_TRIP: 'Đi công tác',
  OTHER: 'Lý do khác',
  'check-in': 'Chấm vào',
  'check-out': 'Chấm ra',
});

/** Turns a code that the service left in a summary into words. Other text stays as it is. */
export function humanizeEnum(part: string): string {
  const text = part.trim();
  const known = SUMMARY_CODE[text] ?? SUMMARY_CODE[text.replace(/[\s-]/g, '_').toUpperCase()];
  if (known) return known;
  if (!/^[A-Z][A-Z0-9]*([ _-][A-Z0-9]+)+$/.test(text)) return text;
  return text.charAt(0) + text.slice(1).toLowerCase().replace(/[ _-]/g, ' ');
}

/** The summary without the type and the name, which the row already shows; undefined if nothing is left. */
export function stripEchoedSummary(
  summary: string | null | undefined,
  typeName: string | null | undefined,
  submitterName: string | null | undefined,
): string | undefined {
  const echoes = [typeName, submitterName, submitterName && `NV ${submitterName}`].map((echo) =>
    echo?.trim().toLowerCase(),
  );
  const parts = (summary ?? '').split('·').map((part) => part.trim());
  return (
    parts
      .filter((part) => part && !echoes.includes(part.toLowerCase()))
      .map(humanizeEnum)
      .join(' · ') || undefined
  );
}

/** Turns a request of the service into what its row shows. */
export const fromEngine = (item: ApprovalInboxItem) => ({
  name: item.submitterName || 'Nhân viên',
  code: item.submitterCode,
  status: item.submitterStatus,
  typeName: requestTypeTitle(item),
  detail: stripEchoedSummary(item.summary, requestTypeTitle(item), item.submitterName),
  ...requestTypeVisual(item.requestTypeCode),
  submittedAt: item.createdAt,
  deadlineAt: item.deadlineAt,
  waitingHours: item.waitingHours,
  urgent: !!item.isUrgent,
  viaDelegation: item.viaDelegation,
});
export type ApprovalInboxRow = ReturnType<typeof fromEngine>;
