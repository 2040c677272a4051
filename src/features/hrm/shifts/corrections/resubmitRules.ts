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

/** The new reason; undefined if it is still the old one, which is accepted even if it is too short. */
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

/** By how much `time` gets closer to `old` when it moves by `later`, in milliseconds. */
function gain(time: string, later: number, old: string | null | undefined): number {
  const away = parseInstant(time) - parseInstant(old);
  return Math.abs(away) - Math.abs(away + later);
}

const moved = (time: string, later: number) => buildVnIso(ictDayOf(parseInstant(time) + later), formatVnTime(time));

/**
 * The times to ask for. A picked clock time gets the day of the time that it replaces, else that of the other one. If
 * the two make no shift, because the check-out lies before the check-in or a day after it, one of them moves by a day,
 * provided that this brings it closer to the old time: leaving at 23:45 instead of 00:30 was the day before. Otherwise
 * the time was mistyped, and stays for the service to refuse.
 */
function askedTimes({ requestedCheckIn: oldIn, requestedCheckOut: oldOut }: Asked, { checkIn, checkOut }: Picked) {
  const on = (day: string | undefined, picked: Date | undefined) =>
    picked && day ? buildVnIso(day, formatClock(picked)) : undefined;
  const newIn = on(dayOf(oldIn) ?? dayOf(oldOut), checkIn);
  const newOut = on(dayOf(oldOut) ?? dayOf(oldIn), checkOut);
  const times = { checkIn: newIn, checkOut: newOut };
  if (!newIn || !newOut) return times;
  const length = parseInstant(newOut) - parseInstant(newIn);
  if (length >= 0 && length < DAY) return times;
  const later = length < 0 ? DAY : -DAY;
  const [inGain, outGain] = [gain(newIn, -later, oldIn ?? oldOut), gain(newOut, later, oldOut ?? oldIn)];
  if (inGain > 0 && inGain > outGain) return { ...times, checkIn: moved(newIn, -later) };
  return outGain > 0 ? { ...times, checkOut: moved(newOut, later) } : times;
}

const ACCEPTED = /\.(jpe?g|png|pdf)$/i;

/** The error text for attached files of an unsupported type. */
export function refusedFiles(files: readonly { name: string }[]): string | undefined {
  const refused = files.filter(({ name }) => !ACCEPTED.test(name)).map(({ name }) => name);
  return refused.length ? `Chỉ nhận tệp JPG, PNG hoặc PDF. Tệp không hỗ trợ: ${refused.join(', ')}` : undefined;
}

export type Resubmission =
  | { kind: 'correction'; id: string; body: CorrectionResubmitBody }
  | { kind: 'regularization'; id: string; body: RegularizationResubmitBody };

/** Contains only fields with a value. Without new photos the old ones stay. */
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
