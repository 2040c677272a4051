/*
 * Holds the form for assigning a task and the rules that turn it into a request. The schema checks
 * the values, `withFuture` prefills them when a later start is chosen, and `assignmentOf` picks
 * the fields that apply to the task. Days and times are entered apart and joined only for the
 * request. The wording of deadlines and assignees is kept here as well, for the screens that show
 * a task.
 */
import { z } from 'zod';
import { combineDayTime } from '@/utils/calendarDays';
import type { VaskTask } from '@/utils/vask/taskRecords';
import { vaskIctDay, vaskParseMs } from '@/utils/vask/vaskTime';
import { formatVnDate, formatVnTime } from '@/utils/vietnamTime';
import type { TaskAssignment } from '../data/tasksApi';

const moment = z.date().optional();

export const giaoViecFormSchema = z
  .object({
    assigneeId: z.string().min(1, 'Chọn một người để giao'),
    /** Assigned for a later time, not from now on. */
    future: z.boolean(),
    startDay: moment,
    startTime: moment,
    dueDay: moment,
    dueTime: moment,
    resetDeadline: z.boolean(),
    resetDueDay: moment,
    resetDueTime: moment,
    reason: z.string().trim().max(500, 'Lý do tối đa 500 ký tự'),
  })
  .superRefine((form, context) => {
    // A day and its time count as one entry: if either is missing, there is a single error, filed
    // under the day. A start day without a start time is thus reported at `startDay`.
    const needPair = (field: 'startDay' | 'dueDay' | 'resetDueDay', time: Date | undefined, message: string) => {
      if (!form[field] || !time) context.addIssue({ code: 'custom', path: [field], message });
    };
    if (form.future) needPair('startDay', form.startTime, 'Chọn thời điểm bắt đầu');
    // A new deadline replaces the ordinary one, so the ordinary one is not demanded beside it.
    if (form.future && !form.resetDeadline) needPair('dueDay', form.dueTime, 'Chọn hạn hoàn thành');
    if (!form.resetDeadline) return;
    needPair('resetDueDay', form.resetDueTime, 'Chọn hạn hoàn thành mới');
    // The reason has been trimmed by now, so one of spaces alone is empty and is refused.
    if (!form.reason) context.addIssue({ code: 'custom', path: ['reason'], message: 'Lý do dời hạn là bắt buộc' });
  });
export type AssignValues = z.infer<typeof giaoViecFormSchema>;

export const giaoViecDefaultValues: AssignValues = {
  assigneeId: '',
  future: false,
  startDay: undefined,
  startTime: undefined,
  dueDay: undefined,
  dueTime: undefined,
  resetDeadline: false,
  resetDueDay: undefined,
  resetDueTime: undefined,
  reason: '',
};

/** Choosing a later time fills in the current deadline, unless one was entered. */
export function withFuture(values: AssignValues, future: boolean, dueAt: string): Partial<AssignValues> {
  // Without a readable deadline, or when switching off, only the switch changes and entered days
  // stay. Otherwise day and time are filled separately: an entered day is kept even if its time
  // comes from the deadline.
  const time = vaskParseMs(dueAt);
  if (!future || time === undefined) return { future };
  const due = new Date(time);
  return { future, dueDay: values.dueDay ?? due, dueTime: values.dueTime ?? due };
}

const isoOf = (day: Date | undefined, time: Date | undefined) =>
  day && time ? combineDayTime(day, time).toISOString() : undefined;

/** The request. Fields that don't apply are left out and keep their values at the service. */
export function assignmentOf(
  { id: taskId, daily }: Pick<VaskTask, 'id' | 'daily'>,
  form: AssignValues,
  isFromAbsent: boolean,
): TaskAssignment {
  const assignment: TaskAssignment = { taskId, assigneeId: form.assigneeId };
  // A task for the whole day never gets a start time, even if the form has one.
  const isFuture = !daily && form.future;
  if (isFuture) assignment.startAt = isoOf(form.startDay, form.startTime);
  // The new deadline is tested first because it wins over the ordinary one. It goes out together
  // with its reason.
  if (isFromAbsent && form.resetDeadline) {
    assignment.dueAt = isoOf(form.resetDueDay, form.resetDueTime);
    assignment.extendDueAtReason = form.reason;
  } else if (isFuture) assignment.dueAt = isoOf(form.dueDay, form.dueTime);
  return assignment;
}

/** "17:30" in Vietnam, with "· 06/03" behind it on any other day than the reference day. */
export function formatDueWhen(dueAt: string | null | undefined, referenceDay?: string): string {
  const time = vaskParseMs(dueAt);
  if (time === undefined) return '—';
  const clock = formatVnTime(dueAt);
  return !referenceDay || vaskIctDay(time) === referenceDay ? clock : `${clock} · ${formatVnDate(dueAt).slice(0, 5)}`;
}

/**
 * An empty name also becomes undefined, so that a caller's `??` falls through to its own text.
 */
export const currentAssigneeLabel = ({ assignee }: Pick<VaskTask, 'assignee'>): string | undefined =>
  assignee?.fullName || undefined;
