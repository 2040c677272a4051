/*
 * Lets employees check in and out, swap shifts and ask for their attendance to be corrected, and
 * lets managers decide on those requests. Handlers validate the input, work out whose shift or
 * request it concerns, and then change the records that the data modules hold in memory. Checking
 * in finds a shift that waits, and checking out finds one in progress, so the first must come
 * before the second; a shift with a break goes through both twice. Requests wait as pending until
 * decide, reached through decideOne or the bulk route, settles them. Refusals are returned as
 * responses, so helpers hand them back to their callers.
 */
import type { Context, Hono } from 'hono';
import { z } from 'zod';
import type { RegularizationBody } from '@/features/hrm/shifts/shiftRequestsApi';
import { hrmPage, ok, refuseHrm } from '../answers';
import { done, forbidden, holds, leadsTeam, maySee, myId, notFound } from '../hrmAnswers';
import { at, employeeOf, leads, vnDay, workLocations } from '../data/hrmEmployees';
import { bodyOf, dayField, fields, queryOf } from '../requests';
import {
  activePart,
  asNamedShift,
  asShift,
  attendedState,
  record,
  shiftOf,
  shifts,
  shiftsBetween,
  type ShiftRecord,
} from '../data/hrmShifts';
import {
  asSwap,
  attendOutsideRules,
  bypasses,
  corrections,
  currentSwaps,
  decide,
  inboxOf,
  newCorrection,
  newRegularization,
  newSwap,
  regularizations,
  swaps,
} from '../data/hrmShiftRequests';
import { answerEvidence, answerUploadAddress, isStored } from './objectStore';

const BASE = '/hrm-shifts/v1';
const HOUR = 3_600_000;
const DAY = 24 * HOUR;

const missing = (c: Context, what = 'yêu cầu') => notFound(c, what);

const range = fields({ from: dayField, to: dayField });
/**
 * Trims before measuring, so spaces around the text don't count towards the least length.
 */
const text = (least: number, most: number) => z.string().trim().min(least).max(most);

// Attendance

/** The text of the QR code at a place's entrance. */
export const attendanceCode = (locationCode?: string) => `VELM-CHAM-CONG:${locationCode}`;

/**
 * The client must send its time, but check-in and check-out are judged by the server's clock.
 */
const proof = {
  selfieS3Key: z.string().min(1),
  clientDeviceId: z.string().min(1).optional(),
  clientTimestamp: z.iso.datetime({ precision: 3 }),
};
const checkin = fields({
  ...proof,
  latitude: z.number(),
  longitude: z.number(),
  qrCode: z.string().min(1),
  gpsAccuracyMeters: z.number().optional(),
});
/**
 * The position and the code are optional because they may be just what couldn't be had. The selfie
 * is still required.
 */
const bypass = fields({
  ...proof,
  kind: z.enum(['check-in', 'check-out']),
  reasonCode: z.enum(['QR_BROKEN', 'BUSINESS_TRIP', 'OTHER']),
  reason: z.string().optional(),
  latitude: z.number().optional(),
  longitude: z.number().optional(),
  qrCode: z.string().optional(),
});

/**
 * Treats the surface as flat, which is enough for the short distances around a workplace. A degree
 * of latitude is 111,320 m, and a degree of longitude shrinks with the cosine of the latitude: at
 * latitude 10, a thousandth of a degree is about 111 m northwards and 110 m eastwards. The place
 * must have coordinates.
 */
const metresBetween = (
  latitude: number,
  longitude: number,
  place: { latitude?: number | null; longitude?: number | null },
) =>
  111_320 *
  Math.hypot(latitude - place.latitude!, (longitude - place.longitude!) * Math.cos((latitude * Math.PI) / 180));

/** A clock time before the earliest check-in belongs to the next day. */
function instantOf(date: string, marker: string, earliest: string): number {
  // Both times are cut to hours and minutes and set on the shift's day. For a night shift with the
  // earliest check-in at 21:30, 22:00 stays on that day, while an end at 06:00 is smaller and
  // moves on by 24 hours.
  const [time, from] = [marker, earliest].map((each) => Date.parse(at(date, each.slice(0, 5)))) as [number, number];
  return time < from ? time + DAY : time;
}

/** The refusal if the selfie, QR code or position of a check-in or check-out isn't valid. */
function refusedProof(c: Context, shift: ShiftRecord, body: z.infer<typeof checkin>) {
  const place = workLocations.value.find(({ id }) => id === shift.locationId)!;
  if (!isStored(body.selfieS3Key)) return refuseHrm(c, 'SELFIE_REQUIRED', 'Thiếu ảnh xác thực');
  // Asks first whether the code belongs to any workplace at all, then whether it's the shift's
  // own, so that the employee learns which of the two is wrong.
  if (!workLocations.value.some(({ code }) => body.qrCode === attendanceCode(code)))
    return refuseHrm(c, 'QR_CODE_INVALID', 'Mã QR không phải mã chấm công');
  if (body.qrCode !== attendanceCode(place.code))
    return refuseHrm(c, 'QR_CODE_LOCATION_MISMATCH', 'Mã QR thuộc địa điểm khác');
  // Places that don't require a position end here, so the coordinates sent aren't compared.
  if (!place.requiresGeolocation) return undefined;
  // An accuracy that wasn't sent counts as 0. Exactly 200 m is still accepted.
  if ((body.gpsAccuracyMeters ?? 0) > 200) return refuseHrm(c, 'LOW_GPS_ACCURACY', 'Định vị chưa đủ chính xác');
  // The distance is rounded before it's compared: 100.4 m passes a radius of 100 m, and 100.6 m
  // doesn't. The message shows the same rounded number.
  const distance = Math.round(metresBetween(body.latitude, body.longitude, place));
  return distance > place.radiusMeters!
    ? refuseHrm(c, 'GPS_OUTSIDE_RADIUS', `Bạn đang cách ${place.name} ${distance} m, ngoài phạm vi chấm công`)
    : undefined;
}

/** Which proofs an attendance outside the rules lacks, for the manager who decides. */
function missingProofs(shift: ShiftRecord, { latitude, longitude, qrCode }: z.infer<typeof bypass>) {
  const place = workLocations.value.find(({ id }) => id === shift.locationId)!;
  // A function, not a value, because the distance can be reckoned only once both coordinates are
  // known to exist. A place without a radius has no outside.
  const isAway = () =>
    place.requiresGeolocation && metresBetween(latitude!, longitude!, place) > (place.radiusMeters ?? Infinity);
  // gps and qr each hold a reason or something falsy, and only reasons make it into the list.
  // Without a position and with another place's code, the manager sees missing_gps and
  // qr_location_mismatch.
  const gps = latitude === undefined || longitude === undefined ? 'missing_gps' : isAway() && 'outside_area';
  const qr = qrCode ? qrCode !== attendanceCode(place.code) && 'qr_location_mismatch' : 'missing_qr';
  return [...(gps ? [{ layer: 'gps', reason: gps }] : []), ...(qr ? [{ layer: 'qr', reason: qr }] : [])];
}

/**
 * Yesterday is included because a night shift that began then can still be running or waiting for
 * its second part.
 */
const recent = (c: Context) => shiftsBetween(myId(c), vnDay(-1), vnDay());
/**
 * Stored and returned by check-in only after refusedProof has found nothing to refuse.
 */
const layers = { gps: true, qr: true, selfie: true };

/** The caller's shifts that still wait for a check-in, also after the break, earliest first. */
const awaited = (c: Context) =>
  recent(c)
    .filter((shift) => ['scheduled', 'on_break'].includes(attendedState(shift)))
    .map((shift) => {
      // All times come from the part of the shift that is due now, so after a break they are those
      // of the second part.
      const { index, markers } = activePart(shift);
      const of = (marker: string) => instantOf(shift.date, marker, markers.earliest!);
      // After a break the window has no beginning: the employee may come back as early as they
      // like, until the part ends.
      const opens = attendedState(shift) === 'on_break' ? 0 : of(markers.earliest!);
      return { shift, index, opens, start: of(markers.start!), closes: of(markers.end!), late: markers.lateThreshold! };
    })
    .sort((one, other) => one.start - other.start);
type Awaited = ReturnType<typeof awaited>[number];
/**
 * Both ends belong to the window.
 */
const isOpenAt =
  (now: number) =>
  ({ opens, closes }: Awaited) =>
    opens <= now && now <= closes;
/** The shift to check in to: the one open now, else the next, else the last one missed. */
function toComeTo(c: Context): ShiftRecord | undefined {
  const now = Date.now();
  const waiting = awaited(c);
  // Relies on the order of awaited: the first shift that opens later is the next one, and the last
  // element is the latest one missed. With no shifts, the result is undefined.
  return (waiting.find(isOpenAt(now)) ?? waiting.find(({ opens }) => opens > now) ?? waiting.at(-1))?.shift;
}
/** The latest running shift: yesterday's may still be open because of a forgotten check-out. */
const running = (c: Context) => recent(c).findLast((shift) => attendedState(shift) === 'in_progress');

async function checkInNow(c: Context) {
  const body = await bodyOf(c, checkin);
  const now = Date.now();
  const waiting = awaited(c);
  const open = waiting.find(isOpenAt(now));
  // The three refusals are tried in order. A window still to come means too early, even if another
  // was missed; windows that have all closed mean too late; no waiting shift at all means there's
  // nothing to attend.
  if (!open) {
    if (waiting.some(({ opens }) => opens > now))
      return refuseHrm(c, 'TOO_EARLY_TO_CHECKIN', 'Chưa tới giờ chấm công vào ca');
    return waiting.length
      ? refuseHrm(c, 'TOO_LATE_TO_CHECKIN', 'Đã quá giờ chấm công vào ca')
      : refuseHrm(c, 'NO_ACTIVE_SHIFT', 'Hôm nay bạn không có ca cần chấm công');
  }
  const { shift, index, start, late } = open;
  // The proof can be checked only after a shift is chosen, because the code and position are
  // compared with that shift's place.
  const refusal = refusedProof(c, shift, body);
  if (refusal) return refusal;
  // With a start at 08:00 and a threshold of 5 minutes, 08:05:00 is on time and anything after it
  // is late. The answer carries this flag for the present part alone, while the shift keeps the
  // combined one.
  const flags = { late_check_in: now > start + late * 60_000 };
  record(shift, 'check-in', now);
  // Somebody late for the first part of a shift stays marked as late if the second part begins on time.
  const late_check_in = flags.late_check_in || !!shift.flags?.late_check_in;
  // An earlier check-in selfie wins because the old selfies are spread last, so the second part
  // doesn't replace the picture of the first.
  Object.assign(shift, {
    attendanceLayers: layers,
    flags: { ...shift.flags, late_check_in },
    selfies: { 'check-in': body.selfieS3Key, ...shift.selfies },
  });
  return ok(c, { flags, layers, partIndex: index });
}

async function checkOutNow(c: Context) {
  const body = await bodyOf(c, checkin);
  const shift = running(c);
  if (!shift) return refuseHrm(c, 'NO_ACTIVE_SHIFT_TO_CHECKOUT', 'Bạn không có ca nào đang làm');
  const refusal = refusedProof(c, shift, body);
  if (refusal) return refusal;
  const now = Date.now();
  // Read before record changes the shift, because the part that is due depends on what has been
  // attended so far.
  const { index, markers } = activePart(shift);
  const end = instantOf(shift.date, markers.end!, markers.earliest!);
  record(shift, 'check-out', now);
  // The new key comes last here, so the picture of the final check-out is the one that stays,
  // unlike at check-in.
  shift.selfies = { ...shift.selfies, 'check-out': body.selfieS3Key };
  // Leaving at the end of part 1 is the break, not the end of work, so it sets neither early leave
  // nor overtime.
  if (index === 1) return ok(c, { flags: {}, layers, partIndex: index });
  // With an end at 17:00 and a threshold of 30 minutes, leaving at 16:59 is early, 17:30 is
  // neither, and anything after 17:30 may be overtime. Without a threshold, 480 minutes apply,
  // which is eight hours.
  const flags = { early_leave: now < end, potential_overtime: now > end + (markers.otThreshold ?? 480) * 60_000 };
  shift.flags = { ...shift.flags, ...flags };
  return ok(c, { flags, layers, partIndex: index });
}

function attendance(app: Hono) {
  app.get(`${BASE}/me/shifts`, (c) => {
    const { from, to } = queryOf(c, range);
    return ok(c, shiftsBetween(myId(c), from, to).map(asShift));
  });
  app.get(`${BASE}/employees/:id/shifts`, (c) => {
    const { from, to } = queryOf(c, range);
    const id = c.req.param('id');
    if (!maySee(c, id)) return forbidden(c);
    return ok(c, shiftsBetween(id, from, to).map(asShift));
  });

  app.post(`${BASE}/attendance/upload-url`, (c) => answerUploadAddress(c, 'attendance'));
  app.post(`${BASE}/attendance/check-in`, checkInNow);
  app.post(`${BASE}/attendance/check-out`, checkOutNow);
  app.post(`${BASE}/attendance/bypass`, async (c) => {
    const body = await bodyOf(c, bypass);
    if (!isStored(body.selfieS3Key)) return refuseHrm(c, 'SELFIE_REQUIRED', 'Thiếu ảnh xác thực');
    // The two other codes explain themselves and get a set text below. OTHER says nothing by
    // itself, so the employee has to.
    if (body.reasonCode === 'OTHER' && (body.reason?.trim().length ?? 0) < 10)
      return refuseHrm(c, 'REASON_REQUIRED', 'Lý do cần ít nhất 10 ký tự');
    // More lenient than checkInNow: toComeTo also gives a shift that isn't open yet or whose time
    // has passed.
    const shift = body.kind === 'check-in' ? toComeTo(c) : running(c);
    if (!shift) return refuseHrm(c, 'NO_ACTIVE_SHIFT', 'Bạn không có ca nào để chấm công');
    const { latitude: lat, longitude: lng, qrCode } = body;
    // The set texts serve only QR_BROKEN and BUSINESS_TRIP, since OTHER can't get here without a
    // reason. A position with just one coordinate is stored as none.
    attendOutsideRules(shift, body.kind, {
      reason: body.reason?.trim() || (body.reasonCode === 'QR_BROKEN' ? 'Mã QR hỏng' : 'Đi công tác'),
      gps: lat !== undefined && lng !== undefined ? { lat, lng } : null,
      qrCode,
      evidenceS3Key: body.selfieS3Key,
      failureReasons: missingProofs(shift, body),
    });
    return done(c);
  });
  app.get(`${BASE}/attendance/bypass-requests`, (c) =>
    hrmPage(
      c,
      bypasses.value.filter(({ employeeId }) => maySee(c, employeeId)),
    ),
  );
  app.get(`${BASE}/attendance/bypass-requests/:id/evidence-urls`, (c) => {
    const request = bypasses.value.find(({ id }) => id === c.req.param('id'));
    return request ? answerEvidence(c, request.evidenceS3Key ? [request.evidenceS3Key] : []) : missing(c);
  });
}

// Swaps

const swapBody = fields({
  myShiftId: z.guid(),
  partnerEmployeeId: z.guid(),
  partnerShiftId: z.guid(),
  note: text(1, 500).optional(),
});
const reasonBody = fields({ reason: z.string().optional() });
/** The request's reason. The request may have no body. */
const reasonOf = async (c: Context) =>
  c.req.header('content-length') && c.req.header('content-length') !== '0' ? (await bodyOf(c, reasonBody)).reason : '';

/** Without a scope, managers get the requests of the people they lead, and everybody else their own. */
const isListed = (c: Context, employeeId: string, scope?: 'mine' | 'all') =>
  scope === 'all' || (!scope && leadsTeam(c)) ? leads(myId(c), employeeId) : employeeId === myId(c);

/**
 * Vietnam is seven hours ahead of UTC, so the instant is moved by that much and its UTC day is
 * read: 18:30 UTC is 01:30 on the next day there.
 */
const vnDayOf = (instant: string) => new Date(Date.parse(instant) + 7 * HOUR).toISOString().slice(0, 10);

function swapping(app: Hono) {
  app.get(`${BASE}/shift-swaps`, (c) => {
    const { scope, status, dateFrom, dateTo, limit } = queryOf(
      c,
      fields({
        scope: z.literal('mine').optional(),
        status: z.string().optional(),
        dateFrom: dayField.optional(),
        dateTo: dayField.optional(),
        limit: z.string().optional(),
      }),
    );
    // A swap is listed if either side matches, so employees find both what they proposed and what
    // was proposed to them. Both ends of the date range are included.
    const all = currentSwaps().filter(
      (swap) =>
        [swap.proposerEmployeeId, swap.partnerEmployeeId].some((id) => isListed(c, id, scope)) &&
        (!status || swap.status === status) &&
        (!dateFrom || vnDayOf(swap.createdAt) >= dateFrom) &&
        (!dateTo || vnDayOf(swap.createdAt) <= dateTo),
    );
    const newestFirst = all.map(asSwap).sort((one, other) => other.createdAt.localeCompare(one.createdAt));
    // Without a limit, the end of the slice is undefined and the whole list is returned.
    return ok(c, newestFirst.slice(0, limit ? Number(limit) : undefined));
  });

  // Registered before the route with :id, which would otherwise take eligible-peers for the id of
  // a swap.
  app.get(`${BASE}/shift-swaps/eligible-peers`, (c) => {
    const { locationId, fromDate, toDate } = queryOf(
      c,
      fields({ locationId: z.guid(), fromDate: dayField, toDate: dayField }),
    );
    // A peer is somebody else at the same place with the same job title as the caller.
    const title = employeeOf(myId(c))?.primaryAppointment.jobTitle?.id;
    const theirs = new Map<string, ShiftRecord[]>();
    // Groups the free shifts by employee. Only scheduled shifts from tomorrow on are offered, even
    // if the range asked for begins earlier.
    for (const shift of shifts.value) {
      const isFree =
        shift.state === 'scheduled' && shift.date > vnDay() && shift.date >= fromDate && shift.date <= toDate;
      const isPeer = shift.employeeId !== myId(c) && shift.locationId === locationId;
      if (isFree && isPeer && employeeOf(shift.employeeId)?.primaryAppointment.jobTitle?.id === title)
        theirs.set(shift.employeeId, [...(theirs.get(shift.employeeId) ?? []), shift]);
    }
    return ok(
      c,
      [...theirs].map(([employeeId, swappable]) => ({
        employeeId,
        fullName: employeeOf(employeeId)?.fullName,
        employeeCode: employeeOf(employeeId)?.employeeCode,
        swappableShifts: swappable.map(asShift),
      })),
    );
  });

  app.post(`${BASE}/shift-swaps`, async (c) => {
    const { myShiftId, partnerEmployeeId, partnerShiftId, note } = await bodyOf(c, swapBody);
    const [own, theirs] = [shiftOf(myShiftId), shiftOf(partnerShiftId)];
    // The first shift must be the caller's and the second must belong to the partner they name.
    // Otherwise the answer is the same as for an unknown shift.
    if (own?.employeeId !== myId(c) || theirs?.employeeId !== partnerEmployeeId) return missing(c, 'ca');
    if (own.state !== 'scheduled' || theirs.state !== 'scheduled' || own.date < vnDay())
      return refuseHrm(c, 'INVALID_SHIFT_TRANSITION', 'Chỉ đổi được ca chưa bắt đầu', 409);
    // The prefix covers both stages: waiting for the partner and waiting for the manager. Only
    // swaps proposed from this same shift count.
    const isOpen = currentSwaps().some(
      ({ status, proposerShift }) => status.startsWith('pending') && proposerShift.id === own.id,
    );
    if (isOpen) return refuseHrm(c, 'SWAP_PENDING_EXISTS', 'Ca này đã có đề xuất đổi đang chờ', 409);
    const swap = newSwap(own, theirs, { note });
    swaps.value.push(swap);
    return ok(c, asSwap(swap));
  });

  const swapOf = (c: Context) => currentSwaps().find(({ id }) => id === c.req.param('id'));
  const isOver = (c: Context) => refuseHrm(c, 'INVALID_SWAP_STATUS', 'Đề xuất đổi ca này không còn chờ phản hồi', 409);

  app.get(`${BASE}/shift-swaps/:id`, (c) => {
    const swap = swapOf(c);
    return swap ? ok(c, asSwap(swap)) : missing(c, 'đề xuất đổi ca');
  });
  app.post(`${BASE}/shift-swaps/:id/:action{accept|reject|cancel}`, async (c) => {
    const swap = swapOf(c);
    const action = c.req.param('action');
    await reasonOf(c);
    if (!swap) return missing(c, 'đề xuất đổi ca');
    // Managers use the same address to reject a swap that the colleague has accepted.
    if (action === 'reject' && swap.status === 'pending') return decideOne(c, 'swap', false);
    // Cancelling belongs to the one who proposed the swap, accepting and rejecting to the partner.
    if ((action === 'cancel' ? swap.proposerEmployeeId : swap.partnerEmployeeId) !== myId(c)) return forbidden(c);
    // Once the partner has answered, neither side can change the swap here. An accepted one is
    // left to the manager.
    if (swap.status !== 'pending_partner_response') return isOver(c);
    // Accepting doesn't settle the swap: pending means that it now waits for a manager, who
    // approves or rejects it through decideOne.
    swap.status = ({ accept: 'pending', reject: 'rejected', cancel: 'cancelled' } as const)[
      action as 'accept' | 'reject' | 'cancel'
    ];
    // Marks when the partner answered, so a cancellation by the proposer leaves it alone.
    if (action !== 'cancel') swap.partnerDecisionAt = new Date().toISOString();
    return done(c);
  });
  app.post(`${BASE}/shift-swaps/:id/approve`, (c) => decideOne(c, 'swap', true));
}

// Corrections and regularizations

const vnInstant = z.string().regex(/^\d{4}-\d\d-\d\dT\d\d:\d\d:00\+07:00$/);
const clockTime = z.string().regex(/^\d\d:\d\d$/);
/**
 * The greatest number comes first because the least is mostly left at 0.
 */
const keys = (most: number, least = 0) => z.array(z.string().min(1)).min(least).max(most);
const onBehalf = { employeeId: z.guid().optional() };

/**
 * Both times must be sent, but one of them may be null. Two nulls are refused because there would
 * be nothing to correct.
 */
const correctionBody = fields({
  shiftId: z.guid(),
  requestedCheckIn: vnInstant.nullable(),
  requestedCheckOut: vnInstant.nullable(),
  reason: text(10, 300),
  attachmentS3Keys: keys(5).optional(),
  ...onBehalf,
}).refine(({ requestedCheckIn, requestedCheckOut }) => requestedCheckIn || requestedCheckOut, 'không có giờ nào');
/**
 * Everything is optional because only what is sent replaces the earlier request.
 */
const correctionResubmit = fields({
  requestedCheckIn: z.iso.datetime({ offset: true }).optional(),
  requestedCheckOut: z.iso.datetime({ offset: true }).optional(),
  reason: text(10, 1000).optional(),
  attachmentS3Keys: keys(5).optional(),
});

const common = { reason: text(10, 500), evidenceS3Keys: keys(10).optional(), ...onBehalf };
const times = { requestedCheckIn: clockTime, requestedCheckOut: clockTime };
/**
 * A business trip has no shift to refer to, so it brings its own place, day and times. Its
 * evidenceS3Keys comes after the common fields and overrides them, which makes at least one file
 * mandatory.
 */
const regularizationBody: z.ZodType<RegularizationBody> = z.discriminatedUnion('type', [
  fields({ type: z.literal('absent_to_present'), shiftId: z.guid(), ...common, ...times }),
  fields({ type: z.literal('incomplete_validation'), shiftId: z.guid(), ...common }),
  fields({
    type: z.literal('half_day_convert'),
    shiftId: z.guid(),
    ...common,
    splitAt: clockTime,
    halfDayPeriod: z.enum(['morning', 'afternoon']),
  }),
  fields({
    type: z.literal('full_day_business_trip'),
    ...common,
    evidenceS3Keys: keys(10, 1),
    locationId: z.guid(),
    date: dayField,
    ...times,
  }),
]);

const listQuery = fields({
  scope: z.enum(['mine', 'all']).optional(),
  status: z.string().optional(),
  dateFrom: dayField.optional(),
  dateTo: dayField.optional(),
});

/** The employee for whom a request is filed: the caller or somebody they lead. undefined for anybody else. */
function filedFor(c: Context, employeeId?: string): string | undefined {
  if (!employeeId || employeeId === myId(c)) return myId(c);
  return leads(myId(c), employeeId) ? employeeId : undefined;
}
/**
 * The seventh day after the working day is still in time; the eighth isn't.
 */
const isTooLate = (date: string) => date < vnDay(-7);
const tooLate = (c: Context) =>
  refuseHrm(c, 'OUTSIDE_CORRECTION_WINDOW', 'Chỉ gửi được trong vòng 7 ngày sau ngày làm việc');
const missingFile = (c: Context) => refuseHrm(c, 'EVIDENCE_NOT_FOUND', 'Tệp minh chứng chưa được tải lên');
/**
 * The states in which an employee can still cancel a request.
 */
const isOpen = (status: string) => status === 'pending' || status === 'returned';

/**
 * The least that corrections and regularizations have in common, so that the helpers below can
 * work on either list.
 */
type Filed = { id: string; status: string; employeeId: string };

function requests(app: Hono) {
  const listed = <T extends Filed>(c: Context, all: T[], filedAt: (record: T) => string) => {
    const { scope, status, dateFrom, dateTo } = queryOf(c, listQuery);
    const found = all.filter(
      (record) =>
        isListed(c, record.employeeId, scope) &&
        (!status || record.status === status) &&
        (!dateFrom || vnDayOf(filedAt(record)) >= dateFrom) &&
        (!dateTo || vnDayOf(filedAt(record)) <= dateTo),
    );
    // filter has made a new array, so reversing it leaves the stored order alone. New requests are
    // added at the end, so the latest come first. Each record is copied before names are added.
    return found.reverse().map((record) => {
      const employee = employeeOf(record.employeeId);
      return { ...record, employeeName: employee?.fullName, employeeStatus: employee?.status };
    });
  };
  const nameOf = (id?: string | null) => employeeOf(id)?.fullName;
  // A request of somebody whom the caller may not see gives undefined, just like an unknown id.
  const find = <T extends Filed>(c: Context, all: T[]): T | undefined => {
    const record = all.find(({ id }) => id === c.req.param('id'));
    return record && maySee(c, record.employeeId) ? record : undefined;
  };
  /** For changes, which only the employee may make. */
  const findOwn = <T extends Filed>(c: Context, all: T[]) =>
    all.find(({ id, employeeId }) => id === c.req.param('id') && employeeId === myId(c));
  // Gives false or a finished refusal, so callers can return whatever is truthy. Only pending
  // requests count, which lets a returned one be sent again without blocking itself.
  const correctionWaits = (c: Context, shift: string) =>
    corrections.value.some(({ shiftId, status }) => shiftId === shift && status === 'pending') &&
    refuseHrm(c, 'CORRECTION_PENDING_EXISTS', 'Ca này đã có đơn chỉnh công đang chờ', 409);
  // Goes by employee and day, not by shift, because a business trip has no shift.
  const regularizationWaits = (c: Context, of: string, day: string) =>
    regularizations.value.some(
      ({ employeeId, date, status }) => employeeId === of && date === day && status === 'pending',
    ) && refuseHrm(c, 'REGULARIZATION_PENDING_EXISTS', 'Ngày này đã có đơn điều chỉnh đang chờ', 409);

  app.post(`${BASE}/correction-requests/upload-url`, (c) => answerUploadAddress(c, 'correction'));

  // Returns the refusal, or undefined once the correction is stored, so that the single and the
  // bulk route can share it. All checks come before the push, so a refused request leaves nothing
  // behind.
  function file(c: Context, body: z.infer<typeof correctionBody>) {
    const employeeId = filedFor(c, body.employeeId);
    const shift = shiftOf(body.shiftId);
    if (!employeeId) return forbidden(c);
    if (shift?.employeeId !== employeeId) return missing(c, 'ca');
    if (isTooLate(shift.date)) return tooLate(c);
    const refusal = correctionWaits(c, shift.id);
    if (refusal) return refusal;
    if (!(body.attachmentS3Keys ?? []).every(isStored)) return missingFile(c);
    // The shift is handed over separately, and the employee was needed only to find out for whom
    // the request is filed.
    const { employeeId: _, shiftId: _shift, ...more } = body;
    corrections.value.push(newCorrection(shift, { ...more, submittedBy: myId(c) }));
    return undefined;
  }
  app.post(`${BASE}/correction-requests`, async (c) => file(c, await bodyOf(c, correctionBody)) ?? done(c));
  app.post(`${BASE}/correction-requests/bulk`, async (c) => {
    const { items } = await bodyOf(c, fields({ items: z.array(correctionBody).min(1) }));
    // file runs before the first await of each item, so items are handled in their order. A second
    // item for the same shift therefore meets the first one as pending and is refused. One refusal
    // doesn't stop the others.
    const results = await Promise.all(
      items.map(async (item) => {
        const refusal = file(c, item);
        // The refusal is already a response, so its message is read back from the body for the
        // list of results.
        const { error } = refusal ? ((await refusal.json()) as { error: { message: string } }) : {};
        return { id: item.shiftId, success: !refusal, error };
      }),
    );
    return ok(c, { failed: results.filter(({ success }) => !success).length, items: results });
  });
  // The history is left out of the list and has its own route below. Ids of people are replaced
  // with their names.
  app.get(`${BASE}/correction-requests`, (c) =>
    ok(
      c,
      listed(c, corrections.value, ({ submittedAt }) => submittedAt).map(({ history: _, ...request }) => ({
        ...request,
        submittedBy: nameOf(request.submittedBy),
        approvedBy: nameOf(request.approvedBy),
      })),
    ),
  );
  // A request that can't be found gives an empty list of files here, whereas the audit trail
  // answers that it's missing.
  app.get(`${BASE}/correction-requests/:id/evidence-urls`, (c) =>
    answerEvidence(c, find(c, corrections.value)?.attachmentS3Keys ?? []),
  );
  app.get(`${BASE}/correction-requests/:id/audit-trail`, (c) => {
    const request = find(c, corrections.value);
    return request ? ok(c, request.history) : missing(c);
  });
  app.patch(`${BASE}/correction-requests/:id/resubmit`, async (c) => {
    const changes = await bodyOf(c, correctionResubmit);
    const request = findOwn(c, corrections.value);
    if (!request) return missing(c);
    if (request.status !== 'returned')
      return refuseHrm(c, 'INVALID_STATUS', 'Đơn này không ở trạng thái bị trả lại', 409);
    // The request itself is returned, not pending, so this finds only another correction filed for
    // the shift in the meantime.
    const refusal = correctionWaits(c, request.shiftId);
    if (refusal) return refusal;
    if (!(changes.attachmentS3Keys ?? []).every(isStored)) return missingFile(c);
    // Fields that weren't sent keep their old values. The status comes last and puts the request
    // back before the manager, without the reason for which it was returned.
    Object.assign(request, changes, { status: 'pending', rejectReason: null });
    request.history.push({ action: 'resubmit', actorRole: 'employee', timestamp: new Date().toISOString() });
    return done(c);
  });
  // One route for both kinds, because cancelling needs just the fields in Filed. The kind in the
  // path picks the list to search.
  app.patch(`${BASE}/:kind{correction-requests|regularizations}/:id/cancel`, (c) => {
    const isCorrection = c.req.param('kind') === 'correction-requests';
    const request = findOwn<Filed>(c, isCorrection ? corrections.value : regularizations.value);
    if (!request) return missing(c);
    if (!isOpen(request.status)) return refuseHrm(c, 'INVALID_STATUS', 'Đơn này đã được xử lý', 409);
    request.status = 'cancelled';
    // Only corrections keep a history. For a regularization, no correction with its id is found
    // and nothing is added.
    corrections.value
      .find(({ id }) => id === request.id)
      ?.history.push({ action: 'cancelled', actorRole: 'employee', timestamp: new Date().toISOString() });
    return done(c);
  });

  app.post(`${BASE}/regularizations`, async (c) => {
    const body = await bodyOf(c, regularizationBody);
    const employeeId = filedFor(c, body.employeeId);
    const shift = 'shiftId' in body ? shiftOf(body.shiftId) : undefined;
    if (!employeeId) return forbidden(c);
    // Also covers an unknown shift, so past this line a body with a shiftId is certain to have its
    // shift. The next line relies on that.
    if ('shiftId' in body && shift?.employeeId !== employeeId) return missing(c, 'ca');
    const date = 'date' in body ? body.date : shift!.date;
    if (isTooLate(date)) return tooLate(c);
    const refusal = regularizationWaits(c, employeeId, date);
    if (refusal) return refusal;
    if (!(body.evidenceS3Keys ?? []).every(isStored)) return missingFile(c);
    // The body is handed over whole, because the fields differ with the type. The lists leave it
    // out again.
    regularizations.value.push(newRegularization(employeeId, date, body, { createdBy: myId(c) }));
    return done(c);
  });
  app.get(`${BASE}/regularizations`, (c) =>
    ok(
      c,
      listed(c, regularizations.value, ({ createdAt }) => createdAt).map(({ body: _, ...request }) => ({
        ...request,
        createdBy: nameOf(request.createdBy),
        approvedBy: nameOf(request.approvedBy),
      })),
    ),
  );
  app.get(`${BASE}/regularizations/:id`, (c) => {
    const request = find(c, regularizations.value);
    if (!request) return missing(c);
    const { body: _, ...shown } = request;
    const [createdBy, approvedBy] = [nameOf(request.createdBy), nameOf(request.approvedBy)];
    return ok(c, { ...shown, createdBy, approvedBy, employeeName: nameOf(request.employeeId) });
  });
  app.get(`${BASE}/regularizations/:id/evidence-urls`, (c) =>
    answerEvidence(c, find(c, regularizations.value)?.evidenceS3Keys ?? []),
  );
  // Only the reason and the files can be changed. For another day or other times, the employee has
  // to file a new request.
  app.patch(`${BASE}/regularizations/:id/resubmit`, async (c) => {
    const body = await bodyOf(c, fields({ reason: text(10, 1000).optional(), evidenceS3Keys: keys(10).optional() }));
    const request = findOwn(c, regularizations.value);
    if (!request) return missing(c);
    if (request.status !== 'returned')
      return refuseHrm(c, 'INVALID_STATUS', 'Đơn này không ở trạng thái bị trả lại', 409);
    const refusal = regularizationWaits(c, request.employeeId, request.date);
    if (refusal) return refusal;
    if (!(body.evidenceS3Keys ?? []).every(isStored)) return missingFile(c);
    // Overwrites only what was sent, then puts the request back among those that wait.
    Object.assign(request, body, { status: 'pending' });
    return done(c);
  });
}

// Approvals

type Type = Parameters<typeof decide>[0];
/**
 * Needed for the inbox and for single and bulk decisions alike.
 */
const approvalCodes = ['staff.hrm.approval.inbox', 'manager.hrm.approval.inbox'];

/**
 * An approval takes no reason, so its body isn't read. decide makes the change itself and gives
 * back a refusal or nothing.
 */
async function decideOne(c: Context, type: Type, approves: boolean) {
  const reason = approves ? undefined : await reasonOf(c);
  if (!holds(c, ...approvalCodes)) return forbidden(c);
  const refusal = decide(type, c.req.param('id')!, approves, myId(c), reason);
  return refusal ? refuseHrm(c, refusal.code, refusal.message, refusal.status) : done(c);
}

function approvals(app: Hono) {
  // Swaps have their own routes in swapping because employees share the address for rejecting. The
  // const assertion keeps the types literal, as decideOne expects.
  for (const [path, type] of [
    ['attendance/bypass-requests', 'bypass'],
    ['correction-requests', 'correction'],
  ] as const)
    app.post(`${BASE}/${path}/:id/:action{approve|reject}`, (c) =>
      decideOne(c, type, c.req.param('action') === 'approve'),
    );
  app.get(`${BASE}/approvals/inbox`, (c) => (holds(c, ...approvalCodes) ? hrmPage(c, inboxOf(myId(c))) : forbidden(c)));
  app.post(`${BASE}/approvals/bulk`, async (c) => {
    const { action, reason, items } = await bodyOf(
      c,
      fields({
        action: z.enum(['approve', 'reject']),
        reason: z.string().optional(),
        items: z
          .array(fields({ id: z.string(), type: z.enum(['bypass', 'swap', 'correction', 'regularization']) }))
          .min(1),
      }),
    );
    // Permission is checked once for the whole list, while decide judges each item.
    if (!holds(c, ...approvalCodes)) return forbidden(c);
    // Items are decided one after another with the same reason. A failed one neither stops the
    // rest nor undoes those before it, so the answer is a success that lists what failed.
    const results = items.map(({ id, type }) => {
      const error = decide(type, id, action === 'approve', myId(c), reason);
      return { id, success: !error, error: error && { code: error.code, message: error.message } };
    });
    return ok(c, { failed: results.filter(({ success }) => !success).length, items: results });
  });
}

/** The employee's side of the shifts service, and a manager's decisions. */
export default function hrmShifts(app: Hono) {
  attendance(app);
  swapping(app);
  requests(app);
  approvals(app);
  // For tests and demonstrations: a shift as the service holds it.
  app.get('/local/shifts/:id', (c) => {
    const shift = shiftOf(c.req.param('id'));
    return shift ? c.json(asNamedShift(shift)) : c.notFound();
  });
}
