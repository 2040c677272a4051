/*
 * Checks the rules for planning and starting overtime: the schemas for a single request and a
 * group assignment, the conversion of picked times, the quota warning, the early-start check and
 * the comparison of plans. The clock is frozen for each test at the first moment of a Vietnamese
 * day, so that "today" and "yesterday" are fixed. The schema tests start from a valid plan and
 * change single fields, comparing the resulting messages in their order.
 */
import type { OtQuota, OtQuotaWindow } from './overtimeApi';
import {
  earlyStartMinutes,
  hoursBetween,
  isSamePlan,
  otAssignSchema,
  otSubmitSchema,
  plannedTimes,
  quotaWarning,
  todayIsoVn,
  writtenClock,
} from './overtimeRules';

const id = '00000000-0000-0000-0000-000000000001';
/**
 * The reason has blanks at both ends, so that the test of the parsed request can see them trimmed.
 */
const plan = {
  date: '2026-05-02',
  type: 'after_shift',
  startTime: '2026-05-02T18:00:00+07:00',
  endTime: '2026-05-02T20:00:00+07:00',
  reason: '  Phục vụ tiệc cưới ',
};
/**
 * The same plan in its two forms: `own` for one employee's request, `group` for an assignment to
 * several.
 */
const own = { employeeId: id, ...plan };
const group = { employeeIds: [id], ...plan };
const late = 'Lý do đăng ký ngày đã qua tối thiểu 10 ký tự';

// 17:00 UTC is midnight in Vietnam, so today is 2 May, the plan's own date, and 1 May is already a
// past day.
beforeEach(() => jest.useFakeTimers({ now: Date.parse('2026-05-01T17:00:00Z') }));
afterEach(() => jest.useRealTimers());

test('the day begins at Vietnam’s midnight', () => {
  expect(todayIsoVn()).toBe('2026-05-02');
  // One second earlier it is 23:59:59 on 1 May in Vietnam.
  jest.setSystemTime(Date.now() - 1000);
  expect(todayIsoVn()).toBe('2026-05-01');
});

// Each row holds the end of the test's name, the fields changed in `own`, and the expected
// messages. The order counts, and so do repeats: a second reason that is too short for a past day
// is reported twice.
test.each<[string, object, string[]]>([
  ['for today needs no second reason', {}, []],
  [
    'without any entry gets a message for each field',
    { employeeId: '', date: '', type: '', startTime: '', endTime: '', reason: '' },
    [
      'employeeId: Hồ sơ nhân viên không hợp lệ',
      'date: Vui lòng chọn ngày tăng ca',
      'type: Vui lòng chọn loại tăng ca',
      'startTime: Vui lòng chọn giờ bắt đầu',
      'endTime: Vui lòng chọn giờ kết thúc',
      'reason: Lý do tối thiểu 10 ký tự',
    ],
  ],
  [
    'for yesterday needs a second reason',
    { date: '2026-05-01' },
    ['backdateReason: Vui lòng nhập lý do đăng ký cho ngày đã qua'],
  ],
  [
    'for yesterday is refused if its second reason is too short, whatever else is wrong',
    { date: '2026-05-01', type: '', backdateReason: ' bận ' },
    ['type: Vui lòng chọn loại tăng ca', `backdateReason: ${late}`, `backdateReason: ${late}`],
  ],
  [
    'for yesterday with a second reason is accepted',
    { date: '2026-05-01', backdateReason: 'Quên đăng ký hôm qua' },
    [],
  ],
  [
    'for a later day is refused if it has a second reason that is too short',
    { date: '2026-05-09', backdateReason: 'x' },
    [`backdateReason: ${late}`],
  ],
  [
    'with a reason of more than 500 characters is refused',
    { reason: 'x'.repeat(501) },
    ['reason: Lý do tối đa 500 ký tự'],
  ],
  [
    'with an end before the start, on a day that doesn’t exist, is accepted',
    { date: '2026-06-31', endTime: '2026-05-02T02:00:00Z' },
    [],
  ],
  [
    'whose times have no seconds, or fractions of them, is refused',
    { startTime: '2026-05-02T18:00+07:00', endTime: '2026-05-02T18:00:00.5Z' },
    ['startTime: Vui lòng chọn giờ bắt đầu', 'endTime: Vui lòng chọn giờ kết thúc'],
  ],
])('an overtime request %s', (_, changes, messages) => {
  // A successful parse has no error, so the list falls back to empty, which is what the accepted
  // rows expect.
  const issues = otSubmitSchema.safeParse({ ...own, ...changes }).error?.issues ?? [];
  expect(issues.map(({ path, message }) => `${String(path[0])}: ${message}`)).toEqual(messages);
});

test('a request is sent with the known fields only, and without blanks around its reason', () => {
  // The extra field `more` must vanish from the result, since toEqual would fail on it.
  expect(otSubmitSchema.parse({ ...own, more: 1 })).toEqual({ ...own, reason: 'Phục vụ tiệc cưới' });
});

test.each<[string, string[], string[]]>([
  ['nobody is refused', [], ['Chọn ít nhất 1 nhân viên']],
  ['the same person twice is accepted', [id, id], []],
  ['an invalid employee id is refused', [id, '7'], ['Hồ sơ nhân viên không hợp lệ']],
  ['51 people is refused', Array<string>(51).fill(id), ['Tối đa 50 nhân viên một lần giao']],
])('an overtime assignment to %s', (_, employeeIds, messages) => {
  // Just the messages are compared here, not the fields they belong to.
  const issues = otAssignSchema.safeParse({ ...group, employeeIds }).error?.issues ?? [];
  expect(issues.map(({ message }) => message)).toEqual(messages);
});

test('both planned times get the picked day; an end that isn’t after the start counts as the next day’s', () => {
  // The picked times carry other years and days on purpose: only their hours and minutes may end
  // up in the plan, joined to the picked date.
  const [startTime, endTime] = [new Date(2020, 0, 1, 22, 5), new Date(2030, 5, 6, 2, 0)];
  // Months count from 0 in the Date constructor, so 4 is May. The end keeps 2 May although 02:00
  // belongs to the following night; hoursBetween is what reads it as the next day.
  expect(plannedTimes({ date: new Date(2026, 4, 2), startTime, endTime })).toEqual({
    date: '2026-05-02',
    startTime: '2026-05-02T22:05:00+07:00',
    endTime: '2026-05-02T02:00:00+07:00',
  });
  // Without a date even the picked start gives an empty text, because a time can't be written
  // without its day.
  expect(plannedTimes({ date: null, startTime, endTime: null })).toEqual({ date: '', startTime: '', endTime: '' });
  // From 22:00 to 02:00 is 4 hours; equal times count as a full day and not as zero.
  expect([hoursBetween('22:00', '02:00'), hoursBetween('18:00', '18:00')]).toEqual([4, 24]);
});

test('planned hours are rounded to tenths, halves upwards', () => {
  // Turns minutes since midnight into "HH:mm": 75 becomes "01:15".
  const clock = (minutes: number) =>
    [Math.floor(minutes / 60), minutes % 60].map((part) => String(part).padStart(2, '0')).join(':');
  // A tenth of an hour is 6 minutes, so adding 3 before the whole division rounds halves up: 3
  // minutes give 0.1 and 2 give 0. Counting in whole minutes keeps floating point errors out of
  // the expected value.
  for (let minutes = 1; minutes < 1440; minutes++)
    expect(hoursBetween('00:00', clock(minutes))).toBe(Math.floor((minutes + 3) / 6) / 10);
});

test('the warning names quotas that would be exceeded, not those that would just be used up', () => {
  // `available` doesn't equal the limit less the used hours here, so the test shows that the
  // warning goes by `available`.
  const fund = (available: number) => ({ limit: 9, used: 0, available });
  const quota: OtQuota = { period: '2026-05', today: fund(2), month: fund(1), year: fund(3) };
  // 3h exceed the 2h left today and the 1h left this month, but exactly use up the 3h of the year,
  // which therefore isn't named.
  expect(quotaWarning(3, quota)).toBe(
    'Đăng ký 3h vượt giới hạn: Quỹ hôm nay chỉ còn 2h (hạn 9h/ngày). Quỹ tháng 2026-05 chỉ còn 1h (hạn 9h/tháng).',
  );
  expect(quotaWarning(1, quota)).toBeUndefined();
  // Funds with a null or absent `available` give no warning, since nothing is known to be
  // exceeded.
  const untold = { available: null } as unknown as OtQuotaWindow;
  expect(quotaWarning(3, { ...quota, today: untold, month: untold, year: {} as OtQuotaWindow })).toBeUndefined();
});

// A set flag decides: true means too early even 5 minutes after the planned start, with the
// minutes held at 0, and false means not too early even 2 hours before. Without a flag, exactly 30
// minutes are still allowed, and 30.5 are reported as 31, rounded up.
test.each([
  [true, -5, 0],
  [false, 120, null],
  [undefined, 30, null],
  [null, 30.5, 31],
  [undefined, 31, 31],
])('flag %p and %p minutes before the plan: %p minutes too early', (earlyStartWarning, minutes, early) => {
  const startTime = '2026-05-02T18:00:00+07:00';
  // The current time is passed in, counted back from the planned start; negative minutes therefore
  // lie after it.
  expect(earlyStartMinutes({ startTime, earlyStartWarning }, Date.parse(startTime) - minutes * 60_000)).toBe(early);
});

test('a plan is recognised in whatever form the service writes its times', () => {
  const sent = { ...plan, type: 'after_shift' } as const;
  // 11:00 UTC is the same moment as 18:00+07:00, so the texts differ but the plans match.
  expect(isSamePlan({ ...sent, startTime: '2026-05-02T11:00:00.000Z' }, sent)).toBe(true);
  expect(isSamePlan({ ...sent, endTime: '2026-05-02T21:00:00+07:00' }, sent)).toBe(false);
  // The clock is taken as written, without converting the zone: 18:30 UTC stays 18:30 and doesn't
  // become 01:30 in Vietnam.
  expect(['2026-05-02T18:30:00Z', '18:30:00', null].map(writtenClock)).toEqual(['18:30', '18:30', '--:--']);
});
