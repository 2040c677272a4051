/*
 * Checks what a task's row says, without rendering it: the pill, the line of times, the person,
 * the marks and the age. Each case changes a few fields of the ordinary task from `vaskTask` and
 * measures against a fixed `NOW`, so the results don't depend on the real clock. Most comparisons
 * go through `rowOf`, which reduces the pill and marks to their labels; colours and line breaks
 * are tested on the raw result.
 */
import { NC } from '@/theme/NC';
import type { VaskTask } from '@/utils/vask/taskRecords';
import { vaskTask } from '../../../test/vaskTask';
import { taskRowContent, type TaskRowOptions } from './taskRowContent';

const NOW = Date.parse('2026-06-15T10:00:00+07:00');
/**
 * The result is in UTC: `inMinutes(90)` gives 04:30Z, which is 11:30 at +07:00.
 */
const inMinutes = (minutes: number) => new Date(NOW + minutes * 60_000).toISOString();
/**
 * Swaps non-breaking spaces for ordinary ones in `meta`, so that the expected texts can be typed
 * normally. `options` is spread after `now`, so a case could also replace the time.
 */
const rowOf = (changed: Partial<VaskTask> = {}, options: TaskRowOptions = {}) => {
  const { pill, meta, person, marks, ...row } = taskRowContent(vaskTask(changed), { now: NOW, ...options });
  return {
    ...row,
    person,
    pill: pill?.label,
    marks: marks.map(({ label }) => label),
    meta: meta.replaceAll('\u00a0', ' '),
  };
};

test('an ordinary row shows its deadline, source, status, person and age', () =>
  expect(rowOf()).toEqual({
    meta: 'Hạn 17:00 · Tạo tự động theo lịch ca',
    pill: 'Đang làm',
    name: 'Nguyễn Thị Lan',
    person: 'Nguyễn Thị Lan · Nhân viên bếp',
    marks: [],
    ago: '2 giờ trước',
  }));

// The last two columns are the pill and the marks. When urgency takes the pill, the status moves
// into the marks, as in "two hours late"; an unassigned task nobody holds has no status in either
// place. An upcoming task ignores its overdue flag, and shows its status only if it has no start
// time to show instead.
test.each<[string, Partial<VaskTask>, TaskRowOptions, string | undefined, string[]]>([
  ['two hours late', { dueAt: inMinutes(-120), overdue: true }, {}, 'Quá hạn 2 giờ', ['Đang làm']],
  ['unassigned and overdue', { status: 'unassigned', assignee: null, overdue: true }, {}, 'Quá hạn', []],
  ['unassigned', { status: 'unassigned', assignee: null }, {}, undefined, []],
  ['to be assigned now', { dueAt: inMinutes(90) }, { assignNow: true }, 'Cần giao ngay còn 1 giờ', ['Đang làm']],
  ['due soon', { dueAt: inMinutes(45) }, {}, 'Sắp tới hạn còn 45 phút', ['Đang làm']],
  ['due later', { dueAt: inMinutes(120) }, {}, 'Đang làm', []],
  ['finished late', { status: 'passed', overdue: true }, {}, 'Đạt', []],
  [
    'upcoming, although marked overdue',
    { status: 'upcoming', appearsAt: inMinutes(60), overdue: true },
    {},
    undefined,
    [],
  ],
  ['upcoming, without a start time', { status: 'upcoming', overdue: true }, {}, 'Sắp tới', []],
  ['in a status that the app doesn’t know', { status: 'on_hold' }, {}, undefined, []],
  ['in a status that the app doesn’t know, and overdue', { status: 'on_hold', overdue: true }, {}, 'Quá hạn', []],
  [
    'with five marks',
    {
      handedOver: true,
      handover: { waitingAtStore: true },
      previouslyOverdue: true,
      submittedLate: true,
      pendingSync: true,
    },
    { extraMarks: [{ label: 'Thiếu người' }] },
    'Đang làm',
    ['Chờ ở cửa hàng', 'Từng trễ', 'Nộp muộn', 'Chưa gửi', 'Thiếu người'],
  ],
])('the pill and marks of a task: %s', (_, changed, options, pill, marks) =>
  expect(rowOf(changed, options)).toMatchObject({ pill, marks }),
);

// The ordinary task is due at 17:00 on 15/06, the day of `NOW`, so its deadline has no date, while
// one on 18/06 does. A task waiting for acceptance shows `approvalDueAt` in place of `dueAt`.
test.each<[string, Partial<VaskTask>, string]>([
  [
    'with a start time',
    { status: 'upcoming', appearsAt: '2026-06-15T07:00:00+07:00' },
    'Bắt đầu 07:00 · hạn 17:00 · Tạo tự động theo lịch ca',
  ],
  ['for the whole day', { daily: true }, 'Hạn 17:00 · Cả ngày · Việc theo ngày'],
  ['due on another day', { dueAt: '2026-06-18T09:00:00+07:00' }, 'Hạn 09:00 18/06 · Tạo tự động theo lịch ca'],
  [
    'waiting for acceptance',
    { status: 'pending_approval', approvalDueAt: '2026-06-15T19:00:00+07:00' },
    'Hạn nghiệm thu 19:00 · Tạo tự động theo lịch ca',
  ],
])('the times of a task %s', (_, changed, meta) => expect(rowOf(changed).meta).toBe(meta));

// Calls `taskRowContent` directly, because `rowOf` would remove the non-breaking spaces under
// test. Splitting at ordinary spaces must give the three pieces: deadline, whole day and source.
test('a line breaks only between its pieces', () =>
  expect(taskRowContent(vaskTask({ daily: true }), { now: NOW }).meta.split(' ')).toHaveLength(3));

test('the person’s line marks a handed-over task, and is empty if the person has no name', () => {
  expect(rowOf({ handedOver: true }).person).toBe('Nguyễn Thị Lan · Nhân viên bếp · Bàn giao');
  expect(rowOf({ assignee: { id: '1', fullName: ' ' } })).toMatchObject({ person: '', name: undefined });
});

// Due in 5 minutes counts as soon; the unchanged task is due in seven hours, so its status colour
// remains.
test('the pill of an urgent task has the colour of its urgency, otherwise that of its status', () => {
  const colorOf = (changed: Partial<VaskTask>) => taskRowContent(vaskTask(changed), { now: NOW }).pill?.color;
  expect([colorOf({ overdue: true }), colorOf({ dueAt: inMinutes(5) }), colorOf({})]).toEqual([
    NC.status.rejected,
    NC.status.pending,
    NC.info.main,
  ]);
});

// Null must survive as a value of its own: only undefined falls back to the creation time.
test('agoAt replaces the creation time as the start of the age, and null hides the age', () => {
  expect(rowOf({}, { agoAt: null }).ago).toBe('');
  expect(rowOf({}, { agoAt: inMinutes(-5) }).ago).toBe('5 phút trước');
});
