/** The permission that each action needs. Several actions share one. */
export const VASK_PERMISSIONS = {
  MY_TASKS_VIEW: 'staff.vask.task',
  TASK_CLAIM: 'staff.vask.task',
  TASK_RETURN: 'staff.vask.task',
  TASK_DO: 'staff.vask.task',
  DISPATCH_VIEW: 'staff.manager.vask.dispatch',
  TASK_ASSIGN: 'staff.manager.vask.dispatch',
  TASK_CREATE_ADHOC: 'staff.manager.vask.adhoc',
  BULK_CANCEL_REQUEST: 'staff.manager.vask.bulkcancel.request',
  SHIFT_CLOSING_LEDGER_VIEW: 'staff.manager.vask.shiftledger',
  TASK_DEADLINE_EXTEND: 'staff.manager.vask.deadline',
  APPROVAL_QUEUE_VIEW: 'staff.manager.vask.approve',
  APPROVAL_DECIDE: 'staff.manager.vask.approve',
  TASK_CANCEL: 'staff.manager.vask.cancel',
  BULK_CANCEL_APPROVE: 'staff.manager.vask_advanced.bulkcancel.decide',
  IMPORTANT_DEADLINE_EXTEND: 'staff.manager.vask_advanced.deadline_important',
  REMEDIATION_CANCEL_CHAIN: 'staff.manager.vask.cancel',
  EVENT_TASK_SET_INIT: 'staff.manager.vask.event',
  EVENT_TASK_SET_VIEW: 'staff.manager.vask.event',
  ESCALATIONS_VIEW: 'staff.manager.vask.escalation',
} as const;

const codes: readonly string[] = Object.values(VASK_PERMISSIONS);
/** @public */
export const isValidVaskPermission = (code: string): boolean => codes.includes(code);

/** Sessions may still contain codes in an older form. */
export const normalizeLegacyVaskCode = (code: string): string =>
  code.startsWith('manager.vask') ? `staff.${code}` : code;

export type VaskCodes = string | readonly string[] | null;

/** Whether the person holds all codes asked for, or none is asked for. Everybody who is signed in may do tasks. */
export function holdsVaskCodes(held: readonly string[] | null, isAuthorized: boolean, asked?: VaskCodes): boolean {
  const known = [...(held ?? []).map(normalizeLegacyVaskCode), ...(isAuthorized ? [VASK_PERMISSIONS.TASK_DO] : [])];
  return [asked || []].flat().every((code) => known.includes(code));
}
