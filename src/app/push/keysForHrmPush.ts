import type { QueryKey } from '@tanstack/react-query';
import { approvalsKeys } from '@/features/hrm/approvals/useApprovalsQueries';
import { leavesKeys } from '@/features/hrm/leaves/useLeavesQueries';
import { notificationsKeys } from '@/features/hrm/notifications/notificationsKeys';
import { overtimeKeys } from '@/features/hrm/overtime/useOvertimeQueries';
import { reportsKeys } from '@/features/hrm/reports/useReportsQueries';
import { shiftsKeys } from '@/features/hrm/shifts/shiftsKeys';

const attendance = [shiftsKeys.root, reportsKeys.root];

/** For each kind of record that a push can be about: the cached data in which it appears. */
const keysOfRecords = new Map<unknown, QueryKey[]>([
  ['leave_request', [leavesKeys.root, shiftsKeys.root]],
  ['leave_cancellation', [leavesKeys.root, shiftsKeys.root]],
  ['overtime_request', [overtimeKeys.root]],
  ['shift_swap', [shiftsKeys.root]],
  ['correction_request', attendance],
  ['attendance_correction', attendance],
  ['attendance_regularization', attendance],
  ['attendance_exception', attendance],
  // The session may belong to a request of any type.
  ['approval_session', [leavesKeys.root, overtimeKeys.root, shiftsKeys.root]],
]);

/** The cached data that an HRM push makes outdated: the notifications, and what shows the record it refers to. */
export function keysForHrmPush(velm: unknown): QueryKey[] {
  if (typeof velm !== 'object' || velm === null) return [];
  const records = keysOfRecords.get((velm as { refType?: unknown }).refType);
  return [notificationsKeys.root, ...(records ? [approvalsKeys.root, ...records] : [])];
}
