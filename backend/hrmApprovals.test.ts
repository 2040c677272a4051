/*
 * Runs the app's approval functions against the back end to show that both sides agree on who may
 * decide what. The tests arrange sessions and delegations directly in the back end's data, then
 * read and decide through the API as the person signed in. The first tries combinations of viewer,
 * status, steps and warnings, the second follows a delegation until it ends, and the third sends
 * requests back and files them again.
 */
import * as api from '@/features/hrm/approvals/approvalsApi';
import { DECISION_TYPES, decisionRequest, sessionRights } from '@/features/hrm/approvals/session/sessionRights';
import { submitLeaveRequest, type LeaveSubmission } from '@/features/hrm/leaves/leavesApi';
import { submitOvertime } from '@/features/hrm/overtime/overtimeApi';
import { createShiftSwap } from '@/features/hrm/shifts/shiftRequestsApi';
import { unwrapHrmDetail, unwrapHrmList } from '@/utils/hrm/hrmEnvelope';
import { resetBackEnd, signInAs, startBackEnd, stopBackEnd } from '../test/backEnd';
import { hoursFromNow, uuid, vnDay } from './data/hrmEmployees';
import { leaveTypes } from './data/hrmLeaves';
import { delegations, sessions } from './data/hrmApprovals';
import { overtime } from './data/hrmOvertime';
import { swaps } from './data/hrmShiftRequests';

jest.mock('@/platform/files', () => ({}));

const [waiter, cashier, manager] = [1, 2, 4];

beforeAll(startBackEnd);
afterAll(stopBackEnd);
beforeEach(resetBackEnd);

const read = async (id: string) => unwrapHrmDetail((await api.getSession(id)).data)!;

/**
 * Lets somebody act for the manager from an hour ago until an hour from now. The id is fixed, so
 * add only one between two resets.
 */
const delegate = (to: number) =>
  delegations.value.push({
    id: uuid(90, 12),
    delegatorId: uuid(manager),
    delegateeId: uuid(to),
    delegateeName: 'Thu ngân',
    scope: 'all_types',
    startAt: hoursFromNow(-1),
    endAt: hoursFromNow(1),
    reason: 'Họp vùng cả buổi chiều',
    status: 'active',
  });

test('the service accepts every decision that the app offers', async () => {
  await signInAs(manager);
  await api.listInbox();
  const own = sessions.value.find(({ requestTypeCode }) => requestTypeCode === 'payroll_adjustment')!;
  const [first] = own.assignments;
  // Copies a real assignment and changes only what matters here. The id comes from the step's
  // order, so it is unique within one list.
  const step = (of: number, status: string, stepOrder: number) => ({
    ...first!,
    id: uuid(stepOrder, 77),
    assigneeId: uuid(of),
    status,
    stepOrder,
  });
  // In turn: the manager's step is open, it is done and somebody else's is open, both are open
  // with the manager's second, and there are no steps.
  const assignments = [
    [step(manager, 'pending', 1)],
    [step(manager, 'approved', 1), step(7, 'pending', 2)],
    [step(7, 'pending', 1), step(manager, 'pending', 2)],
    [],
  ];
  const warnings = [
    {},
    { complianceWarning: true },
    { has_compliance_warning: false },
    { warnings: ['Nghỉ dưới 12 giờ'] },
  ];
  const statuses = ['processing', 'pending_employee_input', 'approved', 'rejected', 'cancelled', 'overridden'] as const;
  // Deciding changes the stored session, so each round starts from this untouched copy.
  const start = structuredClone(own);
  delegate(cashier);

  // Counts the accepted decisions by viewer. The waiter, who is the submitter, must not appear in
  // it at all.
  const offered: Record<number, number> = {};
  for (const viewer of [waiter, cashier, manager]) {
    await signInAs(viewer);
    for (const status of statuses)
      for (const steps of assignments)
        for (const contextData of warnings)
          for (const action of DECISION_TYPES) {
            // The steps are cloned because the same lists serve again in later rounds, after a
            // decision may have changed them.
            const given = { submitterId: uuid(waiter), status, assignments: structuredClone(steps), contextData };
            // Overwrites the object in place, so the service finds the new state under the same
            // id. There are 3 × 6 × 4 × 4 × 3 = 864 rounds, hence the long time limit.
            Object.assign(own, structuredClone(start), given);
            // A viewer who may not read the session gets null, which counts as being offered
            // nothing.
            const session = await read(own.id).catch(() => null);
            const { assignment } = session ? sessionRights(session, uuid(viewer)) : {};
            if (!assignment) continue;
            // An approval goes without a text only if the first warning value is absent or false,
            // as in `{}` and `{ has_compliance_warning: false }`. All other decisions carry one.
            const text =
              action === 'approved' && !Object.values(contextData)[0] ? undefined : 'Đã trao đổi với quản lý';
            await api.decideSession(own.id, decisionRequest(session!, assignment, action, text)!);
            offered[viewer] = (offered[viewer] ?? 0) + 1;
          }
  }
  // 24 = two of the four lists of assignments × four kinds of warnings × three decisions.
  expect(offered).toEqual({ [cashier]: 24, [manager]: 24 });
}, 60_000);

test('a delegatee can open the inbox until the delegation ends', async () => {
  await signInAs(cashier);
  await expect(api.listInbox()).rejects.toMatchObject({ status: 403 });
  delegate(cashier);
  const inbox = unwrapHrmList((await api.listInbox()).data);
  expect(inbox[0]?.viaDelegation).toEqual({ delegatorName: 'Phạm Hoàng Ngọc Anh' });
  // Half an hour ago is still after the start, so the delegation is over but was valid.
  delegations.value.at(-1)!.endAt = hoursFromNow(-0.5);
  await expect(api.listInbox()).rejects.toMatchObject({ status: 403 });
});

test('a returned leave, overtime request or swap can be filed anew', async () => {
  // Has the manager return the request and leaves the waiter signed in, who files it again next.
  // The owner is read from each session, as several in the inbox may have the same type.
  const giveBack = async (type: string, owner: string) => {
    await signInAs(manager);
    const inbox = unwrapHrmList((await api.listInbox({ limit: 99 })).data);
    for (const { sessionId } of inbox.filter(({ requestTypeCode }) => requestTypeCode === type)) {
      const session = await read(sessionId);
      if (session.ownerEntityId !== owner) continue;
      const body = decisionRequest(session, session.assignments![0]!, 'returned', 'Bổ sung người thay ca')!;
      await api.decideSession(sessionId, body);
      await signInAs(waiter);
      return expect((await read(sessionId)).status).toBe('pending_employee_input');
    }
    // Without this, a request missing from the inbox would go unnoticed here.
    throw new Error(`No ${type} of ${owner}`);
  };
  await signInAs(waiter);
  const day = vnDay(40);
  const leave: LeaveSubmission = {
    leaveTypeId: leaveTypes[0]!.id,
    fromDate: day,
    toDate: day,
    reason: 'Về quê dự đám cưới',
  };
  const { data } = await submitLeaveRequest(leave);
  // Filing the same day twice is refused first. This shows that the later success is due to the
  // return; overtime and swap follow the same pattern.
  await expect(submitLeaveRequest(leave)).rejects.toMatchObject({ code: 'LEAVE_OVERLAP' });
  await giveBack('leave_request', unwrapHrmDetail<{ id: string }>(data)!.id);
  await submitLeaveRequest(leave);

  // Takes a request from the sample data that is still undecided, and files it with the same times
  // so that it must overlap.
  const { id, date, type, startTime, endTime, reason } = overtime.value.find(
    ({ employeeId, state }) => employeeId === uuid(waiter) && state === 'submitted',
  )!;
  const more = { employeeId: uuid(waiter), date, type, startTime, endTime, reason: reason! };
  await expect(submitOvertime(more)).rejects.toMatchObject({ code: 'OT_OVERLAP' });
  await giveBack('overtime_request', id);
  await submitOvertime(more);

  const swap = swaps.value.find(
    ({ status, proposerEmployeeId }) => status === 'pending' && proposerEmployeeId === uuid(waiter),
  )!;
  const { partnerEmployeeId, proposerShift, partnerShift } = swap;
  const proposal = { myShiftId: proposerShift.id, partnerEmployeeId, partnerShiftId: partnerShift.id };
  await expect(createShiftSwap(proposal)).rejects.toMatchObject({ code: 'SWAP_PENDING_EXISTS' });
  await giveBack('shift_swap', swap.id);
  await createShiftSwap(proposal);
});
