/*
 * Runs `useAttendanceWrite` against a mocked shifts API. Each case decides how the upload and the
 * request end and what the fetched shifts show, then checks the outcome that `send` or `settle`
 * resolves to. Several cases mount the hook more than once, because the newest attendance and the
 * unanswered ones live outside the hook and must carry over from one screen to the next.
 */
import { act, renderHook } from '@testing-library/react-native';
import { useUnansweredStore } from '@/services/query/unansweredStore';
import { useAuthStore } from '@/stores/useAuthStore';
import { answer, isolateEachTest, wrapper } from '../../../../../test/queryHooks';
import * as shiftsApi from '../shiftsApi';
import type { Shift } from '../shiftsApi';
import { type Attendance, traceOf } from './attendanceWrite';
import { useAttendanceWrite, type AttendanceOutcome } from './useAttendanceWrite';

jest.mock('../shiftsApi');
const api = jest.mocked(shiftsApi);

/**
 * The warning flag is there before the check-in, so a result that reports only new flags must
 * leave it out.
 */
const scheduled = { id: '1', date: '2026-03-10', state: 'scheduled', flags: { compliance_warning: true } } as Shift;
const inProgress: Shift = {
  ...scheduled,
  state: 'in_progress',
  actualCheckIn: '2026-03-10T10:02:00Z',
  flags: { compliance_warning: true, late_check_in: true },
};
const selfie = { uri: 'file:///1.jpg', name: 'selfie.jpg', type: 'image/jpeg' };
const common = { selfie, clientTimestamp: '2026-03-10T10:02:00.000Z' };
const checkin: Attendance = {
  before: [scheduled],
  action: { shiftId: '1', mode: 'check-in', partIndex: null, shiftName: 'Ca tối' },
  checkin: { ...common, latitude: 10, longitude: 106, qrCode: 'cửa' },
};
/**
 * No `shiftId` here: the bypass has to be recognised in the shifts without one.
 */
const bypass: Attendance = {
  before: [scheduled],
  bypass: { ...common, kind: 'check-in', reasonCode: 'QR_BROKEN' },
};
/**
 * `lost` has no status, so nobody knows whether the request arrived; `refused` is a definite
 * answer from the service.
 */
const lost = { message: 'Mất mạng' };
const refused = { status: 400, code: 'INVALID_SHIFT_TRANSITION', message: 'Ca đã vào' };

isolateEachTest();
const checkAuth = jest.fn();
// The stores outlive a test, so an attendance left unanswered by one case would otherwise be
// looked up in the next.
beforeEach(() => {
  useUnansweredStore.setState({ all: [] });
  useAuthStore.setState({ checkAuth, user: { id: 1 } });
  api.uploadSelfie.mockResolvedValue('selfies/1');
});

/**
 * Mounts the hook as one screen and returns a runner for its functions. Calling `open` again
 * stands for another screen. The runner reads `result.current` at each call, so the work gets the
 * functions of the latest render.
 */
function open(fetchShifts: jest.Mock) {
  const { result } = renderHook(() => useAttendanceWrite(fetchShifts), { wrapper });
  return async (work: (write: typeof result.current) => Promise<AttendanceOutcome | undefined>) => {
    let outcome: AttendanceOutcome | undefined;
    await act(async () => (outcome = await work(result.current)));
    return outcome;
  };
}

test('after an accepted check-in the person may take orders, even before the profile is refetched', async () => {
  useAuthStore.setState({ user: { id: 1, needToCheckIn: true } });
  api.checkIn.mockReturnValue(answer({ partIndex: 1 }));
  const run = open(jest.fn());
  expect(await run(({ send }) => send(checkin))).toEqual({
    kind: 'accepted',
    attendance: traceOf(checkin),
    result: { partIndex: 1 },
  });
  expect(api.checkIn).toHaveBeenCalledWith(expect.objectContaining({ selfie: 'selfies/1' }), expect.anything());
  expect(checkAuth).toHaveBeenCalledTimes(1);
  // `checkAuth` is a mock that changes nothing, so the cleared `needToCheckIn` must come from the
  // hook itself.
  expect(useAuthStore.getState().user).toEqual({ id: 1, needToCheckIn: false });
});

// The shift in progress has two flags, but `compliance_warning` was already in `before`, which
// leaves `late_check_in`.
test('a check-in whose answer got lost counts when the shifts show it, and reports only the new flags', async () => {
  api.checkIn.mockRejectedValue(lost);
  const run = open(jest.fn().mockResolvedValue([inProgress]));
  expect(await run(({ send }) => send(checkin))).toMatchObject({
    kind: 'accepted',
    result: { flags: { late_check_in: true } },
  });
  expect(checkAuth).toHaveBeenCalledTimes(1);
});

test('a check-in that arrives late is found before anything else starts, also on a new screen', async () => {
  const fetchShifts = jest.fn().mockResolvedValue([scheduled]);
  api.checkIn.mockRejectedValueOnce(lost);
  expect(await open(fetchShifts)(({ send }) => send(checkin))).toMatchObject({ kind: 'notDone' });
  // A second mount: the lost check-in must be found through the store, not through anything the
  // first screen held.
  const run = open(fetchShifts);
  // The shift is still `scheduled`, so nothing has counted yet, but the check-in must stay stored
  // for the next look.
  expect(await run(({ settle }) => settle())).toBeUndefined();
  fetchShifts.mockResolvedValue([inProgress]);
  expect(await run(({ settle }) => settle())).toMatchObject({
    kind: 'accepted',
    attendance: { action: checkin.action },
  });
  // Accepting it emptied the memory, so the same check-in isn’t reported twice.
  expect(await run(({ settle }) => settle())).toBeUndefined();
});

describe('closing the screen during the upload of the selfie', () => {
  /** `sent` is the outcome on the closed screen, `arrive` ends its upload. */
  function leaveDuringUpload() {
    // The placeholder is replaced as soon as the promise below is created, before the upload
    // begins.
    let arrive = (_key: string) => {};
    api.uploadSelfie.mockReturnValueOnce(new Promise((done) => (arrive = done)));
    const left = renderHook(() => useAttendanceWrite(jest.fn()), { wrapper });
    let sent: Promise<unknown> | undefined;
    // The promise is kept, not returned to `act`, which would otherwise wait for an upload that
    // hasn’t ended.
    act(() => void (sent = left.result.current.send(checkin)));
    left.unmount();
    return { arrive, sent };
  }

  test('a check-in is sent even if its screen closes during the upload, and the next screen waits for its answer', async () => {
    let accept = (_answer: Awaited<ReturnType<typeof api.checkIn>>) => {};
    api.checkIn.mockReturnValue(new Promise((done) => (accept = done)));
    const { arrive, sent } = leaveDuringUpload();
    const run = open(jest.fn());
    // The check-in isn’t sent yet, so `settle` must not wait for it.
    expect(await run(({ settle }) => settle())).toBeUndefined();
    await act(async () => arrive('selfies/1'));
    // Not awaited yet: this press finds a sent check-in and waits for its answer, which arrives on
    // the next line.
    const again = run(({ send }) => send({ ...checkin }));
    accept(await answer({}));
    expect(await again).toMatchObject({ kind: 'accepted', attendance: traceOf(checkin) });
    expect(await sent).toMatchObject({ kind: 'accepted' });
    // Both presses report the same check-in, so one request must have served them both.
    expect(api.checkIn).toHaveBeenCalledTimes(1);
  });

  test('a new press on another screen replaces a check-in whose selfie is still being uploaded', async () => {
    api.checkIn.mockReturnValue(answer({}));
    const { arrive, sent } = leaveDuringUpload();
    expect(await open(jest.fn())(({ send }) => send({ ...checkin }))).toMatchObject({ kind: 'accepted' });
    // The older upload ends last, with its own key. By then its screen no longer holds the newest
    // attendance, so it must stop before sending.
    await act(async () => arrive('selfies/0'));
    expect(await sent).toBeUndefined();
    // The single call carries `selfies/1`, the key of the second press.
    expect(api.checkIn.mock.calls).toEqual([[expect.objectContaining({ selfie: 'selfies/1' }), expect.anything()]]);
  });
});

test('a check-in without an answer is forgotten after 15 minutes, and is never looked up for somebody else', async () => {
  const fetchShifts = jest.fn().mockResolvedValue([scheduled]);
  api.checkIn.mockRejectedValue(lost);
  // Two ways for a stored check-in to stop counting: another user signs in, or 16 minutes pass,
  // one more than the limit. The second round runs as user 2, who then sends a check-in of their
  // own.
  for (const pass of [
    () => useAuthStore.setState({ user: { id: 2 } }),
    () => jest.advanceTimersByTimeAsync(16 * 60_000),
  ]) {
    await open(fetchShifts)(({ send }) => send(checkin));
    await act(async () => void (await pass()));
    // Sending has fetched the shifts already. This drops those calls but keeps the resolved value,
    // so the last check sees just what `settle` does.
    fetchShifts.mockClear();
    expect(await open(fetchShifts)(({ settle }) => settle())).toBeUndefined();
    expect(fetchShifts).not.toHaveBeenCalled();
  }
});

test('a refused check-in is a success when the shifts show that an earlier one has arrived', async () => {
  const fetchShifts = jest.fn().mockResolvedValue([scheduled]);
  const run = open(fetchShifts);
  // The first request gets no answer and later ones are refused, as happens when the lost one did
  // arrive and the shift has already started.
  api.checkIn.mockRejectedValueOnce(lost).mockRejectedValue(refused);
  expect(await run(({ send }) => send(checkin))).toEqual({ kind: 'notDone', error: lost });
  fetchShifts.mockResolvedValue([inProgress]);
  expect(await run(({ send }) => send({ ...checkin }))).toMatchObject({
    kind: 'accepted',
    attendance: traceOf(checkin),
  });
});

// The counterpart of the case above: with no earlier check-in in memory, the started shift proves
// nothing about this request.
test('a refused check-in stays refused if none was sent before, even if the shift is now in progress', async () => {
  api.checkIn.mockRejectedValue(refused);
  const run = open(jest.fn().mockResolvedValue([inProgress]));
  expect(await run(({ send }) => send(checkin))).toEqual({ kind: 'refused', error: refused });
  expect(checkAuth).not.toHaveBeenCalled();
});

test('sends nothing more, not even a bypass, while the shifts can’t be fetched to check on an earlier check-in', async () => {
  const fetchShifts = jest.fn().mockRejectedValue(lost);
  const run = open(fetchShifts);
  api.checkIn.mockRejectedValue(lost);
  // Nothing is stored yet, so the failing fetch isn’t even tried and the outcome isn’t `unknown`.
  expect(await run(({ settle }) => settle())).toBeUndefined();
  expect(await run(({ send }) => send(checkin))).toMatchObject({ kind: 'unknown' });
  expect(await run(({ settle }) => settle())).toMatchObject({ kind: 'unknown' });
  expect(await run(({ send }) => send(bypass))).toMatchObject({ kind: 'unknown' });
  fetchShifts.mockResolvedValue([inProgress]);
  // Once the shifts load, pressing for a bypass reports the earlier check-in as accepted instead
  // of sending the bypass.
  expect(await run(({ send }) => send(bypass))).toMatchObject({ kind: 'accepted', attendance: traceOf(checkin) });
  // One check-in and no bypass over the whole sequence.
  expect([api.checkIn.mock.calls.length, api.bypassAttendance.mock.calls.length]).toEqual([1, 0]);
});

test('a bypass whose answer got lost counts when its shift waits for the manager', async () => {
  api.bypassAttendance.mockRejectedValue(lost);
  const run = open(jest.fn().mockResolvedValue([{ ...scheduled, state: 'bypass_pending' }]));
  expect(await run(({ send }) => send(bypass))).toMatchObject({ kind: 'accepted', attendance: traceOf(bypass) });
});

// A failed upload is certain to have sent nothing, so it is `notDone` and leaves nothing to look
// up.
test('a check-in whose selfie can’t be uploaded isn’t sent, and isn’t looked up later', async () => {
  api.uploadSelfie.mockRejectedValue(lost);
  const fetchShifts = jest.fn();
  const run = open(fetchShifts);
  expect(await run(({ send }) => send(checkin))).toEqual({ kind: 'notDone', error: lost });
  expect(await run(({ settle }) => settle())).toBeUndefined();
  expect(fetchShifts).not.toHaveBeenCalled();
});
