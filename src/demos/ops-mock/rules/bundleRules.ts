/*
 * Creates, moves and cancels the set of tasks that belongs to an event, and reckons how much of it
 * is done. Tasks are tied to their set by `bundleId` alone, and their deadlines come from anchors
 * that are resolved at creation and again when the event moves. Each operation returns new data
 * for the caller to store. Cancelling may leave tasks open, which are then detached with
 * `keepTaskOutOfBundle` or closed elsewhere. No other function here calls `syncBundleStatus`, so
 * the caller runs it after tasks have changed.
 */
import { formatVnTime } from '@/utils/vietnamTime';
import type { OpsAnchor, OpsBundle, OpsMockData, OpsTask } from '../opsTypes';
import { closesBy, givenTo, newSteps, newTrail } from './newTasks';
import {
  findBundle,
  isClosedStatus,
  isoOf,
  ms,
  nextId,
  nextTaskId,
  patchTask,
  taskTouched,
  withTrail,
} from './taskRules';

/** Named as the person who cancelled a task when a rule has cancelled it. */
export const OPS_AUTO_ACTOR = 'Tự động theo sự kiện';

/**
 * In milliseconds. A constant is enough, because Vietnam has no daylight saving time.
 */
const VN_OFFSET = 7 * 3_600_000;

/** A time such as "16:30". Undefined for any other text, such as one that is still being typed. */
export const clockTimeOf = (text: string | undefined): string | undefined =>
  text && /^([01]?\d|2[0-3]):[0-5]\d$/.test(text) ? text : undefined;

/** The deadline of a task, reckoned from its event, or at a fixed time on the same day. */
export function resolveAnchor({ mode, minutes = 0, fixedTime }: OpsAnchor, eventTimeIso: string): string {
  const event = ms(eventTimeIso);
  const clock = mode === 'co-dinh' ? clockTimeOf(fixedTime) : undefined;
  // With 90 minutes before an event at 18:00 the deadline is 16:30. A fixed anchor whose time is
  // missing or half typed also ends here and, without minutes, gives the time of the event itself.
  if (clock === undefined) return isoOf(event + (mode === 'truoc' ? -minutes : minutes) * 60_000);
  const [hour, minute] = clock.split(':').map(Number);
  // Moving the instant on by 7 hours makes its UTC fields read as the Vietnamese clock, and the
  // offset is taken off again afterwards. An event at 23:30Z on 5 January is on the 6th in
  // Vietnam, so a fixed 08:00 becomes 01:00Z on the 6th. Without the shift the day would be the
  // 5th.
  return isoOf(new Date(event + VN_OFFSET).setUTCHours(hour!, minute!, 0, 0) - VN_OFFSET);
}

export function describeAnchor({ mode, minutes = 0, fixedTime }: OpsAnchor): string {
  if (mode === 'co-dinh') return `Giờ cố định ${clockTimeOf(fixedTime) ?? '--:--'}`;
  return `${mode === 'truoc' ? 'Trước' : 'Sau'} giờ sự kiện ${minutes} phút`;
}

export type OpsEventBundleInput = {
  eventTemplateId: string;
  eventTimeIso: string;
  eventPlace: string;
  /** By the id of the item's template, like `assignments`. */
  anchors: Readonly<Record<string, OpsAnchor>>;
  /**
   * Items that use the same task template share one entry, here and in `anchors`.
   */
  assignments?: Readonly<Record<string, string>>;
  reviewAfterFinishMinutes?: number;
};

/** If the template doesn't exist, nothing is created and the id is empty. */
export function instantiateEventBundle(
  data: OpsMockData,
  input: OpsEventBundleInput & { byName: string },
  nowIso: string,
): { data: OpsMockData; bundleId: string } {
  const eventTemplate = data.eventTemplates.find(({ id }) => id === input.eventTemplateId);
  if (!eventTemplate) return { data, bundleId: '' };
  const { eventTimeIso, eventPlace, byName, anchors, assignments, reviewAfterFinishMinutes } = input;
  const bundle: OpsBundle = {
    id: nextId(
      data.bundles.map(({ id }) => id),
      'BO-SK',
    ),
    name: `${eventTemplate.name} — ${eventPlace}`,
    kind: 'su-kien',
    status: 'dang-chay',
    eventTimeIso,
    eventPlace,
    createdByName: byName,
    createdAtIso: nowIso,
  };
  const { items } = eventTemplate;
  // One by one, because each new task counts for the id of the next.
  const withTasks = items.reduce<OpsMockData>((made, { templateId, name, roleTitle, important, anchor }, index) => {
    const id = nextTaskId(made, 'CV-SK');
    // An unknown template gives a task without steps, which then closes by its finish report.
    const steps = data.templates.find((template) => template.id === templateId)?.steps ?? [];
    // One step that needs review is enough to send the whole task to review.
    const byReview = steps.some(({ closeMode }) => closeMode === 'nghiem-thu');
    const deadlineAnchor = anchors[templateId] ?? anchor;
    const holder = givenTo(data, assignments?.[templateId], byName);
    // A task without a holder enters the pool now, which is where `waitedMinutes` starts counting.
    // The anchor is stored beside the deadline so that `rescheduleBundle` can resolve it again.
    const task: OpsTask = {
      id,
      name,
      roleTitle,
      important,
      ...holder,
      ...(!holder.ownerId && { enteredPoolIso: nowIso }),
      ...closesBy(byReview ? 'nghiem-thu' : 'tu-dong', reviewAfterFinishMinutes),
      deadlineIso: resolveAnchor(deadlineAnchor, eventTimeIso),
      deadlineAnchor,
      createdIso: nowIso,
      origin: 'su-kien',
      family: 'khong-theo-ca',
      bundleId: bundle.id,
      steps: newSteps(id, steps),
      trail: newTrail(
        id,
        nowIso,
        `${byName} khởi tạo bộ “${eventTemplate.name}” (việc ${index + 1}/${items.length})`,
        ...(holder.ownerName ? [`Được giao cho ${holder.ownerName} khi khởi tạo bởi ${byName}`] : []),
      ),
    };
    return { ...made, tasks: [...made.tasks, task] };
  }, data);
  // The reduction replaces nothing but `tasks`, so the bundle can be added to the original list.
  return { data: { ...withTasks, bundles: [...data.bundles, bundle] }, bundleId: bundle.id };
}

const patchBundle = (data: OpsMockData, bundleId: string, change: Partial<OpsBundle>): OpsMockData => ({
  ...data,
  bundles: data.bundles.map((bundle) => (bundle.id === bundleId ? { ...bundle, ...change } : bundle)),
});

const tasksOf = (data: OpsMockData, bundleId: string) => data.tasks.filter((task) => task.bundleId === bundleId);
const idsOf = (tasks: readonly OpsTask[]) => tasks.map(({ id }) => id);

export type OpsEventMove = { eventTimeIso: string; eventPlace: string };

export function rescheduleBundle(
  data: OpsMockData,
  bundleId: string,
  { eventTimeIso, eventPlace, byName }: OpsEventMove & { byName: string },
  nowIso: string,
): { data: OpsMockData; movedIds: string[]; keptIds: string[] } {
  const bundle = findBundle(data, bundleId);
  // Without an old event time there is nothing to measure the move from, so the data is returned
  // unchanged.
  if (!bundle?.eventTimeIso) return { data, movedIds: [], keptIds: [] };
  // Used for tasks without an anchor, and negative if the event moves forward in time to an
  // earlier hour: from 18:00 to 16:00 a deadline of 14:00 becomes 12:00.
  const moveBy = ms(eventTimeIso) - ms(bundle.eventTimeIso);
  const members = tasksOf(data, bundleId);
  // Closed tasks keep their deadlines and are reported in `keptIds`.
  const open = members.filter(({ status }) => !isClosedStatus(status));

  const move = (task: OpsTask) => {
    const deadlineIso = task.deadlineAnchor
      ? resolveAnchor(task.deadlineAnchor, eventTimeIso)
      : isoOf(ms(task.deadlineIso) + moveBy);
    const story = `${byName} dời theo sự kiện — hạn mới ${formatVnTime(deadlineIso)}`;
    return withTrail({ ...task, deadlineIso }, story, nowIso);
  };
  const placeEnding = ` — ${bundle.eventPlace}`;
  // The place in the name is replaced only if the name still ends with it; any other name is kept.
  // The first check matters because without a place the ending would contain the word "undefined".
  const isNamedByPlace = !!bundle.eventPlace && bundle.name.endsWith(placeEnding);
  // `includes` compares by identity, which works because `open` holds the very objects of
  // `data.tasks`.
  const moved = { ...data, tasks: data.tasks.map((task) => (open.includes(task) ? move(task) : task)) };
  return {
    data: patchBundle(moved, bundleId, {
      name: isNamedByPlace ? `${bundle.name.slice(0, -placeEnding.length)} — ${eventPlace}` : bundle.name,
      eventTimeIso,
      eventPlace,
      rescheduledByName: byName,
      rescheduledAtIso: nowIso,
    }),
    movedIds: idsOf(open),
    keptIds: idsOf(members.filter((task) => !open.includes(task))),
  };
}

/** Cancels an event and its tasks. Important tasks, and those already begun, wait for a decision instead. */
export function cancelInstantiation(
  data: OpsMockData,
  bundleId: string,
  reason: string,
  byName: string,
  nowIso: string,
): { data: OpsMockData; autoCancelledIds: string[]; pendingDecisionIds: string[] } {
  const bundle = findBundle(data, bundleId);
  if (!bundle) return { data, autoCancelledIds: [], pendingDecisionIds: [] };
  const open = tasksOf(data, bundleId).filter(({ status }) => !isClosedStatus(status));
  // These tasks stay open and keep their `bundleId`, which is how `pendingCancelDecisions` finds
  // them.
  const pending = open.filter((task) => task.important || taskTouched(task));
  const cancelled = open.filter((task) => !pending.includes(task));
  const event = `bộ “${bundle.name}” đã huỷ`;

  // The task's record names the rule as the actor, while the bundle's own record names the person
  // who cancelled the event.
  const cancel = (task: OpsTask) =>
    withTrail(
      {
        ...task,
        status: 'da-huy',
        cancel: { reason, byName: OPS_AUTO_ACTOR, atIso: nowIso, sourceEvent: `Tự huỷ vì ${event}` },
      },
      `Tự huỷ theo sự kiện: ${event} — lý do lần huỷ: ${reason}`,
      nowIso,
    );
  // The bundle is cancelled at once, even while some of its tasks still wait for a decision.
  return {
    data: patchBundle(
      { ...data, tasks: data.tasks.map((task) => (cancelled.includes(task) ? cancel(task) : task)) },
      bundleId,
      { status: 'da-huy', cancel: { reason, byName, atIso: nowIso } },
    ),
    autoCancelledIds: idsOf(cancelled),
    pendingDecisionIds: idsOf(pending),
  };
}

export const keepTaskOutOfBundle = (
  data: OpsMockData,
  taskId: string,
  byName: string,
  nowIso: string,
  deadlineIso?: string,
): OpsMockData =>
  patchTask(data, taskId, (task) => {
    // Without its `bundleId` the task no longer moves with the event or counts in its progress,
    // and `reviewHolderName` no longer picks the event's creator. An empty deadline keeps the old
    // one.
    const kept = withTrail(
      { ...task, bundleId: undefined, family: 'khong-theo-ca', deadlineIso: deadlineIso || task.deadlineIso },
      `${byName} giữ lại làm việc riêng — tách khỏi bộ`,
      nowIso,
    );
    // The second entry in the trail is written only if the deadline differs.
    return kept.deadlineIso === task.deadlineIso ? kept : withTrail(kept, `${byName} đặt lại hạn hoàn thành`, nowIso);
  });

/**
 * Both numbers cover the current members, so splitting off an open task can complete a bundle: 3
 * of 4 becomes 3 of 3.
 */
export function bundleProgress(data: OpsMockData, bundleId: string): { closed: number; total: number } {
  const members = tasksOf(data, bundleId);
  return { closed: members.filter(({ status }) => isClosedStatus(status)).length, total: members.length };
}

/** The bundle is finished once all its tasks are closed. A cancelled bundle stays cancelled. */
export function syncBundleStatus(data: OpsMockData, bundleId: string): OpsMockData {
  const bundle = findBundle(data, bundleId);
  if (!bundle || bundle.status === 'da-huy') return data;
  const { closed, total } = bundleProgress(data, bundleId);
  // The check for 0 keeps an empty bundle from counting as finished. A finished bundle goes back
  // to running if one of its tasks is open again.
  const status = total > 0 && closed === total ? 'xong' : 'dang-chay';
  // Returns the same object if nothing changes.
  return status === bundle.status ? data : patchBundle(data, bundleId, { status });
}
