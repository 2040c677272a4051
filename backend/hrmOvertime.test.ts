/*
 * Runs the app's overtime functions against a test back end: consent and work by the employee,
 * assignment by a manager, and a rejection through the approvals service. The back end starts
 * once, but its data is reset and the waiter signed in before each test, so tests can change
 * records without affecting one another. Signing in as someone else midway makes the calls after
 * it run as that user.
 */
import { decideSession, getSession, listInbox } from '@/features/hrm/approvals/approvalsApi';
import * as api from '@/features/hrm/overtime/overtimeApi';
import { unwrapHrmDetail, unwrapHrmList } from '@/utils/hrm/hrmEnvelope';
import { resetBackEnd, signInAs, startBackEnd, stopBackEnd } from '../test/backEnd';
import { uuid, vnDay } from './data/hrmEmployees';

const [waiter, manager] = [1, 4];
const [mother, helper] = [12, 11];
const mine = async (...state: api.OtState[]) =>
  unwrapHrmList<api.OtRequest>((await api.listOvertimeRequests({ scope: 'mine', state })).data);

beforeAll(startBackEnd);
afterAll(stopBackEnd);
beforeEach(async () => {
  await resetBackEnd();
  await signInAs(waiter);
});

test('an employee agrees to assigned overtime, starts it and ends it', async () => {
  const [asked] = await mine('pending_employee_consent');
  await api.respondOvertime(asked!.id, { decision: 'agree' });
  await api.startOvertime(asked!.id);
  await api.endOvertime(asked!.id);
  // A completed request can't be cancelled. The record is read again afterwards to show that the
  // refused call left it completed.
  await expect(api.cancelOvertime(asked!.id, { reason: 'muộn' })).rejects.toMatchObject({ status: 409 });
  const answer = await api.getOvertime(asked!.id);
  expect(unwrapHrmDetail<api.OtRequest>(answer.data)).toMatchObject({ state: 'completed', snapshot: {} });
  expect((await mine('completed', 'rejected')).length).toBeGreaterThan(2);
});

test('assigning overtime reports the employees who can’t do it', async () => {
  await signInAs(manager);
  const date = vnDay(5);
  const { data } = await api.assignOvertimeBatch({
    employeeIds: [uuid(mother), uuid(helper)],
    date,
    type: 'after_shift',
    startTime: `${date}T22:00:00+07:00`,
    endTime: `${date}T00:30:00+07:00`,
    reason: 'Tiệc tất niên của khách công ty',
    skipBlocked: false,
  });
  // One blocked employee doesn't make the whole batch fail: the helper still gets the overtime,
  // and the results follow the order of employeeIds.
  expect(unwrapHrmDetail<api.OtAssignResult>(data)).toMatchObject({
    failed: 1,
    results: [{ employeeId: uuid(mother), success: false }, { success: true }],
  });
  const period = date.slice(0, 7);
  const quota = await api.listOtQuotas({ employeeId: uuid(helper), period, limit: 1 });
  // From 22:00 to 00:30 is 2.5 hours: endTime has the same date as startTime, so the service must
  // take it as the next day.
  expect(unwrapHrmList<api.OtQuota>(quota.data)[0]!.month.pending).toBe(2.5);
});

test('a decision in the approvals service decides on the overtime request', async () => {
  const [request] = await mine('submitted');
  await signInAs(manager);
  const { data } = await listInbox({ limit: 50 });
  const inbox = data.data!.filter(({ requestTypeCode }) => requestTypeCode === 'overtime_request');
  const item = inbox.find(({ submitterName }) => submitterName === request!.employeeName)!;
  const session = (await getSession(item.sessionId)).data.data!;
  const reason = 'Đã đủ người trang trí';
  const assignmentId = session.assignments![0]!.id;
  await decideSession(item.sessionId, { assignmentId, action: 'rejected', reason, sourceChannel: 'mobile' });
  await signInAs(waiter);
  const answer = await api.getOvertime(request!.id);
  expect(unwrapHrmDetail<api.OtRequest>(answer.data)).toMatchObject({
    state: 'rejected',
    rejectReason: reason,
  });
});
