/*
 * Tests what managers decide about tasks, and how staff get tasks, through the app's own API
 * functions. It covers approvals and the repairs they open, bulk cancels, more time, claiming,
 * assigning and creating tasks. Most checks reduce a request to `taken` or its error code with
 * `codeOf`, so the order of requests inside a test matters: a refused one must change nothing for
 * the next. Every test starts from a reset back end with the manager signed in.
 */
import * as newWork from '@/features/vask/data/newWorkApi';
import * as operations from '@/features/vask/data/operationsApi';
import * as review from '@/features/vask/data/reviewApi';
import * as api from '@/features/vask/data/tasksApi';
import { unwrapHrmDetail, unwrapHrmList } from '@/utils/hrm/hrmEnvelope';
import { resetBackEnd, signInAs, startBackEnd, stopBackEnd } from '../test/backEnd';
import { uuid, vnDay } from './data/hrmEmployees';
import { sessionNow, storeNumber } from './data/vaskStores';
import { tasks } from './data/vaskTasks';
import { placeTask, type PlacedTask } from './data/vaskTaskMaking';

const [waiter, cook, manager] = [1, 3, 4];
const [first, second] = [storeNumber(1), storeNumber(2)];
const listOf = async <T>(answer: Promise<{ data: { data?: T[] } }>) => unwrapHrmList<T>((await answer).data);
/**
 * For answers with a single record. The `!` expects one to be there, so a missing record fails
 * where the test first uses it.
 */
const one = async <T>(answer: Promise<{ data: { data?: T | null } }>) => unwrapHrmDetail<T>((await answer).data)!;
/**
 * Turns a request into a value: `taken` if it succeeds, otherwise the error's code, or the HTTP
 * status if the error has no code, as with the 400s below.
 */
const codeOf = (request: Promise<unknown>) =>
  request.then(
    () => 'taken',
    ({ code, status }: { code?: string; status: number }) => code ?? status,
  );
/**
 * Returns the stored record itself, so a test can read its checklist and other fields directly.
 */
const place = (placed: PlacedTask) => {
  const task = placeTask(placed);
  tasks.value.push(task);
  return task;
};
const later = (hours: number) => new Date(Date.now() + hours * 3_600_000).toISOString();
/**
 * A repair for one checklist item, due in 24 hours and to be approved within two hours after that.
 * Employee 15 gets it unless a test names somebody else.
 */
const repair = (checklistItemId: string, assigneeId = uuid(15)) => ({
  checklistItemId,
  assigneeId,
  dueAt: later(24),
  approvalDueAt: later(26),
});

beforeAll(startBackEnd);
afterAll(stopBackEnd);
beforeEach(async () => {
  await resetBackEnd();
  await signInAs(manager);
});

test('the queue, the dispatch, the escalations and the single task show the same tasks', async () => {
  const queue = await listOf(review.getApprovalQueue());
  // The manager works at both stores, so the queue has to span the two.
  expect(new Set(queue.map(({ location }) => location.id))).toEqual(new Set([first, second]));
  // The manager's own reported tasks are in the queue as well, although deciding on them is
  // refused.
  expect(queue.some(({ assignee }) => assignee?.id === uuid(manager))).toBe(true);
  const dispatch = await listOf(api.getShiftDispatchList({ locationId: first }));
  const here = queue.filter(({ location }) => location.id === first);
  expect(dispatch.map(({ id }) => id)).toEqual(expect.arrayContaining(here.map(({ id }) => id)));
  // Follows the first escalation to its task: both must name the same task, and the task must be
  // overdue.
  const [late] = await listOf(operations.getEscalationsToMe());
  expect(await one(api.getTaskDetail(late!.taskId))).toMatchObject({ name: late!.taskName, overdue: true });
  expect((await listOf(operations.getMyStores())).map(({ id, primary }) => [id, primary])).toEqual([
    [first, true],
    [second, false],
  ]);
});

// Each status with the employee who has the task. `null` leaves it without anybody, as
// `unassigned` needs.
test.each<[PlacedTask['status'], number | null]>([
  ['upcoming', 1],
  ['unassigned', null],
  ['in_progress', 1],
  ['pending_approval', 1],
  ['passed', 1],
  ['failed', 1],
  ['missed_in_shift', 1],
  ['cancelled', 1],
])('a task can be placed as "%s"', async (status, doer) => {
  const { id } = place({ status, doer });
  // The answer's status is computed and not copied from the record, so this also checks that the
  // placed record fits its status.
  expect((await one(api.getTaskDetail(id))).status).toBe(status);
});

test('a failed item opens one repair, or joins the open one', async () => {
  const task = place({ name: 'Vệ sinh bếp nướng', status: 'pending_approval', doer: 15 });
  // The first two of the three items. The tray has an open repair already and the grill has none,
  // which decides the outcomes below.
  const [grill, tray] = task.checklist.map(({ id }) => id);
  const fail = (items: string[], repairs: ReturnType<typeof repair>[]) =>
    codeOf(
      review.concludeApproval({
        taskId: task.id,
        failedItems: items.map((checklistItemId) => ({ checklistItemId, reason: 'Còn dầu mỡ' })),
        remediationAssignments: repairs,
      }),
    );
  // No failed items means that everything passes, which is refused while the tray's repair is
  // open.
  expect(await fail([], [])).toBe('REMEDIATION_OPEN');
  // Exactly one repair is expected for each failed item that has no open one. Here the grill's is
  // missing; the next request has one too many for the tray, and the one after that names the
  // grill twice.
  expect(await fail([grill!, tray!], [])).toBe('REMEDIATION_MISMATCH');
  expect(await fail([grill!, tray!], [repair(grill!), repair(tray!)])).toBe('REMEDIATION_MISMATCH');
  expect(await fail([grill!], [repair(grill!), repair(grill!)])).toBe('REMEDIATION_MISMATCH');
  expect(await fail([grill!, 'unknown'], [repair(grill!)])).toBe('CHECKLIST_ITEM_UNKNOWN');
  // Employee 26 doesn't work at this store, so the repair can't go to them.
  expect(await fail([grill!], [repair(grill!, uuid(26))])).toBe('ASSIGNEE_NOT_ELIGIBLE');
  const isOfTask = ({ originTaskId }: { originTaskId?: string | null }) => originTaskId === task.id;
  // The refused requests must not have left a repair behind, not even those that named the grill
  // correctly.
  expect(tasks.value.filter(isOfTask)).toEqual([]);
  // Both items fail, but only the grill needs a new repair, since the tray joins the one it has.
  // Sending the same request again finds the task concluded.
  expect(await fail([grill!, tray!], [repair(grill!)])).toBe('taken');
  expect(await fail([grill!, tray!], [repair(grill!)])).toBe('TASK_ALREADY_CONCLUDED');
  const dispatch = await listOf(api.getShiftDispatchList({ locationId: first }));
  const mended = dispatch.filter(isOfTask);
  // `toMatchObject` also compares the length of an array, so this demands exactly one new repair.
  expect(mended).toMatchObject([{ assignee: { id: uuid(15) }, source: 'remediation', originImportant: true }]);
  expect(await one(api.getTaskDetail(task.id))).toMatchObject({
    status: 'failed',
    checklist: [{ openRemediationTaskId: mended[0]!.id }, {}, {}],
  });
});

test('managers can’t decide on their own or closed tasks, and other staff can’t review at all', async () => {
  const mine = place({ status: 'pending_approval', doer: manager });
  // With no failed items this is an approval, which is then refused only because the task is the
  // manager's own.
  const all = { taskId: mine.id, failedItems: [], remediationAssignments: [] };
  expect(await codeOf(review.concludeApproval(all))).toBe('OWN_RECORD');
  expect(await codeOf(review.cancelTask({ taskId: mine.id, reason: 'Trùng' }))).toBe('OWN_RECORD');
  const done = place({ status: 'passed' });
  expect(await codeOf(review.concludeApproval({ ...all, taskId: done.id }))).toBe('TASK_ALREADY_CONCLUDED');
  expect(await codeOf(review.cancelTask({ taskId: done.id, reason: 'Trùng' }))).toBe('TASK_CLOSED');
  // A reason of spaces counts as missing. The refusal has no code, so `codeOf` returns the status.
  expect(await codeOf(review.cancelTask({ taskId: place({}).id, reason: ' ' }))).toBe(400);
  await signInAs(waiter);
  const pending = { locationId: first, status: 'cho_duyet' } as const;
  // The waiter lacks the right to every one of these lists, even for the store in the request.
  for (const list of [
    review.getApprovalQueue(),
    review.getBulkCancelRequests(pending),
    review.getDeadlineExtensionRequests(pending),
    api.getShiftDispatchList({ locationId: first }),
    operations.getEscalationsToMe(),
  ])
    expect(await codeOf(list)).toBe('RBAC_FORBIDDEN');
});

test('an approved bulk cancel leaves its important tasks to be decided one by one', async () => {
  const requests = () => listOf(review.getBulkCancelRequests({ locationId: first, status: 'cho_duyet' }));
  const [request] = await requests();
  const important = request!.importantTasksPendingDecision!.map(({ id }) => id);
  // Both tasks that the request affects are important, so each still needs its own decision after
  // the approval.
  expect([request!.affectedCount, important.length]).toEqual([2, 2]);
  const answer = await one(review.decideBulkCancelRequest({ requestId: request!.id, approve: true }));
  expect(answer.importantTasksPendingDecision!.map(({ id }) => id)).toEqual(important);
  // The request leaves the pending list as soon as it is approved, while its important tasks are
  // still undecided.
  expect(await requests()).toEqual([]);
  const decide = (taskId: string, decision: 'cancel' | 'keep', reason?: string) =>
    codeOf(review.decideBulkCancelTask({ requestId: request!.id, taskId, decision, reason }));
  // A blank reason is accepted here, unlike in `cancelTask`. The cancelled task then shows
  // `store_not_opened` as its reason.
  expect(await decide(important[0]!, 'cancel', '  ')).toBe('taken');
  expect(await decide(important[1]!, 'keep')).toBe('taken');
  // Each task is decided once: after `keep`, even a different decision is refused.
  expect(await decide(important[1]!, 'cancel')).toBe('REQUEST_ALREADY_DECIDED');
  expect(await one(api.getTaskDetail(important[0]!))).toMatchObject({
    status: 'cancelled',
    cancellation: { reason: 'store_not_opened' },
  });
});

test('a bulk cancel names its session by id, and nobody decides on their own request', async () => {
  const { id, code, operatingDate } = sessionNow(first);
  const ask = (shiftSessionId: string | null) =>
    review.requestBulkCancel({ locationId: first, shiftSessionId, operatingDate, reason: ' Ngập nước ' });
  // Passing the code is refused, because this request looks the session up by id.
  expect(await codeOf(ask(code))).toBe('SHIFT_SESSION_NOT_FOUND');
  // `null` stands for the whole day, and the spaces around the reason are trimmed.
  expect(await one(ask(null))).toMatchObject({ wholeDay: true, reason: 'Ngập nước' });
  const request = await one(ask(id));
  expect(request.shiftSession?.id).toBe(id);
  expect(await codeOf(review.decideBulkCancelRequest({ requestId: request.id, approve: true }))).toBe('OWN_RECORD');
});

test('an important repair is replaced, cancelled with its chain, or given more time', async () => {
  // A repair at the second store that is there after the reset. This is the stored record, so
  // later changes to it can be read from `old`.
  const old = tasks.value.find(({ source, locationId }) => source === 'remediation' && locationId === second)!;
  // An important repair can't simply be cancelled: the caller has to say whether it is replaced or
  // its whole chain ends.
  expect(await codeOf(review.cancelTask({ taskId: old.id, reason: 'Trùng' }))).toBe('REMEDIATION_NEEDS_ACTION');
  const { congViecThayTheId: next } = await one(
    review.decideRemediationCancel({ taskId: old.id, action: 'replace', reason: 'Đổi cách làm' }),
  );
  // The replacement is under way at once and keeps the old deadline; replacing a repair gains no
  // time.
  expect(await one(api.getTaskDetail(next!))).toMatchObject({ status: 'in_progress', dueAt: old.dueAt });
  // The manager asks for more time for the replacement, next to a request by somebody else that is
  // already pending.
  await review.createDeadlineExtensionRequest({ taskId: next!, reason: 'Chờ thợ' });
  const pending = () => listOf(review.getDeadlineExtensionRequests({ locationId: second, status: 'cho_duyet' }));
  // The older request comes first in the list, the manager's own second.
  const [theirs, mine] = await pending();
  const newDueAt = later(30);
  const decide = (requestId: string) =>
    codeOf(review.decideDeadlineExtensionRequest({ requestId, approve: true, newDueAt, note: ' ' }));
  // The manager's own request is refused and stays pending; the other is granted. A blank note is
  // no obstacle.
  expect([await decide(mine!.id), await decide(theirs!.id)]).toEqual(['OWN_RECORD', 'taken']);
  expect(await pending()).toHaveLength(1);
  // The granted request belonged to the old repair, whose deadline has now moved.
  expect(old.dueAt).toBe(newDueAt);
  await review.decideRemediationCancel({ taskId: next!, action: 'cancel_chain', reason: 'Thay bếp mới' });
  expect((await one(api.getTaskDetail(next!))).status).toBe('cancelled');
});

test('a task left open by a cancelled event can be kept or cancelled, but only once', async () => {
  const task = place({ more: { awaitsDecision: true } });
  // Keeps the task unless `more` says otherwise.
  const decide = (more: object) => codeOf(review.decideCascadedTask({ taskId: task.id, decision: 'keep', ...more }));
  // A new deadline needs a reason, and so does cancelling in the next line. Both refusals leave
  // the task open for the decision that follows.
  expect(await decide({ newDueAt: later(5) })).toBe(400);
  expect(await decide({ decision: 'cancel', reason: ' ' })).toBe(400);
  expect(await decide({ newDueAt: later(5), reason: 'Khách dời giờ' })).toBe('taken');
  expect(await decide({})).toBe('TASK_ALREADY_DECIDED');
});

test('a task is claimed once, by somebody with its job title, and only assigned to people of its store', async () => {
  const task = place({ name: 'Vệ sinh bếp nướng', status: 'unassigned' });
  await signInAs(waiter);
  expect(await codeOf(api.claimTask(task.id))).toBe('JOB_TITLE_MISMATCH');
  await signInAs(cook);
  expect((await one(api.claimTask(task.id))).assignee?.id).toBe(uuid(cook));
  // Even the cook who already has the task can't claim it again. Returning it frees it, so that
  // the manager can assign it below.
  expect(await codeOf(api.claimTask(task.id))).toBe('TASK_ALREADY_CLAIMED');
  expect(await codeOf(api.returnTask({ taskId: task.id }))).toBe('taken');
  await signInAs(manager);
  const assign = (assigneeId: string) => codeOf(api.assignTask({ taskId: task.id, assigneeId }));
  expect([await assign(uuid(26)), await assign(uuid(16))]).toEqual(['ASSIGNEE_NOT_ELIGIBLE', 'taken']);
  // Other job titles are asked for as well, so that the waiter is listed with `jobTitleMatch:
  // false` instead of being left out.
  const eligible = await listOf(
    api.getEligibleAssignees({
      locationId: first,
      jobTitleIds: task.eligibleJobTitles,
      ngayCa: vnDay(),
      includeOtherJobTitles: true,
    }),
  );
  const matches = (id: number) => eligible.find((each) => each.id === uuid(id))?.jobTitleMatch;
  // Employee 15 has a fitting job title and the waiter doesn't. Employee 26 isn't at this store,
  // so there is no entry and the result is `undefined`.
  expect([matches(15), matches(1), matches(26)]).toEqual([true, false, undefined]);
});

test('managers run the templates of their store or write tasks, and cooks can’t', async () => {
  const [template] = await listOf(newWork.listActiveWorkTemplatesForRunNow({ locationId: first }));
  // The due time is tomorrow at 10:00 and carries its offset.
  const run = { workTemplateId: template!.id, locationId: first, dueAt: `${vnDay(1)}T10:00:00+07:00` };
  expect(await one(newWork.runWorkTemplateNow({ ...run, assigneeId: uuid(15) }))).toMatchObject({
    name: template!.name,
    assignee: { id: uuid(15) },
  });
  // A template that the second store offers. `run` still names the first store, so it isn't found
  // there.
  const onlyThere = (await listOf(newWork.listActiveWorkTemplatesForRunNow({ locationId: second }))).find(({ name }) =>
    name.startsWith('Quay lại'),
  );
  expect(await codeOf(newWork.runWorkTemplateNow({ ...run, workTemplateId: onlyThere!.id }))).toBe(
    'WORK_TEMPLATE_NOT_FOUND',
  );
  const task = await one(
    newWork.createAdhocTask({
      name: 'Dọn kho khô',
      locationId: first,
      dueAt: run.dueAt,
      checklist: [
        {
          name: 'Nhiệt độ',
          closingMethod: 'approval',
          requiredEvidenceTypes: ['measurement', 'photo'],
          acceptableRange: { min: 0, max: 25, unit: '°C' },
        },
      ],
    }),
  );
  // Without an assignee the task waits unassigned. Its closing method matches that of its one
  // item, and the required measurement makes the item a `measurement`. A minimum of 0 must survive
  // and not be taken for a missing value.
  expect(task).toMatchObject({
    status: 'unassigned',
    closingMethod: 'approval',
    checklist: [{ type: 'measurement', acceptableRange: { min: 0 } }],
  });
  await signInAs(cook);
  // The same template and store worked for the manager above, so the refusal comes from the cook's
  // rights.
  expect(await codeOf(newWork.runWorkTemplateNow(run))).toBe('RBAC_FORBIDDEN');
});
