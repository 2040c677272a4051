/*
 * Takes in the work on a task: results and evidence for its checklist items, the report that it's
 * done, the description of a repair, and new deadlines. Requests about work carry `actedAt`, the
 * time of the work, and `taskInWork` judges the task's status by that time. Results and evidence
 * gather on the items until `complete` finds none lacking and closes the task or sends it to
 * approval. A repair that starts as a blank form needs `describeRemediation` first, because
 * without a checklist it takes no results and can't be completed.
 */
import type { Context, Hono } from 'hono';
import { z } from 'zod';
import { ok } from '../answers';
import { newUuid } from '../data/hrmShifts';
import { planItem } from '../data/vaskTemplates';
import { isOpen, note, statusOf, taskOf, tasks } from '../data/vaskTasks';
import {
  personOf,
  plannedChecklist,
  type EvidenceRecord,
  type ItemRecord,
  type TaskRecord,
} from '../data/vaskTaskMaking';
import { done, holds, myId } from '../hrmAnswers';
import { bodyOf, fields } from '../requests';
import { EXECUTION, isInShift, need, reasonField, stop, taskFor, timeField } from '../vaskAnswers';
import { isStored, uploadAddress } from './objectStore';

/**
 * Added to an instant before it's printed as UTC, so the digits read as Vietnam's clock.
 * 01:30:00.500Z becomes 08:30:00.500Z, the cut at 19 characters drops the fraction and the Z, and
 * the right offset is put on: 08:30:00+07:00.
 */
const VIETNAM = 7 * 3_600_000;
/** This service writes Vietnam's time, and whole seconds. */
const stamp = (at: string | number) => `${new Date(new Date(at).getTime() + VIETNAM).toISOString().slice(0, 19)}+07:00`;

/**
 * Anybody in the task's shift may record work on it, not just the assignee. `complete` is stricter
 * and adds its own check.
 */
const isDoer = (c: Context, task: TaskRecord) => task.assigneeId === myId(c) || isInShift(c, task);

/** The task in the path. It must have been in progress when the work was done, not when the request arrives. */
function taskInWork(c: Context, actedAt: string | number): TaskRecord {
  const task = taskFor(c);
  if (!isDoer(c, task)) stop('NOT_IN_SHIFT', 'Bạn không làm việc này và không thuộc ca của việc', 403);
  if (statusOf(task, new Date(actedAt).getTime()) !== 'in_progress')
    stop('TASK_NOT_IN_PROGRESS', 'Việc này không còn ở trạng thái đang làm');
  return task;
}

/**
 * Searches this task's checklist alone, so the id of another task's item gives a 404.
 */
const itemOf = (c: Context, task: TaskRecord): ItemRecord =>
  task.checklist.find(({ id }) => id === c.req.param('item')) ??
  stop('CHECKLIST_ITEM_NOT_FOUND', 'Không tìm thấy đầu việc', 404);

/**
 * Which of the two values is required depends on the item's type, so the schema leaves both
 * optional and `recordResult` checks.
 */
const result = fields({
  passed: z.boolean().optional(),
  measuredValue: z.number().optional(),
  actedAt: timeField,
});

async function recordResult(c: Context) {
  const { passed, measuredValue, actedAt } = await bodyOf(c, result);
  const task = taskInWork(c, actedAt);
  const item = itemOf(c, task);
  if (item.outcome?.locked) stop('RESULT_LOCKED', 'Kết quả đã khoá');
  const isMeasured = item.type === 'measurement';
  // Comparing with undefined lets 0 and false through as real results.
  if ((isMeasured ? measuredValue : passed) === undefined) stop('RESULT_MISSING', 'Thiếu kết quả', 400);
  const { min, max } = item.acceptableRange ?? {};
  // The limits themselves are allowed, and a missing limit is open. From 2 to 8, the value 8
  // passes and 8.5 fails; with just a maximum of 4, -10 passes. The test against null keeps 0
  // working as a limit.
  const isWithin = !(min != null && measuredValue! < min) && !(max != null && measuredValue! > max);
  // Replaces an earlier outcome whole, so a result can be corrected until a verdict locks it. For
  // a measurement the range decides, and a `passed` in the request is ignored.
  item.outcome = {
    passed: isMeasured ? isWithin : !!passed,
    ...(isMeasured && { measuredValue }),
    recordedBy: personOf(myId(c)),
    actedAt: stamp(actedAt),
    locked: false,
  };
  note(task, `Ghi kết quả: ${item.name}`, myId(c));
  return done(c);
}

/**
 * The file type for each kind of evidence. The keys also tell `isComplete` which required kinds
 * need a file.
 */
const MIME = { photo: 'image/jpeg', video: 'video/mp4' } as const;
const file = { fileName: z.string().min(1), mimeType: z.enum(MIME), actedAt: timeField };

/**
 * Records the evidence before its file exists and answers with the address for the upload. A
 * failed upload therefore leaves a record behind, which is why `isComplete` asks the store about
 * the file.
 */
function announce(c: Context, item: ItemRecord, evidence: Pick<EvidenceRecord, 'type' | 'actedAt'>, name: string) {
  const type = evidence.type as keyof typeof MIME;
  const { uploadUrl, s3Key } = uploadAddress(c, 'vask', name, MIME[type]);
  // The spread comes first so that the stamped `actedAt` replaces the one from the request.
  const record: EvidenceRecord = {
    ...evidence,
    id: newUuid(44),
    checklistItemId: item.id,
    submittedBy: personOf(myId(c)),
    actedAt: stamp(evidence.actedAt),
    sendStatus: 'sent',
    s3Key,
  };
  item.evidences.push(record);
  return ok(c, { id: record.id, uploadUrl });
}

async function submitEvidence(c: Context) {
  const { type, fileName, mimeType, actedAt } = await bodyOf(c, fields({ type: z.enum(['photo', 'video']), ...file }));
  const task = taskInWork(c, actedAt);
  // The schema accepts either file type, so a photo sent as video/mp4 is caught here.
  if (mimeType !== MIME[type]) stop('WRONG_FILE_TYPE', 'Loại tệp không khớp', 400);
  return announce(c, itemOf(c, task), { type, actedAt }, fileName);
}

/**
 * The path holds just the evidence's id, so the task is found by searching the checklists. The
 * correction is added beside the old evidence, which stays, and takes over its kind. `taskInWork`
 * isn't used, so the task needn't be in progress.
 */
async function correctEvidence(c: Context) {
  const { fileName, mimeType, actedAt, reason } = await bodyOf(c, fields({ ...file, reason: reasonField }));
  const id = c.req.param('id');
  const holdsIt = ({ evidences }: ItemRecord) => evidences.some((each) => each.id === id);
  const found = tasks.value.find(({ checklist }) => checklist.some(holdsIt));
  if (!found) return stop('EVIDENCE_NOT_FOUND', 'Không tìm thấy bằng chứng', 404);
  const task = taskFor(c, found.id);
  if (!isDoer(c, task)) stop('NOT_IN_SHIFT', 'Bạn không làm việc này và không thuộc ca của việc', 403);
  const item = task.checklist.find(holdsIt)!;
  const { type } = item.evidences.find((each) => each.id === id)!;
  if (mimeType !== MIME[type as keyof typeof MIME]) stop('WRONG_FILE_TYPE', 'Loại tệp không khớp', 400);
  const correction = { type, actedAt, isCorrection: true, correctionReason: reason };
  note(task, `Đính chính bằng chứng: ${item.name}`, myId(c));
  return announce(c, item, correction, fileName);
}

/**
 * Needs an outcome, good or bad, and evidence of the required kinds. Evidence with an `s3Key`
 * counts once its file is stored; an announced photo that was never uploaded leaves the item
 * incomplete. Required kinds outside `MIME` aren't checked.
 */
const isComplete = ({ outcome, requiredEvidenceTypes, evidences }: ItemRecord) =>
  !!outcome &&
  requiredEvidenceTypes.every(
    (type) => !(type in MIME) || evidences.some((each) => each.type === type && (!each.s3Key || isStored(each.s3Key))),
  );

async function complete(c: Context) {
  const { actedAt } = await bodyOf(c, fields({ actedAt: timeField }));
  const task = taskInWork(c, actedAt);
  if (task.assigneeId !== myId(c)) stop('NOT_ASSIGNEE', 'Việc này không phải của bạn', 403);
  // The length is tested because `every` is true for an empty list, which would let a repair
  // without a description be reported done.
  if (!task.checklist.length || !task.checklist.every(isComplete))
    stop('TASK_INCOMPLETE', 'Còn đầu việc thiếu kết quả hoặc bằng chứng');
  const hasFailed = task.checklist.some(({ outcome }) => !outcome?.passed);
  const isApproved = task.closingMethod === 'approval';
  // With approval, failed items don't decide the status yet; the manager's verdict does. The time
  // for approval runs from `actedAt`: work done at 10:00 with 90 minutes is due for approval at
  // 11:30.
  Object.assign(task, {
    status: isApproved ? 'pending_approval' : hasFailed ? 'failed' : 'passed',
    completedAt: stamp(actedAt),
    submittedLate: Date.parse(actedAt) > Date.parse(task.dueAt),
    ...(isApproved && { approvalDueAt: stamp(Date.parse(actedAt) + task.approvalMinutes * 60_000) }),
  });
  note(task, 'Báo xong', myId(c));
  return done(c);
}

const mending = fields({
  description: z.string().trim().min(1).max(240),
  shortMethod: z.string().trim().min(1).max(240).optional(),
  important: z.boolean(),
});

async function describeRemediation(c: Context) {
  const { description, shortMethod, important } = await bodyOf(c, mending);
  const task = taskInWork(c, Date.now());
  // A filled checklist means that the description was given, so this works once per repair.
  if (!task.remediationBlankForm || task.checklist.length)
    stop('REMEDIATION_DESCRIBED', 'Việc này đã có mô tả cách xử');
  // The repair is checked as the failed item was: a measurement must be measured again, within the
  // same range. If the origin or item isn't found, it becomes a checkbox.
  const failed = taskOf(task.originTaskId ?? '')?.checklist.find(({ id }) => id === task.originItemId);
  // Can raise the importance but not lower it: a repair that is already important stays so when
  // the request says false.
  task.important ||= important;
  task.checklist = plannedChecklist([
    {
      ...planItem([description, 'checkbox'], 0),
      id: newUuid(41),
      type: failed?.type ?? 'checkbox',
      acceptableRange: failed?.acceptableRange,
      important: task.important,
      requiredEvidenceTypes: task.remediationBlankForm!.inheritedEvidenceTypes,
      instruction: shortMethod ? { text: shortMethod } : null,
    },
  ]);
  note(task, 'Mô tả cách xử', myId(c));
  return done(c);
}

const MOVABLE = ['remediation', 'adhoc_manual', 'run_now_template'];

async function moveDeadline(c: Context) {
  const {
    loai_han: kind,
    han_moi: newDueAt,
    ly_do: reason,
  } = await bodyOf(
    c,
    fields({ loai_han: z.enum(['hoan_thanh', 'nghiem_thu']), han_moi: timeField, ly_do: reasonField }),
  );
  need(c, 'staff.manager.vask.deadline');
  const task = taskFor(c);
  // Repairs of important work need a second right on top of the general one.
  if (task.originImportant && !holds(c, 'staff.manager.vask_advanced.deadline_important'))
    stop('IMPORTANT_CHAIN', 'Việc thuộc chuỗi quan trọng: gửi đề nghị dời hạn', 403);
  const field = kind === 'nghiem_thu' ? 'approvalDueAt' : 'dueAt';
  // Changes a deadline that exists but doesn't create one: without an `approvalDueAt`,
  // 'nghiem_thu' is refused.
  if (!isOpen(task) || !MOVABLE.includes(task.source) || !task[field])
    stop('DEADLINE_FIXED', 'Không dời được hạn của việc này');
  task[field] = newDueAt;
  note(task, `Hạn đã đổi: ${reason}`, myId(c));
  return done(c);
}

/** Results and evidence of tasks in progress, reporting them done, and moving their deadlines. */
export default function vaskWork(app: Hono) {
  const task = `${EXECUTION}/cong-viec/:id`;
  app.post(`${task}/dau-viec/:item/ket-qua`, recordResult);
  app.post(`${task}/dau-viec/:item/bang-chung`, submitEvidence);
  app.post(`${EXECUTION}/bang-chung/:id/dinh-chinh`, correctEvidence);
  app.post(`${task}/bao-xong`, complete);
  app.post(`${task}/mo-ta-cach-xu`, describeRemediation);
  app.post(`${task}/doi-han`, moveDeadline);
}
