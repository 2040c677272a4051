/*
 * Runs the leave calls against a back end that is started once for all tests and reset before each
 * one. Every test begins signed in as the waiter; a step that needs the manager has to switch
 * accounts and switch back. The helpers read the state again through the API after each action, so
 * the tests compare what the service reports, not what was sent.
 */
import { unwrapHrmDetail, unwrapHrmList } from '@/utils/hrm/hrmEnvelope';
import { resetBackEnd, signInAs, startBackEnd, stopBackEnd } from '../../../../test/backEnd';
import * as approvals from '../approvals/approvalsApi';
import * as api from './leavesApi';

const [waiter, manager] = [1, 4];
const myId = '00000000-0000-0000-0000-000000000001';

beforeAll(startBackEnd);
afterAll(stopBackEnd);
beforeEach(async () => {
  await resetBackEnd();
  await signInAs(waiter);
});

/**
 * The 7 extra hours make the UTC date that `toISOString` prints the date at UTC+7: at 18:00 UTC on
 * 1 March, `day(0)` is 2 March.
 */
const day = (later: number) => new Date(Date.now() + (7 + 24 * later) * 3_600_000).toISOString().slice(0, 10);
const annual = async () => {
  // Asks for the year of the day 40 days ahead, because late in the year that leave counts against
  // the next year's balance.
  const balances = unwrapHrmList((await api.listMyLeaveBalances(myId, Number(day(40).slice(0, 4)))).data);
  return balances.find(({ leaveTypeSlug }) => leaveTypeSlug === 'annual')!;
};
const newest = async () => unwrapHrmList((await api.listMyLeaveRequests(myId, { limit: 1 })).data)[0]!;

test('a leave is held while it waits, taken once approved, and given back after its cancellation', async () => {
  const before = await annual();
  const from = day(40);
  await api.submitLeaveRequest({
    leaveTypeId: before.leaveTypeId,
    fromDate: from,
    toDate: from,
    fromPortion: 'half_morning',
    reason: 'Đi khám sức khoẻ định kỳ',
  });
  const { id } = await newest();
  // A single day with `half_morning` counts 0.5, which moves from available to reserved.
  expect(await annual()).toMatchObject({ reserved: before.reserved + 0.5, available: before.available! - 0.5 });

  // Signs in as the manager, decides the pending assignment, then signs in as the waiter again,
  // since `newest` and `annual` read the waiter's own data.
  const decide = async (type: string, action: 'approved' | 'rejected') => {
    await signInAs(manager);
    const inbox = unwrapHrmList((await approvals.listInbox({ limit: 100 })).data);
    const { sessionId } = inbox.find(
      (item) => item.requestTypeCode === type && item.submitterCode === 'VZ0001' && item.summary?.includes('0.5'),
    )!;
    const session = unwrapHrmDetail((await approvals.getSession(sessionId)).data)!;
    const mine = session.assignments!.find(({ status }) => status === 'pending')!;
    await approvals.decideSession(sessionId, { assignmentId: mine.id, action, sourceChannel: 'mobile' });
    await signInAs(waiter);
  };
  await decide('leave_request', 'approved');
  expect(await newest()).toMatchObject({ id, state: 'approved', decidedByName: 'Phạm Hoàng Ngọc Anh' });
  expect(await annual()).toMatchObject({ used: before.used + 0.5, reserved: before.reserved });

  await api.cancelApprovedLeave(id, { reason: 'Đổi lịch khám' });
  await decide('leave_cancellation', 'approved');
  expect(await newest()).toMatchObject({ state: 'cancelled_after_approval', refundedDays: 0.5 });
  // Compares the whole balance, so a field that the cancellation failed to restore would show up.
  expect(await annual()).toEqual(before);
});

test('an urgent leave is accepted once confirmed, but never on a day with overtime', async () => {
  const { leaveTypeId } = await annual();
  const asked = { leaveTypeId, fromDate: day(2), toDate: day(2), reason: 'Con ốm phải ở nhà' };
  // Starts as soon as `asked` does but runs a day longer. It meets the overtime refusal, not the
  // question about urgency.
  const overtimeToo = { ...asked, toDate: day(3) };
  await expect(api.submitLeaveRequest(overtimeToo)).rejects.toMatchObject({ code: 'LEAVE_OT_CONFLICT' });
  await expect(api.submitLeaveRequest(asked)).rejects.toMatchObject({ code: 'LEAVE_URGENT_CONFIRM_REQUIRED' });
  await api.submitLeaveRequest({ ...asked, confirmUrgent: true });
  expect(await newest()).toMatchObject({ state: 'pending', isUrgent: true });
});

test('only the parameters given are sent', async () => {
  // The service refuses unknown and empty parameters.
  const [quota] = unwrapHrmList((await api.listMyMonthlyLeaveQuota()).data);
  expect(quota).toMatchObject({ leaveTypeCode: 'monthly_off', month: day(0).slice(0, 7), configured: true });
  // No expectation is needed for these calls: a rejected promise fails the test.
  await api.listMyMonthlyLeaveQuota('2025-02');
  await api.listMyLeaveBalances(myId);
  await api.listLeaveTypes({ state: ['active'], offset: 0, limit: 100 });
});
