/*
 * Checks the pure rules behind the attendance reports: dashboard figures, the team's month, an
 * employee's month and the texts of a shift. Small builders supply a valid record, and each case
 * overrides just the fields it is about. Many cases sit exactly on a limit or use missing and
 * unknown values, since those are the results that a change would most easily alter. The word
 * 'constructor' serves as an unknown status that every plain object inherits as a property, so a
 * careless table lookup would find something.
 */
import type { LeaveBalance } from '../leaves/leavesApi';
import { dashboardFigures, dashboardNumber } from './dashboardFigures';
import {
  annualLeave,
  dailyTone,
  flagsText,
  monthLabel,
  otUsage,
  shiftFigures,
  shiftNote,
  statusTone,
  stripCells,
  summaryNotes,
  timesText,
} from './employee/employeeRules';
import {
  monthCellKind,
  monthListing,
  monthTitle,
  monthTotals,
  periodDates,
  subOf,
  summarizeMonth,
  viNumber,
} from './month/monthRules';
import type {
  AttendanceDailyItem,
  AttendanceGridDay,
  EmployeeAttendanceShift,
  ShiftAttendance,
  TeamDashboardRow,
} from './reportsApi';
import { dayTypeLabel, shiftStatus, shownName } from './shift/shiftTexts';
import { openingDay, topUnitOf, unitItems } from './teamAttendanceRules';
import { teamRowOfDate } from './teamRowOfDate';

describe('the dashboard', () => {
  const row = (more: Partial<TeamDashboardRow>): TeamDashboardRow => ({
    date: '2024-05-01',
    headcount: 10,
    lateCount: 0,
    absentCount: 0,
    totalLeaveHours: 0,
    totalOtHours: 0,
    ...more,
  });
  const thresholds = {
    late_count_threshold: { value: 3 },
    absent_rate_threshold: { value: 10 },
    ot_hours_threshold: { value: 12 },
  };

  test('tiles add up the period, and warn if one of its days is above the threshold', () => {
    // Each day sits exactly on its limits: 3 late, 1 of 10 absent, 12 hours of overtime. The 6
    // late arrivals of the period exceed 3, but no single day does, so nothing is flagged.
    const calm = [
      row({ lateCount: 3, absentCount: 1, totalOtHours: 12 }),
      row({ lateCount: 3, totalLeaveHours: 4.25 }),
    ];
    expect(dashboardFigures(calm, thresholds)).toEqual({
      late: 6,
      isLateHigh: false,
      absent: 1,
      isAbsentHigh: false,
      leaveHours: 4.25,
      otHours: 12,
      isOtHigh: false,
    });
    // Just above each limit: 4 late, 1 of 9 absent, which is about 11.1 percent, and 12.1 hours.
    const bad = [row({ lateCount: 4, absentCount: 1, headcount: 9, totalOtHours: 12.1 })];
    expect(dashboardFigures(bad, thresholds)).toMatchObject({ isLateHigh: true, isAbsentHigh: true, isOtHigh: true });
    // Without thresholds nothing can be too high.
    expect(dashboardFigures(bad, null)).toMatchObject({ isLateHigh: false, isAbsentHigh: false, isOtHigh: false });
    // With a headcount of 0 there is no rate to compare, so two absences raise no flag.
    expect(dashboardFigures([row({ headcount: 0, absentCount: 2 })], thresholds).isAbsentHigh).toBe(false);
  });

  test('numbers have one decimal at most, and a day’s row is found even if its date has a time', () => {
    expect([7.25, 7.04, 12, 1.005].map(dashboardNumber)).toEqual(['7.3', '7', '12', '1']);
    const rows = [row({ date: '2024-05-01T00:00:00Z' }), row({ date: '2024-05-02' })];
    expect(teamRowOfDate(rows, '2024-05-01')).toBe(rows[0]);
    expect(teamRowOfDate(rows, '2024-05-03')).toBeUndefined();
  });
});

describe('a team’s attendance', () => {
  // A past day is kept. A day after the given today, one without zero padding and one that does
  // not exist in the calendar all fall back to today.
  test.each([
    ['2024-05-02', '2024-05-02'],
    ['2024-05-04', '2024-05-03'],
    ['2024-1-5', '2024-05-03'],
    ['2024-02-30', '2024-05-03'],
    ['2023-13-45', '2024-05-03'],
    ['', '2024-05-03'],
  ])('an address with the day "%s" opens %s', (asked, day) => expect(openingDay(asked, '2024-05-03')).toBe(day));

  test('the top unit is the first of the highest level, and the list is indented from that level', () => {
    // A smaller number is a higher level. Of the two units at level 2 the first wins, with id '1',
    // and the indents are 3 − 2 = 1, then 0 and 0, in the order given.
    const units = [3, 2, 2].map((level, index) => ({ id: String(index), name: `Đơn vị ${index}`, code: 'C', level }));
    expect(topUnitOf(units)?.id).toBe('1');
    expect(topUnitOf([])).toBeUndefined();
    expect(unitItems(units).map(({ level }) => level)).toEqual([1, 0, 0]);
  });
});

describe('the month of a team', () => {
  const day = (status: string, lateFlag = false): AttendanceGridDay => ({ status, lateFlag });

  // The columns are the status, the kind when on time and the kind when late. Planned shifts, full
  // days of leave and absences look the same in both.
  test.each([
    ['Đã hoàn thành', 'ok', 'muon'],
    ['Đang làm', 'dang', 'muon'],
    ['Đã xếp ca', 'xep', 'xep'],
    ['Nghỉ phép nửa ngày', 'ok', 'muon'],
    ['Nghỉ phép cả ngày', 'nghi', 'nghi'],
    ['Thiếu chấm ra', 'thieu', 'muon'],
    ['Vắng mặt không phép', 'vang', 'vang'],
    ['constructor', 'none', 'none'],
  ])(
    'a day with the status "%s" is shown as "%s", and if the person was late, as "%s"',
    (status, kind, kindWhenLate) => {
      expect([day(status), day(status, true), undefined].map(monthCellKind)).toEqual([kind, kindWhenLate, 'none']);
    },
  );

  // The keys become 0, 1 and so on instead of dates, which is enough because the sums read only
  // the values.
  const ofDays = (...days: AttendanceGridDay[]) => Object.fromEntries(days.entries());
  // Persons 2 and 3 have equal counts, so only the name can order them. Person 4 has neither name
  // nor code, and person 5 has no days at all.
  const rows = [
    {
      employeeId: '1',
      fullName: 'Bình',
      employeeCode: 'VZ1',
      days: ofDays(day('Nghỉ phép cả ngày'), day('Nghỉ phép nửa ngày')),
    },
    { employeeId: '2', fullName: 'Ân', employeeCode: 'VZ2', days: ofDays(day('Vắng mặt không phép', true)) },
    { employeeId: '3', fullName: 'An', days: ofDays(day('Vắng mặt không phép', true), day('Đã xếp ca')) },
    { employeeId: '4', days: ofDays(day('Thiếu chấm ra')) },
    { employeeId: '5', fullName: 'Châu', days: null },
  ];

  test('the sums of a month, for one person and for all', () => {
    // A full day and a half day of leave make 1.5. The half day also counts as worked, but that
    // figure appears only when there is nothing else to report.
    expect(subOf(summarizeMonth(rows[0]!.days))).toEqual({ text: '1,5 nghỉ phép', tone: null });
    expect(subOf(summarizeMonth(rows[1]!.days))).toEqual({ text: '1 vắng · 1 muộn', tone: 'danger' });
    expect(subOf(summarizeMonth(rows[3]!.days))).toEqual({ text: '1 thiếu chấm ra', tone: 'warning' });
    expect(subOf(summarizeMonth(null))).toEqual({ text: '0 ngày công', tone: null });
    // The 2 days worked are the half day of person 1 and the missing check-out of person 4; both
    // late arrivals fall on absent days.
    expect(monthTotals(rows)).toEqual({ worked: 2, late: 2, absent: 2, missingCheckout: 1, leaveDays: 1.5, people: 5 });
    expect([1.5, 2, 0.25].map(viNumber)).toEqual(['1,5', '2', '0,3']);
  });

  test('people who need attention come first, and a search tells letters with and without marks apart', () => {
    // Joins the ids of each group into one text, so a single comparison checks both membership and
    // order.
    const ids = (search: string) => {
      const { attention, rest } = monthListing(rows, search);
      return [attention, rest].map((entries) => entries.map(({ row }) => row.employeeId).join(''));
    };
    // An comes before Ân by name, and 4 follows because a missing check-out weighs less than an
    // absence.
    expect(ids('')).toEqual(['324', '15']);
    // The spaces and capitals are ignored, yet Ân is not found.
    expect(ids(' AN ')).toEqual(['3', '']);
    // Matches the employee codes, which only persons 1 and 2 have.
    expect(ids('vz')).toEqual(['2', '1']);
  });

  test('a period has 62 days at most, and the title of the present month ends today', () => {
    // Crosses the leap day of 2024 and includes both ends.
    expect(periodDates('2024-02-27', '2024-03-01')).toEqual(['2024-02-27', '2024-02-28', '2024-02-29', '2024-03-01']);
    expect(periodDates('2024-05-02', '2024-05-01')).toEqual([]);
    expect(periodDates('2024-01-01', '2024-03-31')).toHaveLength(62);
    const may = { from: '2024-05-01', to: '2024-05-31' };
    expect(monthTitle(may, '2024-05-17')).toBe('Cả đội · 01–17/05');
    expect(monthTitle(may, '2024-06-17')).toBe('Cả đội · 01–31/05');
  });
});

describe('an employee’s month', () => {
  // In Vietnam, seven hours ahead of UTC, this shift runs from 22:00 to 06:00 the next day, which
  // the expected texts below rely on.
  const shift = (more: Partial<EmployeeAttendanceShift> = {}): EmployeeAttendanceShift => ({
    shiftId: 's',
    employeeId: 'e',
    date: '2024-05-01',
    startTime: '2024-05-01T15:00:00Z',
    endTime: '2024-05-01T23:00:00Z',
    durationHours: 8,
    ...more,
  });

  test('the figures add up all shifts, and the strip has a cell for each, the earliest first', () => {
    // Given with the latest day first, so the strip has to sort them. Two share a day, one has an
    // unknown status and one has none.
    const shifts = [
      shift({ shiftId: 'c', date: '2024-05-03', durationHours: 7.75, status: 'Đang làm' }),
      shift({ shiftId: 'b', date: '2024-05-02', isNightShift: true, status: 'constructor' }),
      shift({ shiftId: 'a', date: '2024-05-02', durationHours: 8.33 }),
    ];
    // 7.75 + 8 + 8.33 = 24.08 hours, shown as 24.1, and one night shift in three is about 33.3
    // percent.
    expect(shiftFigures(shifts)).toEqual({ hours: '24.1', count: 3, night: 1, nightShare: expect.closeTo(33.3, 1) });
    expect(shiftFigures([])).toEqual({ hours: '0', count: 0, night: 0, nightShare: 0 });
    // The cell's date field carries the shift's id, which keeps two shifts of one day distinct.
    // They stay in the order given, b before a, and the label is the day of the month.
    expect(stripCells(shifts).map(({ date, label, tone }) => [date, label, tone])).toEqual([
      ['b', '2', undefined],
      ['a', '2', undefined],
      ['c', '3', 'brand'],
    ]);
    expect(statusTone('Nghỉ phép nửa ngày')).toBe('warning');
    expect(monthLabel({ from: '2024-05-01', to: '' })).toBe('Tháng 5/2024');
  });

  test('the texts of a shift name its hours, the holiday or night, the check-in, and lateness', () => {
    expect(shiftNote(shift({ dayType: 'holiday', isNightShift: true }))).toBe('22:00–06:00 · Lễ · Ca đêm');
    // 00:58 UTC is 07:58 in Vietnam. The second argument of timesText fills the place of the
    // check-out that has not happened.
    const came = shift({ checkInTime: '2024-05-01T00:58:00Z', lateFlag: true, earlyLeaveFlag: true });
    expect([timesText(came, '?'), flagsText(came)]).toEqual(['07:58 → ?', 'Đi muộn · Về sớm']);
  });

  // Pending hours count as used: (35 + 5) / 40 is 100 percent, and a null pending adds nothing.
  // The tone is already 'danger' at 90 percent, and a limit of 0 gives a share of 0 instead of a
  // division by zero.
  test.each([
    [{ used: 28, pending: 0, limit: 40 }, 70, 'warning'],
    [{ used: 35, pending: 5, limit: 40 }, 100, 'danger'],
    [{ used: 36, pending: null, limit: 40 }, 90, 'danger'],
    [{ used: 5, limit: 0 }, 0, 'info'],
  ])('the overtime %j fills %s percent of the quota, in the tone “%s”', (quota, share, tone) =>
    expect(otUsage({ available: 0, ...quota })).toEqual({ share, tone }),
  );

  test('the tone of annual leave depends on the days left, that of a day on absence and lateness', () => {
    const balance = (available: number | null, leaveTypeSlug = 'annual') => [
      { employeeId: 'e', leaveTypeSlug, totalGranted: 12, available } as LeaveBalance,
    ];
    // The share is what has been used: 12 granted with 3 left gives 9 / 12 = 75 percent.
    expect(annualLeave(balance(3), 'e')).toMatchObject({ share: 75, tone: 'purple' });
    expect(annualLeave(balance(2, 'phep_nam'), 'e')?.tone).toBe('danger');
    // An unknown balance is not taken for zero days left, which would have turned the tone to
    // 'danger'.
    expect(annualLeave(balance(null), 'e')).toMatchObject({ available: null, share: 0, tone: 'purple' });
    // Another type of leave or another employee's balance gives null.
    expect([annualLeave(balance(2, 'sick'), 'e'), annualLeave(balance(2), 'other')]).toEqual([null, null]);
    const item = (more: object) => ({ lateCount: 0, earlyLeaveCount: 0, ...more }) as AttendanceDailyItem;
    // Absence outranks lateness on the same day, and leaving early is enough for a warning.
    expect([{ absentFlag: 1, lateCount: 1 }, { earlyLeaveCount: 1 }, {}].map((each) => dailyTone(item(each)))).toEqual([
      'danger',
      'warning',
      'success',
    ]);
  });

  test('the notes say that the period is closed, and leave unknown figures open', () => {
    // The unavailable flag beats the value beside it: neither the 26 days nor the finalized lock
    // may be shown as known.
    const standardWorkingDays = [{ employeeId: 'e', standardWorkingDays: 26, unavailable: true }];
    expect(summaryNotes({ periodLock: { finalized: true, unavailable: true }, standardWorkingDays }, 'e')).toEqual({
      lock: false,
      standard: 'Ngày công chuẩn trong kỳ: —',
    });
    expect(summaryNotes({ periodLock: { finalized: true } }, 'e')).toMatchObject({ lock: 'Kỳ chấm công đã chốt.' });
  });
});

test('a shift’s unknown status or type of day has a text, and an employee without a name is called by their code', () => {
  type Shift = NonNullable<ShiftAttendance['shift']>;
  const status = (text?: string) => shiftStatus({ status: text } as Shift);
  // A known status gets its tone, a missing one reads as still being synchronised, and an unknown
  // one is shown as it came, without a tone.
  expect([status('Đang làm'), status(), status('constructor')]).toEqual([
    { label: 'Đang làm', tone: 'info' },
    { label: 'Đang đồng bộ', tone: 'neutral' },
    { label: 'constructor', tone: null },
  ]);
  expect(['holiday', 'moon', null].map(dayTypeLabel)).toEqual(['Ngày lễ', '—', '—']);
  // The code serves as a name only when no other is given; a name passed as the second argument
  // wins, and without an employee there is nothing to show.
  expect(shownName({ employeeCode: 'VZ1' })).toBe('NV VZ1');
  expect(shownName({ employeeCode: 'VZ1' }, 'An')).toBe('An');
  expect(shownName(null)).toBeUndefined();
});
