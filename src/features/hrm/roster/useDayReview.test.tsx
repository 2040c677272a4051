/*
 * Runs the review hook against a mocked API, from the dry run through the confirmation to the
 * result. Each test decides through `write` how the real write ends and through `getRoster` what
 * the roster shows; dry runs find every draft valid. `sent` then lists the requests in order,
 * which shows whether anything was written twice or without a new check. The order inside a test
 * matters, because the hook reads the roster both before a write and after a lost answer.
 */
import { act, renderHook } from '@testing-library/react-native';
import { showToast } from '@/platform/toast';
import type { RosterDraft } from '@/stores/useRosterDayStore';
import { answer, isolateEachTest, wait, wrapper } from '../../../../test/queryHooks';
import * as rostersApi from '../shifts/rostersApi';
import type { RosterAssignRequest, RosterRow } from '../shifts/rostersApi';
import { useDayReview } from './useDayReview';

jest.mock('@/platform/toast', () => ({ showToast: jest.fn() }));
jest.mock('../shifts/rostersApi');
const api = jest.mocked(rostersApi);

const DAY = '2030-06-12';
const people = ['lan', 'minh', 'hoa'];
const drafts = people.map((employeeId): RosterDraft => ({
  employeeId,
  employeeName: employeeId,
  jobTitleName: 'Bếp',
  locationId: 'here',
  template: { id: 'A', code: 'A', name: 'Ca sáng', timeLabel: '' },
}));

/**
 * A rejection without a status or code: it doesn't tell whether the write has arrived.
 */
const NO_ANSWER = { message: 'Đã xảy ra lỗi' };
/**
 * The shift carries no template id, so these tests can't depend on a matching template.
 */
const rowOf = (employeeId: string, isThere: boolean) =>
  ({
    employeeId,
    cells: [{ date: DAY, shift: isThere ? { id: employeeId, state: 'scheduled' } : null }],
  }) as RosterRow;
/**
 * People who aren't listed keep their row, with an empty cell.
 */
const rosterWith = (...there: string[]) =>
  answer({ dates: [DAY], rows: people.map((employeeId) => rowOf(employeeId, there.includes(employeeId))) });

/** The requests so far: dry run ("thử") or write ("gửi"), and for whom. */
const sent = () =>
  api.rosterAssign.mock.calls.map(([request]) => {
    const { items, dryRun } = request as Extract<RosterAssignRequest, { mode: 'bulk' }>;
    return `${dryRun ? 'thử' : 'gửi'} ${items.map(({ employeeId }) => employeeId).join()}`;
  });

/**
 * Set by each test before it confirms. The mock below looks it up at the time of the call, and
 * only for a real write.
 */
let write: () => Promise<never>;
isolateEachTest();
beforeEach(() => {
  api.rosterAssign.mockImplementation((request) => {
    const { items, dryRun } = request as Extract<RosterAssignRequest, { mode: 'bulk' }>;
    const outcome = dryRun ? 'valid' : 'success';
    const verdicts = items.map(({ employeeId }) => ({ employeeId, outcome }));
    return dryRun ? answer({ success: items.length, blocked: 0, items: verdicts }) : write();
  });
});

/**
 * Returns once the dry run has passed all three drafts, so each test starts from a review that can
 * be confirmed.
 */
const open = async () => {
  const onSubmitted = jest.fn();
  const params = { date: DAY, scope: { locationId: 'here' }, drafts, onSubmitted };
  const hook = renderHook(() => useDayReview(params), { wrapper });
  await wait();
  expect(hook.result.current).toMatchObject({ state: 'ready', canConfirm: true, tally: { ok: 3 } });
  return { ...hook, onSubmitted };
};

test('people whom another manager has just planned are left out, and the others are checked again', async () => {
  write = () => Promise.reject(NO_ANSWER);
  api.getRoster.mockReturnValue(rosterWith('minh') as never);
  const { result, onSubmitted } = await open();
  act(() => result.current.confirm());
  await wait();
  // No "gửi" appears: finding Minh planned stops the write, and the remaining two get a new dry
  // run. The manager has to confirm again before anything is written.
  expect(sent()).toEqual(['thử lan,minh,hoa', 'thử lan,hoa']);
  expect(onSubmitted).not.toHaveBeenCalled();
  expect(result.current).toMatchObject({ state: 'ready', canConfirm: true, tally: { ok: 2 } });
});

test('after a lost answer, people found in the roster are done, and only the others are checked again', async () => {
  write = () => Promise.reject(NO_ANSWER);
  // Two reads find nobody: when the review opens, and before the write.
  api.getRoster.mockReturnValueOnce(rosterWith() as never).mockReturnValueOnce(rosterWith() as never);
  api.getRoster.mockReturnValue(rosterWith('lan') as never);
  const { result, onSubmitted } = await open();
  // Two presses in a row must lead to a single write.
  act(() => {
    result.current.confirm();
    result.current.confirm();
  });
  await wait();
  expect(sent()).toEqual(['thử lan,minh,hoa', 'gửi lan,minh,hoa', 'thử minh,hoa']);
  expect(onSubmitted).toHaveBeenCalledTimes(1);
  // The roster proves only Lan's shift, so the result is reported as a mismatch, while Minh and
  // Hoa stay in the review.
  expect(onSubmitted).toHaveBeenCalledWith(
    expect.objectContaining({ created: [{ employeeId: 'lan', code: 'A' }], pending: [], mismatch: true }),
  );
  expect(result.current.entries.map(({ draft }) => draft.employeeId)).toEqual(['minh', 'hoa']);
});

test('after a lost answer nothing more is sent until the roster can be read', async () => {
  write = () => Promise.reject(NO_ANSWER);
  // The roster is unreadable from the start, yet the list below expects a write: a failed read
  // beforehand doesn't hold it back. Only the lost answer leads to "unknown".
  api.getRoster.mockRejectedValue(NO_ANSWER);
  const { result, onSubmitted } = await open();
  act(() => result.current.confirm());
  await wait();
  expect(result.current).toMatchObject({ state: 'unknown', canConfirm: false });
  act(() => result.current.retry());
  await wait();
  expect(result.current.state).toBe('unknown');
  api.getRoster.mockReturnValue(rosterWith(...people) as never);
  // Trying again reads the roster and doesn't send. This time it shows all three people, so the
  // write counts as done without a second "gửi".
  act(() => result.current.retry());
  await wait();
  expect(sent()).toEqual(['thử lan,minh,hoa', 'gửi lan,minh,hoa']);
  expect(onSubmitted).toHaveBeenCalledWith(expect.objectContaining({ mismatch: false, message: 'Đã xếp 3 ca.' }));
});

test('an answer that arrives after the review was closed is still reported to the screen', async () => {
  // Does nothing until the write is under way, when it becomes the function that delivers the
  // answer. That is why the test waits between confirming and closing.
  let arrive = (_: never) => {};
  write = () => new Promise((done) => (arrive = done));
  const { result, unmount, onSubmitted } = await open();
  act(() => result.current.confirm());
  await wait();
  unmount();
  const items = people.map((employeeId) => ({ employeeId, outcome: 'success' }));
  arrive((await answer({ success: 3, blocked: 0, items })) as never);
  await wait();
  expect(onSubmitted).toHaveBeenCalledWith(expect.objectContaining({ mismatch: false }));
});

// `done` lists the people whose shift was written; null means that the roster can't be read
// afterwards either.
test.each([
  ['refused for some', ['lan', 'minh'], 'Kết quả xếp ca: 2/3 thành công. Chưa được: hoa.'],
  ['lost, and some stand in the roster', ['lan'], 'Kết quả xếp ca: 1/3 thành công. Chưa được: minh, hoa.'],
  ['lost, and so is the roster', null, expect.stringContaining('chưa rõ ca đã được xếp hay chưa')],
])('a toast gives the result of a write that ended after the review was closed: %s', async (how, done, message) => {
  let end = () => {};
  write = () =>
    new Promise((resolve, reject) => {
      const items = people.map((employeeId) => ({
        employeeId,
        outcome: done?.includes(employeeId) ? 'success' : 'blocked',
      }));
      // Assigned while the write is being called, so `end` has an effect only after the
      // confirmation has got that far.
      end = () =>
        how.startsWith('lost') ? reject(NO_ANSWER) : resolve(answer({ success: 2, blocked: 1, items }) as never);
    });
  api.getRoster.mockReturnValue(rosterWith() as never);
  const { result, unmount } = await open();
  act(() => result.current.confirm());
  await wait();
  unmount();
  // The roster changes only now, after the write has gone out. Had it shown Lan earlier, the check
  // before the write would have left her out and nothing would have been sent.
  if (done) api.getRoster.mockReturnValue(rosterWith(...done) as never);
  else api.getRoster.mockRejectedValue(NO_ANSWER);
  // Forgets earlier toasts, so that the last line proves there is exactly one after the review was
  // closed.
  jest.mocked(showToast).mockClear();
  end();
  await wait();
  expect(jest.mocked(showToast).mock.calls).toEqual([[expect.objectContaining({ type: 'warning', message })]]);
});
