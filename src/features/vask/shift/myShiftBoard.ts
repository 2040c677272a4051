/*
 * Turns a person's tasks into what their shift screen lists. `myShiftBoard` first splits the tasks
 * into four groups, and `myShiftRows` then flattens the groups of one tab into rows with headings
 * and day labels. The rows rely on the order that the board gives: late tasks first, and upcoming
 * ones by day and start. Nothing is kept between calls, so the same input gives the same rows.
 */
import { isOverdueOpen, matchesMyJobTitle } from '@/utils/vask/dispatchLists';
import { TASK_ASSIGNMENT_MODE, TASK_STATUS } from '@/utils/vask/taskCodes';
import type { VaskTask } from '@/utils/vask/taskRecords';
import { isFinishedStatus } from '@/utils/vask/vaskUrgency';
import { addDays } from '@/utils/calendarDays';

const { UPCOMING, UNASSIGNED } = TASK_STATUS;

type Facts = {
  /** Today's tasks, and yesterday's while a night shift is in progress. */
  now: readonly VaskTask[];
  coming: readonly VaskTask[];
  isMe: (id?: string | null) => boolean;
  jobTitle?: { id?: string | null; name?: string | null } | null;
};

type MyShiftBoard = Record<'active' | 'upcoming' | 'others' | 'unassigned', VaskTask[]>;

/**
 * Sorts in place, so pass it a new array, as `filter` returns. The sort is stable: tasks that are
 * equally late or not late keep the order in which they came.
 */
const lateFirst = (tasks: VaskTask[]) => tasks.sort((one, other) => Number(!!other.overdue) - Number(!!one.overdue));

/**
 * Compares as plain text, which puts days written like 2026-06-16 in calendar order. The defaults
 * replace only undefined, hence the `?? ''` for start times that may be null. A missing value
 * sorts first.
 */
const compare = (one = '', other = '') => Number(one > other) - Number(one < other);
const byStart = (one: VaskTask, other: VaskTask) =>
  compare(one.operatingDate, other.operatingDate) || compare(one.appearsAt ?? '', other.appearsAt ?? '');

/** Sorts tasks into mine, upcoming, colleagues' and those that I may claim. */
export function myShiftBoard({ now, coming, isMe, jobTitle }: Facts): MyShiftBoard {
  // `others` and `active` leave out finished tasks, whereas my tasks in `coming` are taken without
  // this test.
  const isOpen = ({ status }: VaskTask) => !isFinishedStatus(status);
  const isMine = ({ assignee }: VaskTask) => isMe(assignee?.id);
  const fitsMe = (task: VaskTask) => matchesMyJobTitle(task, jobTitle?.id, jobTitle?.name);
  const mine = now.filter(isMine);
  return {
    active: lateFirst(mine.filter((task) => isOpen(task) && task.status !== UPCOMING)),
    upcoming: [
      ...mine.filter(({ status }) => status === UPCOMING),
      ...coming.filter((task) => isMine(task) || (!task.assignee && task.status === UPCOMING && fitsMe(task))),
    ].sort(byStart),
    others: now.filter((task) => task.assignee && !isMine(task) && isOpen(task)),
    unassigned: lateFirst(
      now.filter(
        (task) =>
          task.assignmentMode === TASK_ASSIGNMENT_MODE.UNASSIGNED_POOL && task.status === UNASSIGNED && fitsMe(task),
      ),
    ),
  };
}

export type MyShiftTab = 'mine' | 'unassigned';

/** The tasks that the tab and the headline count. */
export const mainGroupOf = (board: MyShiftBoard, tab: MyShiftTab): VaskTask[] =>
  tab === 'mine' ? board.active : board.unassigned;

/**
 * Counts open tasks only, so a finished one doesn't add to the number even if it was late.
 */
export const overdueCount = (tasks: readonly VaskTask[]): number => tasks.filter(isOverdueOpen).length;

type TaskRow = { kind: 'mine' | 'upcoming' | 'free'; task: VaskTask; now: number; upcoming?: boolean };
export type MyShiftRow = { id: string } & (
  | TaskRow
  | { kind: 'heading'; count: number }
  | { kind: 'day'; label: string }
  | { kind: 'hint' }
  | { kind: 'others'; tasks: VaskTask[]; now: number }
);

/** "Ngày mai · 16/06" */
export function dayLabel(day: string, today: string): string {
  if (day === today) return 'Hôm nay';
  // For 2026-06-16, the slice gives 06-16 and the reversed parts give 16/06. An empty day gives an
  // empty label.
  const date = day.slice(5, 10).split('-').reverse().join('/');
  return day === addDays(today, 1) ? `Ngày mai · ${date}` : date;
}

/** The rows of a tab, from top to bottom. `now` is when the tasks were fetched. */
export function myShiftRows(
  { active, upcoming, others, unassigned }: MyShiftBoard,
  tab: MyShiftTab,
  today: string,
  now: number,
): MyShiftRow[] {
  // The id of a row is that of its task. The row keeper finds a row's earlier object by this id,
  // so ids must stay unique within a list.
  const rowOf = (kind: TaskRow['kind'], task: VaskTask): MyShiftRow => ({ id: task.id, kind, task, now });
  if (tab === 'unassigned') return unassigned.map((task) => rowOf('free', task));
  const rows = active.map((task) => rowOf('mine', task));
  if (upcoming.length) {
    rows.push({ id: 'upcoming', kind: 'heading', count: upcoming.length });
    let day: string | undefined;
    for (const task of upcoming) {
      // One label per day is enough only because `upcoming` is sorted by day; unsorted tasks would
      // repeat labels and row ids. Tasks without a day come first and get no label, as `day` is
      // still undefined then.
      if (task.operatingDate !== day) {
        day = task.operatingDate;
        rows.push({ id: `day ${day}`, kind: 'day', label: dayLabel(day ?? '', today) });
      }
      // `taskRowContent` receives this flag with the row when the row keeper compares texts.
      rows.push({ ...rowOf('upcoming', task), upcoming: true } as MyShiftRow);
    }
    rows.push({ id: 'hint', kind: 'hint' });
  }
  if (others.length) rows.push({ id: 'others', kind: 'others', tasks: others, now });
  return rows;
}
