/*
 * Takes shifts through planning, attendance, exceptions and corrections against a test back end.
 * Where a decision is needed, a test typically files something as an employee, decides on it as
 * the manager, and then reads the shift again to see the effect. Besides the app's API functions,
 * some cases call the back end's own rules or add records to its stores, which are shared with the
 * running service. The outer setup resets the data and signs in the waiter; the planning tests
 * then switch to the manager.
 */
import * as approvals from '@/features/hrm/approvals/approvalsApi';
import { submitLeaveRequest } from '@/features/hrm/leaves/leavesApi';
import * as rosters from '@/features/hrm/shifts/rostersApi';
import * as requests from '@/features/hrm/shifts/shiftRequestsApi';
import * as api from '@/features/hrm/shifts/shiftsApi';
import { unwrapHrmDetail, unwrapHrmList } from '@/utils/hrm/hrmEnvelope';
import { failNext, resetBackEnd, signInAs, startBackEnd, stopBackEnd } from '../test/backEnd';
import { restaurant } from './data/people';
import { employeeOf, uuid, vnDay } from './data/hrmEmployees';
import { attendanceCode } from './services/hrmShifts';
import { decide } from './data/hrmShiftRequests';
import { halfOf, newShift, record, shifts, snapshotOf, templates } from './data/hrmShifts';
import { dayAfter, mondayOf } from './shiftRules';

// Uploads reach the test back end through fetch, with the uri text as their content; fileSize is a
// fixed 3, as no file exists on disk.
jest.mock('@/platform/files', () => ({
  fileSize: () => 3,
  sendFile: async (url: string, uri: string, more: object) => ({
    status: (await fetch(url, { ...more, body: uri })).status,
    body: '',
  }),
}));

const [waiter, cashier, manager, storekeeper] = [1, 2, 4, 5];
const colleague = 10;
const list = async <T>(answer: Promise<{ data: { data?: T[] } }>) => unwrapHrmList<T>((await answer).data);
const detail = async <T>(answer: Promise<{ data: { data?: T | null } }>) => unwrapHrmDetail<T>((await answer).data)!;
/**
 * Turns a refusal into its code. A request that succeeds yields its answer instead, which can't
 * equal the expected code, so the test still fails.
 */
const codeOf = (request: Promise<unknown>) => request.catch(({ code }: { code?: string }) => code);

const place = uuid(1, 2);
const selfie = { uri: 'file:///selfie.jpg', name: 'selfie.jpg', type: 'image/jpeg' };
const attendance = () => ({
  latitude: restaurant.latitude,
  longitude: restaurant.longitude,
  qrCode: attendanceCode('NH01'),
  clientTimestamp: new Date().toISOString(),
  selfie,
});
const today = async () => (await list(api.listMyShifts({ from: vnDay(), to: vnDay() })))[0]!;

beforeAll(startBackEnd);
afterAll(stopBackEnd);
beforeEach(async () => {
  await resetBackEnd();
  await signInAs(waiter);
});

test('at any hour the waiter can check in and the cashier can check out', async () => {
  expect(await codeOf(api.checkIn({ ...attendance(), latitude: 10.9 }))).toBe('GPS_OUTSIDE_RADIUS');
  expect(await codeOf(api.checkIn({ ...attendance(), qrCode: attendanceCode('LL02') }))).toBe(
    'QR_CODE_LOCATION_MISMATCH',
  );
  expect((await detail(api.checkIn(attendance()))).layers).toEqual({ gps: true, qr: true, selfie: true });
  expect((await today()).state).toBe('in_progress');
  await signInAs(cashier);
  // The cashier hasn't checked in within this test, so the seeded shift must already be under way,
  // with its end still ahead at any hour, as early_leave expects.
  await api.checkOut(attendance());
  expect(await today()).toMatchObject({ state: 'completed', flags: { early_leave: true } });
});

test('a check-in fails if the object store refuses the selfie', async () => {
  // Makes the store answer 403 to the upload. The error must name the file, and the shift must
  // stay scheduled, so the check-in may not be recorded before the photo is stored.
  await failNext({ path: '/public/store', kind: 'refused', status: 403 });
  await expect(api.checkIn(attendance())).rejects.toThrow('selfie.jpg');
  expect((await today()).state).toBe('scheduled');
});

test('an attendance outside the rules waits for the manager', async () => {
  const { clientTimestamp } = attendance();
  await api.bypassAttendance({ kind: 'check-in', reasonCode: 'QR_BROKEN', clientTimestamp, selfie });
  const { id, state } = await today();
  expect(state).toBe('bypass_pending');
  await signInAs(manager);
  const item = (await list(requests.listShiftApprovalsInbox())).find(({ shiftId }) => shiftId === id)!;
  expect(await list(requests.getBypassEvidenceUrls(item.id))).toHaveLength(1);
  // The request was sent without coordinates or a code, hence these two reasons; the selfie was
  // sent and is the single piece of evidence above.
  expect(item.failureReasons!.map(({ reason }) => reason)).toEqual(['missing_gps', 'missing_qr']);
  await requests.decideShiftApproval({ ...item, action: 'approve' });
  await signInAs(waiter);
  expect(await today()).toMatchObject({ state: 'in_progress', flags: { bypass: true } });
});

test('with half a day of leave, people can check in to the other half', async () => {
  await signInAs(storekeeper);
  const leave = { leaveTypeId: uuid(1, 15), fromDate: vnDay(), toDate: vnDay(), reason: 'Đưa con đi khám bệnh' };
  await submitLeaveRequest({ ...leave, fromPortion: 'half_afternoon', confirmUrgent: true });
  await signInAs(manager);
  const filed = (await list(approvals.listInbox({ limit: 99 }))).filter(
    ({ submitterCode }) => submitterCode === employeeOf(uuid(storekeeper))!.employeeCode,
  );
  // The inbox may hold more than one session from this employee, so they are approved in turn,
  // through the assignment still pending in each.
  for (const { sessionId } of filed) {
    const { assignments } = await detail(approvals.getSession(sessionId));
    const assignmentId = assignments!.find(({ status }) => status === 'pending')!.id;
    await approvals.decideSession(sessionId, { assignmentId, action: 'approved', sourceChannel: 'mobile' });
  }
  await signInAs(storekeeper);
  await api.checkIn(attendance());
  expect(await today()).toMatchObject({ state: 'in_progress' });
});

// The second column is the half taken as leave, the times are what remains to work. PV-S runs from
// 07:00 to 15:00: with the morning off 11:00 to 15:00 is left, with the afternoon off 07:00 to
// 11:00. KHO-D ends on the next day, as 06:00 lies before 22:00.
test.each([
  ['PV-S', 'half_morning', '11:00:00', '15:00:00'],
  ['PV-S', 'half_afternoon', '07:00:00', '11:00:00'],
  ['PV-G', 'half_morning', '17:00:00', '21:00:00'],
  ['KHO-D', 'half_morning', '22:00:00', '06:00:00'],
] as const)('shift %s with leave %s lasts from %s to %s', (code, off, start, end) =>
  expect(halfOf(snapshotOf(templates.value.find((each) => each.code === code)!), off).timeMarkers).toMatchObject({
    start,
    end,
  }),
);

test('the break between the parts of a split shift isn’t counted as work', () => {
  const split = templates.value.find(({ type }) => type === 'split')!;
  const shift = newShift(uuid(colleague), '2025-03-10', split, place);
  const times = ['10:00', '14:00', '17:00', '21:00'].map((clock) => Date.parse(`2025-03-10T${clock}:00+07:00`));
  const states = times.map((time, index) => {
    // Even positions check in and odd ones check out. Work is 10:00 to 14:00 plus 17:00 to 21:00,
    // so 4 + 4 = 8 hours; counting from the first check-in to the last check-out would give 11.
    record(shift, index % 2 ? 'check-out' : 'check-in', time);
    return shift.state;
  });
  expect(states).toEqual(['in_progress', 'on_break', 'in_progress', 'completed']);
  expect(shift.actualHours).toBe(8);
});

test('an accepted and approved swap exchanges the two shifts', async () => {
  const swaps = await list(requests.listShiftSwaps({ scope: 'mine', status: 'pending_partner_response', limit: 50 }));
  const { id, proposerShift, partnerShift } = swaps[0]!;
  await requests.acceptShiftSwap(id);
  // The waiter is the partner in this swap, and withdrawing it isn't the partner's right.
  expect(await codeOf(requests.cancelShiftSwap(id))).toBe('RBAC_FORBIDDEN');
  await signInAs(manager);
  await requests.decideShiftApproval({ id, type: 'swap', action: 'approve' });
  const theirs = await list(api.listEmployeeShifts(uuid(colleague), { from: vnDay(), to: vnDay(7) }));
  // The listed shifts are the colleague's, who proposed the swap: they now have the waiter's
  // former partnerShift and no longer their own proposerShift. Both dates have to lie within the
  // listed days, or the second check would prove nothing.
  expect(theirs.map((shift) => shift.id)).toContain(partnerShift!.id);
  expect(theirs.map((shift) => shift.id)).not.toContain(proposerShift!.id);
});

test('deciding twice on a regularization fails with the reason, though the service answers 200', async () => {
  await signInAs(manager);
  const { id } = (await list(requests.listShiftApprovalsInbox())).find(({ type }) => type === 'regularization')!;
  const decision = { id, type: 'regularization', action: 'approve' } as const;
  await requests.decideShiftApproval(decision);
  // The refusal is inside a successful answer, so decideShiftApproval must look into the body and
  // throw.
  await expect(requests.decideShiftApproval(decision)).rejects.toMatchObject({ message: 'Yêu cầu này đã được xử lý' });
});

test('a returned correction can be sent to the manager again', async () => {
  const { id } = (await list(requests.listCorrectionRequests({ status: 'returned' })))[0]!;
  await requests.resubmitCorrection(id, { reason: 'Đã bổ sung ảnh bảng công' });
  expect((await list(requests.getCorrectionAuditTrail(id))).map(({ action }) => action)).toEqual([
    'submitted',
    'returned',
    'resubmit',
  ]);
  await signInAs(manager);
  await requests.decideShiftApproval({ id, type: 'correction', action: 'approve' });
  await signInAs(waiter);
  expect((await list(requests.listCorrectionRequests({ status: 'approved' }))).map((each) => each.id)).toContain(id);
});

test('a correction changes a split shift’s first part, and managers can’t approve one that they filed', async () => {
  const split = shifts.value.find(
    ({ snapshot, state, date, employeeId }) =>
      snapshot.type === 'split' && state === 'completed' && date >= vnDay(-7) && employeeId === uuid(14),
  )!;
  // Kept from before the correction. The 14:20 belongs to the first part, so it has to land in
  // actualCheckOutP1 while this check-out at the end of the shift stays the same.
  const { actualCheckOut } = split;
  const requestedCheckOut = `${split.date}T14:20:00+07:00`;
  const correction = { shiftId: split.id, requestedCheckIn: null, requestedCheckOut, reason: 'Ra phần 1 trễ hơn' };
  await signInAs(manager);
  // Filed by the manager for someone else, which makes the manager its creator and shuts them out
  // from approving it.
  await requests.createCorrection({ ...correction, employeeId: split.employeeId });
  const { id } = (await list(requests.listCorrectionRequests({ status: 'pending' }))).find(
    (request) => request.requestedCheckOut === requestedCheckOut,
  )!;
  expect(await codeOf(requests.approveCorrection(id))).toBe('APPROVER_IS_CREATOR');
  // Decides directly in the store as employee 7, who didn't file the request, without signing in.
  decide('correction', id, true, uuid(7));
  expect(shifts.value.find((shift) => shift.id === split.id)).toMatchObject({
    actualCheckOutP1: requestedCheckOut,
    actualCheckOut,
  });
});

describe('planning', () => {
  const template = async (code: string) =>
    (await rosters.listAllShiftTemplates({ state: 'active' })).find((each) => each.code === code)!.id;
  const assignment = async (employee: number, date: string, exceptionReason?: string) => ({
    employeeId: uuid(employee),
    date,
    shiftTemplateId: await template('PV-S'),
    locationId: place,
    exceptionReason,
  });
  beforeEach(() => signInAs(manager));

  test('a dry run creates no shift, and overlapping shifts are refused', async () => {
    // The waiter is off on this day.
    const item = await assignment(waiter, vnDay(6));
    const cell = async () => {
      const roster = await detail(rosters.getRoster({ locationId: place, view: 'daily', date: item.date }));
      return roster.rows.find(({ employeeId }) => employeeId === item.employeeId)!.cells[0]!;
    };
    const tried = await detail(rosters.rosterAssign({ mode: 'bulk', items: [item], dryRun: true }));
    expect(tried.success + tried.warned!).toBe(1);
    expect(await cell()).toEqual({ date: item.date, shift: null });
    expect((await rosters.rosterAssign({ mode: 'single', item: await assignment(waiter, vnDay(30)) })).status).toBe(
      200,
    );

    const busy = await assignment(colleague, vnDay(1));
    expect(await codeOf(rosters.rosterAssign({ mode: 'single', item: busy }))).toBe('SHIFT_CONFLICT_OVERLAP');
  });

  test('a shift beyond the week’s 48 hours needs a reason, then an approval', async () => {
    const monday = mondayOf(vnDay(28));
    const days = Array.from({ length: 7 }, (_, index) => dayAfter(monday, index));
    // Seven days of 07:00 to 15:00 make 56 hours, over the limit of 48. The bulk call still
    // creates the shifts that fit, and the first blocked item is looked up instead of assuming its
    // index.
    const items = await Promise.all(days.map((date) => assignment(waiter, date)));
    const made = await detail(rosters.rosterAssign({ mode: 'bulk', items }));
    const last = made.items.findIndex(({ outcome }) => outcome === 'blocked');
    expect(made.items[last]!.violationCode).toBe('SHIFT_COMPLIANCE_WARNING_NEEDS_APPROVER');
    expect(made.items[last]!.violations![0]).toMatchObject({ ruleCode: 'WEEK_HOURS', thresholdLimit: 48 });
    const item = items[last]!;
    // The shifts made by the bulk call already fill the week, so the same item is refused on its
    // own too.
    const refusal = rosters.rosterAssign({ mode: 'single', item });
    expect(await codeOf(refusal)).toBe('SHIFT_COMPLIANCE_WARNING_NEEDS_APPROVER');
    const request = { mode: 'single', item: { ...item, exceptionReason: 'Thiếu người cho tiệc lớn' } } as const;
    // With a reason the plan is accepted but waits for approval, so the day has a pending
    // exception in the roster. Sending it again is a duplicate, not a second request.
    expect((await rosters.rosterAssign(request)).status).toBe(202);
    expect(await codeOf(rosters.rosterAssign(request))).toBe('SHIFT_EXCEPTION_REQUEST_DUPLICATE');
    const { rows } = await detail(rosters.getRoster({ locationId: place, view: 'daily', date: item.date }));
    expect(rows.find(({ employeeId }) => employeeId === item.employeeId)!.cells[0]!.pendingExceptions).toHaveLength(1);
  });

  test('a substitute gets a new shift, and the old one stays in the roster as cancelled', async () => {
    const date = vnDay(30);
    await rosters.rosterAssign({ mode: 'single', item: await assignment(colleague, date) });
    const shiftOn = async (employee: number) => {
      const { rows } = await detail(rosters.getRoster({ locationId: place, view: 'daily', date }));
      return rows.find(({ employeeId }) => employeeId === uuid(employee))!.cells[0]!.shift!;
    };
    const { id } = await shiftOn(colleague);
    await rosters.substituteShift({ id, substituteEmployeeId: uuid(waiter), reason: 'Nhân viên báo bận' });
    expect(await shiftOn(colleague)).toMatchObject({ id, state: 'cancelled' });
    expect(await shiftOn(waiter)).toMatchObject({ state: 'scheduled', date });
  });

  test('copying a week can be undone', async () => {
    const request = {
      locationId: place,
      sourceWeekStartDate: mondayOf(vnDay()),
      targetWeekStartDate: mondayOf(vnDay(14)),
      conflictStrategy: 'skip',
    } as const;
    const { created } = await detail(rosters.rosterCopyWeek({ ...request, previewOnly: true }));
    expect(created).toBeGreaterThan(20);
    const made = await detail(rosters.rosterCopyWeek(request));
    expect(made.created).toBe(created);
    // What the first copy created is now in the way and would be skipped. More may be skipped if
    // the target week already held shifts before.
    expect((await detail(rosters.rosterCopyWeek({ ...request, previewOnly: true }))).skipped).toBeGreaterThanOrEqual(
      created!,
    );
    expect(await detail(rosters.rosterCopyWeekUndo(made.sessionId!))).toEqual({ skippedAttended: [] });
    // The preview finds as much room as at the start, so the undo left none of the copied shifts
    // in the way.
    expect((await detail(rosters.rosterCopyWeek({ ...request, previewOnly: true }))).created).toBe(created);
  });

  test('undoing the first of two copies to one week brings back no overlapping shift', async () => {
    const [first, second, target] = [14, 21, 28].map((days) => mondayOf(vnDay(days))) as [string, string, string];
    const planned = (monday: string, code: string) =>
      newShift(
        uuid(waiter),
        monday,
        templates.value.find((each) => each.code === code)!,
        place,
      );
    // Monday of the first week gets two shifts, the second week and the target week get one each.
    // They go straight into the store, without the checks of a planning call.
    shifts.value.push(
      ...['DT', 'PV-C'].map((code) => planned(first, code)),
      ...[second, target].map((monday) => planned(monday, 'PV-S')),
    );
    const copy = async (sourceWeekStartDate: string) => {
      const weeks = { sourceWeekStartDate, targetWeekStartDate: target };
      return detail(rosters.rosterCopyWeek({ locationId: place, ...weeks, conflictStrategy: 'overwrite' }));
    };
    const { sessionId, ...made } = await copy(first);
    // The first copy puts two shifts in place of the target's one; the second puts its one in
    // place of those two.
    expect([made.created, made.overwrittenShiftIds!.length]).toEqual([2, 1]);
    expect((await copy(second)).overwrittenShiftIds).toHaveLength(2);
    await rosters.rosterCopyWeekUndo(sessionId!);
    // Undoing the first copy must not bring back the target's original shift, since the shift from
    // the second copy now stands at the same time. That one is left, and the cancelled ones don't
    // count.
    expect(shifts.value.filter(({ date, state }) => date === target && state !== 'cancelled')).toHaveLength(1);
  });
});
