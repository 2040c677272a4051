/*
 * Derives the lists, counts and short texts of the screens from the demo's state without changing
 * it. Open or closed follows from a task's status, and lateness from comparing its times with the
 * `nowIso` handed in. The list builders filter first and then share a few sorting helpers that
 * work on copies.
 */
import { opsUrgency } from './opsTexts';
import type { OpsBundle, OpsMockData, OpsPerson, OpsShiftLogGroupKey, OpsTask, OpsTaskStatus } from './opsTypes';
import { findBundle, isClosedStatus, isOverdue, ms } from './rules/taskRules';

const isOpen = ({ status }: OpsTask) => !isClosedStatus(status);

/**
 * Sorts a copy, because `sort` works in place. Times are compared as instants, since 11:30+07:00
 * is earlier than 05:00Z although its text sorts later.
 */
const sortedBy = (tasks: readonly OpsTask[], timeOf: (task: OpsTask) => string): OpsTask[] =>
  [...tasks].sort((a, b) => ms(timeOf(a)) - ms(timeOf(b)));

/** Overdue tasks first. Within both groups, the earliest deadline comes first. */
export function sortForList(tasks: readonly OpsTask[], nowIso: string): OpsTask[] {
  // Filtering keeps the order, so one sort by deadline serves both groups.
  const byDeadline = sortedBy(tasks, ({ deadlineIso }) => deadlineIso);
  return [
    ...byDeadline.filter((task) => isOverdue(task, nowIso)),
    ...byDeadline.filter((task) => !isOverdue(task, nowIso)),
  ];
}

/**
 * A task that starts exactly now, or has no start, is not upcoming.
 */
export const isUpcoming = (task: OpsTask, nowIso: string): boolean =>
  !!task.startIso && ms(task.startIso) > ms(nowIso) && isOpen(task);

/**
 * Splits open tasks into blocks that don't overlap: `mine` and `upcoming` divide the person's own
 * tasks by start time, while the other two need no owner or a different one. Colleagues' upcoming
 * tasks appear in no block. For an unknown person the job title isn't compared, and `unclaimed`
 * holds event tasks alone.
 */
export function myShiftBlocks(data: OpsMockData, personId: string) {
  const { nowIso, people } = data;
  const me = people.find(({ id }) => id === personId);
  const inShift = new Set(people.filter((person) => person.inShift).map(({ id }) => id));
  const open = data.tasks.filter(isOpen);
  const mine = open.filter(({ ownerId }) => ownerId === personId);
  return {
    mine: sortForList(
      mine.filter((task) => !isUpcoming(task, nowIso)),
      nowIso,
    ),
    // People who aren't in the shift can still help with events.
    unclaimed: sortForList(
      open.filter(
        ({ ownerId, roleTitle, origin }) =>
          !ownerId && (!me || roleTitle === me.title) && (me?.inShift || origin === 'su-kien'),
      ),
      nowIso,
    ),
    upcoming: sortedBy(
      mine.filter((task) => isUpcoming(task, nowIso)),
      ({ startIso, deadlineIso }) => startIso ?? deadlineIso,
    ),
    others: sortForList(
      open.filter(
        (task) => !!task.ownerId && task.ownerId !== personId && inShift.has(task.ownerId) && !isUpcoming(task, nowIso),
      ),
      nowIso,
    ),
  };
}

/**
 * The counts can overlap: a task in progress that is past its deadline counts as both working and
 * overdue.
 */
export function coordinationCounts({ tasks, nowIso }: OpsMockData) {
  const count = (fits: (task: OpsTask) => boolean) => tasks.filter(fits).length;
  return {
    unclaimed: count(({ status }) => status === 'chua-ai-nhan'),
    working: count(({ status }) => status === 'dang-lam'),
    awaitingReview: count(({ status }) => status === 'cho-duyet'),
    overdue: count((task) => isOverdue(task, nowIso)),
    closed: count((task) => !isOpen(task)),
  };
}

export type OpsCoordinationFilter = 'tat-ca' | 'qua-han' | 'da-dong' | OpsTaskStatus;

const URGENCY_RANK = { overdue: 0, soon: 1, normal: 2 };

/** The most urgent tasks first, closed ones last. Within each group, the earliest deadline comes first. */
export function coordinationList({ tasks, nowIso }: OpsMockData, filter: OpsCoordinationFilter): OpsTask[] {
  // Closed tasks need their own rank, because `opsUrgency` calls them normal and they would
  // otherwise mix with open tasks of rank 2. An important task without an owner ranks 0 even hours
  // before its deadline.
  const rank = (task: OpsTask) => (isOpen(task) ? URGENCY_RANK[opsUrgency(task, nowIso).level] : 3);
  const passes = (task: OpsTask) => {
    if (filter === 'tat-ca') return true;
    // Stricter than the rank: an important task without an owner passes this filter only once it
    // is really late.
    if (filter === 'qua-han') return isOverdue(task, nowIso);
    return filter === 'da-dong' ? !isOpen(task) : task.status === filter;
  };
  // The second sort is stable, so tasks of equal rank stay in the deadline order of the first.
  return sortedBy(tasks.filter(passes), ({ deadlineIso }) => deadlineIso).sort((a, b) => rank(a) - rank(b));
}

/** An important task that waits longer than this for somebody to take it needs attention. */
export const IMPORTANT_WAIT_LIMIT_MINUTES = 90;

/**
 * Counts from the entry into the pool or, without one, from creation. A start in the future gives
 * 0.
 */
export const waitedMinutes = ({ enteredPoolIso, createdIso }: OpsTask, nowIso: string): number =>
  Math.max(0, Math.round((ms(nowIso) - ms(enteredPoolIso ?? createdIso)) / 60_000));

/** Names the minutes, too, unlike `opsSpan`. */
export function describeWaited(minutes: number): string {
  // Hours aren't turned into days: 135 minutes are 2 hours 15 minutes, and 1500 are 25 hours.
  const hours = Math.floor(minutes / 60);
  const rest = minutes % 60;
  if (hours === 0) return `${rest} phút`;
  return rest === 0 ? `${hours} giờ` : `${hours} giờ ${rest} phút`;
}

/**
 * A dropped task is kept out of `overdue`, but an important task without an owner can be in
 * `importantWaiting` and in another list too. The wait is rounded before the comparison, so 90.4
 * minutes count as 90 and don't exceed the limit.
 */
export function needsAttention({ tasks, nowIso }: OpsMockData) {
  const open = tasks.filter(isOpen);
  return {
    importantWaiting: open.filter(
      (task) => task.important && !task.ownerId && waitedMinutes(task, nowIso) > IMPORTANT_WAIT_LIMIT_MINUTES,
    ),
    overdue: sortForList(
      open.filter((task) => isOverdue(task, nowIso) && !task.droppedFromShift),
      nowIso,
    ),
    dropped: open.filter(({ droppedFromShift }) => droppedFromShift),
  };
}

export const shiftBundles = ({ bundles }: OpsMockData): OpsBundle[] => bundles.filter(({ kind }) => kind === 'nhip-ca');
export const eventBundles = ({ bundles }: OpsMockData): OpsBundle[] => bundles.filter(({ kind }) => kind === 'su-kien');

const reviewDeadlineOf = ({ reviewDeadlineIso, deadlineIso }: OpsTask) => reviewDeadlineIso ?? deadlineIso;

export const sortReviewQueue = (tasks: readonly OpsTask[]): OpsTask[] => sortedBy(tasks, reviewDeadlineOf);

/** Negative once the deadline has passed. */
export const minutesToReviewDeadline = (task: OpsTask, nowIso: string): number =>
  Math.round((ms(reviewDeadlineOf(task)) - ms(nowIso)) / 60_000);

/** Names the minutes beside full hours even if they are 0. */
export function describeReviewLeft(minutes: number): string {
  // Late reviews are told in minutes alone, so -90 reads as 90 minutes and not as an hour and a
  // half.
  if (minutes < 0) return `quá hạn duyệt ${-minutes} phút`;
  return minutes < 60 ? `còn ${minutes} phút` : `còn ${Math.floor(minutes / 60)} giờ ${minutes % 60} phút`;
}

/** Cancelled tasks, and ordinary tasks of a shift that is still running, are in no group. */
export function shiftLogGroups({ tasks }: OpsMockData): Record<OpsShiftLogGroupKey, OpsTask[]> {
  // Open tasks awaiting review are taken out first. Of the rest, a task assigned by name goes to
  // `openOffShift` even if it is marked for handover, so no task lands in two groups.
  const open = tasks.filter(isOpen);
  const working = open.filter(({ status }) => status !== 'cho-duyet');
  const isAssigned = ({ ownedVia }: OpsTask) => ownedVia === 'giao';
  const isOffRhythm = ({ family, origin, escalated }: OpsTask) =>
    family === 'khong-theo-ca' || origin === 'khac-phuc' || !!escalated;
  return {
    closed: tasks.filter(({ status }) => status === 'xong' || status === 'khong-dat'),
    missed: tasks.filter(({ status }) => status === 'khong-kip'),
    handover: working.filter((task) => task.handover && !isAssigned(task)),
    awaitingReview: sortReviewQueue(open.filter(({ status }) => status === 'cho-duyet')),
    openOffShift: working.filter((task) => isAssigned(task) || (!task.handover && isOffRhythm(task))),
  };
}

const NEXT_LEVEL = 'Cấp quản lý kế tiếp';

/** The person, job title or level of management that has to review the task. Nobody reviews their own. */
export function reviewHolderName(data: OpsMockData, task: OpsTask): string {
  // A job title set on the task wins. Otherwise the creator of the event comes before the manager
  // on duty. If that name is also the owner's, the review goes up a level: a creator who holds a
  // task of their own event doesn't pass it to the duty manager.
  if (task.reviewTitle) return task.reviewTitle;
  const creator =
    task.origin === 'su-kien' && task.bundleId ? findBundle(data, task.bundleId)?.createdByName : undefined;
  const { hasDutyManager, managerName } = data.shift;
  const holder = creator ?? (hasDutyManager ? managerName : NEXT_LEVEL);
  return holder === task.ownerName ? NEXT_LEVEL : holder;
}

/**
 * After `cancelInstantiation` these are the tasks it left open. A task leaves the list when it is
 * closed or when `keepTaskOutOfBundle` clears its `bundleId`.
 */
export const pendingCancelDecisions = ({ tasks }: OpsMockData, bundleId: string): OpsTask[] =>
  tasks.filter((task) => task.bundleId === bundleId && isOpen(task));

/** People in the shift first. */
export const assignablePeople = ({ people }: OpsMockData): OpsPerson[] => [
  ...people.filter(({ inShift }) => inShift),
  ...people.filter(({ inShift }) => !inShift),
];

/**
 * Both halves keep people in the shift first, as filtering preserves the order.
 */
export function peopleForRoleTitle(data: OpsMockData, roleTitle: string) {
  const people = assignablePeople(data);
  return {
    matching: people.filter(({ title }) => title === roleTitle),
    others: people.filter(({ title }) => title !== roleTitle),
  };
}
