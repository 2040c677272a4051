/*
 * Refuses requests that break a shared rule, and turns stored task records into the answers that
 * clients get. The guards throw, so the code after a guard runs only if the request passed it.
 * `asTask` works out on every call what depends on the clock or on other tasks, and `asTaskDetail`
 * adds the fields for a single task. `climbOf` takes a finished answer instead of a record,
 * because it needs the overdue fields that `asTask` has set.
 */
import type { Context } from 'hono';
import { HTTPException } from 'hono/http-exception';
import { z } from 'zod';
import type { VaskTask } from '@/utils/vask/taskRecords';
import { employeeOf } from './data/hrmEmployees';
import { shiftsOn } from './data/hrmShifts';
import { staffOf, stores, worksIn } from './data/vaskStores';
import { isOpen, isUnreported, openRepairOf, statusOf, taskOf, tasks } from './data/vaskTasks';
import { personOf, type EvidenceRecord, type ItemRecord, type TaskRecord } from './data/vaskTaskMaking';
import { holds, myId } from './hrmAnswers';
import { isStored, storePicture, viewAddress } from './services/objectStore';

export const EXECUTION = '/vask-task-execution/v1';
export const MONITORING = '/vask-ops-monitoring/v1';

/** Ends a request with a refusal in the services' form. */
export function stop(code: string, message: string, status: 400 | 403 | 404 | 409 = 409): never {
  // The exception carries the finished JSON answer. The return type `never` lets TypeScript treat
  // the code after a call as unreachable.
  throw new HTTPException(status, { res: Response.json({ error: { code, message } }, { status }) });
}

export function need(c: Context, ...rights: string[]): void {
  if (!holds(c, ...rights)) stop('RBAC_FORBIDDEN', 'Bạn không có quyền thực hiện thao tác này', 403);
}

/** Refuses the request unless the caller works at the store. */
export function needStore(c: Context, locationId: string): void {
  // Existence is checked first, so an unknown store gives 404, and 403 means that the store exists
  // but the caller doesn't work there.
  if (!stores().some(({ id }) => id === locationId)) stop('STORE_NOT_FOUND', 'Không tìm thấy cửa hàng', 404);
  if (!worksIn(myId(c), locationId)) stop('RBAC_OUT_OF_SCOPE', 'Cửa hàng ngoài phạm vi của bạn', 403);
}

/** The task in the path. Refuses the request unless the caller does the task or works at its store. */
export function taskFor(c: Context, id = c.req.param('id')!): TaskRecord {
  const task = taskOf(id);
  if (!task) return stop('TASK_NOT_FOUND', 'Không tìm thấy công việc', 404);
  // Whoever has the task skips the store check and can open it even without working at that store.
  if (task.assigneeId !== myId(c)) needStore(c, task.locationId);
  return task;
}

/**
 * Refuses a decision about the caller's own record. `what` names the kind of record and is put
 * into the Vietnamese message.
 */
export function needOther(c: Context, employeeId: string | undefined, what: string): void {
  if (employeeId === myId(c)) stop('OWN_RECORD', `Bạn không tự quyết được ${what} của chính mình`, 403);
}

/** Refuses to give a task to somebody who doesn't work at its store. */
export function needStaff(employeeId: string, locationId: string): void {
  if (!staffOf(locationId).some(({ id }) => id === employeeId))
    stop('ASSIGNEE_NOT_ELIGIBLE', 'Người này không làm việc tại cửa hàng', 400);
}

/** A required reason. Blank text counts as missing. */
export const reasonField = z.string().trim().min(1);
/**
 * Needs a zone, as in `2030-01-01T10:00:00+07:00` or a final `Z`. A time without one is refused,
 * since its moment would be unclear.
 */
export const timeField = z.iso.datetime({ offset: true });

const MINUTES_TO_VIEW = 15;

function evidenceUrl(c: Context, item: ItemRecord, { id, type, s3Key, urlBlocked }: EvidenceRecord) {
  // The upload was announced, but the file has not arrived.
  if (s3Key && !isStored(s3Key)) return null;
  // Evidence without a stored file gets an address only if it is a photo. A picture is then stored
  // for it under its own id, with the item's name.
  if (urlBlocked || (!s3Key && type !== 'photo')) return null;
  const key = s3Key ?? storePicture(`vask/${id}`, `${id}.svg`, item.name);
  return viewAddress(c, key, Date.now() + MINUTES_TO_VIEW * 60_000);
}

/**
 * Which deadline counts depends on the status: once the work is reported, the approval deadline
 * replaces the completion one. A task finished late thus stops being overdue until its approval is
 * late too. Closed tasks and tasks without the deadline in question are never overdue.
 */
function overdueKind(task: TaskRecord) {
  if (!isOpen(task)) return undefined;
  const isReported = task.status === 'pending_approval';
  const deadline = isReported ? task.approvalDueAt : task.dueAt;
  if (!deadline || Date.parse(deadline) >= Date.now()) return undefined;
  return isReported ? ('approval' as const) : ('completion' as const);
}

const isClosed = (task: TaskRecord) => !isOpen(task);

/**
 * Counts across all stored tasks, this one included. Outside a set it returns an empty object, so
 * that spreading it adds no fields.
 */
function setProgress({ taskSetId }: TaskRecord): Partial<VaskTask> {
  const set = taskSetId ? tasks.value.filter((each) => each.taskSetId === taskSetId) : [];
  return set.length ? { taskSetClosedCount: set.filter(isClosed).length, taskSetTotalCount: set.length } : {};
}

function poolWait(task: TaskRecord): Partial<VaskTask> {
  if (statusOf(task) !== 'unassigned') return {};
  const since = Date.parse(task.appearsAt ?? task.createdAt ?? '');
  // A start that still lies in the future gives 0, not a negative wait. The threshold is strict:
  // 180 minutes don't exceed it, 181 do.
  const waitingInPoolMinutes = Math.max(0, Math.round((Date.now() - since) / 60_000));
  return { waitingInPoolMinutes, waitingThresholdExceeded: waitingInPoolMinutes > 180 };
}

/** A task as lists return it. */
export function asTask(c: Context, task: TaskRecord): VaskTask {
  // Whatever stays in `record` goes into the answer as it is. A new field of `TaskRecord`
  // therefore reaches clients unless it is taken out here.
  const {
    locationId,
    session,
    assigneeId,
    checklist,
    // `history` is only returned for a single task, the others never.
    history: _history,
    templateId: _template,
    approvalMinutes: _minutes,
    originItemId: _item,
    awaitsDecision: _awaits,
    ...record
  } = task;
  const late = overdueKind(task);
  const doer = employeeOf(assigneeId);
  // The order matters: the computed fields follow `...record` so that `status`,
  // `rosterRemovedFlag` and others replace the stored values. The task's store must be one of
  // `stores()`, because its name is read without a check. `s3Key` is dropped from the evidence,
  // and clients get `url` instead.
  return {
    ...record,
    ...setProgress(task),
    ...poolWait(task),
    status: statusOf(task),
    location: { id: locationId, name: stores().find(({ id }) => id === locationId)!.name },
    assignee: assigneeId ? { ...personOf(assigneeId), jobTitle: doer?.primaryAppointment.jobTitle?.name } : null,
    assigneeMissingDirectManager: !!doer && !doer.managerId,
    rosterRemovedFlag: task.rosterRemovedFlag && isUnreported(task),
    ...(session && {
      shiftSession: { id: session.id, name: session.groupName },
      sessionStart: session.startAt,
      sessionEnd: session.endAt,
    }),
    overdue: !!late,
    overdueKind: late,
    // Left out if no result is recorded.
    daCoKetQua: checklist.some(({ outcome }) => outcome) || undefined,
    checklist: checklist.map((item) => ({
      ...item,
      openRemediationTaskId: openRepairOf(item.id, locationId)?.id ?? null,
      evidences: item.evidences.map(({ s3Key, ...evidence }) => ({
        ...evidence,
        url: evidenceUrl(c, item, { s3Key, ...evidence }),
      })),
    })),
  };
}

/**
 * Minutes that each tier has before the next one is involved.
 */
const STEP = 30;
const TOP = 4;

/** How far a task has escalated: an important one that is overdue rises one tier of managers every half an hour. */
export function climbOf({ important, overdue, overdueKind, approvalDueAt, dueAt }: VaskTask) {
  if (!important || !overdue) return undefined;
  const isReported = overdueKind === 'approval';
  const late = (Date.now() - Date.parse((isReported ? approvalDueAt : dueAt) ?? '')) / 60_000;
  // The first tier is reached as soon as the task is overdue. At 45 minutes late, `1 + floor(1.5)`
  // gives tier 2, with 15 minutes until tier 3. From 90 minutes on it stays at tier 4 and there is
  // no next time.
  const tierLevel = Math.min(TOP, 1 + Math.floor(late / STEP));
  const toppedOut = tierLevel === TOP;
  return { tierLevel, toppedOut, minutesUntilEscalate: toppedOut ? null : Math.ceil(STEP - (late % STEP)) };
}

function originOf({ originTaskId, originItemId }: TaskRecord): VaskTask['originDetail'] {
  const origin = originTaskId ? taskOf(originTaskId) : undefined;
  if (!origin) return null;
  // The item may be missing from the checklist; its fields are then undefined, while the task is
  // still named.
  const item = origin.checklist.find(({ id }) => id === originItemId);
  return {
    taskId: origin.id,
    taskName: origin.name,
    checklistItemName: item?.name,
    measuredValue: item?.outcome?.measuredValue,
    unit: item?.acceptableRange?.unit,
    outcome: 'fail',
  };
}

/**
 * Compares the date and the store but no time of day, so a shift later on the task's date counts
 * as well.
 */
export const isInShift = (c: Context, task: TaskRecord): boolean =>
  shiftsOn(myId(c), task.operatingDate).some(
    ({ locationId, state }) => locationId === task.locationId && state !== 'cancelled',
  );

/** A task with the fields that only the answer for a single task has. */
export const asTaskDetail = (c: Context, task: TaskRecord): VaskTask => ({
  ...asTask(c, task),
  approverJobTitle: task.closingMethod === 'approval' ? 'Quản lý nhà hàng' : null,
  viewerInShift: isInShift(c, task),
  history: task.history,
  originDetail: originOf(task),
});
