/*
 * Works out what one viewer may do with a task at one moment, and words the notes shown around its
 * checklist. taskActions goes from who the viewer is, through whether work is possible now, to
 * whether the work is complete and may be reported. Its result, typed as TaskStanding, is what
 * notesAbove and notesBelow build on. The task passed in has to include unsent work already, since
 * the counts and the missing items come from its checklist.
 */
import { isFinishedStatus } from '@/utils/vask/vaskUrgency';
import { joinWithDots } from '@/utils/joinWithDots';
import { matchesMyJobTitle } from '@/utils/vask/dispatchLists';
import { EVIDENCE_TYPE, TASK_ASSIGNMENT_MODE, TASK_SOURCE, TASK_STATUS } from '@/utils/vask/taskCodes';
import type { VaskChecklistItem, VaskTask } from '@/utils/vask/taskRecords';
import { formatVnDateTime, parseInstant } from '@/utils/vietnamTime';
import { VASK_PERMISSIONS } from '../vaskPermissions';
import { type FailedEvidence, missingFileEvidenceTypes } from './checklistTexts';

/** The person who looks at a task. */
export type TaskViewer = {
  isMe: (id?: string | null) => boolean;
  can: (permission: string) => boolean;
  /** Their main store and job title. */
  storeId?: string | null;
  jobTitle?: { id?: string | null; name?: string | null } | null;
};

type TaskMoment = {
  /** When the task was fetched, in milliseconds. */
  now: number;
  /** The report that the task is done waits on this phone: nothing may be changed after it. */
  isReportWaiting: boolean;
  /** Evidence whose files failed to upload since the screen was opened. */
  failedEvidenceIds: FailedEvidence;
};

/**
 * An outcome or a single piece of evidence is enough, so an item can have work without being
 * complete.
 */
const hasWork = ({ outcome, evidences }: VaskChecklistItem) => !!outcome || evidences.length > 0;

/**
 * A measurement is checked by its value, the other evidence by its files. A measuredValue of 0
 * counts as measured, since just null and undefined are missing.
 */
export const isChecklistItemComplete = (item: VaskChecklistItem, failedEvidenceIds: FailedEvidence): boolean =>
  !!item.outcome &&
  (!item.requiredEvidenceTypes.includes(EVIDENCE_TYPE.MEASUREMENT) || item.outcome.measuredValue != null) &&
  !missingFileEvidenceTypes(item, failedEvidenceIds).length;

const MOVABLE: readonly string[] = [TASK_SOURCE.REMEDIATION, TASK_SOURCE.ADHOC_MANUAL, TASK_SOURCE.RUN_NOW_TEMPLATE];

/** The state of a task, including unsent work, and what this person may do with it. */
export function taskActions(
  task: VaskTask,
  { isMe, can, storeId, jobTitle }: TaskViewer,
  { now, isReportWaiting, failedEvidenceIds }: TaskMoment,
) {
  const { status, source, assignmentMode, assignee, checklist, appearsAt, originImportant } = task;
  const isMine = isMe(assignee?.id);
  const isClosed = isFinishedStatus(status);
  // Compared with the time of the fetch, not with a running clock: a task fetched at 07:55 that
  // appears at 08:00 stays closed until it is fetched again.
  const isNotYetOpen = now < parseInstant(appearsAt);
  // viewerInShift decides if it is set, even to false; the stores are compared just when it is
  // null or undefined. The permission is needed in both cases, also by the assignee.
  const mayWork =
    (isMine || (task.viewerInShift ?? (!!storeId && storeId === task.location.id))) && can(VASK_PERMISSIONS.TASK_DO);
  const isInWork = status === TASK_STATUS.IN_PROGRESS && !task.completedAt && !isNotYetOpen && mayWork;
  // Kept apart from isInWork so that the report button stays visible, but disabled, while a report
  // is waiting.
  const editable = isInWork && !isReportWaiting;
  const isForm = !!task.remediationBlankForm && !checklist.length;

  // Sorts a copy, because sort would reorder the task's own checklist in place.
  const items = [...checklist].sort((one, other) => one.order - other.order);
  const missing = checklist.filter((item) => !isChecklistItemComplete(item, failedEvidenceIds));
  // An empty checklist has nothing missing either, so its length is checked too.
  const isComplete = !isForm && !missing.length && checklist.length > 0;
  // Counts started items, not complete ones. With one item complete, one that lacks its outcome
  // but has a photo, and one untouched, recorded is 2 and missing has 2 items.
  const recorded = checklist.filter(hasWork).length;

  const isPooled = assignmentMode === TASK_ASSIGNMENT_MODE.UNASSIGNED_POOL;
  // Says whether a return is possible at all; the recorded work then decides between return (none)
  // and isReturnBlocked (some, while in progress).
  const isReturnable =
    isMine && isPooled && source !== TASK_SOURCE.REMEDIATION && !isClosed && can(VASK_PERMISSIONS.TASK_RETURN);
  const requestsDeadline =
    source === TASK_SOURCE.REMEDIATION && !!originImportant && !can(VASK_PERMISSIONS.IMPORTANT_DEADLINE_EXTEND);

  // items and missing hold the same objects, so includes can compare them by identity. With orders
  // 2, 1 and 3 and the item of order 1 complete, firstOpenId is the id of the item of order 2.
  return {
    isMine,
    isClosed,
    isNotYetOpen,
    editable,
    mayCorrect: mayWork,
    isConcluded: status === TASK_STATUS.PASSED || status === TASK_STATUS.FAILED,
    isForm,
    items,
    recorded,
    missing,
    isComplete,
    firstOpenId: editable ? items.find((item) => missing.includes(item))?.id : undefined,

    return: isReturnable && !recorded,
    isReturnBlocked: isReturnable && recorded > 0 && status === TASK_STATUS.IN_PROGRESS,
    moveDeadline: !isClosed && MOVABLE.includes(source) && can(VASK_PERMISSIONS.TASK_DEADLINE_EXTEND),
    /** Only a higher manager may move the deadline, so this person asks for it. */
    requestsDeadline,
    cancel: !isMine && !isClosed && can(VASK_PERMISSIONS.TASK_CANCEL),
    claim:
      isPooled &&
      status === TASK_STATUS.UNASSIGNED &&
      can(VASK_PERMISSIONS.TASK_CLAIM) &&
      matchesMyJobTitle(task, jobTitle?.id, jobTitle?.name),
    /** Also shown, but disabled, before the task can be started. */
    report: isMine && !isClosed && (isInWork || isNotYetOpen),
    canReport: isMine && editable && isComplete,
    assign: !isClosed && status !== TASK_STATUS.PENDING_APPROVAL && can(VASK_PERMISSIONS.TASK_ASSIGN),
  };
}
export type TaskStanding = ReturnType<typeof taskActions>;

export type TaskNote = {
  tone: 'info' | 'warning' | 'success' | 'danger';
  icon?: 'time-outline' | 'close-circle-outline';
  title?: string;
  text: string;
};
/**
 * Lets a note be written as "condition && note": whatever the condition leaves behind is dropped,
 * and the order is kept.
 */
const listed = (notes: readonly (TaskNote | false | null | undefined)[]) =>
  notes.filter((note): note is TaskNote => !!note);

/** The notes above the checklist. */
export function notesAbove(task: VaskTask, standing: TaskStanding): { first: TaskNote[]; last: TaskNote[] } {
  const { appearsAt, handedOver, checklist, approvalConclusion: conclusion, cancellation } = task;
  const { isClosed, isForm, isNotYetOpen, recorded } = standing;
  // Left empty without a checklist, so that no "0/0" appears. Two started items of five give "đã
  // ghi 2/5 đầu việc".
  const progress = checklist.length ? ` — đã ghi ${recorded}/${checklist.length} đầu việc` : '';
  const isPassed = conclusion?.result === TASK_STATUS.PASSED;
  const { cancelledBy, sourceEventLabel, reason } = cancellation ?? {};
  // The event is named just when there is no cancelledBy. A person without a name gives a falsy
  // value, which the filter below removes.
  const canceller = cancelledBy?.fullName || (!cancelledBy && sourceEventLabel && `Tự huỷ vì ${sourceEventLabel}`);
  return {
    first: listed([
      !isClosed &&
        !isForm &&
        isNotYetOpen && { tone: 'info', icon: 'time-outline', text: `Làm được từ ${formatVnDateTime(appearsAt)}` },
      !!handedOver && { tone: 'info', text: `Bàn giao từ ca trước${progress}` },
    ]),
    last: listed([
      conclusion && {
        tone: isPassed ? 'success' : 'danger',
        title: `Kết luận nghiệm thu: ${isPassed ? 'Đạt' : 'Không đạt'}`,
        text: joinWithDots(conclusion.approvedBy?.fullName, formatVnDateTime(conclusion.concludedAt)),
      },
      cancellation && {
        tone: 'info',
        icon: 'close-circle-outline',
        title: 'Đã huỷ',
        text: [canceller, reason].filter(Boolean).join(' — '),
      },
    ]),
  };
}

/** The notes below the checklist. */
export const notesBelow = ({ isForm, editable, missing, canReport, isReturnBlocked }: TaskStanding): TaskNote[] =>
  listed([
    editable &&
      !isForm &&
      missing.length > 0 && { tone: 'warning', text: `Còn thiếu: ${missing.map(({ name }) => name).join(', ')}` },
    canReport && { tone: 'success', text: 'Đã đủ kết quả — bấm Xong việc' },
    isReturnBlocked && { tone: 'info', text: 'Đã có phần làm — đổi người là việc của người giao.' },
  ]);
