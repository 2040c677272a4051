// What else the store-task services send and take: stores, people, templates, requests, events, ledger, plan.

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
  /** Told where people of other job titles are asked for too. */
  jobTitleMatch?: boolean | null;
  inShift?: boolean | null;
};

/** A job title or a unit of measurement. */
export type VaskOption = { id: string; name: string };

export type VaskWorkTemplate = {
  id: string;
  name: string;
  important?: boolean | null;
  /** A missing one counts as "approval" where an acceptance deadline is asked. */
  closingMethod?: TaskClosingMethod | null;
  /** By id or by name. */
  eligibleJobTitles?: string[] | null;
  /** Shown in preference to the others. */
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
  /** Before or after the event. */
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

/** What starts a set of tasks for an event; sent as it stands. */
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
    /** Reckoned on the phone. */
    dueAt: string;
    approvalDueMinutesAfterComplete?: number;
  }[];
  assignments: { workTemplateId: string; assigneeId: string }[];
};

/** The tasks that the service left for somebody to decide. */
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

/** To cancel all open tasks of a day or a shift, because the store didn't open. */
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
  /** Not cancelled by themselves: somebody has to keep or cancel each. */
  importantTasksPendingDecision?: VaskTask[] | null;
};

/** To move the deadline of an important task. */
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
  /** What a request for its ledger names it by. */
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
  /** Nobody is planned yet for the next day. */
  waitingAtStore?: boolean | null;
  receivingShiftSession?: { name?: string | null } | null;
};

export type VaskShiftClosingLedger = {
  /** A request to cancel its tasks names it by this id, one for its ledger by its code. */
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
  /** Made already, or only foreseen. */
  loai: 'da_sinh' | 'du_kien';
  congViecId?: string | null;
  congViecMauGocId?: string | null;
  ten: string;
  trangThai?: Sent<TaskStatus> | null;
  /** The day on which a foreseen task will be made. */
  sinhVao?: string | null;
  nguoiNhan?: { ten?: string | null } | null;
  nguoiNhanKhongCoCa?: boolean | null;
  chucDanhIds?: string[] | null;
  chuKy?: string | null;
  /** Missing for the whole day. */
  moc?: string | null;
};

/** "HH:mm"; `quaDem` ends after midnight. */
export type VaskPlanShift = { batDau: string; ketThuc: string; quaDem?: boolean | null };
export type VaskPlanPerson = { employeeId: string; ten: string; ca: VaskPlanShift[] };

export type VaskPlanDay = {
  ngay: string;
  /** Nothing is done on this day. */
  ngung?: { lyDo?: string | null } | null;
  /** There is a roster. */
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

/** A late or failed task that has climbed to the viewer. */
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
  /** A step that follows a remediation. */
  isRemediationHandoff?: boolean | null;
};
