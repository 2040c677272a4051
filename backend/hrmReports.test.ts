/*
 * Checks the attendance reports and the team dashboard against a test back end, both for what they
 * show and for whom they refuse. The tests also read and change the back end's own stores, which
 * live in the same process, so a shift edited there is the one that the service works with next.
 * Data is reset before each test but nobody is signed in, so each test signs in its own users.
 */
import * as reports from '@/features/hrm/reports/reportsApi';
import * as requests from '@/features/hrm/shifts/shiftRequestsApi';
import * as api from '@/features/hrm/shifts/shiftsApi';
import { monthRangeOf } from '@/utils/vietnamTime';
import { unwrapHrmDetail } from '@/utils/hrm/hrmEnvelope';
import { resetBackEnd, signInAs, startBackEnd, stopBackEnd } from '../test/backEnd';
import { at, uuid, vnDay } from './data/hrmEmployees';
import { restaurant } from './data/people';
import { corrections } from './data/hrmShiftRequests';
import { shifts, shiftsOn } from './data/hrmShifts';
import { attendanceCode } from './services/hrmShifts';

// Sends the uri text itself as the file's content, so no real file is needed and 'my face' can be
// recognised when the photo is downloaded.
jest.mock('@/platform/files', () => ({
  fileSize: () => 3,
  sendFile: async (url: string, uri: string, more: object) => ({
    status: (await fetch(url, { ...more, body: uri })).status,
    body: '',
  }),
}));

const [waiter, manager] = [1, 4];
const me = uuid(waiter);
const detail = async <T>(answer: Promise<{ data: { data?: T | null } }>) => unwrapHrmDetail<T>((await answer).data)!;
/**
 * Gives the error's code, or the answer itself if the request succeeds, so comparing with a code
 * fails in that case.
 */
const codeOf = (request: Promise<unknown>) => request.catch(({ code }: { code?: string }) => code);
const [year, month] = vnDay().split('-').map(Number);
const period = monthRangeOf(year!, month!);
const today = async () => {
  const { rows } = await detail(reports.getAttendanceGrid({ ...period, orgUnitId: uuid(4, 1) }));
  return rows!.find(({ employeeId }) => employeeId === me)!.days![vnDay()];
};

beforeAll(startBackEnd);
afterAll(stopBackEnd);
beforeEach(resetBackEnd);

test('a late check-in appears in every report, with its photo, until it is corrected', async () => {
  const shift = shiftsOn(me, vnDay())[0]!;
  // Makes the test independent of the hour: the window spans the day, and with a start at 00:00
  // and no tolerance a check-in at 08:15 is 495 minutes late.
  const markers = {
    earliest: '00:00',
    start: '00:00',
    latest: '23:59',
    end: '23:59',
    lateThreshold: 0,
    otThreshold: 30,
  };
  shift.snapshot.timeMarkers = markers;
  await signInAs(waiter);
  const { latitude, longitude } = restaurant;
  await api.checkIn({
    latitude,
    longitude,
    qrCode: attendanceCode('NH01'),
    clientTimestamp: new Date().toISOString(),
    selfie: { uri: 'my face', name: 'selfie.jpg', type: 'image/jpeg' },
  });
  expect(await codeOf(reports.getAttendanceGrid({ ...period, orgUnitId: uuid(4, 1) }))).toBe('RBAC_FORBIDDEN');

  await signInAs(manager);
  expect(await today()).toMatchObject({ status: 'Đang làm', lateFlag: true });
  const seen = await detail(reports.getAttendanceShiftDetail(shift.id, { employeeId: me, date: vnDay() }));
  expect(seen.shift).toMatchObject({ status: 'Đang làm', lateFlag: true, checkInTime: shift.actualCheckIn });
  const { checkInImageUrl, checkOutImageUrl } = await detail(reports.getAttendanceShiftSelfie(shift.id));
  expect(await (await fetch(checkInImageUrl!)).text()).toBe('my face');
  expect((await fetch(checkInImageUrl!.replace(/expires=\d+/, 'expires=1'))).status).toBe(403);
  expect(checkOutImageUrl).toBeUndefined();

  await signInAs(waiter);
  // Equal to the shift's start, so the corrected check-in is 0 minutes late. No check-out is
  // requested, which keeps the shift under way.
  const requestedCheckIn = at(vnDay(), '00:00');
  const correction = {
    shiftId: shift.id,
    requestedCheckIn,
    requestedCheckOut: null,
    reason: 'Máy quét bị treo từ sáng',
  };
  await requests.createCorrection(correction);
  await signInAs(manager);
  await requests.approveCorrection(corrections.value.at(-1)!.id);
  expect(await today()).toMatchObject({ status: 'Đang làm', lateFlag: false });
});

test('the dashboard stays the same until it is refreshed, and managers see only the people they lead', async () => {
  await signInAs(manager);
  const absences = async () =>
    (await detail(reports.getTeamDashboard(period))).rows.find(({ date }) => date === vnDay())!.absentCount;
  const before = await absences();
  // Changes the store directly, so the dashboard gets no call that could prompt it to count again
  // before refreshDashboard.
  shifts.value
    .filter(({ date, state }) => date === vnDay() && state === 'scheduled')
    .forEach((each) => {
      each.state = 'absent';
    });
  expect(await absences()).toBe(before);
  await reports.refreshDashboard({ scope: 'team' });
  // Needs a led employee whose shift today was still scheduled above.
  expect(await absences()).toBeGreaterThan(before);
  expect(await codeOf(reports.getAttendanceEmployeeDetail(uuid(25), period))).toBe('RBAC_OUT_OF_SCOPE');
  expect(await codeOf(reports.getAttendanceGrid({ ...period, orgUnitId: uuid(5, 1) }))).toBe('RBAC_OUT_OF_SCOPE');
});
