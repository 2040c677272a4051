import { addDays, formatClock, toIsoDay } from '@/utils/calendarDays';
import type { HrmAttachmentDraft } from '@/utils/hrm/attachmentDrafts';
import { isHrmReasonValid } from '@/utils/hrm/hrmReasonRules';
import { formatVnTime, monthRangeOfDay } from '@/utils/vietnamTime';
import type { CorrectionBody, RegularizationBody } from '../shiftRequestsApi';
import type { DayRange, Shift } from '../shiftsApi';
import {
  correctableTimes,
  correctionSchema,
  regularizationSchema,
  requestedCheckInIso,
  requestedCheckOutIso,
} from './correctionRequests';
import type { CorrectionTypeId } from './correctionTypes';

/** Times come from the phone's time picker; their hours and minutes are meant in Vietnam's time. */
export type CorrectionValues = {
  type: CorrectionTypeId;
  /** Undefined until the person picks a time: the recorded one counts. */
  checkIn?: Date;
  checkOut?: Date;
  actualCheckIn?: Date;
  actualCheckOut?: Date;
  splitAt?: Date;
  /** The half of the day that is taken off. */
  halfDayPeriod?: 'morning' | 'afternoon';
  locationId: string;
  tripDay: Date;
  tripCheckIn?: Date;
  tripCheckOut?: Date;
  reason: string;
  attachments: HrmAttachmentDraft[];
};

export const CORRECTION_REASON_MAX = 300;

export const newCorrectionValues = (): CorrectionValues => ({
  type: 'time_fix',
  locationId: '',
  tripDay: new Date(),
  reason: '',
  attachments: [],
});

/** The days whose shifts can be corrected: this month, and the last seven days even if they are last month's. */
export function correctableRange(today: string): DayRange {
  const { from, to } = monthRangeOfDay(today);
  const weekAgo = addDays(today, -7);
  return { from: weekAgo < from ? weekAgo : from, to };
}

/** A recorded instant as a value for the phone's time picker. */
export function isoTimeToDate(instant: string | null | undefined): Date | undefined {
  const [hours, minutes] = formatVnTime(instant).split(':').map(Number);
  if (hours === undefined || minutes === undefined || Number.isNaN(hours + minutes)) return undefined;
  const date = new Date();
  date.setHours(hours, minutes, 0, 0);
  return date;
}

/** The times that a correction asks for: the picked ones, else the recorded ones. */
export function correctedTimes({ checkIn, checkOut }: CorrectionValues, shift: Shift) {
  const recorded = correctableTimes(shift);
  return {
    checkIn: checkIn ?? isoTimeToDate(recorded.checkIn),
    checkOut: checkOut ?? isoTimeToDate(recorded.checkOut),
  };
}

/** Whether the form has everything that its type needs; photos count only with `needsEvidence`. */
export function isComplete(values: CorrectionValues, shift: Shift | undefined, needsEvidence: boolean): boolean {
  if (!isHrmReasonValid(values.reason) || (needsEvidence && !values.attachments.length)) return false;
  if (values.type === 'full_day_business_trip')
    return !!values.locationId && !!values.tripCheckIn && !!values.tripCheckOut;
  if (!shift) return false;
  const { checkIn, checkOut } = correctedTimes(values, shift);
  return {
    time_fix: !!checkIn || !!checkOut,
    absent_to_present: !!values.actualCheckIn && !!values.actualCheckOut,
    half_day_convert: !!values.splitAt && !!values.halfDayPeriod,
    incomplete_validation: true,
  }[values.type];
}

export type Filing =
  { kind: 'correction'; body: CorrectionBody } | { kind: 'regularization'; body: RegularizationBody };

function regularizationOf(values: CorrectionValues, shiftId: string, reason: string): RegularizationBody {
  switch (values.type) {
    case 'absent_to_present':
      return {
        type: values.type,
        shiftId,
        reason,
        requestedCheckIn: formatClock(values.actualCheckIn!),
        requestedCheckOut: formatClock(values.actualCheckOut!),
      };
    case 'half_day_convert':
      return {
        type: values.type,
        shiftId,
        reason,
        splitAt: formatClock(values.splitAt!),
        halfDayPeriod: values.halfDayPeriod!,
      };
    default:
      return { type: 'incomplete_validation', shiftId, reason };
  }
}

/** Returns the request for complete values, without the keys of its photos, or the problem that prevents it. */
export function filingOf(
  values: CorrectionValues,
  shift: Shift | undefined,
  employeeId?: string,
): { filing: Filing } | { filing?: undefined; problem: string } {
  const reason = values.reason.trim();
  const forEmployee = employeeId ? { employeeId } : {};
  if (values.type === 'full_day_business_trip') {
    const body: RegularizationBody = {
      type: values.type,
      reason,
      evidenceS3Keys: [],
      locationId: values.locationId,
      date: toIsoDay(values.tripDay),
      requestedCheckIn: formatClock(values.tripCheckIn!),
      requestedCheckOut: formatClock(values.tripCheckOut!),
    };
    return { filing: { kind: 'regularization', body } };
  }
  if (!shift) return { problem: 'Chọn ca cần chỉnh công.' };

  if (values.type === 'time_fix') {
    const { checkIn, checkOut } = correctedTimes(values, shift);
    const body: CorrectionBody = {
      shiftId: shift.id,
      requestedCheckIn: checkIn ? requestedCheckInIso(shift, formatClock(checkIn)) : null,
      requestedCheckOut: checkOut ? requestedCheckOutIso(shift, formatClock(checkOut)) : null,
      reason,
      ...forEmployee,
    };
    const problem = correctionSchema.safeParse(body).error?.issues[0]?.message;
    return problem ? { problem } : { filing: { kind: 'correction', body } };
  }
  const body = { ...regularizationOf(values, shift.id, reason), ...forEmployee };
  const problem = regularizationSchema.safeParse(body).error?.issues[0]?.message;
  return problem ? { problem } : { filing: { kind: 'regularization', body } };
}
