import { NC } from '@/theme/NC';
import { joinWithDots } from '@/utils/joinWithDots';
import { TASK_STATUS } from '@/utils/vask/taskCodes';
import { taskSourceLabel } from '@/utils/vask/taskLabels';
import type { VaskTask } from '@/utils/vask/taskRecords';
import { VASK_MARK_LABEL, vaskHandoverTarget, vaskPersonLine } from '@/utils/vask/taskTexts';
import { formatVaskAgo, formatVaskDue, formatVaskMoment, vaskIctDay } from '@/utils/vask/vaskTime';
import { vaskUrgency } from '@/utils/vask/vaskUrgency';
import { statusCfg, URGENCY_CFG } from './taskLooks';

/** `label` stands before the time. */
export type VaskRowDeadline = { at?: string | null; overdue: boolean; label: string };
export type VaskExtraMark = { label: string; color?: string };

export type TaskRowOptions = {
  /**
   * In milliseconds: urgency and ages are measured against this time. Lists pass the time of their last load
   * (`dataUpdatedAt`), so that rows don't rerender while nothing has changed.
   */
  now?: number;
  /** Times on any other day are shown with their date. */
  referenceDay?: string;
  /** Replaces the task's own deadline. */
  deadline?: VaskRowDeadline;
  /** What the age counts from, in place of the task's creation; null for no age. */
  agoAt?: string | null;
  /** Shows the task as not yet begun. */
  upcoming?: boolean;
  /** The task must be assigned to somebody now. */
  assignNow?: boolean;
  /** The job title shown for a task that has neither an assignee nor job titles. */
  unassignedTitle?: string;
  extraMarks?: readonly VaskExtraMark[];
};

type TaskRowContent = {
  pill?: { label: string; color: string; bg: string };
  meta: string;
  /** Undefined for nobody, or somebody without a name. */
  name?: string;
  person: string;
  marks: { label: string; color: string; isQuiet?: boolean }[];
  ago: string;
};

const NBSP = '\u00a0';
/** Makes lines break at the separators only. */
export const unbroken = (text: string) => text.replaceAll(' ', NBSP);
export const SEPARATOR = `${NBSP}· `;

const ownDeadline = ({ status, approvalDueAt, dueAt, overdue }: VaskTask): VaskRowDeadline =>
  status === TASK_STATUS.PENDING_APPROVAL && approvalDueAt
    ? { at: approvalDueAt, overdue, label: 'Hạn nghiệm thu' }
    : { at: dueAt, overdue, label: 'Hạn' };

/** What a task's row says. */
export function taskRowContent(task: VaskTask, options: TaskRowOptions = {}): TaskRowContent {
  const { now = Date.now(), referenceDay = vaskIctDay(now), deadline = ownDeadline(task), unassignedTitle } = options;
  const { status, createdAt } = task;
  const { upcoming = status === TASK_STATUS.UPCOMING, agoAt = createdAt, assignNow, extraMarks = [] } = options;
  const urgency = upcoming
    ? undefined
    : vaskUrgency({ status, dueAt: deadline.at, overdue: deadline.overdue, now, assignNow });
  const urgent = urgency && urgency.level !== 'normal' ? { ...urgency, ...URGENCY_CFG[urgency.level] } : undefined;
  const start = upcoming ? formatVaskMoment(task.appearsAt, referenceDay) : '';
  const due = formatVaskMoment(deadline.at, referenceDay);
  const isInPool = !task.assignee && status === TASK_STATUS.UNASSIGNED;
  const known = statusCfg(status);
  const { name, line } = vaskPersonLine(task, { unassignedTitle });
  const handoverTarget = vaskHandoverTarget(task);
  const { pending } = NC.status;

  const statusPill = !start && !isInPool && known ? { label: known.label, color: known.fg, bg: known.bg } : undefined;
  return {
    pill: urgent
      ? { label: [urgent.label, urgent.detail].filter(Boolean).join(' '), color: urgent.color, bg: urgent.bg }
      : statusPill,
    meta: [
      start
        ? joinWithDots(`Bắt đầu ${start}`, due && `hạn ${due}`)
        : formatVaskDue(deadline.at, referenceDay, deadline.label),
      task.daily && 'Cả ngày',
      taskSourceLabel(task),
    ]
      .flatMap((piece) => (piece ? unbroken(piece) : []))
      .join(SEPARATOR),
    name,
    person: joinWithDots(line, task.handedOver && 'Bàn giao'),
    marks: [
      urgent && !isInPool && known && { label: known.label, color: NC.grey.g500, isQuiet: true },
      handoverTarget && { label: handoverTarget, color: NC.info.main },
      task.previouslyOverdue && { label: VASK_MARK_LABEL.previouslyOverdue, color: pending },
      task.submittedLate && { label: VASK_MARK_LABEL.submittedLate, color: pending },
      task.pendingSync && { label: VASK_MARK_LABEL.pendingSync, color: NC.grey.g500 },
      ...extraMarks.map(({ label, color = NC.info.main }) => ({ label, color })),
    ].filter((mark) => !!mark),
    ago: agoAt === null ? '' : formatVaskAgo(agoAt, now),
  };
}
