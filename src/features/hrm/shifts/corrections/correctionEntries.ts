import type { HrmTimelineStep } from '@/components/hrm';
import { formatVnDateTime } from '@/utils/vietnamTime';
import {
  CORRECTION_AUDIT_ACTION_LABEL,
  CORRECTION_AUDIT_ACTION_VISUAL,
  REGULARIZATION_TYPE_LABEL,
} from '../shiftLabels';
import type {
  AttendanceRequestParams,
  CorrectionAuditEntry,
  CorrectionRequest,
  CorrectionStatus,
  Regularization,
} from '../shiftRequestsApi';

/** One of the two kinds of request about hours worked, in their common list. */
export type CorrectionListEntry = { key: string; /** The service's text, empty without one. */ sortAt: string } & (
  { kind: 'correction'; record: CorrectionRequest } | { kind: 'regularization'; record: Regularization }
);

export type CorrectionFilter = CorrectionStatus | 'all';

type Requests<T> = readonly T[] | undefined;

/** Both kinds, the newest first; of two at the same time the correction. */
export function mergeEntries(
  corrections: Requests<CorrectionRequest>,
  regularizations: Requests<Regularization>,
  filter: CorrectionFilter,
): CorrectionListEntry[] {
  const entries: CorrectionListEntry[] = [
    ...(corrections ?? []).map((record) => ({
      kind: 'correction' as const,
      key: `c-${record.id}`,
      sortAt: record.submittedAt ?? '',
      record,
    })),
    ...(regularizations ?? []).map((record) => ({
      kind: 'regularization' as const,
      key: `r-${record.id}`,
      sortAt: record.createdAt ?? '',
      record,
    })),
  ];
  return entries
    .filter(({ record }) => filter === 'all' || record.status === filter)
    .sort((one, other) => (one.sortAt < other.sortAt ? 1 : one.sortAt > other.sortAt ? -1 : 0));
}

/** The services can't be asked for every status; what they send more is filtered here. */
export function statusParams(filter: CorrectionFilter): Record<CorrectionListEntry['kind'], AttendanceRequestParams> {
  const asked = (...unknown: CorrectionFilter[]) =>
    filter === 'all' || unknown.includes(filter) ? {} : { status: filter };
  return { correction: asked('returned'), regularization: asked('returned', 'cancelled', 'expired') };
}

export function entryTitle(entry: CorrectionListEntry): string {
  if (entry.kind === 'regularization') return REGULARIZATION_TYPE_LABEL[entry.record.type] ?? 'Điều chỉnh công';
  const { requestedCheckIn, requestedCheckOut } = entry.record;
  if (requestedCheckIn && requestedCheckOut) return 'Sửa giờ vào & ra';
  if (requestedCheckIn) return 'Sửa giờ vào';
  return requestedCheckOut ? 'Sửa giờ ra' : 'Chỉnh công';
}

/** What the employee may still do about a request. */
export const entryActions = (status: string) => ({
  canResubmit: status === 'returned',
  canCancel: status === 'returned' || status === 'pending',
});

export const buildAuditSteps = (entries: readonly CorrectionAuditEntry[]): HrmTimelineStep[] =>
  entries.map(({ action, actorRole, reason, timestamp }) => ({
    title: [CORRECTION_AUDIT_ACTION_LABEL[action] ?? action, actorRole].filter(Boolean).join(' · '),
    subtitle: reason,
    time: formatVnDateTime(timestamp),
    ...CORRECTION_AUDIT_ACTION_VISUAL[action],
  }));
