import { formatShiftWindow, markerTime } from '@/utils/vietnamTime';
import { topShiftWarningFlag } from '../shifts/shiftLabels';
import type { Shift } from '../shifts/shiftsApi';

/** "08:00 – 17:00", and of a split shift "08:00–11:00 · 17:00–22:00". */
export function shiftTimeRange({ snapshot }: Shift): string {
  if (snapshot?.type !== 'split' || !snapshot.splitParts?.length) return formatShiftWindow(snapshot?.timeMarkers);
  return snapshot.splitParts
    .map(({ start, end }) => [markerTime(start), markerTime(end)].filter(Boolean).join('–'))
    .filter(Boolean)
    .join(' · ');
}

const NEEDS_REVIEW_LABEL = 'Cần xem xét — rà lại tuân thủ';

/** What the manager should check about a shift. A flag is more specific than the state. */
export const shiftWarningLabel = ({ flags, state }: Pick<Shift, 'flags' | 'state'>): string | undefined =>
  topShiftWarningFlag(flags)?.label ?? (state === 'needs_review' ? NEEDS_REVIEW_LABEL : undefined);
