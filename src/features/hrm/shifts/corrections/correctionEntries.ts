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

/** A correction or a regularization, in the list that shows both. */
export type CorrectionListEntry = { key: string; /** When it was sent; empty if unknown. */ sortAt: string } & (
  { kind: 'correction'; record: CorrectionRequest } | { kind: 'regularization'; record: Regularization }
);

export type CorrectionFilter = CorrectionStatus | 'all';

type Requests<T> = readonly T[] | undefined;

/** Corrections and regularizations, the newest first; of two at the same time the correction. */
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

/** The services can't filter by every status. For the others everything is fetched, and `mergeEntries` filters. */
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
