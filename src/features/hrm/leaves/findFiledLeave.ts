import { readAllHrmPages } from '@/services/hrm/hrmRequest';
import { listMyLeaveRequests, type LeaveRequest, type LeaveSubmission } from './leavesApi';

const ENDED: readonly string[] = ['draft', 'rejected', 'cancelled_by_employee', 'cancelled_after_approval'];

const keyOf = ({ leaveTypeId, fromDate, toDate, fromPortion, toPortion }: LeaveSubmission | LeaveRequest) =>
  [leaveTypeId, fromDate?.slice(0, 10), toDate?.slice(0, 10), fromPortion ?? '', toPortion ?? ''].join(' ');

/** Whether both are about the same days and halves. */
export const isSameLeave = (one: LeaveSubmission, other: LeaveSubmission): boolean => keyOf(one) === keyOf(other);

/** Fetches the request for exactly these days and halves, unless it has ended. */
export async function findFiledLeave(employeeId: string | undefined, body: LeaveSubmission) {
  if (!employeeId) throw new Error('Nobody to look for');
  const held = await readAllHrmPages((page) => listMyLeaveRequests(employeeId, page));
  return held.find((leave) => !ENDED.includes(leave.state) && keyOf(leave) === keyOf(body));
}
