/*
 * Holds the lookups, time comparisons and copy helpers that the other rules build on, and the
 * rules for claiming, returning, assigning and cancelling a task. A change usually finds the task,
 * builds a new version, adds a trail line with withTrail and puts the result in place with
 * patchTask. Nothing is modified in place, so callers must keep the data they get back. A refused
 * claim or return hands back the same data object.
 */
import { parseInstant } from '@/utils/vietnamTime';
import type { OpsBundle, OpsMockData, OpsStep, OpsTask, OpsTaskStatus } from '../opsTypes';

// What all rules share, and the rules about who holds a task. Rules receive the data and the time, and return new data.

export const ms = parseInstant;
/**
 * toISOString throws a RangeError for NaN, so the time must be a valid number.
 */
export const isoOf = (time: number): string => new Date(time).toISOString();

export const findTask = (data: OpsMockData, taskId: string): OpsTask | undefined =>
  data.tasks.find(({ id }) => id === taskId);
export const findBundle = (data: OpsMockData, bundleId: string): OpsBundle | undefined =>
  data.bundles.find(({ id }) => id === bundleId);
export const personName = (data: OpsMockData, personId: string): string =>
  data.people.find(({ id }) => id === personId)?.name ?? 'Không rõ';

/**
 * Tasks with other ids keep their identity. An unknown id changes no task, but still gives a new
 * data object.
 */
export const patchTask = (data: OpsMockData, taskId: string, change: (task: OpsTask) => OpsTask): OpsMockData => ({
  ...data,
  tasks: data.tasks.map((task) => (task.id === taskId ? change(task) : task)),
});

/**
 * The id comes from the length of the trail: after three entries the next one ends in '-tr-4'.
 * Entries must therefore only be appended, or ids would repeat.
 */
export const withTrail = (task: OpsTask, text: string, atIso: string): OpsTask => ({
  ...task,
  trail: [...task.trail, { id: `${task.id}-tr-${task.trail.length + 1}`, text, atIso }],
});

/** The number counts all ids, whatever their prefix. */
export function nextId(ids: readonly string[], prefix: string): string {
  // Starts after the count and skips numbers in use. With 'CV-1' and 'CV-3', the search starts at
  // 3, finds it taken and gives 'CV-4'.
  let number = ids.length + 1;
  while (ids.includes(`${prefix}-${number}`)) number++;
  return `${prefix}-${number}`;
}

export const nextTaskId = (data: OpsMockData, prefix: string): string =>
  nextId(
    data.tasks.map(({ id }) => id),
    prefix,
  );

/**
 * 'cho-duyet' isn't in the list: a task waiting for review is still open, and rules that must
 * leave it alone check for it themselves.
 */
export const isClosedStatus = (status: OpsTaskStatus): boolean =>
  ['xong', 'khong-dat', 'khong-kip', 'da-huy'].includes(status);

/**
 * A deadline equal to the current time isn't overdue yet.
 */
export const isOverdue = (task: OpsTask, nowIso: string): boolean =>
  !isClosedStatus(task.status) && ms(task.deadlineIso) < ms(nowIso);

export const stepTouched = ({ result, evidences }: OpsStep): boolean => !!result || evidences.length > 0;
export const taskTouched = ({ steps }: OpsTask): boolean => steps.some(stepTouched);

/** Takes the task from its holder, so that others can claim it. */
export const intoPool = (task: OpsTask, nowIso: string): OpsTask => ({
  ...task,
  ownerId: null,
  ownerName: undefined,
  status: 'chua-ai-nhan',
  enteredPoolIso: nowIso,
});

type Claim = { data: OpsMockData; ok: boolean; holderName?: string; reason?: string };

export function claimTask(data: OpsMockData, taskId: string, personId: string, nowIso: string): Claim {
  const task = findTask(data, taskId);
  if (!task) return { data, ok: false };
  // Tells the caller who holds the task. This comes before the check of the title, so a taken task
  // is reported as taken even to someone with the wrong title.
  if (task.ownerId) return { data, ok: false, holderName: task.ownerName };
  const person = data.people.find(({ id }) => id === personId);
  if (person && person.title !== task.roleTitle)
    return { data, ok: false, reason: `Việc dành cho chức danh ${task.roleTitle}` };

  const ownerName = personName(data, personId);
  const claimed: OpsTask = {
    ...task,
    ownerId: personId,
    ownerName,
    status: 'dang-lam',
    ownedVia: 'nhan',
    droppedFromShift: false,
  };
  return { data: patchTask(data, taskId, () => withTrail(claimed, `${ownerName} đã nhận việc`, nowIso)), ok: true };
}

/** Only a claimed task can be returned, and only if it has no results or evidence. */
export const canReturnTask = (task: OpsTask): boolean =>
  !!task.ownerId && task.ownedVia === 'nhan' && !taskTouched(task) && !isClosedStatus(task.status);

export function returnTask(data: OpsMockData, taskId: string, nowIso: string): OpsMockData {
  const task = findTask(data, taskId);
  if (!task || !canReturnTask(task)) return data;
  const text = `${task.ownerName ?? 'Người giữ việc'} đã trả lại việc về danh sách Chưa ai nhận`;
  // canReturnTask has ruled out results and evidence, so the task goes back to the pool as
  // untouched as it was when claimed.
  return patchTask(data, taskId, () => withTrail(intoPool(task, nowIso), text, nowIso));
}

export type OpsAssignment = { personId: string; startIso?: string; deadlineIso?: string };

/**
 * Doesn't compare the person's title with the task's, unlike claimTask. An empty start or deadline
 * keeps the one on the task.
 */
export function assignTask(
  data: OpsMockData,
  taskId: string,
  { personId, byName, startIso, deadlineIso }: OpsAssignment & { byName: string },
  nowIso: string,
): OpsMockData {
  const task = findTask(data, taskId);
  if (!task) return data;
  const ownerName = personName(data, personId);
  const startsLater = !!startIso && ms(startIso) > ms(nowIso);
  // Passing the current deadline again doesn't count as a change: the anchor stays and no second
  // trail line is written.
  const isNewDeadline = !!deadlineIso && deadlineIso !== task.deadlineIso;
  const assigned: OpsTask = {
    ...task,
    ownerId: personId,
    ownerName,
    ownedVia: 'giao',
    assignedByName: byName,
    startIso: startIso || task.startIso,
    deadlineIso: deadlineIso || task.deadlineIso,
    // Without an anchor, a deadline set by hand is only shifted when the event moves, not calculated again.
    deadlineAnchor: isNewDeadline ? undefined : task.deadlineAnchor,
    droppedFromShift: false,
    exposedToAssigner: false,
    status: task.status === 'chua-ai-nhan' || startsLater ? 'dang-lam' : task.status,
  };
  const told = withTrail(
    assigned,
    task.ownerName
      ? `${byName} đổi người chịu trách nhiệm: ${task.ownerName} → ${ownerName}`
      : `${byName} giao việc cho ${ownerName}`,
    nowIso,
  );
  // A new deadline gets its own trail line after the one about the person, so such an assignment
  // adds two entries. The second is built on `told`, which gives it the next number.
  return patchTask(data, taskId, () =>
    isNewDeadline ? withTrail(told, `${byName} đặt lại hạn hoàn thành`, nowIso) : told,
  );
}

/** Nobody may cancel their own task. */
export const canCancelTask = (task: OpsTask, personId: string, mayCancel: boolean): boolean =>
  mayCancel && task.ownerId !== personId && !isClosedStatus(task.status);

/**
 * Doesn't ask canCancelTask; the caller has to do that first. The owner stays on the cancelled
 * task.
 */
export const cancelTask = (
  data: OpsMockData,
  taskId: string,
  reason: string,
  byName: string,
  nowIso: string,
  sourceEvent?: string,
): OpsMockData =>
  patchTask(data, taskId, (task) =>
    withTrail(
      { ...task, status: 'da-huy', cancel: { reason, byName, atIso: nowIso, sourceEvent } },
      `${byName} huỷ công việc — ${reason}`,
      nowIso,
    ),
  );
