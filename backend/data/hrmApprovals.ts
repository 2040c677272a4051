import type {
  ApprovalAssignment,
  ApprovalSession,
  ApprovalSessionStatus,
  DecisionType,
  Delegation,
} from '@/features/hrm/approvals/approvalsApi';
import { held } from '../held';
import { employeeOf, hoursFromNow, uuid, type Employee } from './hrmEmployees';
import { people } from './people';

// Every request that needs an approval has a session here; the request itself is stored by its own service.

export const requestTypeNames = {
  leave_request: 'Nghỉ phép',
  leave_cancellation: 'Huỷ đơn nghỉ phép',
  overtime_request: 'Tăng ca',
  shift_swap: 'Đổi ca',
  attendance_correction: 'Điều chỉnh công',
  attendance_regularization: 'Đăng ký công',
  attendance_exception: 'Chấm công ngoại lệ',
  payroll_adjustment: 'Điều chỉnh lương',
  profile_update: 'Cập nhật hồ sơ',
};
export type RequestTypeCode = keyof typeof requestTypeNames;

export type Session = ApprovalSession & {
  requestTypeCode: RequestTypeCode;
  submitterName: string;
  assignments: ApprovalAssignment[];
  decisions: NonNullable<ApprovalSession['decisions']>;
  ownerEntityId: string;
  summary: string;
  isUrgent: boolean;
};
export const sessions = held<Session[]>(() => []);

/**
 * Times are relative to the moment the list is made: the first runs from 30 hours before it to 100
 * hours after it, the second is over. `status` is set by hand and must agree with the dates,
 * because `isActive` checks both.
 */
export const delegations = held<(Delegation & { delegatorId: string; delegateeName: string })[]>(() => [
  {
    id: uuid(1, 12),
    delegatorId: uuid(24),
    delegateeId: uuid(4),
    delegateeName: employeeOf(uuid(4))!.fullName,
    scope: 'all_types',
    startAt: hoursFromNow(-30),
    endAt: hoursFromNow(100),
    reason: 'Đi công tác mở nhà hàng mới',
    status: 'active',
  },
  {
    id: uuid(2, 12),
    delegatorId: uuid(4),
    delegateeId: uuid(9),
    delegateeName: employeeOf(uuid(9))!.fullName,
    scope: 'specific_types',
    requestTypeCodes: ['leave_request', 'shift_swap'],
    startAt: hoursFromNow(-900),
    endAt: hoursFromNow(-700),
    reason: 'Nghỉ phép năm cùng gia đình',
    status: 'expired',
  },
]);

/**
 * An employee with no entry in `people` cannot approve, whatever their place in the chain of
 * managers.
 */
const mayApprove = (id: string) =>
  people.value.some((each) => each.employeeId === id && each.permission.includes('staff.hrm.approval.inbox'));

/** The nearest manager who can sign in and approve, else the nearest one; never the person who filed the request. */
function approverOf(employee: Employee, filedBy?: string): Employee | undefined {
  const direct = employeeOf(employee.managerId);
  // If the direct manager filed the request, the search starts one step higher: a request of
  // employee 13 filed by manager 9 goes on to 4.
  const nearest = direct?.id === filedBy ? employeeOf(direct?.managerId) : direct;
  // Climbs one manager at a time and ends at somebody whose `managerId` is null, so managers must
  // not form a loop.
  for (let leader = nearest; leader; leader = employeeOf(leader.managerId))
    if (mayApprove(leader.id) && leader.id !== filedBy) return leader;
  // Nobody above may approve, but the session still gets an assignee. The result is undefined only
  // if there was no manager to start from.
  return nearest;
}

export type Opening = {
  type: RequestTypeCode;
  submitterId: string;
  /** Who filed the request; a manager can do that for the submitter. */
  filedBy?: string;
  /** The request's id in its own service. */
  ownerEntityId: string;
  summary: string;
  payload: Record<string, unknown>;
  contextData?: Record<string, unknown>;
  isUrgent?: boolean;
  /**
   * Moves only `createdAt` into the past; the deadline is not counted from it.
   */
  hoursAgo?: number;
  /** Counted from now; negative means overdue. */
  deadlineInHours?: number;
};

export function openSession(opening: Opening): Session {
  const {
    type,
    submitterId,
    filedBy,
    hoursAgo = 0,
    deadlineInHours = 24,
    isUrgent = false,
    contextData = {},
    ...rest
  } = opening;
  const submitter = employeeOf(submitterId)!;
  const approver = approverOf(submitter, filedBy);
  // The session and its assignment share this number under the kinds 10 and 11. It stays unique
  // only while sessions are never removed from the list.
  const number = sessions.value.length + 1;
  // A negative deadline is stored as already escalated once, at the moment it passed: -3 gives a
  // count of 1 and an `escalatedAt` three hours ago. Without an approver the session still opens,
  // with no assignments.
  const session: Session = {
    ...rest,
    id: uuid(number, 10),
    requestTypeCode: type,
    requestTypeName: requestTypeNames[type],
    status: 'processing',
    submitterId,
    submitterName: submitter.fullName,
    submitterCode: submitter.employeeCode,
    submitterStatus: submitter.status,
    createdAt: hoursFromNow(-hoursAgo),
    finalizedAt: null,
    currentStepOrder: 1,
    escalationCount: deadlineInHours < 0 ? 1 : 0,
    escalationHistory:
      deadlineInHours < 0
        ? [{ escalationNumber: 1, trigger: 'timeout_cron', escalatedAt: hoursFromNow(deadlineInHours) }]
        : [],
    contextData,
    isUrgent,
    assignments: approver
      ? [
          {
            id: uuid(number, 11),
            assigneeId: approver.id,
            assigneeName: approver.fullName,
            assigneeCode: approver.employeeCode,
            assigneeStatus: approver.status,
            stepOrder: 1,
            status: 'pending',
            deadlineAt: hoursFromNow(deadlineInHours),
          },
        ]
      : [],
    decisions: [],
  };
  // The newest goes to the front, so `sessionOf` finds the latest session when one owner id was
  // used more than once.
  sessions.value.unshift(session);
  return session;
}

export const sessionOf = (ownerEntityId: string): Session | undefined =>
  sessions.value.find((each) => each.ownerEntityId === ownerEntityId);

/** Updates a session after its request was decided, returned or withdrawn. */
export function closeSession(ownerEntityId: string, status: ApprovalSessionStatus, at = hoursFromNow(0)): void {
  const session = sessionOf(ownerEntityId);
  // A finalized session is left alone, so its first final status and time stay.
  if (!session || session.finalizedAt) return;
  session.status = status;
  for (const assignment of session.assignments) if (assignment.status === 'pending') assignment.status = status;
  // A session that waits for the employee gets no end time, so a later call can still close it.
  if (status !== 'processing' && status !== 'pending_employee_input') session.finalizedAt = at;
}

type Outcome = { session: Session; action: DecisionType; reason?: string; by: Employee };

/** What a decision does to the request itself. Each service adds its own function. */
export const onDecision: Partial<Record<RequestTypeCode, (outcome: Outcome) => void>> = {};

export function decide(session: Session, by: Employee, action: DecisionType, reason?: string, comment?: string) {
  session.decisions.push({
    type: action,
    actorName: by.fullName,
    actorRole: 'assignee',
    reason,
    comment,
    decidedAt: hoursFromNow(0),
  });
  // A return has its own session status; other actions are passed on unchanged as the status.
  closeSession(session.ownerEntityId, action === 'returned' ? 'pending_employee_input' : action);
  // Runs last, so the handler sees the session already updated. Request types without a handler
  // stop here.
  onDecision[session.requestTypeCode]?.({ session, action, reason, by });
}

const number = (id: string) => Number(id.slice(-12));
/**
 * The start counts and the end does not. A delegation with another status is out even within its
 * dates.
 */
const isActive = ({ status, startAt, endAt }: Delegation) =>
  status === 'active' && Date.parse(startAt) <= Date.now() && Date.now() < Date.parse(endAt);

/** Whether somebody has currently delegated their approvals to this employee. */
export const standsIn = (employeeId: string): boolean =>
  delegations.value.some((each) => each.delegateeId === employeeId && isActive(each));

/** The session's assignments, and one more for each person to whom its approver has delegated. */
export const assignmentsOf = (session: Session): (ApprovalAssignment & { delegatorName?: string })[] =>
  session.assignments.flatMap((assignment) => [
    assignment,
    ...delegations.value
      .filter(
        (each) =>
          each.delegatorId === assignment.assigneeId &&
          isActive(each) &&
          (each.scope === 'all_types' || each.requestTypeCodes?.includes(session.requestTypeCode)),
      )
      .map((each) => ({
        ...assignment,
        id: uuid(number(assignment.id), 1000 + number(each.id)),
        assigneeId: each.delegateeId,
        assigneeName: each.delegateeName,
        assigneeCode: employeeOf(each.delegateeId)?.employeeCode,
        delegatorName: assignment.assigneeName,
      })),
  ]);
