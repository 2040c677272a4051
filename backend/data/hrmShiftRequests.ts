/*
 * Keeps four kinds of request about shifts, swaps, corrections, regularizations and attendance
 * outside the rules, and carries an approved one over to the shift itself. The builders give a
 * request its defaults, inboxOf lists what a manager can act on, and decide checks the request
 * with decidable, sets its status and changes the live shift record in place. The manager can
 * decide only while the status is 'pending'; a swap first waits for the colleague under a status
 * of its own. Times on a shift have to be set before its hours and flags, which are worked out
 * from them.
 */
import type {
  CorrectionAuditEntry,
  CorrectionRequest,
  Regularization,
  RegularizationBody,
  ShiftApprovalItem,
  ShiftApprovalType,
  ShiftSwap,
} from '@/features/hrm/shifts/shiftRequestsApi';
import type { AttendanceKind } from '@/features/hrm/shifts/shiftsApi';
import { held } from '../held';
import { at, employeeOf, hoursFromNow, leads, uuid, vnDay } from './hrmEmployees';
import { storePicture } from '../services/objectStore';
import {
  activePart,
  asNamedShift,
  asShift,
  attendanceFlags,
  hoursWorked,
  newUuid,
  record,
  shiftOf,
  shifts,
  shiftsOn,
  spanOf,
  stateByTimes,
  worked,
  type ShiftRecord,
} from './hrmShifts';

// Requests of employees about their shifts, and what a manager's decision changes.

type Refusal = { code: string; message: string; status?: 403 | 404 | 409 };

const own = (employeeNumber: number, test: (shift: ShiftRecord) => boolean) =>
  shifts.value.find((each) => each.employeeId === uuid(employeeNumber) && test(each));
/**
 * Finds a planned shift from tomorrow on, or from the given number of days ahead; the dates
 * compare correctly as strings because they run from year to day. The assertion relies on the
 * shift data holding such a shift.
 */
const nextShift = (employeeNumber: number, from = 1) =>
  own(employeeNumber, ({ date, state }) => date >= vnDay(from) && state === 'scheduled')!;

// Swaps

type SwapRecord = Omit<ShiftSwap, 'proposerShift' | 'partnerShift'> & {
  partnerEmployeeId: string;
  /** Both shifts as they were when the swap was proposed. */
  proposerShift: ShiftRecord;
  partnerShift: ShiftRecord;
};

export function newSwap(
  proposerShift: ShiftRecord,
  partnerShift: ShiftRecord,
  more: Partial<SwapRecord> = {},
): SwapRecord {
  // The shifts are copied, so the request keeps the employee and the day as agreed while the live
  // records go on changing. isCurrent compares the two.
  return {
    id: newUuid(22),
    status: 'pending_partner_response',
    proposerEmployeeId: proposerShift.employeeId,
    partnerEmployeeId: partnerShift.employeeId,
    proposerShift: { ...proposerShift },
    partnerShift: { ...partnerShift },
    employeeName: employeeOf(proposerShift.employeeId)?.fullName,
    note: null,
    createdAt: new Date().toISOString(),
    expiresAt: hoursFromNow(24),
    autoApproved: false,
    ...more,
  };
}

/**
 * The second entry shows that 'pending' outlives expiresAt: the limit applies to the colleague's
 * answer, which came 9 hours ago, before the limit 6 hours ago. Among the settled ones, each step
 * of index moves the times 3 days back: 'approved' was created 10 days ago, 'race_cancelled' 13.
 */
export const swaps = held<SwapRecord[]>(() => [
  newSwap(nextShift(10), nextShift(1), {
    note: 'Hôm đó mình đưa con đi khám, nhờ bạn đổi giúp nhé!',
    createdAt: hoursFromNow(-5),
    expiresAt: hoursFromNow(19),
  }),
  newSwap(nextShift(1, 3), nextShift(12, 2), {
    status: 'pending',
    createdAt: hoursFromNow(-30),
    expiresAt: hoursFromNow(-6),
    partnerDecisionAt: hoursFromNow(-9),
  }),
  newSwap(nextShift(11), nextShift(13), { status: 'pending', partnerDecisionAt: hoursFromNow(-1) }),
  newSwap(nextShift(15), nextShift(16), { createdAt: hoursFromNow(-2), expiresAt: hoursFromNow(22) }),
  ...(['approved', 'race_cancelled', 'expired', 'rejected'] as const).map((status, index) =>
    newSwap(
      own(1, ({ date }) => date <= vnDay(-8 - index * 3))!,
      own(12, ({ date }) => date <= vnDay(-8 - index * 3))!,
      { status, createdAt: hoursFromNow(-24 * (10 + index * 3)), expiresAt: hoursFromNow(-24 * (9 + index * 3)) },
    ),
  ),
]);

/** All swaps. Those that the colleague has not answered in time become "expired" here. */
export function currentSwaps(): SwapRecord[] {
  // The change is written to the stored swap, so it stays expired for later readers. One that
  // waits for the manager is left alone, even past its limit.
  for (const swap of swaps.value)
    if (swap.status === 'pending_partner_response' && Date.parse(swap.expiresAt!) < Date.now()) swap.status = 'expired';
  return swaps.value;
}

export const asSwap = (swap: SwapRecord): ShiftSwap => ({
  ...swap,
  proposerShift: asNamedShift(swap.proposerShift),
  partnerShift: asNamedShift(swap.partnerShift),
});

/** Whether a shift is still as the two agreed: planned, on the same day and for the same employee. */
const isCurrent = (agreed: ShiftRecord) => {
  const shift = shiftOf(agreed.id);
  return shift?.state === 'scheduled' && shift.employeeId === agreed.employeeId && shift.date === agreed.date;
};

// Corrections

type CorrectionRecord = CorrectionRequest & {
  employeeId: string;
  /** The id of the employee or of the manager who filed it. */
  submittedBy: string;
  shiftId: string;
  shiftDate: string;
  attachmentS3Keys: string[];
  history: CorrectionAuditEntry[];
};

/**
 * The role follows from the action; entries by the system pass their own actorRole in more, which
 * is spread last.
 */
const step = (action: string, time = new Date().toISOString(), more: Partial<CorrectionAuditEntry> = {}) => ({
  action,
  actorRole: ['submitted', 'resubmit', 'cancelled'].includes(action) ? 'employee' : 'manager',
  timestamp: time,
  ...more,
});

export function newCorrection(shift: ShiftRecord, more: Partial<CorrectionRecord>): CorrectionRecord {
  // Read first so that the request and its first history entry carry the same time. A history
  // given in more replaces the default one completely.
  const submittedAt = more.submittedAt ?? new Date().toISOString();
  return {
    id: newUuid(23),
    status: 'pending',
    employeeId: shift.employeeId,
    shiftId: shift.id,
    shiftDate: shift.date,
    requestedCheckIn: null,
    requestedCheckOut: null,
    reason: '',
    submittedAt,
    submittedBy: shift.employeeId,
    attachmentS3Keys: [],
    history: [step('submitted', submittedAt)],
    ...more,
  };
}

const forgotten = (employeeNumber: number) => own(employeeNumber, ({ state }) => state === 'missing_checkout')!;
const endOf = (shift: ShiftRecord) => at(shift.date, shift.snapshot.timeMarkers.end!.slice(0, 5));

export const corrections = held<CorrectionRecord[]>(() => {
  const evidence = () => storePicture(`correction/${newUuid(0)}`, 'bang-cong.svg', 'Bảng công');
  const [mine, colleagues, kitchens] = [forgotten(1), forgotten(11), forgotten(3)];
  const old = own(1, ({ date, state }) => date < vnDay(-9) && state === 'completed')!;
  // The entries stand at different points of the process. The second was filed 26 hours ago and
  // the third 50, so of these two only the third gets the warning that inboxOf gives after 48
  // hours.
  return [
    newCorrection(mine, {
      status: 'returned',
      requestedCheckOut: endOf(mine),
      reason: 'Quên chấm công ra vì quán đông khách',
      rejectReason: 'Bổ sung ảnh bảng công có chữ ký của giám sát',
      submittedAt: hoursFromNow(-40),
      history: [
        step('submitted', hoursFromNow(-40)),
        step('returned', hoursFromNow(-20), { reason: 'Bổ sung ảnh bảng công có chữ ký của giám sát' }),
      ],
    }),
    newCorrection(colleagues, {
      requestedCheckOut: endOf(colleagues),
      reason: 'Điện thoại hết pin lúc tan ca nên không chấm công ra được',
      submittedAt: hoursFromNow(-26),
      attachmentS3Keys: [evidence()],
    }),
    newCorrection(kitchens, {
      requestedCheckOut: endOf(kitchens),
      reason: 'Máy quét không nhận mã QR',
      submittedAt: hoursFromNow(-50),
    }),
    newCorrection(old, {
      status: 'approved',
      requestedCheckIn: old.actualCheckIn,
      correctedCheckIn: old.actualCheckIn,
      reason: 'Chấm công vào trễ do mạng yếu',
      submittedAt: hoursFromNow(-24 * 9),
      approvedAt: hoursFromNow(-24 * 8),
      approvedBy: uuid(4),
      history: [
        step('submitted', hoursFromNow(-24 * 9)),
        step('approved', hoursFromNow(-24 * 8)),
        step('entry_applied', hoursFromNow(-24 * 8), { actorRole: 'system' }),
      ],
    }),
  ];
});

// Regularizations

type RegularizationRecord = Regularization & {
  employeeId: string;
  createdBy: string;
  /**
   * Missing for a full-day business trip, which names only a date; decide then looks for a shift
   * on that day.
   */
  shiftId?: string;
  date: string;
  body: RegularizationBody;
  evidenceS3Keys: string[];
};

export function newRegularization(
  employeeId: string,
  date: string,
  body: RegularizationBody,
  more: Partial<RegularizationRecord> = {},
): RegularizationRecord {
  // Spreading false adds nothing, so shiftId is present just for the types whose body has one.
  return {
    id: newUuid(24),
    type: body.type,
    status: 'pending',
    reason: body.reason,
    createdAt: new Date().toISOString(),
    createdBy: employeeId,
    employeeId,
    ...('shiftId' in body && { shiftId: body.shiftId }),
    date,
    body,
    evidenceS3Keys: body.evidenceS3Keys ?? [],
    ...more,
  };
}

export const regularizations = held<RegularizationRecord[]>(() => {
  const absent = own(10, ({ state }) => state === 'absent')!;
  const unproven = own(15, ({ state }) => state === 'needs_review')!;
  const evidence = () => [storePicture(`correction/${newUuid(0)}`, 'giay-cong-tac.svg', 'Giấy công tác')];
  return [
    newRegularization(
      absent.employeeId,
      absent.date,
      {
        type: 'absent_to_present',
        shiftId: absent.id,
        reason: 'Có đi làm nhưng được cử sang hỗ trợ sảnh tiệc, không quét mã',
        requestedCheckIn: '07:00',
        requestedCheckOut: '15:00',
        evidenceS3Keys: evidence(),
      },
      { createdAt: hoursFromNow(-15) },
    ),
    newRegularization(
      unproven.employeeId,
      unproven.date,
      {
        type: 'incomplete_validation',
        shiftId: unproven.id,
        reason: 'Định vị của điện thoại không bật được trong bếp',
      },
      { createdAt: hoursFromNow(-30) },
    ),
    newRegularization(
      uuid(1),
      vnDay(-12),
      {
        type: 'full_day_business_trip',
        reason: 'Tập huấn dịch vụ tại văn phòng',
        locationId: uuid(3, 2),
        date: vnDay(-12),
        requestedCheckIn: '08:00',
        requestedCheckOut: '17:00',
        evidenceS3Keys: evidence(),
      },
      {
        status: 'approved',
        createdAt: hoursFromNow(-24 * 11),
        approvedAt: hoursFromNow(-24 * 10),
        approvedBy: uuid(4),
      },
    ),
  ];
});

// Attendance outside the rules

type BypassRecord = ShiftApprovalItem & {
  type: 'bypass';
  status: 'pending' | 'approved' | 'rejected';
  employeeId: string;
  shiftId: string;
  reason: string;
};

function newBypass(shift: ShiftRecord, more: Partial<BypassRecord>): BypassRecord {
  // One time serves as attemptedAt and submittedAt. It must equal the time recorded on the shift,
  // since a rejection finds the attendance to remove by comparing them.
  const attemptedAt = more.attemptedAt ?? new Date().toISOString();
  return {
    id: newUuid(25),
    type: 'bypass',
    status: 'pending',
    employeeId: shift.employeeId,
    shiftId: shift.id,
    shiftDate: shift.date,
    shiftStartTime: shift.snapshot.timeMarkers.start,
    shiftEndTime: shift.snapshot.timeMarkers.end,
    kind: 'check-in',
    attemptedAt,
    submittedAt: attemptedAt,
    expiresAt: hoursFromNow(48),
    reason: '',
    ...more,
  };
}

export const bypasses = held<BypassRecord[]>(() => {
  const shift = own(12, ({ date }) => date === vnDay(-1) || date === vnDay(-2))!;
  const [from] = spanOf(shift.date, shift.snapshot.timeMarkers);
  const attemptedAt = new Date(from + 4 * 60_000).toISOString();
  // Building this list also changes the shift: it gets the waiting state and a check-in 4 minutes
  // after its start. The check-in is the very string stored as attemptedAt, without which a
  // rejection would leave it standing.
  Object.assign(shift, worked(shift, [4, 4]), { state: 'bypass_pending', actualCheckIn: attemptedAt });
  return [
    newBypass(shift, {
      attemptedAt,
      reason: 'Mã QR ở quầy bị rách, không quét được',
      gps: { lat: 10.7751, lng: 106.7041, accuracy: 18 },
      evidenceS3Key: storePicture(`attendance/${newUuid(0)}`, 'selfie.svg', 'Ảnh xác thực'),
      failureReasons: [{ layer: 'qr', reason: 'missing_qr' }],
    }),
  ];
});

/** The attendance counts at once, although it still waits for the manager's approval. */
export function attendOutsideRules(shift: ShiftRecord, kind: AttendanceKind, more: Partial<BypassRecord>): void {
  // The same moment goes to the shift and to the request, which ties them together for a later
  // rejection.
  const now = Date.now();
  // Read before recording, so it names the part that was active at the attempt.
  const phase = activePart(shift).index;
  record(shift, kind, now);
  // Set after record, so the waiting state is the one that remains.
  shift.state = 'bypass_pending';
  bypasses.value.push(newBypass(shift, { kind, phase, attemptedAt: new Date(now).toISOString(), ...more }));
}

// Decisions

const ATTENDED = ['actualCheckIn', 'actualCheckOutP1', 'actualCheckInP2', 'actualCheckOut'] as const;

const gone: Refusal = { code: 'REQUEST_NOT_FOUND', message: 'Yêu cầu không còn tồn tại', status: 404 };
const decided: Refusal = { code: 'REQUEST_ALREADY_DECIDED', message: 'Yêu cầu này đã được xử lý', status: 409 };
const filedByYou: Refusal = {
  code: 'APPROVER_IS_CREATOR',
  message: 'Bạn không duyệt được đơn do chính mình tạo',
  status: 403,
};
const notYours: Refusal = {
  code: 'RBAC_OUT_OF_SCOPE',
  message: 'Nhân viên này ngoài phạm vi quản lý của bạn',
  status: 403,
};

/** The request with this id if the manager may decide on it now, else the refusal. */
function decidable<T extends { id: string; status: string }>(
  records: T[],
  id: string,
  by: string,
  employeeOfRecord: (record: T) => string,
  filedBy?: (record: T) => string,
): T | Refusal {
  const record = records.find((each) => each.id === id);
  if (!record) return gone;
  // Scope comes before the status, so a manager outside the line gets the same answer for open and
  // decided requests.
  if (!leads(by, employeeOfRecord(record))) return notYours;
  // Without filedBy this compares undefined with an id and lets the request pass; bypasses and
  // swaps make no such check.
  if (filedBy?.(record) === by) return filedByYou;
  return record.status === 'pending' ? record : decided;
}
/**
 * Tells the two apart by the field message, so no request type may have a field of that name.
 */
const isRefusal = (value: object): value is Refusal => 'message' in value;

/** Decides on a request as the manager `by`; returns the refusal if that isn't possible. */
export function decide(
  type: ShiftApprovalType,
  id: string,
  approves: boolean,
  by: string,
  reason?: string,
): Refusal | undefined {
  const now = new Date().toISOString();
  const status = approves ? 'approved' : 'rejected';
  if (type === 'bypass') {
    const bypass = decidable(bypasses.value, id, by, ({ employeeId }) => employeeId);
    if (isRefusal(bypass)) return bypass;
    bypass.status = status;
    const shift = shiftOf(bypass.shiftId);
    if (!shift) return undefined;
    if (approves) {
      shift.flags = { ...shift.flags, bypass: true };
      if (bypass.evidenceS3Key) shift.selfies = { ...shift.selfies, [bypass.kind!]: bypass.evidenceS3Key };
    } else {
      // Removes just the attendance made in this attempt; other times on the shift stay, and the
      // hours are calculated again from what is left.
      for (const time of ATTENDED) if (shift[time] === bypass.attemptedAt) shift[time] = null;
      shift.actualHours = hoursWorked(shift);
    }
    // This request already has its new status and no longer counts. If a check-in and a check-out
    // both await approval, the first decision leaves the shift waiting and the second gives it the
    // state that its times imply.
    const waits = bypasses.value.some((each) => each.shiftId === shift.id && each.status === 'pending');
    if (!waits) shift.state = stateByTimes(shift);
  } else if (type === 'swap') {
    // The manager has to lead the proposer; whether the colleague is in the same line isn't asked.
    const swap = decidable(currentSwaps(), id, by, ({ proposerEmployeeId }) => proposerEmployeeId);
    if (isRefusal(swap)) return swap;
    swap.managerDecisionAt = now;
    // Either shift may have been moved, reassigned or started since the proposal. The swap is then
    // closed as well as refused, so a second attempt finds it already decided.
    if (approves && !(isCurrent(swap.proposerShift) && isCurrent(swap.partnerShift))) {
      swap.status = 'race_cancelled';
      return {
        code: 'SWAP_SHIFT_CHANGED',
        message: 'Một trong hai ca đã thay đổi nên không đổi được nữa',
        status: 409,
      };
    }
    swap.status = status;
    if (!approves) return undefined;
    // The live shifts exchange employees, while the copies in the swap keep the former ones: if 10
    // offered shift A for shift B of 1, A now belongs to 1 and B to 10. Both lookups succeed
    // because isCurrent found the shifts just before.
    shiftOf(swap.proposerShift.id)!.employeeId = swap.partnerEmployeeId;
    shiftOf(swap.partnerShift.id)!.employeeId = swap.proposerEmployeeId;
  } else if (type === 'correction') {
    const correction = decidable(
      corrections.value,
      id,
      by,
      ({ employeeId }) => employeeId,
      ({ submittedBy }) => submittedBy,
    );
    if (isRefusal(correction)) return correction;
    Object.assign(correction, { status, approvedAt: now, approvedBy: by });
    correction.history.push(step(status, now, { reason }));
    if (!approves) {
      correction.rejectReason = reason;
      return undefined;
    }
    correction.history.push(step('entry_applied', now, { actorRole: 'system' }));
    correction.correctedCheckIn = correction.requestedCheckIn;
    correction.correctedCheckOut = correction.requestedCheckOut;
    const shift = shiftOf(correction.shiftId)!;
    // A null request keeps the time on the shift, so a forgotten check-out can be added without
    // touching the check-in.
    shift.actualCheckIn = correction.requestedCheckIn ?? shift.actualCheckIn;
    // In a split shift, a correction changes the first part.
    const checkOut = shift.snapshot.type === 'split' ? 'actualCheckOutP1' : 'actualCheckOut';
    shift[checkOut] = correction.requestedCheckOut ?? shift[checkOut];
    // In a split shift the requested check-out went to the first part, so the final one may still
    // be missing; the shift then keeps its state.
    if (shift.actualCheckIn && shift.actualCheckOut) shift.state = 'completed';
    // Hours and flags come after the times because they are calculated from them; run earlier,
    // they would describe the old attendance.
    shift.actualHours = hoursWorked(shift);
    shift.flags = { ...shift.flags, ...attendanceFlags(shift) };
  } else {
    const request = decidable(
      regularizations.value,
      id,
      by,
      ({ employeeId }) => employeeId,
      ({ createdBy }) => createdBy,
    );
    if (isRefusal(request)) return request;
    Object.assign(request, { status, approvedAt: now, approvedBy: by });
    if (!approves) return undefined;
    // Without a shiftId, the employee's first shift of the day is taken. If there is none, the
    // request stays approved and no shift changes.
    const shift = request.shiftId ? shiftOf(request.shiftId) : shiftsOn(request.employeeId, request.date)[0];
    if (!shift) return undefined;
    const { body } = request;
    // This type and the next alter the state alone; the recorded times stay.
    if (body.type === 'half_day_convert') shift.state = 'partial_leave';
    else if (body.type === 'incomplete_validation') shift.state = 'completed';
    else {
      const isTrip = body.type === 'full_day_business_trip';
      const span = spanOf(shift.date, { start: body.requestedCheckIn, end: body.requestedCheckOut });
      const [actualCheckIn, actualCheckOut] = span.map((time) => new Date(time).toISOString()) as [string, string];
      // The order counts: the requested times and the state overwrite what worked supplies. A
      // full-day trip ends with business_trip as its only flag, while the other case starts with
      // none.
      Object.assign(shift, worked(shift), {
        state: isTrip ? 'business_trip_full_day' : 'completed',
        actualCheckIn,
        actualCheckOut,
        flags: isTrip ? { business_trip: true } : {},
      });
      shift.actualHours = hoursWorked(shift);
      // Works the flags out from the new times. A trip is skipped, so its requested times don't
      // mark it late.
      if (!isTrip) shift.flags = attendanceFlags(shift);
    }
  }
  return undefined;
}

/**
 * Picks characters by position: a date ending in -03-07 becomes 07/03.
 */
const dayAndMonth = (date: string) => `${date.slice(8, 10)}/${date.slice(5, 7)}`;
const types: Record<Regularization['type'], string> = {
  absent_to_present: 'Xin ghi nhận có mặt',
  incomplete_validation: 'Bổ sung xác thực',
  full_day_business_trip: 'Công tác cả ngày',
  half_day_convert: 'Chuyển nửa ngày phép',
};

/** Returns a correction or regularization to its employee to change. A swap is cancelled: it must be proposed anew. */
export function giveBack(id: string, reason?: string): void {
  const request = [...corrections.value, ...regularizations.value].find((each) => each.id === id);
  if (request) Object.assign(request, { status: 'returned', rejectReason: reason });
  // Of these requests, only corrections have a history. Passing undefined lets step use the
  // present time.
  corrections.value.find((each) => each.id === id)?.history.push(step('returned', undefined, { reason }));
  const swap = swaps.value.find((each) => each.id === id);
  if (swap) swap.status = 'cancelled';
}

/** What waits for this manager's decision, the oldest first. */
export function inboxOf(managerId: string): ShiftApprovalItem[] {
  const nameOf = (employeeId: string) => employeeOf(employeeId)?.fullName;
  // employeeId and filedBy are carried along for the filter below and taken off before the result.
  // A swap is shown as expiring when the proposer's shift day begins, not at its own expiresAt,
  // which limits the colleague's answer.
  const items: (ShiftApprovalItem & { employeeId: string; filedBy?: string })[] = [
    ...bypasses.value
      .filter(({ status }) => status === 'pending')
      .map(({ status: _, reason, ...bypass }) => ({ ...bypass, summary: reason })),
    ...currentSwaps()
      .filter(({ status }) => status === 'pending')
      .map((swap) => ({
        id: swap.id,
        type: 'swap' as const,
        employeeId: swap.proposerEmployeeId,
        summary: `Đổi ca ${dayAndMonth(swap.proposerShift.date)} lấy ca ${dayAndMonth(swap.partnerShift.date)} của ${nameOf(swap.partnerEmployeeId)}`,
        submittedAt: swap.createdAt,
        expiresAt: at(swap.proposerShift.date, '00:00'),
        complianceWarning: asShift(swap.proposerShift).flags?.compliance_warning ?? false,
      })),
    ...corrections.value
      .filter(({ status }) => status === 'pending')
      .map((request) => ({
        id: request.id,
        type: 'correction' as const,
        employeeId: request.employeeId,
        filedBy: request.submittedBy,
        summary: `Chỉnh công ngày ${dayAndMonth(request.shiftDate)}: ${request.reason}`,
        submittedAt: request.submittedAt,
        complianceWarning: Date.parse(request.submittedAt) < Date.now() - 48 * 3_600_000,
      })),
    ...regularizations.value
      .filter(({ status }) => status === 'pending')
      .map((request) => ({
        id: request.id,
        type: 'regularization' as const,
        employeeId: request.employeeId,
        filedBy: request.createdBy,
        summary: `${types[request.type]} ngày ${dayAndMonth(request.date)}: ${request.reason}`,
        submittedAt: request.createdAt,
      })),
  ];
  // Applies the same two conditions as decidable, so what is listed isn't refused for scope or for
  // its creator. The times compare as text, which gives the right order as long as they share one
  // format.
  return items
    .filter(({ employeeId, filedBy }) => leads(managerId, employeeId) && filedBy !== managerId)
    .map(({ employeeId, filedBy: _, ...item }) => ({ ...item, employeeName: nameOf(employeeId) }))
    .sort((one, other) => one.submittedAt!.localeCompare(other.submittedAt!));
}
