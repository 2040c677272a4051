import { formatClock } from '@/utils/calendarDays';
import { HRM_REASON_MIN } from '@/utils/hrm/hrmReasonRules';
import { buildVnIso, ictDayOf, parseInstant } from '@/utils/vietnamTime';
import type {
  CorrectionRequest,
  CorrectionResubmitBody,
  Regularization,
  RegularizationResubmitBody,
} from '../shiftRequestsApi';
import { EVIDENCE_MAX } from './correctionRequests';

/** A returned request that its employee changes. */
export type ResubmitTarget =
  { kind: 'correction'; item: CorrectionRequest } | { kind: 'regularization'; item: Regularization };

export const RESUBMIT_REASON_MAX = 1000;
export const RESUBMIT_LIMITS = {
  correction: { reasonMin: HRM_REASON_MIN, files: 5 },
  regularization: { reasonMin: 20, files: EVIDENCE_MAX },
} as const;

/** The new reason, or none where it is still the old one; that one is good whatever its length. */
function changedReason(text: string, { item }: ResubmitTarget): string | undefined {
  const reason = text.trim();
  return reason === (item.reason ?? '').trim() ? undefined : reason;
}

export function isReasonAcceptable(text: string, target: ResubmitTarget): boolean {
  const reason = changedReason(text, target);
  return (
    text.trim().length <= RESUBMIT_REASON_MAX &&
    (reason === undefined || reason.length >= RESUBMIT_LIMITS[target.kind].reasonMin)
  );
}

const dayOf = (instant: string | null | undefined) => {
  const time = parseInstant(instant);
  return Number.isNaN(time) ? undefined : ictDayOf(time);
};

/** A picked clock time keeps the day of the time that it replaces, else that of the other one. */
function rebuiltTime(
  picked: Date | undefined,
  own: string | null | undefined,
  other: string | null | undefined,
): string | undefined {
  const day = dayOf(own) ?? dayOf(other);
  return picked && day ? buildVnIso(day, formatClock(picked)) : undefined;
}

const ACCEPTED = /\.(jpe?g|png|pdf)$/i;

/** What speaks against the attached files. */
export function refusedFiles(files: readonly { name: string }[]): string | undefined {
  const refused = files.filter(({ name }) => !ACCEPTED.test(name)).map(({ name }) => name);
  return refused.length ? `Chỉ nhận tệp JPG, PNG hoặc PDF. Tệp không hỗ trợ: ${refused.join(', ')}` : undefined;
}

export type Resubmission =
  | { kind: 'correction'; id: string; body: CorrectionResubmitBody }
  | { kind: 'regularization'; id: string; body: RegularizationResubmitBody };

/** Only what has a value; without new photos the old ones stay. */
export function resubmissionOf(
  target: ResubmitTarget,
  { reason: text, checkIn, checkOut }: { reason: string; checkIn?: Date; checkOut?: Date },
): Resubmission {
  const reason = changedReason(text, target);
  const changed = reason === undefined ? {} : { reason };
  const { id } = target.item;
  if (target.kind === 'regularization') return { kind: target.kind, id, body: changed };
  const { requestedCheckIn, requestedCheckOut } = target.item;
  const [newIn, newOut] = [
    rebuiltTime(checkIn, requestedCheckIn, requestedCheckOut),
    rebuiltTime(checkOut, requestedCheckOut, requestedCheckIn),
  ];
  return {
    kind: target.kind,
    id,
    body: { ...(newIn && { requestedCheckIn: newIn }), ...(newOut && { requestedCheckOut: newOut }), ...changed },
  };
}
