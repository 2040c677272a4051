/*
 * Fills the back end with random tasks, fetches them through the app's own API functions and
 * builds the boards from the answers. It then checks the rows and counts for the combinations of
 * session and chip, and sends the requests that the boards offer. Sign-in decides whose rights a
 * request has, so the switches between manager and cook must stay where they are. The dice make a
 * failing seed repeatable.
 */
import { getEventTaskSetDetail } from '@/features/vask/data/newWorkApi';
import * as api from '@/features/vask/data/tasksApi';
import { DISPATCH_CHIPS, dispatchBoard, type DispatchRow, isFree } from '@/features/vask/shift/dispatchBoard';
import { myShiftBoard } from '@/features/vask/shift/myShiftBoard';
import { unwrapHrmDetail, unwrapHrmList } from '@/utils/hrm/hrmEnvelope';
import { resetBackEnd, signInAs, startBackEnd, stopBackEnd } from '../test/backEnd';
import { vnDay } from './data/hrmEmployees';
import { sessionsOn, storeNumber } from './data/vaskStores';
import { placeTask, type PlacedTask } from './data/vaskTaskMaking';
import { tasks as held } from './data/vaskTasks';

// Checks what the boards of a shift show and offer, with random tasks.

const [cook, manager] = [3, 4];
const store = storeNumber(1);
const all = { canAssign: true, canOpenSet: true };
/**
 * Keeps the task rows, since the board has rows of other kinds too.
 */
const cardsOf = (rows: readonly DispatchRow[]) => rows.flatMap((row) => (row.kind === 'task' ? row : []));
const statuses: PlacedTask['status'][] = [
  'upcoming',
  'unassigned',
  'in_progress',
  'pending_approval',
  'passed',
  'failed',
  'missed_in_shift',
  'cancelled',
];
const names = ['Vệ sinh bếp nướng', 'Khử khuẩn nhà vệ sinh khách', 'Đổ rác và phân loại', 'Kiểm tra nhiệt độ kho lạnh'];

/** The same numbers at each run. */
function dice(seed: number) {
  let state = seed;
  return (sides: number) => {
    // The product stays below 2^53, so the arithmetic is exact. Seed 7919 gives 382258049 first,
    // and with 8 sides that is 1, so the first task of shift 1 is 'unassigned'.
    state = (state * 48271) % 2147483647;
    return state % sides;
  };
}

/**
 * Replaces the whole list with 30 tasks. The order of the rolls belongs to the result: one more or
 * one fewer changes everything after it.
 */
function placeShift(roll: (sides: number) => number) {
  held.value = Array.from({ length: 30 }, () => {
    const status = statuses[roll(statuses.length)];
    // An unassigned task has no doer, an upcoming one has a doer about half the time, and the
    // others always do. The second roll happens just for upcoming tasks.
    const isTaken = status !== 'unassigned' && (status !== 'upcoming' || roll(2) === 0);
    const placed = placeTask({
      status,
      name: names[roll(names.length)],
      doer: isTaken ? [1, 3, 15, 16, 18][roll(5)] : null,
      dueIn: roll(300) - 60,
      day: status === 'upcoming' ? roll(2) : 0,
      more: { rosterRemovedFlag: roll(5) === 0, ...(roll(4) === 0 && { appearsAt: undefined }) },
    });
    // Moves about a third of the tasks that have a session to a random session of their day, which
    // may be the same one.
    const other = sessionsOn(store, placed.operatingDate)[roll(3)]!;
    return placed.session && roll(3) === 0 ? { ...placed, session: other } : placed;
  });
}

const listOf = async <T>(request: Promise<{ data: { data?: T[] } }>) => unwrapHrmList<T>((await request).data);
const here = { locationId: store };

beforeAll(startBackEnd);
afterAll(stopBackEnd);
beforeEach(resetBackEnd);

test.each([1, 2, 3, 4, 5, 6, 7, 8])(
  'shift %#: each task appears once, and the service accepts everything that the boards offer',
  async (seed) => {
    const roll = dice(seed * 7919);
    // Must come before the first request, as the lists below are read from these tasks.
    placeShift(roll);
    await signInAs(manager);
    const today = await listOf(api.getShiftDispatchList(here));
    const absent = await listOf(api.getAbsentAssigneeTasks(here));
    // Leaves the board's other sources empty, so its rows can come only from `today` and `absent`.
    const nothing = { escalations: [], bulkCancels: [], extensions: [], tomorrow: [], tomorrowDay: vnDay(1) };
    const facts = { ...nothing, today, absent, now: Date.now() };

    const sessions = [undefined, ...dispatchBoard(facts, all, {}).sessions.map(([id]) => id)];
    for (const session of sessions)
      for (const chip of [undefined, ...DISPATCH_CHIPS]) {
        // Drawn anew for each combination, so the boards are also built for people who may not
        // assign or open sets.
        const rights = { canAssign: roll(2) === 0, canOpenSet: roll(2) === 0 };
        const { rows, total, counts } = dispatchBoard(facts, rights, { session, chip });
        const cards = cardsOf(rows);
        const ids = cards.map(({ id }) => id);
        // A task of an absent person can be in both `today` and `absent`, but must show once.
        expect(new Set(ids).size).toBe(ids.length);
        const day = today.find(({ shiftSession }) => shiftSession?.id === session)?.operatingDate;
        // A daily task belongs to no single session, so it counts in every session of its day.
        // Without a session, all of today's list counts.
        const chosen = today.filter(
          (each) => !session || each.shiftSession?.id === session || (each.daily && each.operatingDate === day),
        );
        // The total ignores the chip. With a chip, the cards must match its count; without one,
        // the board may show more than the chosen tasks, such as those of absent people.
        expect(total).toBe(chosen.length);
        if (chip) expect(ids).toHaveLength(counts[chip]);
        else expect(ids).toEqual(expect.arrayContaining(chosen.map(({ id }) => id)));
        if (!rights.canAssign) expect(cards.filter(({ assign }) => assign)).toEqual([]);
        if (!rights.canOpenSet) expect(cards.filter(({ initiationId }) => initiationId)).toEqual([]);
      }

    const { data } = await api.getShiftTaskList({ location_id: store, ngay_ca: today[0]!.operatingDate });
    const jobTitle = { name: 'Bếp trưởng' };
    const isMe = () => false;
    await signInAs(cook);
    // `isMe` is false for everybody, so no task counts as the cook's own. Some seeds leave nothing
    // to claim, hence the test below.
    const claimed = myShiftBoard({ now: unwrapHrmList(data), coming: [], isMe, jobTitle }).unassigned[0];
    if (claimed) expect(unwrapHrmDetail((await api.claimTask(claimed.id)).data)).toMatchObject({ id: claimed.id });

    await signInAs(manager);
    // The claim may have changed a task, so today's list is fetched again.
    const now = { ...facts, today: await listOf(api.getShiftDispatchList(here)) };
    const assigneeId = (await listOf(api.getEligibleAssignees(here)))[0]!.id;
    // Nothing is expected of the answers: a rejected request is what fails the test.
    for (const { task: given, assign, initiationId } of cardsOf(dispatchBoard(now, all, {}).rows)) {
      if (assign) await api.assignTask({ taskId: given.id, assigneeId });
      if (initiationId) await getEventTaskSetDetail(initiationId);
    }
    // Covers free tasks of the next day, which the default list for today doesn't hold.
    const tomorrow = (await listOf(api.getShiftDispatchList({ ...here, ngayCa: vnDay(1) }))).filter(isFree);
    for (const { id } of tomorrow) await api.assignTask({ taskId: id, assigneeId });
  },
);
