import { parseInstant } from '../vietnamTime';
import { DEADLINE_KIND } from './taskCodes';
import type { VaskTask } from './taskRecords';

/** Of a new remediation: to finish it, after the task was reported done. */
export const REMEDIATION_DUE_DEFAULT_HOURS = 24;
/** Of a new remediation: to accept it, after its completion deadline. */
export const APPROVAL_DEADLINE_DEFAULT_MINUTES = 120;

/** Whether a task should have been accepted by now, by the service's word or by its deadline. */
export const isApprovalOverdue = (
  { overdue, overdueKind, approvalDueAt }: Pick<VaskTask, 'overdue' | 'overdueKind' | 'approvalDueAt'>,
  now: number,
): boolean => (overdue && overdueKind === DEADLINE_KIND.APPROVAL) || parseInstant(approvalDueAt) < now;
