/*
 * Checks how tasks are split into the four groups of a board, and how a board becomes the rows of
 * the tab 'mine'. Both tests read one board, built when the module loads from the tasks of
 * 2026-06-15 and those of later days. A fixture sets just the fields that decide its group, and
 * its id says which case it covers.
 */
import type { VaskTask } from '@/utils/vask/taskRecords';
import { vaskTask } from '../../../../test/vaskTask';
import { dayLabel, myShiftBoard, myShiftRows, overdueCount } from './myShiftBoard';

const me = { id: 'me', fullName: 'Tôi' };
const isMe = (id?: string | null) => id === 'me';
const jobTitle = { id: 'cook', name: 'Bếp' };
const task = (id: string, changed: Partial<VaskTask>) => vaskTask({ id, eligibleJobTitles: ['Bếp'], ...changed });
const free = { assignee: null, status: 'unassigned', assignmentMode: 'unassigned_pool' } as const;
const namesOf = (group: VaskTask[]) => group.map(({ id }) => id).join(' ');

const now = [
  task('mine', { assignee: me }),
  task('reported', { assignee: me, status: 'pending_approval' }),
  task('late', { assignee: me, overdue: true }),
  task('done', { assignee: me, status: 'passed', overdue: true }),
  task('later-today', { assignee: me, status: 'upcoming', appearsAt: '2026-06-15T20:00:00+07:00' }),
  task('theirs', {}),
  task('theirs-missed', { status: 'missed_in_shift' }),
  task('free', free),
  task('free-late', { ...free, overdue: true }),
  task('free-by-id', { ...free, eligibleJobTitles: ['cook'] }),
  task('for-waiters', { ...free, eligibleJobTitles: ['Phục vụ'] }),
  task('for-nobody', { ...free, eligibleJobTitles: undefined }),
  task('named-nobody', { ...free, assignmentMode: 'named' }),
];
const tomorrow = { operatingDate: '2026-06-16' };
/**
 * 'tomorrow-begun' ends up in no group: it has no assignee, and its status isn't upcoming. A task
 * of mine, such as 'tomorrow-cancelled', needs no particular status here.
 */
const coming = [
  task('in-two-days', { assignee: me, operatingDate: '2026-06-17' }),
  task('tomorrow-cancelled', {
    ...tomorrow,
    assignee: me,
    status: 'cancelled',
    appearsAt: '2026-06-16T06:00:00+07:00',
  }),
  task('tomorrow-free', { ...tomorrow, ...free, status: 'upcoming' }),
  task('tomorrow-theirs', { ...tomorrow, status: 'upcoming' }),
  task('tomorrow-begun', { ...tomorrow, ...free }),
];
const board = myShiftBoard({ now, coming, isMe, jobTitle });

test('sorts tasks into mine, upcoming, those of others and those that I may claim', () => {
  expect(namesOf(board.active)).toBe('late mine reported');
  // My tasks of other days are shown whatever their status.
  expect(namesOf(board.upcoming)).toBe('later-today tomorrow-free tomorrow-cancelled in-two-days');
  expect(namesOf(board.others)).toBe('theirs');
  // 'free' matches by the name of the job title and 'free-by-id' by its id. Tasks for other titles
  // or for none stay out, as does one in the mode 'named'.
  expect(namesOf(board.unassigned)).toBe('free-late free free-by-id');
  // 'done' is overdue too, but it is finished and so not in `active`; only 'late' counts.
  expect(overdueCount(board.active)).toBe(1);
});

test('each day of upcoming tasks has one label', () => {
  const rows = myShiftRows(board, 'mine', '2026-06-15', 0);
  expect(rows.flatMap((row) => (row.kind === 'day' ? row.label : []))).toEqual([
    'Hôm nay',
    'Ngày mai · 16/06',
    '17/06',
  ]);
  expect(rows.at(-1)).toMatchObject({ kind: 'others', tasks: [{ id: 'theirs' }] });
  expect(dayLabel('2027-01-01', '2026-12-31')).toBe('Ngày mai · 01/01');
});
