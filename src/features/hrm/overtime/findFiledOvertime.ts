import { readAllHrmPages } from '@/services/hrm/hrmRequest';
import { listOvertimeRequests, type OtAssignment, type OtAssignResult, type OtSubmission } from './overtimeApi';
import { isOpenOrDone, isSamePlan } from './overtimeRules';

/** Fetches the requests with exactly this plan, without rejected and cancelled ones. */
async function heldFor(plan: OtSubmission | OtAssignment, scope: 'mine' | 'my_team') {
  const { date } = plan;
  const held = await readAllHrmPages((page) => listOvertimeRequests({ scope, from: date, to: date, ...page }));
  return held.filter((request) => isOpenOrDone(request) && isSamePlan(request, plan));
}

export const findFiledOvertime = async (submission: OtSubmission) => (await heldFor(submission, 'mine'))[0];

/** Resolves to the results of an assignment whose answer got lost; undefined if no employee has it. */
export async function findAssigned(assignment: OtAssignment): Promise<OtAssignResult | undefined> {
  const held = new Set((await heldFor(assignment, 'my_team')).map(({ employeeId }) => employeeId));
  const results = assignment.employeeIds.map((employeeId) =>
    held.has(employeeId)
      ? { employeeId, success: true }
      : { employeeId, success: false, error: { message: 'Chưa được giao. Giao lại riêng cho nhân viên này.' } },
  );
  const failed = results.filter(({ success }) => !success).length;
  return failed < results.length ? { failed, results } : undefined;
}
