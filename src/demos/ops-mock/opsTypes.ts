// The whole state of the demo. Rules return new records and never change existing ones. Times are ISO texts, with the
// offset +07:00 from the seed and in UTC from the rules: compare them as instants, never as texts.

export type OpsTaskStatus = 'chua-ai-nhan' | 'dang-lam' | 'cho-duyet' | 'xong' | 'khong-dat' | 'khong-kip' | 'da-huy';
export type OpsTaskMark = 'overdue' | 'handover' | 'important';
export type OpsRole = 'thuc-hien' | 'giao-viec' | 'nghiem-thu' | 'quyen-huy' | 'khoi-tao-bo';
/** "tu-dong": the finish report closes the task; "nghiem-thu": it puts the task into review. */
export type OpsCloseMode = 'tu-dong' | 'nghiem-thu';
export type OpsStepKind = 'danh-dau' | 'so-do';
export type OpsEvidenceKind = 'anh' | 'video' | 'danh-dau';
export type OpsShiftLogGroupKey = 'closed' | 'missed' | 'handover' | 'awaitingReview' | 'openOffShift';
export type OpsStatusTone = 'neutral' | 'info' | 'warning' | 'success' | 'danger';
export type OpsTaskOrigin = 'theo-lich' | 'theo-mau' | 'tu-soan' | 'khac-phuc' | 'su-kien';
/**
 * "theo-ca": can be handed over to the next shift; "rieng-ca": belongs to this shift alone; "khong-theo-ca":
 * independent of shifts.
 */
export type OpsTaskFamily = 'theo-ca' | 'rieng-ca' | 'khong-theo-ca';
/** "nhan": claimed by the holder; "giao": assigned to them by name. */
export type OpsOwnedVia = 'nhan' | 'giao';
export type OpsVerdict = 'dat' | 'khong-dat';
export type OpsBundleKind = 'nhip-ca' | 'su-kien';
export type OpsBundleStatus = 'dang-chay' | 'xong' | 'da-huy';
export type OpsAnchorMode = 'truoc' | 'sau' | 'co-dinh';
/** What happens to an open task when the shift is closed. */
export type OpsCloseClause =
  'cho-duyet-di-tiep' | 'quan-trong-treo' | 'khong-theo-ca-treo' | 'khep' | 'dich-danh-di-tiep' | 'ban-giao';

export type OpsShift = {
  id: string;
  name: string;
  storeName: string;
  startIso: string;
  endIso: string;
  managerName: string;
  /** Without a manager on duty, the next level of management reviews the tasks. */
  hasDutyManager: boolean;
};

export type OpsPerson = { id: string; name: string; title: string; inShift: boolean };

export type OpsGuideLink = { label: string; url: string };
export type OpsGuide = {
  text: string;
  images?: readonly string[];
  videos?: readonly OpsGuideLink[];
  files?: readonly OpsGuideLink[];
  links?: readonly OpsGuideLink[];
};

/** `min` and `max` themselves are still within the range. */
export type OpsRange = { min: number; max: number; unit: string };

export type OpsStepResult = { verdict: OpsVerdict; measure?: number; byName: string; atIso: string };

export type OpsEvidence = {
  id: string;
  kind: OpsEvidenceKind;
  uri?: string;
  label: string;
  byName: string;
  atIso: string;
  /** The id of the evidence that this one corrects. Both are kept. */
  amendmentOf?: string;
  amendReason?: string;
};

export type OpsStepTemplate = {
  name: string;
  kind: OpsStepKind;
  important: boolean;
  closeMode: OpsCloseMode;
  guide: OpsGuide;
  passCondition?: string;
  range?: OpsRange;
  /** Without evidence of each of these kinds, the task can't be reported finished. */
  evidenceRequired: readonly OpsEvidenceKind[];
  correctionTemplateName?: string;
};

export type OpsStep = OpsStepTemplate & {
  id: string;
  evidences: readonly OpsEvidence[];
  result?: OpsStepResult;
};

export type OpsTrailEntry = { id: string; text: string; atIso: string };
export type OpsReview = { verdict: OpsVerdict; reason?: string; byName: string; atIso: string };
export type OpsCancel = { reason: string; byName: string; atIso: string; sourceEvent?: string };
export type OpsHandover = { fromShift: string; doneSummary: string };

export type OpsAnchor = {
  mode: OpsAnchorMode;
  minutes?: number;
  /** "HH:MM" in Vietnam, on the day of the event. */
  fixedTime?: string;
};

export type OpsTask = {
  id: string;
  name: string;
  status: OpsTaskStatus;
  important: boolean;
  ownerId?: string | null;
  ownerName?: string;
  /** Only set for a task that was claimed or assigned by name. */
  ownedVia?: OpsOwnedVia;
  assignedByName?: string;
  roleTitle: string;
  /** Only people of this job title review the task. */
  reviewTitle?: string;
  startIso?: string;
  deadlineIso: string;
  deadlineAnchor?: OpsAnchor;
  createdIso: string;
  enteredPoolIso?: string;
  reportedAtIso?: string;
  reviewDeadlineIso?: string;
  closeMode: OpsCloseMode;
  reviewAfterFinishMinutes?: number;
  origin: OpsTaskOrigin;
  family: OpsTaskFamily;
  bundleId?: string;
  sourceTaskId?: string;
  sourceStepId?: string;
  sourceMeasure?: string;
  templateId?: string;
  templateName?: string;
  templateVersion?: number;
  steps: readonly OpsStep[];
  trail: readonly OpsTrailEntry[];
  review?: OpsReview;
  cancel?: OpsCancel;
  handover?: OpsHandover;
  escalated?: boolean;
  droppedFromShift?: boolean;
  exposedToAssigner?: boolean;
  closeNote?: string;
};

/** A set of tasks. Each task names its set in `bundleId`. */
export type OpsBundle = {
  id: string;
  name: string;
  kind: OpsBundleKind;
  status: OpsBundleStatus;
  eventTimeIso?: string;
  eventPlace?: string;
  createdByName?: string;
  createdAtIso?: string;
  cancel?: OpsCancel;
  rescheduledByName?: string;
  rescheduledAtIso?: string;
};

export type OpsMissedGeneration = {
  id: string;
  templateName: string;
  shiftName: string;
  atIso: string;
  reason: string;
};

export type OpsTemplate = {
  id: string;
  version: number;
  name: string;
  roleTitle: string;
  important: boolean;
  closeMode: OpsCloseMode;
  steps: readonly OpsStepTemplate[];
};

export type OpsEventTemplateItem = {
  templateId: string;
  name: string;
  roleTitle: string;
  important: boolean;
  anchor: OpsAnchor;
};
export type OpsEventTemplate = { id: string; name: string; items: readonly OpsEventTemplateItem[] };

export type OpsMockData = {
  /** The demo's own clock; each action that applies a rule moves it on by a minute. */
  nowIso: string;
  shift: OpsShift;
  currentUserId: string;
  people: readonly OpsPerson[];
  tasks: readonly OpsTask[];
  bundles: readonly OpsBundle[];
  missedGenerations: readonly OpsMissedGeneration[];
  templates: readonly OpsTemplate[];
  eventTemplates: readonly OpsEventTemplate[];
  shiftClosed: boolean;
};
