import { z } from 'zod';
import { HRM_REASON_MIN } from '@/utils/hrm/hrmReasonRules';
import { buildVnIso, ictDayOf } from '@/utils/vietnamTime';
import { markerInstantMs } from '../checkinWindow';
import type { Shift, ShiftTimeMarkers } from '../shiftsApi';

// The rules for requests that correct recorded hours.

export const REASON_MIN = HRM_REASON_MIN;
export const REASON_MAX = 500;
export const EVIDENCE_MAX = 10;

const DAY = 86_400_000;

/**
 * Turns a clock time of Vietnam into an instant: on the shift's day, or on the next day if it lies before `anchor`, one
 * of the shift's time markers.
 */
export function correctionTimeIso({
  shiftDate,
  picked,
  anchor,
}: {
  shiftDate: string;
  picked: string;
  anchor?: string | null;
}): string {
  const time = markerInstantMs(shiftDate, picked, markerInstantMs(shiftDate, anchor));
  return buildVnIso(time === null ? shiftDate : ictDayOf(time), picked);
}

/** A correction of a split shift concerns its first part. */
const correctedPart = ({ snapshot }: Shift): ShiftTimeMarkers =>
  (snapshot?.type === 'split' && snapshot.splitParts?.[0]) || snapshot?.timeMarkers || {};

/** A check-in after midnight belongs to the next day only if the shift was still running at that time. */
export function requestedCheckInIso(shift: Shift, picked: string): string {
  const { earliest, end } = correctedPart(shift);
  const onNextDay = (markerInstantMs(shift.date, picked) ?? NaN) + DAY;
  const endMs = markerInstantMs(shift.date, end, markerInstantMs(shift.date, earliest));
  const anchor = endMs !== null && onNextDay <= endMs ? earliest : undefined;
  return correctionTimeIso({ shiftDate: shift.date, picked, anchor });
}

export const requestedCheckOutIso = (shift: Shift, picked: string): string =>
  correctionTimeIso({ shiftDate: shift.date, picked, anchor: correctedPart(shift).start });

/** The recorded times that a correction would change. */
export const correctableTimes = ({ snapshot, actualCheckIn, actualCheckOut, actualCheckOutP1 }: Shift) => ({
  checkIn: actualCheckIn,
  checkOut: snapshot?.type === 'split' ? actualCheckOutP1 : actualCheckOut,
});

const MINUTE = 60_000;

/** Whether leaving at that time means overtime, which needs a request of its own. */
export function isBeyondOvertimeThreshold({ date, snapshot }: Shift, checkOutIso: string): boolean {
  const { start, end, otThreshold } = snapshot?.timeMarkers ?? {};
  const endMs = markerInstantMs(date, end, markerInstantMs(date, start));
  return endMs !== null && Date.parse(checkOutIso) > endMs + (otThreshold ?? 0) * MINUTE;
}

const instantSchema = z
  .string()
  .regex(/^\d{4}-\d\d-\d\dT\d\d:\d\d:\d\d([+-]\d\d:\d\d|Z)$/, 'Giờ không hợp lệ')
  .nullable();

export const correctionSchema = z
  .object({
    shiftId: z.string('Chọn ca cần chỉnh công').pipe(z.guid('Ca không hợp lệ')),
    requestedCheckIn: instantSchema,
    requestedCheckOut: instantSchema,
    reason: z.string().trim().min(REASON_MIN, `Lý do tối thiểu ${REASON_MIN} ký tự`).max(300, 'Lý do tối đa 300 ký tự'),
    attachmentS3Keys: z.array(z.string()).max(5, 'Tối đa 5 tệp đính kèm').optional(),
  })
  .refine(({ requestedCheckIn, requestedCheckOut }) => requestedCheckIn || requestedCheckOut, {
    path: ['requestedCheckIn'],
    message: 'Chọn ít nhất giờ vào hoặc giờ ra đề xuất',
  });

export const regularizationTypeEnum = z.enum([
  'absent_to_present',
  'incomplete_validation',
  'full_day_business_trip',
  'half_day_convert',
]);
export const halfDayPeriodEnum = z.enum(['morning', 'afternoon']);

const CLOCK = /^([01]\d|2[0-3]):[0-5]\d$/;
const clockText = z.string().trim().nullish();

/** The clock times that each type needs: field, message if missing, and name in the message about a wrong format. */
const CLOCKS_OF_TYPE = {
  half_day_convert: [['splitAt', 'Chọn mốc chia nửa ngày.', 'Mốc chia nửa ngày']],
  absent_to_present: [
    ['requestedCheckIn', 'Chọn giờ vào ca thực tế.', 'Giờ vào ca'],
    ['requestedCheckOut', 'Chọn giờ ra ca thực tế.', 'Giờ ra ca'],
  ],
  incomplete_validation: [],
  full_day_business_trip: [],
} as const;

/** For the types that concern a shift. */
export const regularizationSchema = z
  .object({
    shiftId: z.string().min(1, 'Chọn ca cần điều chỉnh.').pipe(z.guid('Ca cần điều chỉnh không hợp lệ.')),
    type: regularizationTypeEnum,
    reason: z
      .string()
      .trim()
      .min(REASON_MIN, `Lý do tối thiểu ${REASON_MIN} ký tự.`)
      .max(REASON_MAX, `Lý do tối đa ${REASON_MAX} ký tự.`),
    splitAt: clockText,
    halfDayPeriod: halfDayPeriodEnum.nullish(),
    requestedCheckIn: clockText,
    requestedCheckOut: clockText,
  })
  .superRefine((request, { addIssue }) => {
    for (const [field, missing, name] of CLOCKS_OF_TYPE[request.type]) {
      const clock = request[field];
      if (!clock) addIssue({ code: 'custom', path: [field], message: missing });
      else if (!CLOCK.test(clock)) addIssue({ code: 'custom', path: [field], message: `${name} phải có dạng HH:mm.` });
    }
    if (request.type === 'half_day_convert' && !request.halfDayPeriod)
      addIssue({ code: 'custom', path: ['halfDayPeriod'], message: 'Chọn buổi nghỉ sáng hoặc chiều.' });
  });
