/*
 * Turns the facts of a shift into one flat list of rows, with counts and sessions, and neither
 * fetches nor remembers anything. Today's tasks are first narrowed to the chosen session; the
 * counts and the main list are made from the result. Urgent groups claim their tasks before the
 * main list takes the rest. A chosen chip hides the urgent section and filters the main list
 * instead. Requests, absent people's tasks and tomorrow's tasks ignore the session, and the rights
 * decide which rows offer an action.
 */
import { joinWithDots } from '@/utils/joinWithDots';
import { groupDispatchRowsByCadenceSet, isOverdueOpen, sortDispatchTasks } from '@/utils/vask/dispatchLists';
import { formatWaitMinutes } from '@/utils/vask/escalations';
import type {
  VaskBulkCancelRequest,
  VaskDeadlineExtensionRequest,
  VaskEscalation,
  VaskOpenEventInitiation,
} from '@/utils/vask/operationRecords';
import { vaskSessionLabel, vaskSessionLabelsById } from '@/utils/vask/sessionLabels';
import { CLOSED_TASK_STATUSES, TASK_STATUS } from '@/utils/vask/taskCodes';
import type { VaskTask } from '@/utils/vask/taskRecords';
import { isFinishedStatus } from '@/utils/vask/vaskUrgency';
import { formatVnDate } from '@/utils/vietnamTime';

const { UNASSIGNED, UPCOMING, IN_PROGRESS, PENDING_APPROVAL } = TASK_STATUS;

/**
 * Labels, filters and counts all come from this table, so a new key is enough for a new chip.
 * Lateness is tested apart from the status, so a task may count under both, and the counts needn't
 * add up to the total.
 */
const CHIPS = {
  overdue: { label: 'Quá hạn', matches: isOverdueOpen },
  unassigned: { label: 'Chưa ai nhận', matches: ({ status }: VaskTask) => status === UNASSIGNED },
  in_progress: { label: 'Đang làm', matches: ({ status }: VaskTask) => status === IN_PROGRESS },
  pending_approval: { label: 'Chờ duyệt', matches: ({ status }: VaskTask) => status === PENDING_APPROVAL },
  closed: { label: 'Đã đóng', matches: ({ status }: VaskTask) => CLOSED_TASK_STATUSES.includes(status) },
} as const;

export type DispatchChip = keyof typeof CHIPS;
export const DISPATCH_CHIPS = Object.keys(CHIPS) as DispatchChip[];
export const chipLabel = (chip: DispatchChip): string => CHIPS[chip].label;

export type DispatchFacts = {
  /** The current day's tasks, in the service's order. */
  today: readonly VaskTask[];
  /**
   * May include closed tasks or those of another day; dispatchBoard leaves them out.
   */
  tomorrow: readonly VaskTask[];
  /** Tasks whose assignees are absent. */
  absent: readonly VaskTask[];
  /**
   * Acknowledged ones may be among them, but aren't counted.
   */
  escalations: readonly VaskEscalation[];
  bulkCancels: readonly VaskBulkCancelRequest[];
  extensions: readonly VaskDeadlineExtensionRequest[];
  /** Undefined if the person may not see events. */
  events?: EventSets;
  /**
   * Compared as text with a task's operatingDate, so both need the same form, such as 2026-06-16.
   */
  tomorrowDay: string;
  /** When today's tasks were fetched. */
  now: number;
};
/**
 * The state is kept beside the items, so that the row can show loading or a failure when there are
 * none.
 */
export type EventSets = { items: readonly VaskOpenEventInitiation[]; isLoading: boolean; isError: boolean };
type DispatchRights = { canAssign: boolean; canOpenSet: boolean };
export type DispatchChoice = { session?: string; chip?: DispatchChip };

export type DispatchTaskRow = {
  id: string;
  kind: 'task';
  task: VaskTask;
  now: number;
  assignNow?: boolean;
  waitLabel?: string;
  taskSetLabel?: string;
  extraNote?: string;
  /** Set if the task can be assigned. */
  assign?: { label?: string; fromAbsent?: boolean };
  /** Set if the person can open the event's task set. */
  initiationId?: string;
};
/**
 * The kind tells which other fields a row has. Ids are made from record ids or fixed words, so a
 * row keeps its id from one fetch to the next.
 */
export type DispatchRow =
  | DispatchTaskRow
  | { id: string; kind: 'heading'; title: string; count?: number }
  | { id: string; kind: 'note'; text: string }
  | { id: string; kind: 'bulkCancel'; request: VaskBulkCancelRequest; title: string; sessionLabel?: string }
  | { id: string; kind: 'extension'; request: VaskDeadlineExtensionRequest }
  | { id: string; kind: 'noManager'; name: string }
  | { id: string; kind: 'escalations'; count: number }
  | ({ id: string; kind: 'events' } & EventSets)
  | { id: string; kind: 'tomorrow'; tasks: readonly VaskTask[]; upcoming: true; now: number; canAssign: boolean };

/** Whether the task has no assignee and can be given one, before or after its start. */
export const isFree = ({ assignee, status }: VaskTask): boolean =>
  !assignee && (status === UNASSIGNED || status === UPCOMING);

/**
 * An empty label becomes undefined, so a row has either a real text or none.
 */
const waitOf = ({ waitingInPoolMinutes }: VaskTask) => formatWaitMinutes(waitingInPoolMinutes) || undefined;
/**
 * Names the wait only while nobody has the task. The urgent waiting group uses waitOf directly,
 * whatever the status.
 */
export const waitLabelOf = (task: VaskTask): string | undefined =>
  task.status === UNASSIGNED ? waitOf(task) : undefined;

/**
 * A missing count of closed tasks reads as zero: undefined and 4 give “0/4 đã đóng”.
 */
const closedOf = (closed: number | null | undefined, total: number) => `${closed ?? 0}/${total} đã đóng`;

/** The tasks of the chosen session, and those for its whole day. */
function ofSession(tasks: readonly VaskTask[], session: string | undefined): readonly VaskTask[] {
  if (!session) return tasks;
  const isOfIt = ({ shiftSession }: VaskTask) => shiftSession?.id === session;
  // A night session can belong to the day before, so the day is read from one of its tasks and not
  // from the clock. If that is 14 June, whole-day tasks of the 14th are kept and those of the 15th
  // left out.
  const day = tasks.find(isOfIt)?.operatingDate;
  return tasks.filter((task) => isOfIt(task) || (task.daily && task.operatingDate === day));
}

/** Tasks that need attention now. Each appears in one group only, the first that it belongs to. */
function attentionGroups(tasks: readonly VaskTask[], absent: readonly VaskTask[]) {
  // Shared by all the groups below: a task claimed by one is refused by the next.
  const seen = new Set<string>();
  const take = (from: readonly VaskTask[], belongs: (task: VaskTask) => unknown) =>
    from.filter((task) => {
      // A task that is refused here isn't marked as seen, so it can still appear in a later group
      // or in the main list.
      if (seen.has(task.id) || isFinishedStatus(task.status) || !belongs(task)) return false;
      seen.add(task.id);
      return true;
    });
  // These properties are evaluated from top to bottom, so their order is the priority. A task that
  // is both removed and overdue goes to removed; swapping the two lines would move it. The order
  // on the screen is set in dispatchBoard.
  return {
    waiting: take(tasks, ({ waitingThresholdExceeded }) => waitingThresholdExceeded),
    absent: take(absent, () => true),
    removed: take(tasks, ({ rosterRemovedFlag }) => rosterRemovedFlag),
    overdue: take(tasks, isOverdueOpen),
    ids: seen,
  };
}

/** Everything that the dispatch of a shift shows and offers. */
export function dispatchBoard(facts: DispatchFacts, rights: DispatchRights, choice: DispatchChoice) {
  const { now, events } = facts;
  // Taken from all of today's tasks, before narrowing, so that the other sessions can still be
  // chosen.
  const sessions = vaskSessionLabelsById(facts.today);
  // A chosen session can disappear with a refetch or a new day. It then counts as no choice,
  // instead of leaving an empty list.
  const session = choice.session && sessions.has(choice.session) ? choice.session : undefined;
  const tasks = ofSession(facts.today, session);
  const chip = choice.chip && CHIPS[choice.chip];

  const cardOf = (task: VaskTask, more: Partial<DispatchTaskRow>): DispatchRow => ({
    id: task.id,
    kind: 'task',
    task,
    now,
    ...more,
  });
  /** Lets the manager assign a task from its row, even if somebody already has the task. */
  const withAssign = (assign: DispatchTaskRow['assign']) => (rights.canAssign ? { assign } : {});
  // Assigning is offered only for a free task, and opening the set only for an event's task.
  // Spreading a false condition adds no key, so the row then has no such field.
  const plainCard = (task: VaskTask): DispatchRow =>
    cardOf(task, {
      waitLabel: waitLabelOf(task),
      taskSetLabel:
        task.taskSetId && typeof task.taskSetTotalCount === 'number'
          ? `Bộ: ${closedOf(task.taskSetClosedCount, task.taskSetTotalCount)}`
          : undefined,
      ...(isFree(task) && withAssign({})),
      ...(task.eventInitiationId && rights.canOpenSet && { initiationId: task.eventInitiationId }),
    });

  const rows: DispatchRow[] = [];
  // Empty content adds nothing, not even the heading. The title is also the heading's id, so each
  // section needs a title of its own.
  const section = (title: string, count: number | undefined, content: readonly DispatchRow[]) => {
    if (content.length) rows.push({ id: title, kind: 'heading', title, count }, ...content);
  };

  section(
    'Đề nghị huỷ loạt chờ duyệt',
    facts.bulkCancels.length,
    facts.bulkCancels.map((request): DispatchRow => {
      const { id, wholeDay, shiftSession, operatingDate } = request;
      // Stays undefined for a whole day, and also if the session has no task today. In the latter
      // case the title falls back to the session's name in the request.
      const sessionLabel = wholeDay || !shiftSession ? undefined : sessions.get(shiftSession.id);
      const span = wholeDay ? 'Cả ngày' : (sessionLabel ?? vaskSessionLabel({ name: shiftSession?.name }));
      const title = `Cửa hàng không mở — ${joinWithDots(span, formatVnDate(operatingDate))}`;
      return { id, kind: 'bulkCancel', request, title, sessionLabel };
    }),
  );
  section(
    'Đề nghị dời hạn chờ duyệt',
    facts.extensions.length,
    facts.extensions.map((request): DispatchRow => ({ id: request.id, kind: 'extension', request })),
  );

  // Absent people's tasks are passed in whole, so they stay visible whichever session is chosen.
  const urgent = attentionGroups(tasks, facts.absent);
  const unseen = facts.escalations.filter(({ acknowledged }) => !acknowledged).length;
  // Keyed by the assignee, so a person with several flagged tasks gets one row. Without a name
  // there would be nothing to show, so such an assignee is skipped.
  const noManagers = new Map(
    tasks.flatMap(({ assigneeMissingDirectManager, assignee }) =>
      assigneeMissingDirectManager && assignee?.fullName ? [[assignee.id, assignee.fullName] as const] : [],
    ),
  );
  // Left out when a chip is chosen, as the main list then covers the matching tasks of the
  // session. The groups are displayed in another order than they were claimed in: overdue comes
  // before absent and removed.
  if (!chip)
    section('Cần xử lý ngay', undefined, [
      ...urgent.waiting.map((task) =>
        cardOf(task, { assignNow: true, waitLabel: waitOf(task), ...withAssign({ label: 'Giao ngay' }) }),
      ),
      ...urgent.overdue.map(plainCard),
      ...urgent.absent.map((task) => cardOf(task, withAssign({ label: 'Giao lại', fromAbsent: true }))),
      ...(urgent.removed.length
        ? [
            {
              id: 'removed',
              kind: 'note' as const,
              text: 'Người giữ đã bị rút khỏi ca — việc dở còn kết quả/bằng chứng, không tự huỷ',
            },
          ]
        : []),
      ...urgent.removed.map((task) =>
        cardOf(task, { extraNote: 'Đã rời ca, phần đã làm còn nguyên', ...withAssign({ label: 'Giao lại' }) }),
      ),
      ...[...noManagers].map(([id, name]): DispatchRow => ({ id: `no manager ${id}`, kind: 'noManager', name })),
      ...(unseen ? [{ id: 'escalations', kind: 'escalations' as const, count: unseen }] : []),
    ]);

  // Loading and failure get a row too, so that a retry has its place. Events that have loaded with
  // no items get none.
  if (events && (events.isLoading || events.isError || events.items.length))
    rows.push({ id: 'events', kind: 'events', ...events });

  // With a chip, urgent tasks are included, since no section above shows them. Without one they
  // are left out here: of six tasks with four urgent ones, two are listed.
  const listed = sortDispatchTasks(tasks.filter((task) => (chip ? chip.matches(task) : !urgent.ids.has(task.id))));
  section(
    'Danh sách tổng của ca',
    listed.length,
    groupDispatchRowsByCadenceSet(listed).flatMap((row): DispatchRow[] => {
      if (row.kind === 'task') return [plainCard(row.task)];
      // Without a known total there is no progress to state. Otherwise it is in the note above the
      // set, so the cards below it drop their own set label.
      const progress = typeof row.total === 'number' && closedOf(row.closed, row.total);
      return [
        { id: `set-${row.setId}`, kind: 'note', text: joinWithDots(`Bộ «${row.name}»`, progress) },
        ...row.tasks.map((task): DispatchRow => ({ ...plainCard(task), taskSetLabel: undefined }) as DispatchRow),
      ];
    }),
  );

  // The date is checked again because a list loaded before midnight can hold tasks that are
  // today's by now.
  const tomorrow = facts.tomorrow.filter(
    ({ operatingDate, status }) => operatingDate === facts.tomorrowDay && !CLOSED_TASK_STATUSES.includes(status),
  );
  if (tomorrow.length)
    rows.push({ id: 'tomorrow', kind: 'tomorrow', tasks: tomorrow, upcoming: true, now, canAssign: rights.canAssign });

  // Counted before the chip is applied and with the urgent tasks included, so choosing a chip
  // doesn't change the numbers.
  const counts = Object.fromEntries(
    DISPATCH_CHIPS.map((key) => [key, tasks.filter(CHIPS[key].matches).length]),
  ) as Record<DispatchChip, number>;
  // The session returned is the one in force, which may be undefined although one was chosen. The
  // total covers that session, not just the listed tasks.
  return { sessions: [...sessions], session, total: tasks.length, counts, rows };
}
