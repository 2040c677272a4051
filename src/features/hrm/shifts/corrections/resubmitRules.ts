import { formatClock } from '@/utils/calendarDays';
import { HRM_REASON_MIN } from '@/utils/hrm/hrmReasonRules';
import { buildVnIso, formatVnTime, ictDayOf, parseInstant } from '@/utils/vietnamTime';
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

type Asked = Pick<CorrectionRequest, 'requestedCheckIn' | 'requestedCheckOut'>;
type Picked = { checkIn?: Date; checkOut?: Date };

const DAY = 86_400_000;

/** How far a time would be from the one that it replaces, so many milliseconds later; nothing keeps a new one. */
const distance = (time: string, later: number, replaced: string | null | undefined) =>
  Math.abs(parseInstant(time) + later - parseInstant(replaced)) || 0;

const moved = (time: string, later: number) => buildVnIso(ictDayOf(parseInstant(time) + later), formatVnTime(time));

/**
 * The times to ask for: a picked clock time keeps the day of the time that it replaces, else that of the other one. But
 * who left at 23:45 rather than at 00:30 did so the day before: where both are no shift, the one moves that comes nearer
 * to what it replaces.
 */
export function askedTimes(
  { requestedCheckIn: oldIn, requestedCheckOut: oldOut }: Asked,
  { checkIn, checkOut }: Picked,
) {
  const on = (day: string | undefined, picked: Date | undefined) =>
    picked && day ? buildVnIso(day, formatClock(picked)) : undefined;
  const newIn = on(dayOf(oldIn) ?? dayOf(oldOut), checkIn);
  const newOut = on(dayOf(oldOut) ?? dayOf(oldIn), checkOut);
  if (!newIn || !newOut) return { checkIn: newIn, checkOut: newOut };
  const length = parseInstant(newOut) - parseInstant(newIn);
  if (length >= 0 && length < DAY) return { checkIn: newIn, checkOut: newOut };
  const later = length < 0 ? DAY : -DAY;
  return distance(newOut, later, oldOut) <= distance(newIn, -later, oldIn)
    ? { checkIn: newIn, checkOut: moved(newOut, later) }
    : { checkIn: moved(newIn, -later), checkOut: newOut };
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
  { reason: text, ...times }: Picked & { reason: string },
): Resubmission {
  const reason = changedReason(text, target);
  const changed = reason === undefined ? {} : { reason };
  const { id } = target.item;
  if (target.kind === 'regularization') return { kind: target.kind, id, body: changed };
  const { checkIn, checkOut } = askedTimes(target.item, times);
  return {
    kind: target.kind,
    id,
    body: {
      ...(checkIn && { requestedCheckIn: checkIn }),
      ...(checkOut && { requestedCheckOut: checkOut }),
      ...changed,
    },
  };
}
