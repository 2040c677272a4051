// Store tasks as the task service sends them. Times are ISO texts, days "YYYY-MM-DD" of Vietnam.

import type {
  ChecklistItemType,
  DeadlineKind,
  EvidenceSendStatus,
  EvidenceType,
  Sent,
  TaskAssignmentMode,
  TaskClosingMethod,
  TaskSource,
  TaskStatus,
} from './taskCodes';

export type VaskPersonRef = {
  /** The employee id. */
  id: string;
  fullName: string;
  /** Only sent for a task's assignee. May be an id, which must not be shown. */
  jobTitle?: string | null;
};
export type VaskNamedPerson = { fullName?: string | null };

/** Both bounds are included; a missing one sets no limit. */
export type VaskAcceptableRange = { min?: number | null; max?: number | null; unit?: string | null };

export type VaskChecklistOutcome = {
  passed: boolean;
  measuredValue?: number | null;
  recordedBy: VaskPersonRef;
  /** When the person did it, not when the service received it. */
  actedAt: string;
  locked: boolean;
};

export type VaskEvidence = {
  id: string;
  checklistItemId: string;
  type: Sent<EvidenceType>;
  url?: string | null;
  /** The viewer may not see it. */
  urlBlocked?: boolean | null;
  value?: number | string | null;
  submittedBy: VaskPersonRef;
  actedAt: string;
  sendStatus?: EvidenceSendStatus | null;
  submittedLate?: boolean | null;
  isCorrection?: boolean | null;
  correctionReason?: string | null;
};

export type VaskInstructionAttachment = {
  /** Anything else is a document. */
  type: Sent<'image' | 'link' | 'video'>;
  url: string;
  name?: string | null;
};

export type VaskChecklistItem = {
  id: string;
  name: string;
  order: number;
  type: Sent<ChecklistItemType>;
  important?: boolean | null;
  instruction?: { text?: string | null; attachments?: VaskInstructionAttachment[] | null } | null;
  /** What counts as passed for an item without a measurement. */
  acceptableCondition?: string | null;
  acceptableRange?: VaskAcceptableRange | null;
  requiredEvidenceTypes: Sent<EvidenceType>[];
  openRemediationTaskId?: string | null;
  /** Missing while no result is recorded. */
  outcome?: VaskChecklistOutcome | null;
  /** Corrections included. */
  evidences: VaskEvidence[];
};

type VaskHandover = {
  /** It waits at the store for the next shift. */
  waitingAtStore?: boolean | null;
  toSessionCode?: string | null;
  progress?: { itemsWithResult: number; totalItems: number; evidenceCount: number } | null;
};

export type VaskTask = {
  id: string;
  name: string;
  status: Sent<TaskStatus>;
  source: Sent<TaskSource>;
  /** For the whole operating day, bound to no shift. */
  daily: boolean;
  closingMethod: TaskClosingMethod;
  assignmentMode: TaskAssignmentMode;
  important: boolean;
  assignee?: VaskPersonRef | null;
  assignedAt?: string | null;
  assignedBy?: VaskNamedPerson | null;
  /** By id or by name. */
  eligibleJobTitles: string[];
  location: { id: string; name: string };
  operatingDate: string;
  shiftSession?: { id: string; name?: string | null } | null;
  sessionStart?: string | null;
  sessionEnd?: string | null;
  appearsAt?: string | null;
  dueAt: string;
  approvalDueAt?: string | null;
  /** When the doer reported it done. */
  completedAt?: string | null;
  createdAt?: string | null;
  /** Set by the service if one of the deadlines has passed. */
  overdue: boolean;
  overdueKind?: DeadlineKind | null;
  previouslyOverdue?: boolean | null;
  submittedLate?: boolean | null;
  pendingSync?: boolean | null;
  /** At least one result is recorded; missing means none. */
  daCoKetQua?: boolean | null;
  checklist: VaskChecklistItem[];
  handedOver?: boolean | null;
  handover?: VaskHandover | null;
  taskSetId?: string | null;
  taskSetName?: string | null;
  taskSetClosedCount?: number | null;
  taskSetTotalCount?: number | null;
  eventInitiationId?: string | null;
  /** The task with the failed item that this remediation is for. */
  originTaskId?: string | null;
  originImportant?: boolean | null;
  waitingInPoolMinutes?: number | null;
  waitingThresholdExceeded?: boolean | null;
  assigneeMissingDirectManager?: boolean | null;
  rosterRemovedFlag?: boolean | null;
  escalationTierLevel?: number | null;

  // Missing in lists:

  approverJobTitle?: string | null;
  /** Missing when the service doesn't say. */
  viewerInShift?: boolean | null;
  history?: { description: string; occurredAt: string; actor?: VaskNamedPerson | null }[] | null;
  originDetail?: {
    taskId: string;
    taskName: string;
    checklistItemName?: string | null;
    measuredValue?: number | null;
    unit?: string | null;
    outcome?: 'pass' | 'fail' | null;
  } | null;
  /** Only while a remediation has no checklist: the person assigned first has to describe how they will fix it. */
  remediationBlankForm?: { inheritedEvidenceTypes: Sent<EvidenceType>[] } | null;
  /** Any result but "passed" is a refusal. */
  approvalConclusion?: { result: Sent<'passed'>; approvedBy?: VaskNamedPerson | null; concludedAt: string } | null;
  cancellation?: {
    cancelledBy?: VaskNamedPerson | null;
    /** What caused an automatic cancellation, such as a cancelled event. */
    sourceEventLabel?: string | null;
    reason?: string | null;
  } | null;
};

/** Why a task came to this approver: see the labels of the review queue. */
export type VaskQueueTier = 'store_title' | 'reporting_chain' | 'no_approver_title';
export type VaskApprovalQueueItem = VaskTask & { queueTier?: Sent<VaskQueueTier> | null };

/** Every answer of the store-task services. */
export type VaskEnvelope<T> = { data?: T | null };
