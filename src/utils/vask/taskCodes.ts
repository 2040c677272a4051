// The codes of the store-task services. Some requests use other words for them: `features/vask/data` translates those.

type Values<Codes> = Codes[keyof Codes];

/** A code from the services, perhaps one that this app doesn't know yet. */
export type Sent<Code extends string> = Code | (string & {});

export const TASK_STATUS = {
  /** Already created, but not to be done yet. */
  UPCOMING: 'upcoming',
  /** In the pool, where somebody with the right job title claims it. */
  UNASSIGNED: 'unassigned',
  IN_PROGRESS: 'in_progress',
  /** Reported done; somebody has to accept it. */
  PENDING_APPROVAL: 'pending_approval',
  PASSED: 'passed',
  FAILED: 'failed',
  MISSED_IN_SHIFT: 'missed_in_shift',
  CANCELLED: 'cancelled',
} as const;
export type TaskStatus = Values<typeof TASK_STATUS>;

/** A task missed in its shift is finished (`isFinishedStatus`), but the service didn't close it. */
export const CLOSED_TASK_STATUSES: readonly string[] = [TASK_STATUS.PASSED, TASK_STATUS.FAILED, TASK_STATUS.CANCELLED];

/** A task closes automatically when it is reported done, or only when somebody accepts it. */
export const TASK_CLOSING_METHOD = { AUTO: 'auto', APPROVAL: 'approval' } as const;
export type TaskClosingMethod = Values<typeof TASK_CLOSING_METHOD>;

export const TASK_SOURCE = {
  AUTO_SCHEDULE: 'auto_schedule',
  RUN_NOW_TEMPLATE: 'run_now_template',
  /** Opened for an item that failed acceptance. */
  REMEDIATION: 'remediation',
  ADHOC_MANUAL: 'adhoc_manual',
  EVENT_SET: 'event_set',
} as const;
export type TaskSource = Values<typeof TASK_SOURCE>;

export const TASK_ASSIGNMENT_MODE = {
  UNASSIGNED_POOL: 'unassigned_pool',
  NAMED: 'named',
  SHIFT_PREASSIGNED: 'shift_preassigned',
} as const;
export type TaskAssignmentMode = Values<typeof TASK_ASSIGNMENT_MODE>;

export const CHECKLIST_ITEM_TYPE = { CHECKBOX: 'checkbox', MEASUREMENT: 'measurement' } as const;
export type ChecklistItemType = Values<typeof CHECKLIST_ITEM_TYPE>;

export const EVIDENCE_TYPE = {
  CHECKBOX: 'checkbox',
  MEASUREMENT: 'measurement',
  PHOTO: 'photo',
  VIDEO: 'video',
} as const;
export type EvidenceType = Values<typeof EVIDENCE_TYPE>;

/** Whether evidence has reached the service or still waits on this phone. */
export const EVIDENCE_SEND_STATUS = { SENT: 'sent', PENDING_SYNC: 'pending_sync' } as const;
export type EvidenceSendStatus = Values<typeof EVIDENCE_SEND_STATUS>;

/** The deadline to finish a task, and the one to accept it after it was reported done. */
export const DEADLINE_KIND = { COMPLETION: 'completion', APPROVAL: 'approval' } as const;
export type DeadlineKind = Values<typeof DEADLINE_KIND>;

export const EVENT_LOCATION_TYPE = { STORE: 'store', CUSTOMER_ADDRESS: 'customer_address' } as const;

/** What the deadline of an event's task is calculated from. */
export const EVENT_DEADLINE_ANCHOR = {
  BEFORE_EVENT: 'before_event',
  AFTER_EVENT: 'after_event',
  FIXED_TIME: 'fixed_time',
} as const;
export type EventDeadlineAnchor = Values<typeof EVENT_DEADLINE_ANCHOR>;

export const EVENT_INITIATION_STATUS = { ACTIVE: 'active', CANCELLED: 'cancelled' } as const;
export type EventInitiationStatus = Values<typeof EVENT_INITIATION_STATUS>;

export const TASK_SET_STATUS = { IN_PROGRESS: 'in_progress', DONE: 'done' } as const;
export type TaskSetStatus = Values<typeof TASK_SET_STATUS>;

export const BULK_CANCEL_REASON = { STORE_NOT_OPENED: 'store_not_opened' } as const;
export const BULK_CANCEL_STATUS = { PENDING: 'pending', APPROVED: 'approved', REJECTED: 'rejected' } as const;
export type BulkCancelStatus = Values<typeof BULK_CANCEL_STATUS>;

/** A new remediation replaces the cancelled one, or the whole chain ends. */
export const REMEDIATION_CANCEL_ACTION = { REPLACE: 'replace', CANCEL_CHAIN: 'cancel_chain' } as const;
export type RemediationCancelAction = Values<typeof REMEDIATION_CANCEL_ACTION>;

/** What happens to a task that is affected by a cancelled event or a bulk cancellation. */
export const CASCADE_DECISION = { CANCEL: 'cancel', KEEP: 'keep' } as const;
export type CascadeDecision = Values<typeof CASCADE_DECISION>;
