/*
 * Feeds small hand-made records to the parsers and checks counts, clock times, attendance status,
 * grouping and history rows. The records of the shift and grouping tests come from one helper,
 * which takes a new id from a counter that the whole file shares. Expected moments are built from
 * local date parts, so they hold in the time zone of the machine that runs the tests.
 */
import { type RawStaffShift, ShiftType } from '@/services/apis/staffShiftApi';
import {
  parseAndGroupStaffShiftList,
  parseShiftHistorySections,
  parseStaffShift,
  parseStaffShiftStatistics,
} from './staffShiftParsers';

test('counts are read from numbers and texts; a missing one is 0', () =>
  expect(parseStaffShiftStatistics({ total_checkin: '12', total_late_checkin: 3 })).toEqual({
    totalCheckIn: 12,
    totalLateCheckIn: 3,
    totalUnCheckIn: 0,
  }));

/**
 * Keeps rising across the tests, so an expected result shouldn't name a particular shift id.
 */
let lastId = 0;
/**
 * A null department or user gives a record without one, as the grouping must cope with both.
 * `more` is spread last, so it can replace any default.
 */
const shift = (
  department: number | string | null,
  user: number | string | null,
  more: Partial<RawStaffShift> = {},
) => ({
  id: ++lastId,
  user_id: 1,
  date: '2026-03-05',
  user: user === null ? null : { id: user, name: `Người ${user}` },
  shift: {
    id: 1,
    name: 'Ca đêm',
    department: department === null ? null : { id: department, name: `Tổ ${department}` },
  },
  ...more,
});

test('all times of a night shift are on the shift’s day, and a missing one is midnight', () => {
  const night = parseStaffShift(shift(1, 1, { shift_start_time: '22:00:00', shift_end_time: '06:30' }));
  // `Date` counts months from 0, so 2 is March. The late start was left out of the record and
  // therefore falls on 00:00.
  expect([night.shiftStartTime, night.shiftEndTime, night.shiftLateStartTime]).toEqual([
    new Date(2026, 2, 5, 22),
    new Date(2026, 2, 5, 6, 30),
    new Date(2026, 2, 5),
  ]);
});

// In the last row the check-in is an empty text, which counts as no check-in even though a
// check-out exists.
test.each([
  [null, null, 'notCheckIn'],
  ['08:00:00', null, 'checkedIn'],
  ['08:00:00', '16:00:00', 'checkedOut'],
  ['', '16:00:00', 'notCheckIn'],
])('the status after a check-in at %s and a check-out at %s', (check_in_time, check_out_time, status) =>
  expect(parseStaffShift(shift(1, 1, { check_in_time, check_out_time })).checkInStatus).toBe(status),
);

test('departments and people are sorted by numeric id; other ids follow in the service’s order', () => {
  const raw = [
    shift('kho', 4),
    shift(12, 9),
    shift('3', 'b'),
    shift(7, 1),
    shift(3, 10),
    shift(3, '9'),
    shift('bar', 1),
    shift(3, 9),
    shift(null, 9),
    shift(3, null),
  ];
  const { list, grouped } = parseAndGroupStaffShiftList(raw);
  // The two records without a department or a person stay in the list and are missing only from
  // the groups.
  expect(list).toHaveLength(10);
  expect(grouped.map(({ department }) => String(department.id))).toEqual(['3', '7', '12', 'kho', 'bar']);
  // Person 9 comes as '9' and then as 9: one group with two shifts, which keeps the id as first
  // seen. Sorting as text would put 10 before 9.
  expect(grouped[0]!.groupByStaff.map(({ staff, shifts }) => [staff.id, shifts.length])).toEqual([
    ['9', 2],
    [10, 1],
    ['b', 1],
  ]);
});

test('rows are parsed by the requested status', () => {
  const user = { user_name: 'An', check_in_time: '08:01:00', shift_name: 'Ca sáng', shift_start_time: '08:00:00' };
  const raw = [{ name: 'Đúng giờ', total: 1, user_list: [user] }];
  expect(parseShiftHistorySections(raw, ShiftType.checkedIn)[0]!.userList).toEqual([
    { userName: 'An', departmentName: '', checkInTime: '08:01:00' },
  ]);
  expect(parseShiftHistorySections(raw, ShiftType.notCheckIn)[0]!.userList).toEqual([
    { userName: 'An', shiftName: 'Ca sáng', shiftStart: '08:00:00', shiftEnd: '' },
  ]);
  expect(parseShiftHistorySections(null, ShiftType.checkedIn)).toEqual([]);
});
