// The whole state of the demo. Rules give new records and never change one; times are ISO texts, with the offset +07:00
// from the seed and in UTC from the rules, so they are compared as instants only.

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
/** How a task relates to the rhythm of the shifts: "rieng-ca" belongs to this shift alone. */
export type OpsTaskFamily = 'theo-ca' | 'rieng-ca' | 'khong-theo-ca';
/** Claimed by the holder, or assigned to them by name. */
export type OpsOwnedVia = 'nhan' | 'giao';
export type OpsVerdict = 'dat' | 'khong-dat';
export type OpsBundleKind = 'nhip-ca' | 'su-kien';
export type OpsBundleStatus = 'dang-chay' | 'xong' | 'da-huy';
export type OpsAnchorMode = 'truoc' | 'sau' | 'co-dinh';
/** Where closing the shift has placed an open task. */
export type OpsCloseClause =
  'cho-duyet-di-tiep' | 'quan-trong-treo' | 'khong-theo-ca-treo' | 'khep' | 'dich-danh-di-tiep' | 'ban-giao';

export type OpsShift = {
  id: string;
  name: string;
  storeName: string;
  startIso: string;
  endIso: string;
  managerName: string;
  /** Without one the next level of management holds the review queue. */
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

/** Both bounds pass. */
export type OpsRange = { min: number; max: number; unit: string };

export type OpsStepResult = { verdict: OpsVerdict; measure?: number; byName: string; atIso: string };

export type OpsEvidence = {
  id: string;
  kind: OpsEvidenceKind;
  uri?: string;
  label: string;
  byName: string;
  atIso: string;
  /** The evidence that this one corrects; it stays beside it. */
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
  /** Kinds that must be there before the task can be reported finished. */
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
  /** A held task without it was attached in advance, or is the correction of a failed step. */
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

/** Its tasks are those whose `bundleId` names it. */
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
