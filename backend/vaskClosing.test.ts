/*
 * Tests a store's sessions, closing ledger, dispatch list, bulk cancels and plan through the app's
 * own API functions, against a back end started for the tests. The tests put records straight into
 * the shared stores such as `tasks` and `shifts`, and read them back through the API. Some answers
 * also go through the screens' own rules, such as `ledgerView` and `planDayBadge`, so both sides
 * are checked together. Every test starts from a reset back end with the manager signed in, and
 * signs in somebody else where it needs to.
 */
import {
  getShiftClosingLedger,
  getShiftSessions,
  getTaskPlan,
  type ShiftSessionsOf,
} from '@/features/vask/data/operationsApi';
import { decideBulkCancelRequest, requestBulkCancel } from '@/features/vask/data/reviewApi';
import { getShiftDispatchList, getShiftTaskList } from '@/features/vask/data/tasksApi';
import { effectiveSession, ledgerView } from '@/features/vask/ledger/ledgerView';
import { planDayBadge } from '@/features/vask/plan/planRules';
import { unwrapHrmList } from '@/utils/hrm/hrmEnvelope';
import { resetBackEnd, signInAs, startBackEnd, stopBackEnd } from '../test/backEnd';
import { uuid, vnDay } from './data/hrmEmployees';
import { shifts } from './data/hrmShifts';
import { bulkCancels } from './data/vaskRequests';
import { sessionBefore, sessionNow, sessionsOn, storeNumber, type SessionRecord } from './data/vaskStores';
import { tasks } from './data/vaskTasks';
import { placeTask, type PlacedTask } from './data/vaskTaskMaking';

const store = storeNumber(1);
/**
 * Employee numbers, as `signInAs` and `uuid` take them.
 */
const [waiter, manager] = [1, 4];
const today: ShiftSessionsOf = { locationId: store, operatingDate: vnDay() };

beforeAll(startBackEnd);
afterAll(stopBackEnd);
beforeEach(async () => {
  await resetBackEnd();
  await signInAs(manager);
});

/**
 * Puts a task straight into the store, past the API and its checks, and returns its id.
 */
const place = (placed: PlacedTask) => {
  const task = placeTask(placed);
  tasks.value.push(task);
  return task.id;
};
/**
 * The ledger's `shiftSessionId` takes the session's code, not its id.
 */
const ledgerOf = async ({ code, operatingDate }: SessionRecord) =>
  (await getShiftClosingLedger({ locationId: store, operatingDate, shiftSessionId: code })).data.data!;
/** The groups of each task on the ledger. A task that appears twice has two. */
async function groupsOn(session: SessionRecord) {
  const groups = new Map<string, string[]>();
  // A row's id starts with its group, followed by a space. Groups are collected in a list instead
  // of overwritten, so a task that is listed twice shows up as two entries and fails the
  // comparison.
  for (const row of ledgerView(await ledgerOf(session), { answeredAt: Date.now() }).rows)
    if (row.kind === 'task') groups.set(row.task.id, [...(groups.get(row.task.id) ?? []), row.id.split(' ')[0]!]);
  return groups;
}

test('a day shows only the sessions that have a task or in which somebody works', async () => {
  const day = vnDay(2);
  const sessions = async () => (await getShiftSessions({ ...today, operatingDate: day })).data.data;
  const names = async () => (await sessions())?.map(({ groupName }) => groupName);
  // With neither tasks nor shifts, no session has a reason to be shown.
  tasks.value = [];
  shifts.value = [];
  expect(await names()).toEqual([]);
  // `session` comes after the spread and so replaces the one that `placeTask` chose. The task now
  // belongs to the third session of the day.
  tasks.value.push({ ...placeTask({}), session: sessionsOn(store, day)[2] });
  expect(await names()).toEqual(['Ca đêm']);
  // Nothing is chosen yet, so the only session listed has to be picked.
  expect(effectiveSession(undefined, (await sessions())!)).toBe(sessionsOn(store, day)[2]!.code);
});

test('sessions and ledgers need the right to read them, and ledgers are found by the session’s code', async () => {
  const { id, code } = sessionNow(store);
  const ledger = (shiftSessionId: string) => getShiftClosingLedger({ ...today, shiftSessionId });
  // Asked while the manager is signed in: the waiter is refused with 403 even for a correct code,
  // which would hide the 404.
  await expect(ledger(id)).rejects.toMatchObject({ status: 404 });
  await signInAs(waiter);
  await expect(getShiftSessions(today)).rejects.toMatchObject({ status: 403 });
  await expect(ledger(code)).rejects.toMatchObject({ status: 403 });
});

test('every task of the session or without a session is on the ledger once', async () => {
  tasks.value = [];
  // Each placed task with the group it must have in the running session's ledger. Closed and
  // reported tasks go by their status. Open ones count as missed by the shift, except for the
  // named cleaning task and the one without a session, which are still open but not the shift's to
  // close.
  const placed: [PlacedTask, string][] = [
    [{ status: 'passed' }, 'closed'],
    [{ status: 'cancelled' }, 'closed'],
    [{ status: 'pending_approval' }, 'pendingApproval'],
    [{}, 'missedInShift'],
    [{ status: 'unassigned' }, 'missedInShift'],
    [{ status: 'upcoming' }, 'missedInShift'],
    [{ name: 'Khử khuẩn nhà vệ sinh khách' }, 'stillOpenNotByShift'],
    [{ more: { session: undefined, source: 'adhoc_manual' } }, 'stillOpenNotByShift'],
    [{ handedOver: true }, 'missedInShift'],
  ];
  // Placing happens inside `map`, so each id stays with its group. The list of one group also
  // demands that the task appears exactly once.
  const expected = placed.map(([task, group]) => [place(task), [group]] as const);
  // This task and the next must stay out of the groups: one is at another store, the other is for
  // tomorrow and is counted under `tomorrow` instead.
  place({ store: 2 });
  place({ day: 1, status: 'upcoming' });
  const running = sessionNow(store);
  expect(await groupsOn(running)).toEqual(new Map(expected));
  expect((await ledgerOf(running)).tomorrow).toHaveLength(1);
  // The last task of the list appears in two ledgers: as missed in the running session, and as
  // handed over in the session before it.
  const handedOver = expected.at(-1)![0];
  expect((await groupsOn(sessionBefore(store))).get(handedOver)).toEqual(['handedOver']);

  const dispatch = (await getShiftDispatchList({ locationId: store })).data.data!;
  // The dispatch has to hold the same tasks as the ledger, closed ones included. Sets leave the
  // order open.
  expect(new Set(dispatch.map(({ id }) => id))).toEqual(new Set(expected.map(([id]) => id)));
});

test('repairs and tasks that a shift has handed over are listed today, not on their old day', async () => {
  // All three tasks date from yesterday, so only the handover or the source can bring one to
  // today's list.
  const more = { operatingDate: vnDay(-1) };
  const todo = [
    placeTask({ doer: manager, handedOver: true, more }),
    placeTask({ doer: manager, more: { ...more, source: 'remediation' } }),
    placeTask({ doer: manager, more }),
  ];
  tasks.value = todo;
  const listed = async (day: string) =>
    unwrapHrmList((await getShiftTaskList({ location_id: store, ngay_ca: day })).data).map(({ id }) => id);
  const [handedOver, repair, old] = todo.map(({ id }) => id);
  expect((await listed(vnDay())).sort()).toEqual([handedOver, repair].sort());
  expect(await listed(vnDay(-1))).toEqual([old]);
});

test('a cancelled session shows in its ledger and the dispatch, and a cancelled day stops the plan', async () => {
  tasks.value = [];
  // One task is still open and one has passed already, to show what a cancelled session does to
  // both.
  const [open, done] = [place({ name: 'Đổ rác và phân loại' }), place({ status: 'passed' })];
  const running = sessionNow(store);
  const ask = (shiftSessionId: string | null, operatingDate: string) =>
    requestBulkCancel({ locationId: store, operatingDate, shiftSessionId, reason: 'Mất điện' });
  // A bulk cancel wants the session's id, the reverse of the ledger, so the code isn't found. The
  // next line reads the id from the ledger.
  await expect(ask(running.code, running.operatingDate)).rejects.toMatchObject({ status: 404 });
  const { shiftSession } = await ledgerOf(running);
  // The first request is for the running session. The second has no session and so covers the
  // whole day, three days ahead.
  const requests = [await ask(shiftSession.id, running.operatingDate), await ask(null, vnDay(3))];
  const decide = async () => {
    for (const { data } of requests) await decideBulkCancelRequest({ requestId: data.data!.id, approve: true });
  };
  // The manager made both requests and may not approve them. `decide` ends at the first refusal,
  // so both are still undecided afterwards.
  await expect(decide()).rejects.toMatchObject({ status: 403 });
  // Makes somebody else the requester, so that the same manager can now approve.
  for (const each of bulkCancels.value) each.requestedBy = uuid(9);
  await decide();
  // Both end up closed: the open task by the cancellation, the other because it had passed.
  expect(await groupsOn(running)).toEqual(new Map([open, done].map((id) => [id, ['closed']])));
  const dispatch = (await getShiftDispatchList({ locationId: store })).data.data!;
  expect(dispatch.find(({ id }) => id === open)?.status).toBe('cancelled');
  const plan = await getTaskPlan({ locationId: store, from: vnDay(3), to: vnDay(3) });
  expect(plan.data.data!.ngay[0]!.ngung).toEqual({ lyDo: 'Mất điện' });
});

test('the plan follows the roster, and ends after 30 days', async () => {
  const badge = async (day: string) => {
    const { ngay, lichCa } = (await getTaskPlan({ locationId: store, from: day, to: day })).data.data!;
    return planDayBadge(ngay[0]!, null, lichCa)?.text;
  };
  const day = vnDay(2);
  // Takes only employee 2 off the roster, and only on this day; the other shifts stay.
  shifts.value = shifts.value.filter((each) => each.date !== day || each.employeeId !== uuid(2));
  expect(await badge(day)).toBe('Chưa ai có ca');
  // Day 30 is the last that the plan answers for. Day 31 and yesterday are both refused.
  expect(await badge(vnDay(30))).toBe('Nhân sự chưa xếp ca');
  await expect(badge(vnDay(31))).rejects.toMatchObject({ status: 400 });
  await expect(badge(vnDay(-1))).rejects.toMatchObject({ status: 400 });
});
