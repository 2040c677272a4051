/*
 * Orders escalations and decides how the wait before the next tier is worded and how strongly it
 * is marked. The urgency check goes through the same clock as the text, so an escalation that
 * shows no countdown is never urgent.
 */
import { codeTable } from '@/utils/codeTable';
import { formatWaitSpan } from '@/utils/vietnamTime';
import type { VaskEscalation } from './operationRecords';
import { VASK_DUE_SOON_MINUTES } from './vaskUrgency';

/** Tasks that escalate next come first, those without a time last. */
export const sortEscalations = (escalations: readonly VaskEscalation[]): VaskEscalation[] => {
  // Two missing times subtract to 0 and keep their order; Infinity would give NaN.
  const minutesOf = ({ minutesUntilEscalate }: VaskEscalation) => minutesUntilEscalate ?? Number.MAX_SAFE_INTEGER;
  return [...escalations].sort((one, other) => minutesOf(one) - minutesOf(other));
};

/** "12 phút"; undefined for anything but a number, "" for a negative one. */
export const formatWaitMinutes = (minutes: unknown): string | undefined =>
  typeof minutes === 'number' ? formatWaitSpan(minutes / 60) : undefined;

type EscalationClock = { kind: 'topped' | 'countdown'; text: string };

export function escalationClock({
  toppedOut,
  minutesUntilEscalate,
}: Pick<VaskEscalation, 'toppedOut' | 'minutesUntilEscalate'>): EscalationClock | undefined {
  // Being topped out wins over minutes that are still sent.
  if (toppedOut) return { kind: 'topped', text: 'Đã tới đỉnh thang — không leo tiếp' };
  // Undefined and "" both end without a clock, so missing or negative minutes show nothing.
  const wait = formatWaitMinutes(minutesUntilEscalate);
  return wait ? { kind: 'countdown', text: `Còn ${wait} trước khi leo nấc` } : undefined;
}

/**
 * A countdown exists only for numeric minutes, which is what makes the `!` below hold.
 */
export const isEscalationUrgent = (
  escalation: Pick<VaskEscalation, 'toppedOut' | 'minutesUntilEscalate' | 'acknowledged'>,
): boolean =>
  !escalation.acknowledged &&
  escalationClock(escalation)?.kind === 'countdown' &&
  escalation.minutesUntilEscalate! <= VASK_DUE_SOON_MINUTES;

type ReasonTone = 'danger' | 'warning' | 'neutral';
const REASON_TONE = codeTable<string, ReasonTone>({
  'Trễ hạn': 'danger',
  'Không đạt': 'danger',
  'Quá hạn nghiệm thu': 'warning',
});

/** The tone of the most serious reason. */
export function escalationReasonTone(reasons: readonly string[]): ReasonTone {
  const tones = reasons.map((reason) => REASON_TONE[reason]);
  // Tones are tried by seriousness, not in the order of the reasons: "Quá hạn nghiệm thu" before
  // "Trễ hạn" still gives danger.
  return (['danger', 'warning'] as const).find((tone) => tones.includes(tone)) ?? 'neutral';
}

export const formatEscalationTierLabel = (tier: number): string => `Nấc ${tier}`;
