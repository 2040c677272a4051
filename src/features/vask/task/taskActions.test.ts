/*
 * Checks what taskActions lets a viewer do with a task, and the notes that go with it. The large
 * test runs against a test back end: it goes through statuses, sources and doers, really sends
 * what the rules offer, and fails if the service refuses. For each role the back end is reset and
 * the person's rights are set before any task is tried. The smaller tests call the rules directly
 * on fixture records.
 */
import { changePerson, placeTask, resetBackEnd, signInAs, startBackEnd, stopBackEnd } from '../../../../test/backEnd';
import { vaskItem, vaskTask } from '../../../../test/vaskTask';
import { getMyProfile } from '@/features/hrm/employees/employeesApi';
import { unwrapHrmDetail, unwrapHrmList } from '@/utils/hrm/hrmEnvelope';
import { DEADLINE_KIND, REMEDIATION_CANCEL_ACTION, TASK_SOURCE, TASK_STATUS } from '@/utils/vask/taskCodes';
import type { VaskTask } from '@/utils/vask/taskRecords';
import { normalizeTask } from '@/utils/vask/normalizeTask';
import { submitEvidence, submitEvidenceCorrection } from '../data/evidenceApi';
import * as review from '../data/reviewApi';
import * as api from '../data/tasksApi';
import { holdsVaskCodes, VASK_PERMISSIONS } from '../vaskPermissions';
import { notesAbove, notesBelow, taskActions, type TaskViewer } from './taskActions';

// Stands in for the native upload, so the file request goes out through fetch without a device.
// Jest lifts this call above the imports, so the evidence functions already get the replacement
// when they load.
jest.mock('@/platform/files', () => ({
  sendFile: async (url: string) => ({ status: (await fetch(url, { method: 'PUT', body: 'x' })).status, body: '' }),
}));

beforeAll(startBackEnd);
afterAll(stopBackEnd);

/**
 * The person who signs in for each role. Just the rights change, so the same person is cook, shift
 * leader and manager in turn.
 */
const COOK = 3;
const file = { uri: 'file:///1.jpg', name: '1.jpg', mimeType: 'image/jpeg' };
const reason = 'Chờ thợ';
/**
 * One hour ahead, in milliseconds, worked out at each call so that it still lies in the future
 * when it is sent.
 */
const soon = () => new Date(Date.now() + 3_600_000).toISOString();
/**
 * The plain circumstances: no report is waiting and no file has failed. Being a function, it gives
 * each call the current time and a set of its own.
 */
const moment = () => ({ now: Date.now(), isReportWaiting: false, failedEvidenceIds: new Set<string>() });

/** The requests behind the actions that the screen can offer. */
const SENDS: Partial<Record<keyof ReturnType<typeof taskActions>, (task: VaskTask) => Promise<unknown>>> = {
  // Editing means a result and a photo for each item. The repairs placed below have an empty
  // checklist, and there it means describing the mending.
  editable: async ({ id: taskId, checklist }) => {
    const now = { taskId, actedAt: new Date().toISOString() };
    for (const { id: checklistItemId } of checklist) {
      await api.recordChecklistItemResult({ ...now, checklistItemId, passed: true });
      await submitEvidence({ ...now, checklistItemId, type: 'photo', file });
    }
    if (!checklist.length) await api.describeRemediation({ taskId, description: 'Lau lại', important: true });
  },
  mayCorrect: async ({ checklist }) => {
    for (const { id: evidenceId } of checklist.flatMap(({ evidences }) => evidences))
      await submitEvidenceCorrection({ evidenceId, file, reason, actedAt: soon() });
  },
  canReport: ({ id: taskId }) => api.completeTask({ taskId, actedAt: new Date().toISOString() }),
  return: ({ id: taskId }) => api.returnTask({ taskId }),
  claim: ({ id }) => api.claimTask(id),
  // Picks from the service's own list of eligible people for the location, so a refusal can't come
  // from an unsuitable choice. The list must not be empty.
  assign: async ({ id: taskId, location }) => {
    const people = unwrapHrmList((await api.getEligibleAssignees({ locationId: location.id })).data);
    return api.assignTask({ taskId, assigneeId: people[0]!.id });
  },
  // Follows the same condition by which the screen chooses its cancel dialog: a repair of
  // something important goes through the remediation decision, which names an action, and other
  // tasks are cancelled with a reason alone.
  cancel: ({ id: taskId, originTaskId, originImportant }) =>
    originTaskId && originImportant
      ? review.decideRemediationCancel({ taskId, reason, action: REMEDIATION_CANCEL_ACTION.CANCEL_CHAIN })
      : review.cancelTask({ taskId, reason }),
  // Where the origin is important, the shift leader asks for a new deadline and the manager, who
  // has the extra right, moves it directly. Tasks without an important origin take the direct way
  // for both.
  moveDeadline: ({ id: taskId, originImportant }) =>
    originImportant && !mayMoveImportant
      ? review.createDeadlineExtensionRequest({ taskId, reason, requestedDueAt: soon() })
      : api.requestDeadlineExtension({ taskId, kind: DEADLINE_KIND.COMPLETION, newDueAt: soon(), reason }),
};
/**
 * Set anew for each role before anything is sent. The sender above reads it when it is called, not
 * when it is defined, so it may be declared after it.
 */
let mayMoveImportant = false;

const { TASK_DO, TASK_CANCEL, TASK_ASSIGN, TASK_DEADLINE_EXTEND, IMPORTANT_DEADLINE_EXTEND } = VASK_PERMISSIONS;
/**
 * The cook must stay the one role with a single code, because the test tells leaders from cooks by
 * the length of this list.
 */
const RIGHTS: Record<string, string[]> = {
  'a cook': [TASK_DO],
  'a shift leader': [TASK_DO, TASK_CANCEL, TASK_ASSIGN, TASK_DEADLINE_EXTEND],
  'a manager': [TASK_DO, TASK_CANCEL, TASK_ASSIGN, TASK_DEADLINE_EXTEND, IMPORTANT_DEADLINE_EXTEND],
};

test.each(Object.entries(RIGHTS))('the service accepts whatever the screen offers %s', async (_who, permission) => {
  await resetBackEnd();
  await signInAs(COOK);
  const profile = unwrapHrmDetail((await getMyProfile()).data)!;
  // The service has to hold the same rights as the viewer built below, or the offer and the answer
  // would be judged by different rights.
  await changePerson(COOK, { permission });
  mayMoveImportant = permission.includes(IMPORTANT_DEADLINE_EXTEND);
  // Uses the id from the service's own profile and the app's own check of codes, so the rules see
  // the viewer much as they would on the screen.
  const viewer: TaskViewer = {
    isMe: (id) => id === profile.id,
    can: (code) => holdsVaskCodes(permission, true, code),
    jobTitle: profile.primaryAppointment?.jobTitle,
  };
  // A failed task for the repairs to point at. It is placed once per role, and its first item
  // serves as the origin of each repair.
  const origin = await placeTask({ name: 'Vệ sinh bếp nướng', status: 'failed' });
  const originItem = unwrapHrmDetail((await api.getTaskDetail(origin)).data)!.checklist[0]!.id;
  // Gathers each action that was offered at least once, for the comparison at the end.
  const offered = new Set<string>();
  // An unassigned task has no doer and is tried once with null. Tasks in other statuses are tried
  // twice, with the viewer as the doer and with somebody else.
  for (const status of Object.values(TASK_STATUS))
    for (const source of Object.values(TASK_SOURCE))
      for (const doer of status === 'unassigned' ? [null] : [COOK, 1]) {
        const isRepair = source === TASK_SOURCE.REMEDIATION;
        const place = async () => {
          // The sources differ in more than their name. Tasks from an event set start with three
          // results, while repairs have no checklist but a blank form and an important origin.
          const id = await placeTask({
            name: 'Vệ sinh bếp nướng',
            status,
            doer,
            results: source === TASK_SOURCE.EVENT_SET ? 3 : 0,
            more: {
              source,
              assignmentMode: 'unassigned_pool',
              ...(isRepair && {
                checklist: [],
                remediationBlankForm: { inheritedEvidenceTypes: ['photo'] },
                originTaskId: origin,
                originItemId: originItem,
                originImportant: true,
              }),
            },
          });
          return unwrapHrmDetail((await api.getTaskDetail(id)).data)!;
        };
        const standing = taskActions(await place(), viewer, moment());
        for (const [action, send] of Object.entries(SENDS)) {
          if (!standing[action as keyof typeof standing]) continue;
          offered.add(action);
          // A fresh task for each action, since sending one changes the task and could make the
          // next one fail for the wrong reason.
          const task = await place();
          // The service's error alone wouldn't tell which round of the loops it came from, so it
          // is thrown again with the action, status, source and doer.
          await send(task).catch((error: unknown) => {
            throw new Error(`${action} of a task ${status}, ${source}, doer ${doer}: ${JSON.stringify(error)}`);
          });
        }
      }
  const isLeader = permission.length > 1;
  // The loops catch an offer that the service refuses. This catches the opposite, an action that
  // is never offered and so was never tried. A leader must have seen all eight, a cook the five
  // that are left without assigning, cancelling and moving the deadline. Both sides are sorted
  // because the set keeps the order of discovery.
  expect([...offered].sort()).toEqual(
    Object.keys(SENDS)
      .filter((action) => isLeader || !['assign', 'cancel', 'moveDeadline'].includes(action))
      .sort(),
  );
});

/**
 * A viewer known as emp-lan in the records, with no right but that of doing tasks.
 */
const me: TaskViewer = { isMe: (id) => id === 'emp-lan', can: (code) => code === TASK_DO };

// The item requires no evidence, so missing photos play no part and the waiting report is the one
// difference between the two halves.
test('while a report waits to be sent, the task can’t be changed or reported again', () => {
  const task = vaskTask({ checklist: [vaskItem({ requiredEvidenceTypes: [] })] });
  const open = taskActions(task, me, moment());
  expect([open.editable, open.canReport, notesBelow(open)[0]?.text]).toEqual([
    true,
    true,
    'Đã đủ kết quả — bấm Xong việc',
  ]);
  // The report action stays on offer while canReport turns false. The screen reads the first to
  // show its button and the second to enable it, so the button stays in place but can't be
  // pressed.
  const waiting = taskActions(task, me, { ...moment(), isReportWaiting: true });
  expect([waiting.editable, waiting.report, waiting.canReport, notesBelow(waiting)]).toEqual([false, true, false, []]);
});

test('a photo whose file never arrived counts as missing, even if the service lists it', () => {
  const photo = { id: 'e1', checklistItemId: 'item-1', type: 'photo', submittedBy: vaskTask().assignee!, actedAt: '' };
  const task = vaskTask({ checklist: [vaskItem({ evidences: [photo] })] });
  expect(taskActions(task, me, moment()).canReport).toBe(true);
  // The record still lists the photo, just as before. The failed id alone turns canReport from
  // true to false and names the item as incomplete.
  const standing = taskActions(task, me, { ...moment(), failedEvidenceIds: new Set(['e1']) });
  expect([standing.canReport, notesBelow(standing)[0]?.text]).toEqual([false, 'Còn thiếu: Mặt bếp sạch dầu mỡ']);
});

// Each case gives the changed fields and then the texts from top to bottom, a note's title before
// its text. Times are in Vietnam time, so 10:00 UTC becomes 17:00.
test.each<[Partial<VaskTask>, string[]]>([
  [{ appearsAt: '2030-01-01T10:00:00Z' }, ['Làm được từ 01/01/2030 17:00']],
  [{ handedOver: true }, ['Bàn giao từ ca trước — đã ghi 1/1 đầu việc']],
  [
    {
      status: 'failed',
      approvalConclusion: { result: 'failed', approvedBy: { fullName: 'Vy' }, concludedAt: '2026-06-15T10:00:00Z' },
    },
    ['Kết luận nghiệm thu: Không đạt', 'Vy · 15/06/2026 17:00'],
  ],
  [
    { status: 'cancelled', cancellation: { sourceEventLabel: 'cửa hàng không mở', reason: 'Mất điện' } },
    ['Đã huỷ', 'Tự huỷ vì cửa hàng không mở — Mất điện'],
  ],
])('a task with %j says %j', (changed, said) => {
  const task = vaskTask({ checklist: [vaskItem()], ...changed });
  const { first, last } = notesAbove(task, taskActions(task, me, moment()));
  expect([...first, ...last].flatMap(({ title, text }) => (title ? [title, text] : [text]))).toEqual(said);
});

test('a task that has only an id, a name and a status can still be shown', () => {
  // Null stands where the type promises lists and objects, hence the casts below. normalizeTask
  // has to make such a record usable before the rules read it.
  const nulls = { checklist: null, location: null, eligibleJobTitles: null, assignee: null };
  const task = normalizeTask({ id: 'T', name: 'Lau sàn', status: 'in_progress', ...nulls } as unknown as VaskTask);
  const item = normalizeTask({
    ...task,
    checklist: [{ id: 'I', evidences: null, requiredEvidenceTypes: null }],
  } as unknown as VaskTask);
  // This viewer may do everything, so the false answers come from the records: neither an empty
  // checklist nor an item without a result is enough to report.
  const viewer: TaskViewer = { isMe: () => true, can: () => true };
  expect([task, item].map((each) => taskActions(each, viewer, moment()).canReport)).toEqual([false, false]);
  expect(notesAbove(item, taskActions(item, viewer, moment()))).toEqual({ first: [], last: [] });
});

// A passed of null is worked out from the measurement. With a maximum of 4, 12 fails and 3 passes,
// and without a number it stays undefined, which is not the same as failed. An explicit false is
// kept.
test.each([
  [{ passed: null }, undefined],
  [{ passed: null, measuredValue: 12 }, false],
  [{ passed: null, measuredValue: 3 }, true],
  [{ passed: false }, false],
])('a result of %j has passed: %s', (outcome, passed) => {
  const item = vaskItem({ acceptableRange: { max: 4 }, outcome: { ...vaskItem().outcome!, ...outcome } as never });
  expect(normalizeTask(vaskTask({ checklist: [item] })).checklist[0]!.outcome?.passed).toBe(passed);
});
