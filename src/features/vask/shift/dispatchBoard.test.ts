/*
 * Checks which rows the board consists of, in which order, and what they offer, without rendering
 * or fetching. Each test starts from empty facts and fills in the lists that it is about. Rows are
 * mostly compared by their ids, joined into one text that includes headings and notes.
 */
import type { VaskTask } from '@/utils/vask/taskRecords';
import { vaskTask } from '../../../../test/vaskTask';
import { dispatchBoard, type DispatchFacts, type DispatchRow } from './dispatchBoard';

const nothing: DispatchFacts = {
  today: [],
  tomorrow: [],
  absent: [],
  escalations: [],
  bulkCancels: [],
  extensions: [],
  tomorrowDay: '2026-06-16',
  now: Date.parse('2026-06-15T12:00:00+07:00'),
};
const all = { canAssign: true, canOpenSet: true };
/**
 * A task is free only with both: no assignee, and a status in which it can get one.
 */
const free = { status: 'unassigned', assignee: null } as const;
const task = (id: string, changed: Partial<VaskTask> = {}) => vaskTask({ id, ...changed });
/**
 * flatMap also narrows the type to task rows, so the tests can read fields such as assign.
 */
const cardsOf = (rows: readonly DispatchRow[]) => rows.flatMap((row) => (row.kind === 'task' ? row : []));
const idsOf = (rows: readonly DispatchRow[]) => rows.map(({ id }) => id).join(', ');

// Tasks are claimed in the order waiting, absent, removed, overdue, but displayed as waiting,
// overdue, absent, removed. So a late task whose assignee is absent is under absent, not under
// overdue.
test('a task appears only in the first group that it belongs to; the groups are displayed in another order', () => {
  const { rows, total } = dispatchBoard(
    {
      ...nothing,
      today: [
        task('plain'),
        task('late', { overdue: true }),
        task('removed and late', { overdue: true, rosterRemovedFlag: true }),
        task('absent and late', { overdue: true }),
        task('waits and is late', {
          ...free,
          overdue: true,
          waitingThresholdExceeded: true,
          waitingInPoolMinutes: 200,
        }),
        task('missed', { status: 'missed_in_shift', overdue: true }),
      ],
      absent: [
        task('absent and late', { overdue: true }),
        task('absent elsewhere'),
        task('done', { status: 'passed' }),
      ],
    },
    all,
    {},
  );
  // “absent elsewhere” appears although it isn't among today's tasks, and “done” is dropped
  // because it is finished. “missed” is marked overdue, yet belongs to no urgent group and falls
  // to the main list.
  expect(idsOf(rows)).toBe(
    'Cần xử lý ngay, waits and is late, late, absent and late, absent elsewhere, removed, removed and late, Danh sách tổng của ca, plain, missed',
  );
  // In the order of the cards above. Lateness alone offers no assignment, hence the undefined for
  // “late”.
  expect(cardsOf(rows).map(({ assign }) => assign)).toEqual([
    { label: 'Giao ngay' },
    undefined,
    { label: 'Giao lại', fromAbsent: true },
    { label: 'Giao lại', fromAbsent: true },
    { label: 'Giao lại' },
    undefined,
    undefined,
  ]);
  // The total includes the urgent tasks, the count of the list doesn't.
  expect([total, rows.find(({ id }) => id.startsWith('Danh sách'))]).toEqual([
    6,
    expect.objectContaining({ count: 2 }),
  ]);
});

test('a chosen session also shows its day’s tasks without a session; a session that is gone filters nothing', () => {
  // The night session belongs to 14 June, although the current day is the 15th.
  const ofSession = (id: string, day: string) => ({ shiftSession: { id, name: `Ca ${id}` }, operatingDate: day });
  const today = [
    task('night', ofSession('N', '2026-06-14')),
    task('morning', ofSession('M', '2026-06-15')),
    task('yesterday’s day', { daily: true, operatingDate: '2026-06-14' }),
    task('today’s day', { daily: true }),
  ];
  const shown = (list: VaskTask[]) => {
    const { rows, session } = dispatchBoard({ ...nothing, today: list }, all, { session: 'N' });
    return [session, cardsOf(rows).map(({ id }) => id)];
  };
  // The day comes from “night”, so the whole-day task of 14 June joins it and today's doesn't.
  expect(shown(today)).toEqual(['N', ['night', 'yesterday’s day']]);
  // Without “night” no task has session N: the choice is dropped, and all three remaining tasks
  // are listed.
  expect(shown(today.slice(1))).toEqual([undefined, ['morning', 'yesterday’s day', 'today’s day']]);
});

test('a recurring set takes the place of its first task; the tasks of an event are not grouped', () => {
  const set = { taskSetId: 'S', taskSetName: 'Mở ca', taskSetTotalCount: 4 };
  const { rows } = dispatchBoard(
    {
      ...nothing,
      today: [
        task('single'),
        task('of set', set),
        task('of event', { ...set, taskSetClosedCount: 1, eventInitiationId: 'E' }),
        task('of set too', set),
      ],
    },
    all,
    {},
  );
  // “of set too” moves up to its set, past the event's task, which stays single although it has
  // the same set id.
  expect(idsOf(rows)).toBe('Danh sách tổng của ca, single, set-S, of set, of set too, of event');
  // No closed count was given, so it reads as 0 of 4.
  expect(rows[2]).toMatchObject({ text: 'Bộ «Mở ca» · 0/4 đã đóng' });
  expect(rows.at(-1)).toMatchObject({ taskSetLabel: 'Bộ: 1/4 đã đóng', initiationId: 'E' });
});
