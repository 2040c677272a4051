/*
 * Runs the approvals calls against a test back end, signed in as a manager unless a test switches
 * to someone else. Most tests take a session from the inbox, decide it and then read the inbox,
 * the audit trail or the shifts service again to see the effect. The back end is reset before each
 * test, because decisions use up the requests that other tests need.
 */
import { hasFailedItem, unwrapHrmDetail, unwrapHrmList } from '@/utils/hrm/hrmEnvelope';
import { resetBackEnd, signInAs, startBackEnd, stopBackEnd } from '../../../../test/backEnd';
import { decideShiftApproval, getCorrectionAuditTrail, listCorrectionRequests } from '../shifts/shiftRequestsApi';
import * as api from './approvalsApi';

// Replaces the platform's file module with an empty object, so its real code isn't loaded here.
jest.mock('@/platform/files', () => ({}));

/**
 * The numbers that `signInAs` takes for the two people.
 */
const [waiter, manager] = [1, 4];

beforeAll(startBackEnd);
afterAll(stopBackEnd);
// The reset has to finish before the sign-in, so the session belongs to the fresh data.
beforeEach(async () => {
  await resetBackEnd();
  await signInAs(manager);
});

/**
 * Reads the inbox anew on each call, so a test sees the state after its own decisions. It asks for
 * up to 100 items to find the wanted ones on one page.
 */
const inbox = async () => unwrapHrmList((await api.listInbox({ limit: 100 })).data);

test('a bulk decision reports a request that was already decided, and decides the others', async () => {
  // Needs at least two leave requests in the inbox; the `!` below only satisfies the type checker.
  const [first, second] = (await inbox()).filter(({ requestTypeCode }) => requestTypeCode === 'leave_request');
  const reject = { type: 'rejected', reason: 'Ngày này thiếu người', sourceChannel: 'mobile' } as const;
  // Decides the first request alone, so that the next call holds one decided and one waiting
  // request.
  const alone = await api.bulkDecide({ ...reject, sessionIds: [first!.sessionId] });
  expect(hasFailedItem(alone.data)).toBe(false);
  const both = await api.bulkDecide({ ...reject, sessionIds: [first!.sessionId, second!.sessionId] });
  // The call resolves although one item failed, so callers must check the items and not only catch
  // errors.
  expect(hasFailedItem(both.data)).toBe(true);
  expect(unwrapHrmDetail(both.data)?.results).toMatchObject([
    { sessionId: first!.sessionId, success: false, error: { message: 'Đơn đã được xử lý' } },
    { sessionId: second!.sessionId, success: true },
  ]);
});

test('a delegatee decides with their own assignment, not with the delegator’s', async () => {
  // Picks a request that reached the manager through a delegation, so its session has assignments
  // of more than one person.
  const { sessionId } = (await inbox()).find(({ viaDelegation }) => viaDelegation)!;
  const session = unwrapHrmDetail((await api.getSession(sessionId)).data)!;
  const mine = session.assignments!.find(({ assigneeName }) => assigneeName === 'Phạm Hoàng Ngọc Anh')!;
  const approval = { action: 'approved', sourceChannel: 'mobile' } as const;
  // Takes an assignment of somebody else in the same session. The approval is otherwise identical,
  // so only the assignment's id can explain the 403.
  const others = session.assignments!.find(({ id }) => id !== mine.id)!;
  await expect(api.decideSession(sessionId, { ...approval, assignmentId: others.id })).rejects.toMatchObject({
    status: 403,
  });
  await api.decideSession(sessionId, { ...approval, assignmentId: mine.id });
  expect((await inbox()).some((item) => item.sessionId === sessionId)).toBe(false);
});

test('the filters of request types are sent joined by commas', async () => {
  // `config` holds what was really sent: the array of two statuses must have become the single
  // string `active,draft`.
  const { config } = await api.listRequestTypes({ statuses: ['active', 'draft'], limit: 100 });
  expect(config.params).toEqual({ statuses: 'active,draft', limit: 100 });
  expect((await api.listRequestTypes({ limit: 1 })).data.data).toHaveLength(1);
});

test('only approvers may read the inbox', async () => {
  await signInAs(waiter);
  await expect(api.listInbox()).rejects.toMatchObject({ status: 403 });
});

test('a correction returned to its employee has the return in its audit trail', async () => {
  const { sessionId } = (await inbox()).find(({ requestTypeCode }) => requestTypeCode === 'attendance_correction')!;
  const session = unwrapHrmDetail((await api.getSession(sessionId)).data)!;
  const reason = 'Bổ sung ảnh bảng công';
  const assignmentId = session.assignments![0]!.id;
  await api.decideSession(sessionId, { assignmentId, action: 'returned', reason, sourceChannel: 'mobile' });
  const { data } = await getCorrectionAuditTrail(session.payload!.correctionId as string);
  // The return is expected as the last entry, so the trail has to run from oldest to newest.
  expect(unwrapHrmList(data).at(-1)).toMatchObject({ action: 'returned', actorRole: 'manager', reason });
});

test('a correction decided in the shifts service or in the approvals inbox leaves both', async () => {
  // Reads the pending corrections from the shifts service, again on each call, for comparison with
  // the inbox.
  const corrections = async () => {
    const { data } = await listCorrectionRequests({ scope: 'all' });
    return unwrapHrmList(data).filter(({ status }) => status === 'pending');
  };
  const sessions = (await inbox()).filter(({ requestTypeCode }) => requestTypeCode === 'attendance_correction');
  const [first, second] = await corrections();
  expect(sessions).toHaveLength(2);
  await decideShiftApproval({ id: first!.id, type: 'correction', action: 'approve' });
  // An empty `others` proves that no more than one of the two sessions is left after the first
  // decision.
  const [left, ...others] = (await inbox()).filter(
    ({ requestTypeCode }) => requestTypeCode === 'attendance_correction',
  );
  expect(others).toEqual([]);
  const session = unwrapHrmDetail((await api.getSession(left!.sessionId)).data)!;
  // Makes sure that the remaining session is the second correction's, so the first decision
  // removed the right one.
  expect(session.payload).toMatchObject({ correctionId: second!.id });
  await api.decideSession(session.id, {
    assignmentId: session.assignments![0]!.id,
    action: 'approved',
    sourceChannel: 'mobile',
  });
  expect(await corrections()).toEqual([]);
});
