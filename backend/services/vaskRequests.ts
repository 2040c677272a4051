/*
 * Handles two kinds of request that wait for a decision: cancelling the tasks of a session or a
 * whole day, and extending the deadline of a task. Each starts as pending and becomes approved or
 * rejected once. Approving a bulk cancellation cancels the unimportant tasks at once and leaves
 * the important ones to be decided one by one. Approving an extension writes the new deadline to
 * the task. Asking only stores the request and leaves the tasks as they are.
 */
import type { Context, Hono } from 'hono';
import { z } from 'zod';
import type { VaskBulkCancelRequest, VaskDeadlineExtensionRequest } from '@/utils/vask/operationRecords';
import { ok } from '../answers';
import { newUuid } from '../data/hrmShifts';
import {
  bulkCancels,
  extensions,
  reachedBy,
  undecidedOf,
  type BulkCancelRecord,
  type ExtensionRecord,
} from '../data/vaskRequests';
import { sessionOfId } from '../data/vaskStores';
import { cancel, isOpen, note, taskOf } from '../data/vaskTasks';
import { personOf } from '../data/vaskTaskMaking';
import { done, myId } from '../hrmAnswers';
import { bodyOf, dayField, fields, queryOf } from '../requests';
import { asTask, EXECUTION, need, needOther, needStore, reasonField, stop, taskFor, timeField } from '../vaskAnswers';

const MAY_CANCEL_ALL = 'staff.manager.vask_advanced.bulkcancel.decide';
const MAY_EXTEND = 'staff.manager.vask_advanced.deadline_important';

/**
 * Only pending requests can be listed, so any other status in the query fails the check.
 */
const pendingAt = fields({ location_id: z.guid(), trang_thai: z.literal('cho_duyet') });

const asBulkCancel = (c: Context, request: BulkCancelRecord): VaskBulkCancelRequest => {
  // The tasks are looked up again whenever a request is shown, so the numbers follow the current
  // tasks. If 5 tasks are reached and 2 are important, the count is 3 and the important ones can
  // appear only in the list of pending decisions.
  const { id, session, operatingDate, reason, requestedBy, requestedAt } = request;
  // The service has two names for this count: one for a session, one for a whole day.
  const count = reachedBy(request).filter(({ important }) => !important).length;
  return {
    id,
    wholeDay: !session,
    operatingDate,
    shiftSession: session ? { id: session.id, name: session.groupName } : null,
    reason,
    requestedBy: personOf(requestedBy),
    requestedAt,
    ...(session ? { affectedCount: count } : { taskCountToCancel: count }),
    importantTasksPendingDecision: undecidedOf(request).map((task) => asTask(c, task)),
  };
};

async function askBulkCancel(c: Context) {
  const {
    location_id: locationId,
    ma_phien_ca: sessionId,
    ngay_ca: operatingDate,
    ly_do: reason,
  } = await bodyOf(
    c,
    fields({ location_id: z.guid(), ma_phien_ca: z.string().nullable(), ngay_ca: dayField, ly_do: reasonField }),
  );
  need(c, 'staff.manager.vask.bulkcancel.request');
  needStore(c, locationId);
  // Null means the whole day, and the request is then stored without a session.
  const session = sessionId === null ? undefined : sessionOfId(sessionId);
  // An unknown session has no store to compare, so it fails here just like a session of another
  // store or day.
  if (sessionId !== null && (session?.locationId !== locationId || session.operatingDate !== operatingDate))
    stop('SHIFT_SESSION_NOT_FOUND', 'Không tìm thấy phiên ca', 404);
  const request: BulkCancelRecord = {
    id: newUuid(45),
    status: 'pending',
    locationId,
    operatingDate,
    session,
    reason,
    requestedBy: myId(c),
    requestedAt: new Date().toISOString(),
    kept: [],
  };
  bulkCancels.value.push(request);
  return ok(c, asBulkCancel(c, request));
}

/**
 * Shared by both decisions on a bulk cancellation. The store and the requester are known only from
 * the record, so those checks follow the lookup.
 */
function bulkCancelFor(c: Context): BulkCancelRecord {
  need(c, MAY_CANCEL_ALL);
  const request = bulkCancels.value.find(({ id }) => id === c.req.param('id'));
  if (!request) return stop('REQUEST_NOT_FOUND', 'Không tìm thấy đề nghị', 404);
  needStore(c, request.locationId);
  needOther(c, request.requestedBy, 'đề nghị');
  return request;
}

const decided = () => stop('REQUEST_ALREADY_DECIDED', 'Đề nghị này đã được quyết');

/** Tasks cancelled with a whole shift or day show "store not open" in place of a person. */
const closedStore = ({ reason }: BulkCancelRecord) => ({ sourceEventLabel: 'cửa hàng không mở', reason });

async function decideBulkCancel(c: Context) {
  const { duyet: isApproved } = await bodyOf(c, fields({ duyet: z.boolean() }));
  const request = bulkCancelFor(c);
  // No await stands between this check and the change of status, so two decisions arriving
  // together cannot both pass.
  if (request.status !== 'pending') decided();
  request.status = isApproved ? 'approved' : 'rejected';
  if (!isApproved) return done(c);
  // Important tasks are skipped here and returned below for decideBulkCancelTask.
  for (const task of reachedBy(request)) if (!task.important) cancel(task, closedStore(request));
  return ok(c, { importantTasksPendingDecision: undecidedOf(request).map((task) => asTask(c, task)) });
}

async function decideBulkCancelTask(c: Context) {
  const decision = await bodyOf(
    c,
    z.union([
      fields({ quyet_dinh: z.literal('huy'), ly_do: reasonField.optional() }),
      fields({ quyet_dinh: z.literal('giu') }),
    ]),
  );
  const request = bulkCancelFor(c);
  // Searching only the undecided tasks means that a task decided earlier, or one the request does
  // not reach, is answered as already decided.
  const task = undecidedOf(request).find(({ id }) => id === c.req.param('task'));
  if (!task) return decided();
  // Without a reason of its own, the cancellation takes over the reason of the request. Here the
  // person who decides is recorded on the task, unlike in the bulk step.
  if (decision.quyet_dinh === 'huy')
    cancel(task, { cancelledBy: personOf(myId(c)), reason: decision.ly_do ?? request.reason }, myId(c));
  else {
    // A kept task stays open, so its id is recorded on the request as the trace of the decision.
    request.kept.push(task.id);
    note(task, 'Giữ lại công việc', myId(c));
  }
  return done(c);
}

/**
 * Leaves out the status and the task's id, and adds the task's name and current deadline. The
 * deadline is read at the time of the answer, so it may differ from the one in force when the
 * request was made. The task must still exist.
 */
const asExtension = ({
  taskId,
  requestedBy,
  status: _status,
  ...each
}: ExtensionRecord): VaskDeadlineExtensionRequest => {
  const { name, dueAt } = taskOf(taskId)!;
  return { ...each, taskName: name, taskDueAt: dueAt, requestedBy: personOf(requestedBy) };
};

async function askExtension(c: Context) {
  const { ly_do: reason, han_de_nghi: requestedDueAt } = await bodyOf(
    c,
    fields({ ly_do: reasonField, han_de_nghi: timeField.optional() }),
  );
  need(c, 'staff.manager.vask.cancel', 'staff.manager.vask.deadline');
  const task = taskFor(c);
  // Extensions are limited to open tasks with originImportant set. Others are refused before a
  // request is stored.
  if (!task.originImportant || !isOpen(task))
    stop('NO_EXTENSION_REQUEST', 'Chỉ đề nghị dời hạn việc khắc phục đang mở của việc quan trọng');
  const request: ExtensionRecord = {
    id: newUuid(46),
    status: 'pending',
    taskId: task.id,
    requestedDueAt,
    reason,
    requestedBy: myId(c),
    requestedAt: new Date().toISOString(),
  };
  extensions.value.push(request);
  return ok(c, asExtension(request));
}

/**
 * An approval must bring its own new deadline, while a rejection needs none and leaves the task
 * unchanged. The deadline that was asked for is never applied by itself: if 17:00 was requested
 * and 16:00 is sent with the approval, the task is due at 16:00.
 */
async function decideExtension(c: Context) {
  const decision = await bodyOf(
    c,
    z.union([
      fields({ duyet: z.literal(true), han_moi: timeField, ghi_chu: reasonField.optional() }),
      fields({ duyet: z.literal(false), ghi_chu: reasonField.optional() }),
    ]),
  );
  need(c, MAY_EXTEND);
  const request = extensions.value.find(({ id }) => id === c.req.param('id'));
  if (!request) return stop('REQUEST_NOT_FOUND', 'Không tìm thấy đề nghị', 404);
  // The store is known only through the task, so the task is fetched before the store can be
  // checked.
  const task = taskOf(request.taskId)!;
  needStore(c, task.locationId);
  needOther(c, request.requestedBy, 'đề nghị');
  if (request.status !== 'pending') decided();
  request.status = decision.duyet ? 'approved' : 'rejected';
  if (decision.duyet) {
    task.dueAt = decision.han_moi;
    // The note gives the approver's remark, or the requester's reason if there is none.
    note(task, `Hạn đã đổi: ${decision.ghi_chu ?? request.reason}`, myId(c));
  }
  return done(c);
}

/** Requests that a higher manager decides. */
export default function vaskRequests(app: Hono) {
  app.get(`${EXECUTION}/de-nghi-huy-loat`, (c) => {
    const { location_id: place } = queryOf(c, pendingAt);
    need(c, MAY_CANCEL_ALL);
    needStore(c, place);
    const found = bulkCancels.value.filter(({ status, locationId }) => status === 'pending' && locationId === place);
    return ok(
      c,
      found.map((each) => asBulkCancel(c, each)),
    );
  });
  app.post(`${EXECUTION}/de-nghi-huy-loat`, askBulkCancel);
  app.post(`${EXECUTION}/de-nghi-huy-loat/:id/quyet-dinh`, decideBulkCancel);
  app.post(`${EXECUTION}/de-nghi-huy-loat/:id/cong-viec/:task/quyet-dinh`, decideBulkCancelTask);

  app.get(`${EXECUTION}/de-nghi-noi-han`, (c) => {
    const { location_id: place } = queryOf(c, pendingAt);
    need(c, MAY_EXTEND);
    needStore(c, place);
    // A request whose task cannot be found has no store to match and drops out here. That matters
    // because asExtension reads the task without a check.
    const found = extensions.value.filter(
      ({ status, taskId }) => status === 'pending' && taskOf(taskId)?.locationId === place,
    );
    return ok(c, found.map(asExtension));
  });
  app.post(`${EXECUTION}/cong-viec/:id/de-nghi-noi-han`, askExtension);
  app.post(`${EXECUTION}/de-nghi-noi-han/:id/quyet-dinh`, decideExtension);
}
