/*
 * Tests the conclusion rules first on one fixed task and then against a test back end. The first
 * tests use a fixed `NOW`, so deadlines and texts can be compared exactly. The service block
 * starts the back end once, and resets it and signs in before its test. There, pseudo-random
 * verdicts pass through the schema and `conclusionOf`, are sent, and are looked up again with
 * `findConclusion`.
 */
import { queryClient } from '@/services/query/queryClient';
import { unwrapHrmDetail } from '@/utils/hrm/hrmEnvelope';
import type { VaskApprovalQueueItem } from '@/utils/vask/taskRecords';
import { placeTask, resetBackEnd, signInAs, startBackEnd, stopBackEnd } from '../../../../test/backEnd';
import { vaskItem, vaskTask } from '../../../../test/vaskTask';
import { getApprovalQueue, concludeApproval } from '../data/reviewApi';
import { getEligibleAssignees, getTaskDetail } from '../data/tasksApi';
import {
  approvalConcludeSchema,
  checklistOf,
  conclusionOf,
  type ItemVerdict,
  reportSummary,
  turnedOver,
  verdictsOf,
} from './conclusionRules';
import { findConclusion } from './findConclusion';

const MANAGER = 4;
/**
 * Ten hours after the report and eight after the acceptance deadline, hence the "quá hạn 8 giờ"
 * expected below.
 */
const NOW = Date.parse('2026-06-15T18:00:00+07:00');
/**
 * The checklist is stored against its `order`, so the first test fails if sorting is lost. Only
 * the item "second" has an open remediation task; many expectations below differ between the two
 * items for that reason.
 */
const reported = vaskTask({
  status: 'pending_approval',
  completedAt: '2026-06-15T08:00:00+07:00',
  approvalDueAt: '2026-06-15T10:00:00+07:00',
  checklist: [
    vaskItem({ id: 'second', order: 2, openRemediationTaskId: 'repair-1' }),
    vaskItem({ id: 'first', order: 1 }),
  ],
});
const { completedAt } = reported;

test('cards and verdicts are in the same order, whatever the service sends', () => {
  expect(checklistOf(reported).map(({ id }) => id)).toEqual(['first', 'second']);
  expect(verdictsOf(reported).map((each) => [each.checklistItemId, each.alreadyMerging])).toEqual([
    ['first', false],
    ['second', true],
  ]);
});

test('a failed item is due a day after the report, and switching it to passed and back keeps what was filled in', () => {
  const [first, second] = verdictsOf(reported);
  const failed = turnedOver(first!, completedAt, NOW);
  // The report at 08:00+07:00 is 01:00 UTC. A day later gives the 16th at 01:00 UTC, and
  // acceptance is due two hours after that, at 03:00.
  expect(failed).toMatchObject({ dueAt: '2026-06-16T01:00:00.000Z', approvalDueAt: '2026-06-16T03:00:00.000Z' });
  const moved = { ...failed, failReason: 'Bẩn', dueAt: '2026-06-17T01:00:00.000Z' };
  // `turnedOver` fills only empty deadlines. The acceptance deadline therefore stays on the 16th
  // although `dueAt` was moved to the 17th.
  expect(turnedOver(turnedOver(moved, completedAt, NOW), completedAt, NOW)).toEqual(moved);
  // Without a report time the day is counted from `now`.
  expect(turnedOver(first!, null, NOW).dueAt).toBe(new Date(NOW + 24 * 3_600_000).toISOString());
  // An item that joins an open remediation task gets no deadlines of its own: both stay empty
  // strings.
  expect(turnedOver(second!, completedAt, NOW)).toEqual({ ...second, failed: true });
});

test('only failed items have required fields; one that joins an open remediation task needs only a reason', () => {
  // Without an assignee, `assigneeId` starts as an empty string. The deadlines are filled in by
  // `turnedOver`, so the first item lacks only its reason and its person.
  const verdicts = verdictsOf({ ...reported, assignee: null }).map((each) => turnedOver(each, completedAt, NOW));
  const { issues } = approvalConcludeSchema.safeParse({ items: verdicts }).error!;
  expect(issues.map(({ path }) => path.join('.'))).toEqual([
    'items.0.failReason',
    'items.0.assigneeId',
    'items.1.failReason',
  ]);

  // The expected reasons have no spaces because the schema trims them: `conclusionOf` has to be
  // given the parsed items, not the raw ones. The second item gets an assignee here too, yet
  // yields no assignment, since it joins an existing task.
  const filled = verdicts.map((each) => ({ ...each, failReason: ' Bẩn ', assigneeId: 'emp-1' }));
  expect(conclusionOf('task-1', approvalConcludeSchema.parse({ items: filled }).items)).toEqual({
    taskId: 'task-1',
    failedItems: [
      { checklistItemId: 'first', reason: 'Bẩn' },
      { checklistItemId: 'second', reason: 'Bẩn' },
    ],
    remediationAssignments: [
      {
        checklistItemId: 'first',
        assigneeId: 'emp-1',
        dueAt: '2026-06-16T01:00:00.000Z',
        approvalDueAt: '2026-06-16T03:00:00.000Z',
      },
    ],
  });
});

// The third task is flagged overdue, but for its completion, so the summary must not call its
// acceptance overdue.
test.each([
  [reported, 'Nguyễn Thị Lan báo xong 08:00 · duyệt trước 10:00 · quá hạn 8 giờ', true],
  [{ ...reported, assignee: null, completedAt: null, approvalDueAt: null }, 'Chưa ai nhận', false],
  [
    { ...reported, overdue: true, overdueKind: 'completion' as const, approvalDueAt: null },
    'Nguyễn Thị Lan báo xong 08:00',
    false,
  ],
])('report summary %#', (task, text, isOverdue) => expect(reportSummary(task, NOW)).toEqual({ text, isOverdue }));

describe('at the service', () => {
  beforeAll(startBackEnd);
  afterAll(async () => {
    // Its timers would keep the test running.
    queryClient.clear();
    await stopBackEnd();
  });
  beforeEach(async () => {
    await resetBackEnd();
    await signInAs(MANAGER);
  });

  // `never` fits any declared type, so the compiler doesn't check the shape of the answer here.
  const queue = async (): Promise<VaskApprovalQueueItem[]> => (await getApprovalQueue()).data.data as never;
  const stateOf = async (id: string) => unwrapHrmDetail((await getTaskDetail(id)).data)!;

  /** The same numbers in each run. */
  function dice(seed: number) {
    // The seed must not be zero, or every roll would be zero. The product stays below 2^53, so the
    // arithmetic is exact. Seed 7 gives the state 337897 first, and `roll(4)` then returns 1.
    let state = seed;
    return (sides: number) => {
      state = (state * 48_271) % 2_147_483_647;
      return state % sides;
    };
  }

  test('the service accepts every conclusion that the form allows, and a lost answer can be looked up', async () => {
    const roll = dice(7);
    const tally = { passed: 0, failed: 0, heldBack: 0 };
    for (let round = 0; round < 60; round++) {
      // Otherwise every item would soon have an open remediation task.
      if (round % 3 === 0) await resetBackEnd();
      // About one task in four has no doer. Its verdicts start without an assignee, so a failed
      // item that needs a new task is rejected unless a person is picked below.
      const id = await placeTask({ status: 'pending_approval', doer: roll(4) ? 1 : null });
      const task = (await queue()).find((each) => each.id === id)!;
      const people = (
        await getEligibleAssignees({
          locationId: task.location.id,
          jobTitleIds: task.eligibleJobTitles,
          includeOtherJobTitles: true,
        })
      ).data.data as { id: string }[];
      const items = verdictsOf(task).map((verdict): ItemVerdict => {
        // About half the items stay passed. Of the failed ones, roughly one in five gets a blank
        // reason, which trimming empties and the schema then rejects.
        if (roll(2)) return verdict;
        const assigneeId = roll(2) ? people[roll(people.length)]!.id : verdict.assigneeId;
        return { ...turnedOver(verdict, task.completedAt, Date.now()), failReason: roll(5) ? 'Bẩn' : ' ', assigneeId };
      });
      const { data } = approvalConcludeSchema.safeParse({ items });
      // "Đạt hết" isn't possible while a remediation task is open.
      const isBlocked = items.every((each) => !each.failed) && items.some((each) => each.alreadyMerging);
      // Such forms are counted but not sent, so each conclusion that goes on from here has to be
      // accepted by the service.
      if (!data || isBlocked) {
        tally.heldBack++;
        continue;
      }
      const conclusion = conclusionOf(id, data.items);
      // The task isn't closed yet, so nothing may be found. `task` is the state from before
      // sending: the lookup compares against it to count the remediation tasks that the conclusion
      // added.
      expect(await findConclusion(conclusion, task)).toBeNull();
      await concludeApproval(conclusion);
      expect(await findConclusion(conclusion, task)).toEqual({});
      const { status } = await stateOf(id);
      expect(status).toBe(conclusion.failedItems.length ? 'failed' : 'passed');
      tally[status as 'passed' | 'failed']++;
      // The same conclusion with other people must be reported as a different decision. This needs
      // at least one assignment, because a conclusion without any names no person to compare.
      const others = conclusion.remediationAssignments.map((each) => ({ ...each, assigneeId: 'somebody-else' }));
      if (others.length)
        expect(await findConclusion({ ...conclusion, remediationAssignments: others }, task)).toHaveProperty(
          'otherwise',
        );
    }
    // Guards the loop itself: if the rolls hardly ever led to one of the three outcomes, the test
    // would otherwise pass without having tried it.
    for (const count of Object.values(tally)) expect(count).toBeGreaterThan(3);
  });
});
