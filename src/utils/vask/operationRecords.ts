// Other records of the store-task services: stores, people, templates, requests, events, ledger, plan.

import type {
  EventDeadlineAnchor,
  EventInitiationStatus,
  EvidenceType,
  Sent,
  TaskClosingMethod,
  TaskSetStatus,
  TaskStatus,
} from './taskCodes';
import type { VaskNamedPerson, VaskPersonRef, VaskTask } from './taskRecords';

export type VaskStore = { id: string; code: string; name: string; primary: boolean };

export type VaskEligibleAssignee = {
  /** The employee id. */
  id: string;
  fullName: string;
  jobTitle?: string | null;
  /** Only sent if people with other job titles were asked for, too. */
  jobTitleMatch?: boolean | null;
  inShift?: boolean | null;
};

/** A job title or a unit of measurement. */
export type VaskOption = { id: string; name: string };

export type VaskWorkTemplate = {
  id: string;
  name: string;
  important?: boolean | null;
  /** If missing, the form asks for an acceptance deadline, as for "approval", but doesn't require one. */
  closingMethod?: TaskClosingMethod | null;
  /** By id or by name. */
  eligibleJobTitles?: string[] | null;
  /** Shown instead of `eligibleJobTitles`, if present. */
  eligibleJobTitleNames?: string[] | null;
  checklistPreview?:
    | {
        name: string;
        important?: boolean | null;
        closingMethod: TaskClosingMethod;
        requiredEvidenceTypes?: Sent<EvidenceType>[] | null;
      }[]
    | null;
};

// Events

export type VaskSuggestedDeadline = {
  anchor: EventDeadlineAnchor;
  /** Minutes before or after the event, depending on `anchor`. */
  offsetMinutes?: number | null;
  /** "HH:mm" */
  fixedTime?: string | null;
};

export type VaskEventTemplateTask = {
  workTemplateId: string;
  name: string;
  closingMethod: TaskClosingMethod;
  /** Ids. */
  eligibleJobTitles: string[];
  suggestedDeadline: VaskSuggestedDeadline;
  suggestedApprovalDueMinutesAfterComplete?: number | null;
};

export type VaskEventTaskTemplateSet = {
  id: string;
  name: string;
  taskCount: number;
  tasks?: VaskEventTemplateTask[] | null;
};

export type VaskEventLocation =
  | { type: 'store'; locationId: string }
  | {
      type: 'customer_address';
      address: string;
    };

/** The request that starts a set of tasks for an event, in the form that the service receives. */
export type VaskEventInitiation = {
  eventTaskTemplateSetId: string;
  locationId: string;
  eventTime: string;
  eventLocation: VaskEventLocation;
  taskDeadlines: {
    workTemplateId: string;
    anchor: EventDeadlineAnchor;
    offsetMinutes?: number;
    fixedTime?: string;
    /** Calculated on the phone. */
    dueAt: string;
    approvalDueMinutesAfterComplete?: number;
  }[];
  assignments: { workTemplateId: string; assigneeId: string }[];
};

/** `pendingDecisionTasks` were not cancelled: somebody has to keep or cancel each. */
export type VaskEventCancelResult = { pendingDecisionTasks?: VaskTask[] | null };

export type VaskOpenEventInitiation = {
  id: string;
  name: string;
  eventTime: string;
  eventLocation: VaskEventLocation;
  closedTaskCount: number;
  totalTaskCount: number;
};

export type VaskEventTaskSetDetail = {
  initiation: {
    id: string;
    status: EventInitiationStatus;
    eventTime: string;
    eventLocation: VaskEventLocation;
    initiatedBy: VaskNamedPerson;
    initiatedAt: string;
    lastEditedBy?: VaskNamedPerson | null;
    lastEditedAt?: string | null;
    cancelledBy?: VaskNamedPerson | null;
    cancelledAt?: string | null;
    cancelReason?: string | null;
  };
  taskSet: { name: string; status: TaskSetStatus; closedTaskCount: number; totalTaskCount: number };
  tasks: VaskTask[];
};

// Requests that wait for a decision

/** A request to cancel all open tasks of a day or a shift, because the store didn't open. */
export type VaskBulkCancelRequest = {
  id: string;
  wholeDay: boolean;
  operatingDate: string;
  /** Missing for the whole day. */
  shiftSession?: { id: string; name?: string | null } | null;
  /** A `BULK_CANCEL_REASON`, or free text. */
  reason: string;
  requestedBy: VaskPersonRef;
  requestedAt: string;
  affectedCount?: number | null;
  /** The same count under another name, read when the first is missing. */
  taskCountToCancel?: number | null;
  /** Not cancelled automatically: somebody has to keep or cancel each. */
  importantTasksPendingDecision?: VaskTask[] | null;
};

/** A request to extend the deadline of an important task. */
export type VaskDeadlineExtensionRequest = {
  id: string;
  taskName: string;
  taskDueAt: string;
  requestedDueAt?: string | null;
  reason: string;
  requestedBy: VaskPersonRef;
  requestedAt: string;
};

// Shifts

export type VaskShiftSession = {
  /** Identifies the session in a request for its ledger. */
  code: string;
  groupName: string;
  startAt: string;
  endAt: string;
};

export type VaskPendingApprovalTask = VaskTask & {
  approvalQueueHolders?: VaskNamedPerson[] | null;
  approvalQueueHolder?: VaskNamedPerson | null;
};

export type VaskHandedOverEntry = {
  task: VaskTask;
  remainingDueAt?: string | null;
  /** The task waits at the store: the next day has no roster yet. */
  waitingAtStore?: boolean | null;
  receivingShiftSession?: { name?: string | null } | null;
};

export type VaskShiftClosingLedger = {
  /** Requests to cancel the session's tasks use this id; requests for its ledger use its code. */
  shiftSession: { id: string; name?: string | null };
  operatingDate: string;
  onDutyManager?: VaskNamedPerson | null;
  /** Passed, failed or cancelled during the shift. */
  closed?: VaskTask[] | null;
  missedInShift?: { task: VaskTask; closeReason?: string | null }[] | null;
  handedOver?: VaskHandedOverEntry[] | null;
  pendingApproval?: VaskPendingApprovalTask[] | null;
  /** Bound to no shift: open until their own deadline. */
  stillOpenNotByShift?: VaskTask[] | null;
  tomorrow?: VaskTask[] | null;
};

// The plan of recurring tasks

export type VaskPlanItem = {
  /** Already created, or only planned. */
  loai: 'da_sinh' | 'du_kien';
  congViecId?: string | null;
  congViecMauGocId?: string | null;
  ten: string;
  trangThai?: Sent<TaskStatus> | null;
  /** The day on which a planned task will be created. */
  sinhVao?: string | null;
  nguoiNhan?: { ten?: string | null } | null;
  nguoiNhanKhongCoCa?: boolean | null;
  chucDanhIds?: string[] | null;
  chuKy?: string | null;
  /** Missing for the whole day. */
  moc?: string | null;
};

/** "HH:mm". With `quaDem` the shift ends after midnight. */
export type VaskPlanShift = { batDau: string; ketThuc: string; quaDem?: boolean | null };
export type VaskPlanPerson = { employeeId: string; ten: string; ca: VaskPlanShift[] };

export type VaskPlanDay = {
  ngay: string;
  /** Set if no tasks are done on this day. */
  ngung?: { lyDo?: string | null } | null;
  /** Whether the day has a roster. */
  coLichCa: boolean;
  viec: VaskPlanItem[];
  nguoiCoCa: { chucDanhId: string; nguoi: VaskPlanPerson[] }[];
};

export type VaskTaskPlan = {
  ngay: VaskPlanDay[];
  chucDanh: { id: string; ten: string }[];
  /** "loi": the roster couldn't be read. */
  lichCa?: Sent<'loi'> | null;
};

/** A late or failed task that was escalated to the viewer. */
export type VaskEscalation = {
  id: string;
  taskId: string;
  taskName: string;
  location: { name: string };
  tierLevel: number;
  reason: string[];
  minutesUntilEscalate?: number | null;
  toppedOut?: boolean | null;
  acknowledged: boolean;
  recipientUnresolved?: boolean | null;
  /** The escalation now follows the remediation of the task. */
  isRemediationHandoff?: boolean | null;
};
