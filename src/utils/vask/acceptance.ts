import { parseInstant } from '../vietnamTime';
import { DEADLINE_KIND } from './taskCodes';
import type { VaskTask } from './taskRecords';

/** The default deadline to finish a new remediation, counted from when the failed task was reported done. */
export const REMEDIATION_DUE_DEFAULT_HOURS = 24;
/** The default deadline to accept a new remediation, counted from its completion deadline. */
export const APPROVAL_DEADLINE_DEFAULT_MINUTES = 120;

/** Whether the acceptance of a task is late, according to the service or to the deadline. */
export const isApprovalOverdue = (
  { overdue, overdueKind, approvalDueAt }: Pick<VaskTask, 'overdue' | 'overdueKind' | 'approvalDueAt'>,
  now: number,
): boolean => (overdue && overdueKind === DEADLINE_KIND.APPROVAL) || parseInstant(approvalDueAt) < now;
