import { formatShiftWindow, formatVnTime, ictDayOf, parseInstant } from '@/utils/vietnamTime';
import { ATTENDANCE_KIND_LABEL } from './shiftLabels';

/** A bypass and the shift that it belongs to. */
export type BypassContext = {
  shiftDate?: string | null;
  shiftStartTime?: string | null;
  shiftEndTime?: string | null;
  attemptedAt?: string | null;
  /** "check-in" or "check-out" */
  kind?: string | null;
  /** 2 for the second part of a split shift. */
  phase?: number | null;
};

const join = (parts: string[], by: string) => parts.filter((part) => part !== '').join(by);
const dayAndMonth = (day: string) => join([day.slice(8, 10), day.slice(5, 7)], '/');

/** The day of the attempt, when it isn't the shift's own. */
function otherDay(attemptedAt: string, shiftDay: string): string {
  const time = parseInstant(attemptedAt);
  const day = Number.isNaN(time) ? shiftDay : ictDayOf(time);
  return day === shiftDay ? '' : dayAndMonth(day);
}

/** "Ca 12/03 · 08:00 – 17:00 · Vào ca · ghi nhận lúc 08:05 13/03" */
export function formatBypassContext({
  shiftDate,
  shiftStartTime,
  shiftEndTime,
  attemptedAt,
  kind,
  phase,
}: BypassContext): string {
  const day = /^\d{4}-\d\d-\d\d/.exec(shiftDate ?? '')?.[0] ?? '';
  const shift = join([dayAndMonth(day), formatShiftWindow({ start: shiftStartTime, end: shiftEndTime })], ' · ');
  const time = formatVnTime(attemptedAt);
  return join(
    [
      shift && `Ca ${shift}`,
      join([ATTENDANCE_KIND_LABEL[kind ?? ''] ?? '', phase === 2 ? '(phần 2)' : ''], ' '),
      time && join([`ghi nhận lúc ${time}`, day && otherDay(attemptedAt!, day)], ' '),
    ],
    ' · ',
  );
}
