/*
 * Serves what a manager decides about tasks: the queue of those waiting for approval, the verdict
 * on one of them, and the cancelling of open ones. The handlers that change something read the
 * body, check rights and the state of the task, and refuse through `stop` before they touch the
 * shared `tasks` list. A verdict with failures adds repair tasks, which point back to their source
 * through `originTaskId` and `originItemId`. Those links later decide how a repair may be
 * cancelled: a repair of important work is replaced or ends with its whole chain.
 */
import type { Context, Hono } from 'hono';
import { z } from 'zod';
import type { VaskApprovalQueueItem } from '@/utils/vask/taskRecords';
import { ok } from '../answers';
import { storesOf } from '../data/vaskStores';
import { cancel, isOpen, note, openRepairOf, repairOf, taskOf, tasks } from '../data/vaskTasks';
import { personOf, type TaskRecord } from '../data/vaskTaskMaking';
import { done, myId } from '../hrmAnswers';
import { bodyOf, fields, queryOf } from '../requests';
import {
  asTask,
  EXECUTION,
  need,
  needOther,
  needStaff,
  needStore,
  reasonField,
  stop,
  taskFor,
  timeField,
} from '../vaskAnswers';

const APPROVE = 'staff.manager.vask.approve';
const CANCEL = 'staff.manager.vask.cancel';

/**
 * Without `location_id`, `place ?? locationId` compares a task's store with itself, so the first
 * filter looks at the status alone. The second filter still keeps the list to the caller's own
 * stores.
 */
function queue(c: Context) {
  const { location_id: place } = queryOf(c, fields({ location_id: z.guid().optional() }));
  need(c, APPROVE);
  if (place) needStore(c, place);
  // The order matters: tasks of the first store get the tier 'store_title', and those of the other
  // stores 'reporting_chain'.
  const places = storesOf(myId(c)).map(({ id }) => id);
  return ok(
    c,
    tasks.value
      .filter(({ status, locationId }) => status === 'pending_approval' && (place ?? locationId) === locationId)
      .filter(({ locationId }) => places.includes(locationId))
      .map((task): VaskApprovalQueueItem => ({
        ...asTask(c, task),
        queueTier: task.locationId === places[0] ? 'store_title' : 'reporting_chain',
      })),
  );
}

/**
 * An empty `dau_viec_khong_dat` is the verdict that everything passed. Failed items carry a
 * reason, and the repairs name a person and two deadlines, one for the work and one for its
 * approval.
 */
const conclusion = fields({
  dau_viec_khong_dat: z.array(fields({ dau_viec_dinh_nghia_id: z.string(), ly_do: reasonField })),
  khac_phuc: z.array(
    fields({
      dau_viec_dinh_nghia_id: z.string(),
      nguoi_chiu_trach_nhiem: z.string().min(1),
      han_hoan_thanh: timeField,
      han_nghiem_thu: timeField,
    }),
  ),
});

const sameItems = (some: string[], others: string[]) =>
  some.length === others.length && new Set([...some, ...others]).size === some.length;

async function conclude(c: Context) {
  const { dau_viec_khong_dat: failures, khac_phuc: repairs } = await bodyOf(c, conclusion);
  need(c, APPROVE);
  const task = taskFor(c);
  needOther(c, task.assigneeId, 'công việc');
  if (task.status !== 'pending_approval') stop('TASK_ALREADY_CONCLUDED', 'Công việc này không còn chờ duyệt');

  const failed = failures.map(({ dau_viec_dinh_nghia_id: id }) => id);
  // Comparing the lengths catches unknown ids and also repeated ones: `failed` of ['a', 'a'] finds
  // one item, and 1 differs from 2.
  const items = task.checklist.filter(({ id }) => failed.includes(id));
  if (items.length !== failed.length) stop('CHECKLIST_ITEM_UNKNOWN', 'Đầu việc không thuộc công việc này', 400);
  const isMending = ({ id }: { id: string }) => !!openRepairOf(id, task.locationId);
  // A full pass is refused while an item of this task still has an open repair at the same store.
  if (!failed.length && task.checklist.some(isMending))
    stop('REMEDIATION_OPEN', 'Còn bản khắc phục đang mở, chưa thể Đạt hết');
  // A failed item that is already being repaired gets no second repair. If a and b failed and a
  // has an open repair, `toMend` is ['b'].
  const toMend = items.filter((item) => !isMending(item)).map(({ id }) => id);
  const mended = repairs.map(({ dau_viec_dinh_nghia_id: id }) => id);
  if (!sameItems(toMend, mended))
    stop('REMEDIATION_MISMATCH', 'Mỗi đầu việc không đạt cần đúng một bản khắc phục', 400);
  // The person who did the task may repair it even if they no longer work at the store.
  for (const { nguoi_chiu_trach_nhiem: id } of repairs) if (id !== task.assigneeId) needStaff(id, task.locationId);

  // The checks above limit the repairs to ids of this checklist, so `find` gives an item here.
  // Adding the repairs waits until the last check has passed, or a refusal would leave some
  // behind.
  tasks.value.push(
    ...repairs.map((each) =>
      repairOf(
        task,
        task.checklist.find(({ id }) => id === each.dau_viec_dinh_nghia_id)!,
        {
          assigneeId: each.nguoi_chiu_trach_nhiem,
          dueAt: each.han_hoan_thanh,
          approvalDueAt: each.han_nghiem_thu,
        },
      ),
    ),
  );
  // The status comes first because the conclusion copies it as its result.
  task.status = failed.length ? 'failed' : 'passed';
  task.approvalConclusion = {
    result: task.status,
    approvedBy: personOf(myId(c)),
    concludedAt: new Date().toISOString(),
  };
  // `recordResult` refuses a locked outcome, so the results that the verdict rests on can't change
  // afterwards. Items without an outcome have nothing to lock.
  for (const { outcome } of task.checklist) if (outcome) outcome.locked = true;
  const why = failures.map(({ ly_do }) => ly_do).join('; ');
  note(task, failed.length ? `Nghiệm thu không đạt: ${why}` : 'Nghiệm thu đạt', myId(c));
  return done(c);
}

/** The open task in the path, which must not be the caller's own. */
function cancellable(c: Context): TaskRecord {
  need(c, CANCEL);
  const task = taskFor(c);
  needOther(c, task.assigneeId, 'công việc');
  if (!isOpen(task)) stop('TASK_CLOSED', 'Công việc này đã đóng');
  return task;
}

/** All repairs that go back to the same first task as this one. */
function chainOf(task: TaskRecord): TaskRecord[] {
  // Climbs from repair to repair until the origin is no repair itself. With task T, its repair R1
  // and R1's repair R2, `firstOf(R2)` goes on to R1, whose origin T has no `originTaskId`, and
  // gives T's id. If the origin isn't found, the id that the repair holds is the answer.
  const firstOf = (each: TaskRecord): string => {
    const origin = taskOf(each.originTaskId ?? '');
    return origin?.originTaskId ? firstOf(origin) : each.originTaskId!;
  };
  // Testing `originTaskId` first keeps tasks that aren't repairs out of `firstOf`, which needs
  // that id. The result includes `task` itself.
  return tasks.value.filter(
    (each) => each.originTaskId && firstOf(each) === firstOf(task) && each.locationId === task.locationId,
  );
}

/**
 * Ends a repair of important work in one of two ways: 'thay_the' puts a new repair in its place,
 * 'huy_chuoi' cancels the open repairs of the chain.
 */
async function decideRepair(c: Context) {
  const { hanh_dong: action, ly_do: reason } = await bodyOf(
    c,
    fields({ hanh_dong: z.enum(['thay_the', 'huy_chuoi']), ly_do: reasonField }),
  );
  const task = cancellable(c);
  if (!task.originTaskId || !task.originImportant)
    stop('NOT_IMPORTANT_REMEDIATION', 'Không phải việc khắc phục của việc quan trọng', 400);
  const cancellation = { cancelledBy: personOf(myId(c)), reason };
  if (action === 'huy_chuoi') {
    // The filter skips repairs that are already closed, so they keep their outcome.
    for (const each of chainOf(task).filter(isOpen)) cancel(each, cancellation, myId(c));
    return done(c);
  }
  // This is the task that the repair came from directly, not the first one of the chain, so the
  // replacement hangs on the same task and item as before.
  const origin = taskOf(task.originTaskId!)!;
  const item = origin.checklist.find(({ id }) => id === task.originItemId)!;
  const { assigneeId, dueAt, approvalDueAt } = task;
  // The replacement keeps the person and both deadlines; cancelling and replacing gives nobody
  // more time.
  const next = repairOf(origin, item, { assigneeId, dueAt, approvalDueAt });
  cancel(task, cancellation, myId(c));
  tasks.value.push(next);
  return ok(c, { congViecThayTheId: next.id });
}

async function decideCascaded(c: Context) {
  const decision = await bodyOf(
    c,
    z.union([
      fields({ quyet_dinh: z.literal('huy'), ly_do: reasonField }),
      fields({ quyet_dinh: z.literal('giu') }),
      // A new deadline needs a reason, which the task's history shows.
      fields({ quyet_dinh: z.literal('giu'), ly_do: reasonField, han_moi: timeField }),
    ]),
  );
  need(c, CANCEL, 'staff.manager.vask.event');
  const task = taskFor(c);
  if (!task.awaitsDecision || !isOpen(task)) stop('TASK_ALREADY_DECIDED', 'Công việc này đã được quyết');
  if (decision.quyet_dinh === 'huy') {
    cancel(task, { cancelledBy: personOf(myId(c)), reason: decision.ly_do }, myId(c));
    return done(c);
  }
  // With the flag cleared, a repeated request ends in TASK_ALREADY_DECIDED.
  task.awaitsDecision = false;
  note(task, 'Giữ lại công việc', myId(c));
  // Tells a keep with a new deadline from a plain keep, which leaves `dueAt` as it is.
  if ('han_moi' in decision) {
    task.dueAt = decision.han_moi;
    note(task, `Hạn đã đổi: ${decision.ly_do}`, myId(c));
  }
  return done(c);
}

/** Managers accept finished tasks, and cancel tasks that nobody should do. */
export default function vaskReview(app: Hono) {
  app.get(`${EXECUTION}/hang-cho-nghiem-thu`, queue);
  app.post(`${EXECUTION}/cong-viec/:id/nghiem-thu`, conclude);
  app.post(`${EXECUTION}/cong-viec/:id/huy`, async (c) => {
    const { reason } = await bodyOf(c, fields({ reason: reasonField }));
    const task = cancellable(c);
    // Repairs of important work must go through `decideRepair`, where the caller has to choose
    // between a replacement and the end of the chain.
    if (task.originTaskId && task.originImportant)
      stop('REMEDIATION_NEEDS_ACTION', 'Việc khắc phục của việc quan trọng chỉ thay bản mới hoặc huỷ cả chuỗi');
    cancel(task, { cancelledBy: personOf(myId(c)), reason }, myId(c));
    return done(c);
  });
  app.post(`${EXECUTION}/cong-viec/:id/huy-khac-phuc`, decideRepair);
  app.post(`${EXECUTION}/cong-viec/:id/quyet-dinh-lan-huy`, decideCascaded);
}
