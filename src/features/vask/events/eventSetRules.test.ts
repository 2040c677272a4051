/*
 * Checks the rules of event sets from end to end: template data become form rows, rows give
 * deadlines and blockers, and parsed input becomes the request. Further tests cover sorting,
 * labels, the comparison of timings, the choice of a store, and the derived view of a set. Dates
 * are built in local time but compared with UTC texts, so the expectations hold only where local
 * time is UTC+7.
 */
import type { VaskEventTaskTemplateSet, VaskEventTemplateTask } from '@/utils/vask/operationRecords';
import { formatVaskDue, vaskIctDay } from '@/utils/vask/vaskTime';
import { vaskTask } from '../../../../test/vaskTask';
import { summarizeBlockers } from '../create/formBlockers';
import {
  createFormBlockers,
  type DeadlineRow,
  deadlineRowsOf,
  eventLocationLabel,
  formatEventDateTime,
  initiationOf,
  isSameTiming,
  khoiTaoBoSuKienSchema,
  pendingDecisionTasks,
  placeInForm,
  resolveDueAt,
  sortEventSetTasks,
  withStore,
} from './eventSetRules';
import { eventSetView } from './eventSetView';

/**
 * Months count from 0, so this is 5 March, 18:00 local time, or 11:00 UTC in Vietnam.
 */
const event = new Date(2026, 2, 5, 18);
/**
 * A complete row that passes the schema: closed by itself, due 30 minutes before the event. Each
 * case changes only what it is about.
 */
const row = (changed: Partial<DeadlineRow> = {}): DeadlineRow => ({
  workTemplateId: 'w',
  name: 'Dọn bếp',
  closingMethod: 'auto',
  anchor: 'before_event',
  offsetMinutes: 30,
  ...changed,
});

// The day appears only if it differs from the event's: 1200 minutes are 20 hours, so 18:00 goes
// back to 22:00 on 4 March, and 360 minutes later is midnight on 6 March. In the last case 1e15
// minutes are 6e19 ms, far beyond what a `Date` can hold, so there is no deadline and no text.
test.each<[Partial<DeadlineRow>, string]>([
  [{ offsetMinutes: 120 }, 'Hạn hoàn thành 16:00'],
  [{ offsetMinutes: 1200 }, 'Hạn hoàn thành 22:00 04/03'],
  [{ offsetMinutes: 0 }, 'Hạn hoàn thành 18:00'],
  [{ anchor: 'after_event', offsetMinutes: 360 }, 'Hạn hoàn thành 00:00 06/03'],
  [{ anchor: 'fixed_time', fixedTime: '07:30' }, 'Hạn hoàn thành 07:30'],
  [{ offsetMinutes: undefined }, ''],
  [{ offsetMinutes: 1e15 }, ''],
])('the deadline of %j', (changed, expected) =>
  expect(formatVaskDue(resolveDueAt(row(changed), event), vaskIctDay(event.getTime()), 'Hạn hoàn thành')).toBe(
    expected,
  ),
);

const input = (rows: DeadlineRow[]) => ({
  eventTaskTemplateSetId: 's',
  eventTime: event as Date | undefined,
  eventLocation: { type: 'store', locationId: 'store' },
  taskDeadlines: rows,
});
/**
 * Runs the real schema first, so a change to its rules or messages shows up here, too. `values` is
 * loosely typed to let incomplete forms in.
 */
const blockersOf = (values: object, rows: DeadlineRow[] = [], hasSet = true) =>
  createFormBlockers(khoiTaoBoSuKienSchema.safeParse(values), rows, hasSet);

test('minutes that a template set leaves out are empty, not 0', () => {
  // The cast admits what a service may send in spite of the type, such as null or minutes as text.
  const task = (changed: object) =>
    ({
      workTemplateId: 'w',
      name: 'Dọn bếp',
      closingMethod: 'approval',
      eligibleJobTitles: [],
      ...changed,
    }) as unknown as VaskEventTemplateTask;
  // Three kinds of gaps: a suggestion with null minutes, no suggestion at all, and minutes as text
  // beside a time with seconds.
  const rows = deadlineRowsOf({
    id: 's',
    name: '',
    taskCount: 3,
    tasks: [
      task({ suggestedDeadline: { anchor: 'before_event', offsetMinutes: null, fixedTime: null } }),
      task({ suggestedDeadline: null, suggestedApprovalDueMinutesAfterComplete: null }),
      task({
        closingMethod: 'auto',
        suggestedDeadline: { anchor: 'fixed_time', offsetMinutes: '45', fixedTime: '07:30:00' },
      }),
    ],
  });
  // Tasks that need acceptance fall back to 120 minutes, while the one that closes by itself gets
  // none. "45" becomes 45, and "07:30:00" loses its seconds.
  expect(rows).toMatchObject([
    { offsetMinutes: undefined, approvalDueMinutesAfterComplete: 120 },
    { anchor: 'before_event', approvalDueMinutesAfterComplete: 120 },
    { offsetMinutes: 45, fixedTime: '07:30', approvalDueMinutesAfterComplete: undefined },
  ]);
  // The first two rows both lack their minutes, but as they have the same name, the identical text
  // appears once.
  expect(blockersOf(input(rows), rows)).toEqual(['Dọn bếp: Nhập số phút']);
  expect(deadlineRowsOf({ id: 's', name: '', taskCount: 0, tasks: null } as VaskEventTaskTemplateSet)).toEqual([]);
});

test('a note says what still prevents the set from being started', () => {
  const empty = { ...input([]), eventTaskTemplateSetId: '', eventTime: undefined };
  // The empty task list isn't mentioned as long as no set is chosen, because choosing one is what
  // fills it.
  expect(blockersOf(empty, [], false)).toEqual(['Chọn bộ công việc mẫu theo sự kiện', 'Chọn thời gian sự kiện']);
  expect(blockersOf(input([]))).toEqual(['Bộ chưa có công việc nào']);
  // The first row still has 30 minutes from the base row, which don't make up for the missing
  // fixed time. The second lacks both its minutes and its acceptance deadline.
  const rows = [
    row({ anchor: 'fixed_time' }),
    row({ name: 'Lau sàn', closingMethod: 'approval', offsetMinutes: undefined }),
  ];
  const blockers = blockersOf({ ...input(rows), eventTime: undefined }, rows);
  // A missing event time doesn't hide the complaints of the rows. These carry the task's name in
  // front, so that two tasks can be told apart.
  expect(blockers).toEqual([
    'Chọn thời gian sự kiện',
    'Dọn bếp: Chọn giờ cố định',
    'Lau sàn: Nhập số phút',
    'Lau sàn: Công việc đi đường nghiệm thu — nhập hạn nghiệm thu',
  ]);
  expect(summarizeBlockers(blockers)).toMatch(/ · và 1 phần nữa$/);
});

test('the request to start a set has each deadline in UTC, and only the people who were chosen', () => {
  const rows = [
    row({ anchor: 'fixed_time', fixedTime: '09:00', assigneeId: 'lan' }),
    row({ workTemplateId: 'v', closingMethod: 'approval', approvalDueMinutesAfterComplete: 60 }),
  ];
  const sent = initiationOf(khoiTaoBoSuKienSchema.parse(input(rows)), 'store');
  // 09:00 on the event's day is 02:00 UTC; 30 minutes before 18:00 is 17:30, or 10:30 UTC. The
  // unused offset of the first row is sent all the same. The second row has no assignee and
  // therefore no entry in `assignments`.
  expect(sent).toMatchObject({
    eventTime: '2026-03-05T11:00:00.000Z',
    taskDeadlines: [
      { offsetMinutes: 30, fixedTime: '09:00', dueAt: '2026-03-05T02:00:00.000Z' },
      { dueAt: '2026-03-05T10:30:00.000Z', approvalDueMinutesAfterComplete: 60 },
    ],
    assignments: [{ workTemplateId: 'w', assigneeId: 'lan' }],
  });
});

test('overdue tasks come first, then those that wait for acceptance', () => {
  const tasks = [
    vaskTask({ id: 'open' }),
    vaskTask({ id: 'waits', status: 'pending_approval' }),
    vaskTask({ id: 'late', overdue: true }),
    vaskTask({ id: 'passed', status: 'passed', overdue: true }),
    vaskTask({ id: 'missed', status: 'missed_in_shift', overdue: true }),
  ];
  const ids = (found: { id: string }[]) => found.map(({ id }) => id).join(' ');
  // Being overdue counts only for unfinished tasks, so "passed" and "missed" stay behind "open",
  // in the order they came in.
  expect(ids(sortEventSetTasks(tasks))).toBe('late waits open passed missed');
  // Filtering doesn't sort: the open tasks keep the order of the input.
  expect(ids(pendingDecisionTasks(tasks))).toBe('open waits late');
});

test('an event’s time is shown in Vietnamese time, and its place by name', () => {
  // 17:30 UTC plus 7 hours is 00:30 on the next day. An empty time gives a dash.
  expect([formatEventDateTime('2025-03-04T17:30:00Z'), formatEventDateTime('')]).toEqual(['05/03/2025 00:30', '—']);
  // The store without an ID must neither match nor cause a failure.
  const stores = [{}, { id: 'a', name: 'Velm A' }];
  expect(eventLocationLabel({ type: 'customer_address', address: '  ' }, stores)).toBe('Địa điểm của khách');
  expect(eventLocationLabel({ type: 'store', locationId: 'a' }, stores)).toBe('Velm A');
  expect(eventLocationLabel({ type: 'store', locationId: 'b' }, stores)).toBe('Cửa hàng');
});

test('a started set is recognised although the service stores only whole seconds', () => {
  const at = (eventTime: string) => ({ eventTime, eventLocation: { type: 'store', locationId: 'a' } as const });
  // Sent with milliseconds and in UTC, while the stored time has whole seconds and an offset of 7
  // hours. Both mean 11:00:07 UTC; one second more is another time.
  const sent = at('2026-03-05T11:00:07.321Z');
  expect(isSameTiming(at('2026-03-05T18:00:07+07:00'), sent)).toBe(true);
  expect(isSameTiming(at('2026-03-05T18:00:08+07:00'), sent)).toBe(false);
});

test('a form sends the store that its field shows', () => {
  // Neither "gone" nor an empty ID is among the stores, so both give way to the shown store "b".
  const at = (locationId: string) => placeInForm({ type: 'store', locationId }, [{ id: 'a' }, { id: 'b' }], 'b');
  expect([at('a'), at('gone'), at('')]).toMatchObject([{ locationId: 'a' }, { locationId: 'b' }, { locationId: 'b' }]);
  // Unlike `placeInForm`, this fills in only an empty ID; an unknown store is left as it is.
  const held = (locationId: string) => withStore({ type: 'store', locationId }, 'a');
  expect([held(''), held('gone')]).toMatchObject([{ locationId: 'a' }, { locationId: 'gone' }]);
});

// Zero of zero closed tasks isn't done, and a cancelled set isn't done even with all five closed.
test.each([
  ['in_progress', 'active', 0, 0, [false, false]],
  ['in_progress', 'active', 5, 5, [true, false]],
  ['done', 'cancelled', 5, 5, [false, true]],
] as const)('a set that is %s and %s, %i of %i closed', (status, state, closed, total, expected) => {
  const view = eventSetView(
    {
      initiation: {
        id: 'i',
        status: state,
        eventTime: '2026-03-05T11:00:00Z',
        eventLocation: { type: 'customer_address', address: '12 Lê Duẩn' },
        initiatedBy: {},
        initiatedAt: '',
        cancelReason: 'Mưa',
      },
      taskSet: { name: 'Tiệc', status, closedTaskCount: closed, totalTaskCount: total },
      tasks: [],
    },
    [],
    '2026-03-05',
  );
  expect([view.isDone, view.isCancelled]).toEqual(expected);
  // The given day is the day of the event, so the headline has no date; 11:00 UTC is shown as
  // 18:00.
  expect([view.headline, view.cancelText]).toEqual(['18:00 · 12 Lê Duẩn', 'Lý do: Mưa']);
});
