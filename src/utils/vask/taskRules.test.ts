/*
 * Pins down the rules by which store tasks are worded, ranked, grouped and escalated. The cases
 * build tasks with vaskTask and vaskItem, override just the fields that matter, and pass the
 * result to the functions under test. Those that depend on the current time share the fixed NOW,
 * from which inMinutes derives deadlines and assignment times, so results don't depend on when the
 * tests run.
 */
import { vaskItem, vaskTask } from '../../../test/vaskTask';
import { groupDispatchRowsByCadenceSet, matchesMyJobTitle, sortDispatchTasks } from './dispatchLists';
import { escalationClock, escalationReasonTone, isEscalationUrgent, sortEscalations } from './escalations';
import { shouldShowNoResultReminder } from './noResultReminder';
import type { VaskEscalation } from './operationRecords';
import { vaskSessionLabel, vaskSessionLabelsById, vaskTaskFrameLabel } from './sessionLabels';
import type { VaskTask } from './taskRecords';
import { vaskHandoverDoneSummary, vaskHandoverLabel, vaskPersonLine } from './taskTexts';
import { formatVaskAgo, formatVaskDue, formatVaskMoment, isSameTime, vaskSpan } from './vaskTime';
import { vaskUrgency } from './vaskUrgency';

const NOW = Date.parse('2026-06-15T10:00:00+07:00');
/**
 * Positive minutes lie after NOW, negative ones before it.
 */
const inMinutes = (minutes: number) => new Date(NOW + minutes * 60_000).toISOString();
const AN_ID = '0f8fad5b-d9cb-469f-a165-70867728950e';

describe('times', () => {
  // Minutes are rounded first and then cut down to whole hours or days: 59.6 becomes 60 and reads
  // "1 giờ", while 1439 is one minute short of a day and stays at "23 giờ". Negative spans count
  // as 0.
  test.each([
    [59.4, '59 phút'],
    [59.6, '1 giờ'],
    [1439, '23 giờ'],
    [2879, '1 ngày'],
    [-5, '0 phút'],
  ])('%d minutes are %s', (minutes, text) => expect(vaskSpan(minutes)).toBe(text));

  test('a time is shown without its date only on the reference day, in Vietnam’s time zone', () => {
    // 17:30 UTC is 00:30 on the next day in Vietnam, so the matching reference day is 2 January,
    // not the 1 January in the text.
    const at = '2026-01-01T17:30:00Z';
    expect(formatVaskMoment(at, '2026-01-02')).toBe('00:30');
    expect(formatVaskMoment(at, '2026-01-01')).toBe('00:30 02/01');
    expect(formatVaskMoment(at)).toBe('00:30 02/01');
    expect(formatVaskDue(at, '2026-01-02', 'Hạn nghiệm thu')).toBe('Hạn nghiệm thu 00:30');
    // For a text that isn't a time the prefix is dropped too, so no lone "Hạn" is shown.
    expect(formatVaskDue('Ca 2', '2026-01-02')).toBe('');
  });

  test('times that differ only in fractions of a second are the same', () => {
    expect(isSameTime('2026-01-01T03:00:00Z', '2026-01-01T10:00:00.999+07:00')).toBe(true);
    // Seconds are cut, not rounded: these two are 1 ms apart but fall into different seconds.
    expect(isSameTime('2026-01-01T03:00:01Z', '2026-01-01T03:00:00.999Z')).toBe(false);
    // Two missing times both count as second 0 and are therefore equal.
    expect(isSameTime(undefined, null)).toBe(true);
  });

  // The row with -90 is a time 90 minutes ahead of NOW, as when clocks disagree; it reads "vừa
  // xong" like anything under one minute old.
  test.each([
    [0.5, 'vừa xong'],
    [-90, 'vừa xong'],
    [90, '1 giờ trước'],
  ])('%d minutes ago: %s', (minutes, text) => expect(formatVaskAgo(inMinutes(-minutes), NOW)).toBe(text));
});

describe('urgency', () => {
  const IN_PROGRESS = { status: 'in_progress', overdue: false, now: NOW };
  // The checks run in a fixed order: a finished status, the overdue mark, assignNow, and last the
  // time left. That is why a task missed in its shift stays normal although it is marked overdue,
  // and why "Quá hạn" wins over "Cần giao ngay". With assignNow the 60-minute limit doesn't apply,
  // so 90 minutes left still gives the level "overdue".
  test.each<[string, Parameters<typeof vaskUrgency>[0], string, string, string]>([
    ['60 minutes left', { ...IN_PROGRESS, dueAt: inMinutes(60) }, 'soon', 'Sắp tới hạn', 'còn 1 giờ'],
    ['61 minutes left', { ...IN_PROGRESS, dueAt: inMinutes(61) }, 'normal', '', ''],
    [
      'deadline just passed, but not yet marked overdue',
      { ...IN_PROGRESS, dueAt: inMinutes(-1) },
      'soon',
      'Sắp tới hạn',
      '',
    ],
    ['no deadline', IN_PROGRESS, 'normal', '', ''],
    [
      'to be assigned now',
      { ...IN_PROGRESS, dueAt: inMinutes(90), assignNow: true },
      'overdue',
      'Cần giao ngay',
      'còn 1 giờ',
    ],
    [
      'overdue, and to be assigned now',
      { ...IN_PROGRESS, dueAt: inMinutes(-120), overdue: true, assignNow: true },
      'overdue',
      'Quá hạn',
      '2 giờ',
    ],
    [
      'marked overdue, although 5 minutes are left',
      { ...IN_PROGRESS, dueAt: inMinutes(5), overdue: true },
      'overdue',
      'Quá hạn',
      '',
    ],
    [
      'missed in its shift',
      { status: 'missed_in_shift', overdue: true, now: NOW, dueAt: inMinutes(-9) },
      'normal',
      '',
      '',
    ],
  ])('the urgency of a task: %s', (_, facts, level, label, detail) =>
    expect(vaskUrgency(facts)).toEqual({ level, label, detail }),
  );
});

// A row's changes are spread after the default assignment 15 minutes ago, so they can replace it.
// Exactly 15 minutes is already due, 14.9 is not.
test.each<[string, Partial<VaskTask>, { isMine: boolean; hasLocalResult?: boolean }, boolean]>([
  ['shown 15 minutes after the assignment', {}, { isMine: true }, true],
  ['not shown in the first 15 minutes after the assignment', { assignedAt: inMinutes(-14.9) }, { isMine: true }, false],
  ['not shown for a colleague’s task', {}, { isMine: false }, false],
  ['not shown if this phone has a result', {}, { isMine: true, hasLocalResult: true }, false],
  ['not shown if the task has a result', { daCoKetQua: true }, { isMine: true }, false],
  ['not shown for a task reported as done', { status: 'pending_approval' }, { isMine: true }, false],
])('the reminder to record a result is %s', (_, changed, viewer, isDue) =>
  expect(
    shouldShowNoResultReminder(vaskTask({ assignedAt: inMinutes(-15), ...changed }), { ...viewer, now: NOW }),
  ).toBe(isDue),
);

test('a row names who does a task or may take it, and never shows an id', () => {
  const lineOf = (changed: Partial<VaskTask>, title?: string) =>
    vaskPersonLine(vaskTask(changed), { unassignedTitle: title }).line;
  expect(lineOf({})).toBe('Nguyễn Thị Lan · Nhân viên bếp');
  // The name is trimmed, and a job title that is an id is left out together with its separator.
  expect(lineOf({ assignee: { id: '1', fullName: ' Lan ', jobTitle: AN_ID } })).toBe('Lan');
  expect(lineOf({ assignee: null, eligibleJobTitles: [AN_ID, 'Phục vụ', 'Thu ngân'] })).toBe(
    'Chưa ai nhận · Phục vụ, Thu ngân',
  );
  // The title passed by the caller is used only because no eligible title is readable.
  expect(lineOf({ assignee: null, eligibleJobTitles: [AN_ID] }, 'Bếp trưởng')).toBe('Chưa ai nhận · Bếp trưởng');
  expect(lineOf({ assignee: null, eligibleJobTitles: [] })).toBe('Chưa ai nhận');
});

test('a handed-over task shows where it went and what has been done', () => {
  const progress = { itemsWithResult: 2, totalItems: 5, evidenceCount: 3 };
  // Waiting at the store takes precedence over the receiving session, so toSessionCode has no
  // effect on the label here.
  const waiting = vaskTask({ handedOver: true, handover: { waitingAtStore: true, toSessionCode: 'x', progress } });
  expect(vaskHandoverLabel(waiting)).toBe('Bàn giao · Chờ ở cửa hàng');
  expect(vaskHandoverDoneSummary(waiting)).toBe('Ca trước đã làm 2/5 đầu việc · 3 bằng chứng');
  // Without progress from the service the count comes from the checklist, where the item without
  // an outcome isn't counted: 1 of 2.
  const checklist = [vaskItem(), vaskItem({ outcome: null })];
  expect(vaskHandoverDoneSummary(vaskTask({ handedOver: true, checklist }))).toBe('Đã ghi 1/2 đầu việc');
  expect(vaskHandoverDoneSummary(vaskTask({ checklist }))).toBeUndefined();
  // A handover record alone isn't enough: without handedOver there is no label.
  expect(vaskHandoverLabel(vaskTask({ handover: { toSessionCode: 'x' } }))).toBeUndefined();
});

test('a shift is named by its times, else by a name that people can read', () => {
  // Midnight UTC is 07:00 in Vietnam, the start that the first label shows.
  const start = '2026-06-15T00:00:00Z';
  expect(vaskSessionLabel({ start, end: '2026-06-15T15:00:00+07:00', name: 'Ca sáng' })).toBe('Ca 07:00–15:00');
  // With no end the times can't form a range, so the trimmed name is used.
  expect(vaskSessionLabel({ start, name: ' Ca sáng ' })).toBe('Ca sáng');
  // A name that contains an id, even behind a prefix, gives way to the general text, as does the
  // one with a "|" below.
  expect(vaskSessionLabel({ name: `ca-${AN_ID}` })).toBe('Phiên ca');
  expect(vaskSessionLabel({ name: 'sáng|1' })).toBe('Phiên ca');
  expect(vaskTaskFrameLabel(vaskTask({ daily: true }))).toBe('Cả ngày');

  const at = (hour: string) => `2026-06-15T${hour}:00+07:00`;
  const inSession = (id: string, from?: string, to?: string) =>
    vaskTask({ shiftSession: { id }, sessionStart: from && at(from), sessionEnd: to && at(to) });
  // Tasks of one session are merged to the earliest start and the latest end: 08:00–11:00 and
  // 07:00–10:00 give 07:00–11:00. Sessions keep the order in which they first appear, and the task
  // without times changes nothing.
  const labels = vaskSessionLabelsById([
    inSession('b', '15:00', '22:00'),
    inSession('a', '08:00', '11:00'),
    inSession('a', '07:00', '10:00'),
    inSession('a'),
    vaskTask(),
  ]);
  expect([...labels]).toEqual([
    ['b', 'Ca 15:00–22:00'],
    ['a', 'Ca 07:00–11:00'],
  ]);
});

describe('dispatch', () => {
  test('late tasks come first and finished ones last, otherwise in their order', () => {
    // D is both overdue and cancelled; being finished counts more, so it goes to the end behind A,
    // which preceded it in the list.
    const tasks = [
      vaskTask({ id: 'A', status: 'passed' }),
      vaskTask({ id: 'B' }),
      vaskTask({ id: 'C', overdue: true }),
      vaskTask({ id: 'D', overdue: true, status: 'cancelled' }),
      vaskTask({ id: 'E' }),
    ];
    expect(sortDispatchTasks(tasks).map(({ id }) => id)).toEqual(['C', 'B', 'E', 'A', 'D']);
  });

  test('a recurring set is one row in place of its first task', () => {
    const inSet = { taskSetId: 'S', taskSetName: 'Mở cửa', taskSetClosedCount: 1, taskSetTotalCount: 3 };
    // Tasks 2 and 5 share one row at the position of task 2. Task 3 belongs to an event and task 4
    // has no set name, so both stay single despite the same set id.
    const rows = groupDispatchRowsByCadenceSet([
      vaskTask({ id: '1' }),
      vaskTask({ id: '2', ...inSet }),
      vaskTask({ id: '3', ...inSet, eventInitiationId: 'party' }),
      vaskTask({ id: '4', ...inSet, taskSetName: null }),
      vaskTask({ id: '5', ...inSet }),
    ]);
    expect(rows.map((row) => (row.kind === 'set' ? row.tasks.map(({ id }) => id) : row.task.id))).toEqual([
      '1',
      ['2', '5'],
      '3',
      '4',
    ]);
    // The counts are those the tasks carry, not the number of grouped rows: the total is 3
    // although two tasks are in the row.
    expect(rows[1]).toMatchObject({ setId: 'S', name: 'Mở cửa', closed: 1, total: 3 });
  });

  test('a task can be taken by people with its job title, matched by id or name', () => {
    const task = vaskTask({ eligibleJobTitles: ['Phục vụ', ''] });
    expect(matchesMyJobTitle(task, 'id', 'Phục vụ')).toBe(true);
    // A viewer without a job title must not match the empty entry in the list.
    expect(matchesMyJobTitle(task, '', undefined)).toBe(false);
  });
});

describe('escalations', () => {
  const escalation = (minutesUntilEscalate?: number | null, changed: Partial<VaskEscalation> = {}): VaskEscalation => ({
    id: '1',
    taskId: 'task-1',
    taskName: 'Kho lạnh',
    location: { name: 'Velm' },
    tierLevel: 2,
    reason: [],
    acknowledged: false,
    minutesUntilEscalate,
    ...changed,
  });

  test('the task that escalates next comes first', () =>
    expect(
      sortEscalations([escalation(30), escalation(null), escalation(5)]).map((one) => one.minutesUntilEscalate),
    ).toEqual([5, 30, null]));

  // The countdown is urgent from 0 to 60 minutes inclusive. At 61 the text is still "1 giờ"
  // because hours are cut down, but the urgency is gone. Acknowledging keeps the text and removes
  // the urgency, a negative or missing time gives no clock, and toppedOut replaces the countdown
  // even with 5 minutes left.
  test.each([
    [escalation(0), 'Còn 0 phút trước khi leo nấc', true],
    [escalation(60), 'Còn 1 giờ trước khi leo nấc', true],
    [escalation(61), 'Còn 1 giờ trước khi leo nấc', false],
    [escalation(5, { acknowledged: true }), 'Còn 5 phút trước khi leo nấc', false],
    [escalation(-5), undefined, false],
    [escalation(null), undefined, false],
    [escalation(5, { toppedOut: true }), 'Đã tới đỉnh thang — không leo tiếp', false],
  ])('the countdown to an escalation, case %#', (one, text, isUrgent) => {
    expect(escalationClock(one)?.text).toBe(text);
    expect(isEscalationUrgent(one)).toBe(isUrgent);
  });

  test('the most serious reason decides the colour of an escalation', () => {
    // The graver reason stands second, so the result can't come from just taking the first.
    expect(escalationReasonTone(['Quá hạn nghiệm thu', 'Không đạt'])).toBe('danger');
    // "constructor" is a property name that plain objects inherit; it must be treated as an
    // unknown reason.
    expect(escalationReasonTone(['constructor'])).toBe('neutral');
  });
});
