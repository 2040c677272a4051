import { sensitive } from '@/services/apis/requestLimits';
import { hrmService } from '@/services/hrm/hrmRequest';
import {
  uploadViaPresigned,
  type PresignedUpload,
  type UploadAddressRequest,
  type UploadFile,
} from '@/services/hrm/uploadViaPresigned';
import { pathSegment } from '@/utils/pathSegment';

/*
 * Days are "YYYY-MM-DD" in Vietnam; the services may write a time after them, so take the first 10 characters.
 * Instants are ISO 8601 texts.
 */

export const shiftsService = hrmService('/hrm-shifts/v1');
const { getList, post } = shiftsService;

/** A body without the fields that have no value. */
const given = <T extends object>(body: T): Partial<T> =>
  Object.fromEntries(Object.entries(body).filter(([, value]) => value !== undefined && value !== null)) as Partial<T>;

// Shifts

/** Two days, both included. */
export type DayRange = { from: string; to: string };

export type ShiftState =
  | 'scheduled'
  | 'in_progress'
  | 'on_break'
  | 'completed'
  | 'absent'
  | 'missing_checkout'
  | 'missing_part2'
  | 'leave'
  | 'partial_leave'
  | 'business_trip_full_day'
  | 'needs_review'
  | 'cancelled'
  | 'bypass_pending';

export type ShiftFlag =
  | 'late_check_in'
  | 'early_leave'
  | 'potential_overtime'
  | 'compliance_warning'
  | 'bypass'
  | 'business_trip'
  | 'auto_closed_part1';

/**
 * Times of a shift or of one part of it: "07:30", "07:30:00" or an ISO text, in Vietnam on the shift's day. A clock
 * time before `earliest` belongs to the next day. Show them as written; never convert them.
 */
export type ShiftTimeMarkers = {
  /** From here on the employee may check in. */
  earliest?: string | null;
  start?: string | null;
  latest?: string | null;
  end?: string | null;
  /** Minutes after `start`. */
  lateThreshold?: number | null;
  /** Minutes after `end`. */
  otThreshold?: number | null;
};

export type BreakConfig = { durationMinutes: number; isPaid: boolean };

/** The template as it was when the shift was made. */
export type ShiftSnapshot = {
  name: string;
  /** "split": two parts with a break between them. "overnight": a night shift. Any other: an ordinary one. */
  type: string;
  timeMarkers: ShiftTimeMarkers;
  /** Part 1 and part 2 of a split shift. */
  splitParts?: ShiftTimeMarkers[] | null;
  breakConfig?: BreakConfig | null;
};

/** Which proofs an attendance carried. */
export type AttendanceLayers = { gps?: boolean; qr?: boolean; selfie?: boolean };

export type Shift = {
  id: string;
  date: string;
  state: ShiftState;
  locationId: string;
  shiftTemplateId: string;
  shiftTemplateCode?: string | null;
  employeeStatus?: string | null;
  /** Given only on the two shifts of a swap. */
  employeeName?: string | null;
  snapshot: ShiftSnapshot;
  actualCheckIn?: string | null;
  actualCheckOut?: string | null;
  /** Split shifts: the end of part 1 and the start of part 2. */
  actualCheckOutP1?: string | null;
  actualCheckInP2?: string | null;
  actualHours?: number | null;
  attendanceLayers?: AttendanceLayers | null;
  flags?: Partial<Record<ShiftFlag, boolean>> | null;
};

export const listMyShifts = (range: DayRange) => getList<Shift>('/me/shifts', range);

export const listEmployeeShifts = (employeeId: string, range: DayRange) =>
  getList<Shift>(`/employees/${pathSegment(employeeId)}/shifts`, range);

// Attendance

type AttendanceProof = {
  /** This phone's id; absent while it isn't known. */
  clientDeviceId?: string | null;
  /** The phone's clock when the person sent it, in UTC with milliseconds. */
  clientTimestamp: string;
};

export type CheckinRequest = AttendanceProof & {
  latitude: number;
  longitude: number;
  qrCode: string;
  selfieS3Key: string;
  gpsAccuracyMeters?: number | null;
};

export type BypassReasonCode = 'QR_BROKEN' | 'BUSINESS_TRIP' | 'OTHER';
export type AttendanceKind = 'check-in' | 'check-out';

/** A check-in or check-out although a rule isn't met (too far away, no code); a manager confirms it later. */
export type BypassRequest = AttendanceProof & {
  kind: AttendanceKind;
  reasonCode: BypassReasonCode;
  reason?: string | null;
  latitude?: number | null;
  longitude?: number | null;
  qrCode?: string | null;
  selfieS3Key: string;
};

export type AttendanceResult = {
  flags?: Partial<Record<ShiftFlag, boolean>> | null;
  layers?: AttendanceLayers | null;
  /** Which part of a split shift it counted for. */
  partIndex?: 1 | 2 | null;
};

export const getAttendanceUploadUrl = (request: UploadAddressRequest) =>
  post<PresignedUpload>('/attendance/upload-url', request);
export const attendanceCheckIn = (body: CheckinRequest) => post<AttendanceResult>('/attendance/check-in', body);
export const attendanceCheckOut = (body: CheckinRequest) => post<AttendanceResult>('/attendance/check-out', body);
export const attendanceBypass = (body: BypassRequest) => post('/attendance/bypass', body, sensitive);

/** A file of the phone, or the storage key of one that has been uploaded. */
type Selfie = UploadFile | string;
export type CheckinInput = Omit<CheckinRequest, 'selfieS3Key'> & { selfie: Selfie };
export type BypassInput = Omit<BypassRequest, 'selfieS3Key'> & { selfie?: Selfie | null };

export const uploadSelfie = async (selfie: Selfie): Promise<string> =>
  typeof selfie === 'string' ? selfie : uploadViaPresigned(getAttendanceUploadUrl, selfie);

/** Uploads the selfie and builds the request. */
async function checkinRequest(input: CheckinInput): Promise<CheckinRequest> {
  const { latitude, longitude, qrCode, clientDeviceId, clientTimestamp, gpsAccuracyMeters } = input;
  const selfieS3Key = await uploadSelfie(input.selfie);
  return {
    latitude,
    longitude,
    qrCode,
    selfieS3Key,
    clientTimestamp,
    ...given({ clientDeviceId, gpsAccuracyMeters }),
  };
}

export const checkIn = async (input: CheckinInput) => attendanceCheckIn(await checkinRequest(input));
export const checkOut = async (input: CheckinInput) => attendanceCheckOut(await checkinRequest(input));

export async function bypassAttendance(input: BypassInput) {
  if (!input.selfie) throw new Error('Cần chụp ảnh selfie để chấm công ngoại lệ.');
  const { kind, reasonCode, reason, latitude, longitude, qrCode, clientDeviceId, clientTimestamp } = input;
  const selfieS3Key = await uploadSelfie(input.selfie);
  return attendanceBypass({
    kind,
    reasonCode,
    selfieS3Key,
    clientTimestamp,
    ...given({ reason, latitude, longitude, qrCode, clientDeviceId }),
  });
}
