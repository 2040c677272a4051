/*
 * Starts a store's set of tasks for an event, and lists, shows, moves or cancels what was started.
 * Starting makes one initiation and one task per planned deadline, linked by the initiation's id.
 * Progress is counted from those tasks on each request and is not stored on the initiation. Later
 * changes reach the initiation through activeFor, so a cancelled one can still be viewed but no
 * longer moved or cancelled again. Handlers finish their checks before they change shared data.
 */
import type { Context, Hono } from 'hono';
import { z } from 'zod';
import type { VaskEventTaskSetDetail, VaskOpenEventInitiation } from '@/utils/vask/operationRecords';
import { ok } from '../answers';
import { newUuid } from '../data/hrmShifts';
import { closedCount, eventSets, initiations, tasksOf, type InitiationRecord } from '../data/vaskEvents';
import { cancel, hasWork, isOpen, note, tasks } from '../data/vaskTasks';
import { blankTask, ofTemplate, personOf } from '../data/vaskTaskMaking';
import { templateOf } from '../data/vaskTemplates';
import { done, myId } from '../hrmAnswers';
import { bodyOf, fields, queryOf } from '../requests';
import { asTask, EXECUTION, need, needStaff, needStore, reasonField, stop, timeField } from '../vaskAnswers';

const EVENT = 'staff.manager.vask.event';

const placeOf = fields({ locationId: z.guid() });
/**
 * The type decides which other field is required: a store needs its id, a customer address needs
 * text that is not blank.
 */
const eventLocation = z.union([
  fields({ type: z.literal('store'), locationId: z.guid() }),
  fields({ type: z.literal('customer_address'), address: z.string().trim().min(1) }),
]);

/** The initiation in the path. Refuses the request unless the caller works at its store. */
function initiationFor(c: Context): InitiationRecord {
  const found = initiations.value.find(({ id }) => id === c.req.param('id'));
  if (!found) return stop('EVENT_INITIATION_NOT_FOUND', 'Không tìm thấy lần khởi tạo', 404);
  needStore(c, found.locationId);
  return found;
}

/**
 * The code relies on stop not returning: there is no return before it, and the record is handed on
 * right after.
 */
function activeFor(c: Context): InitiationRecord {
  const found = initiationFor(c);
  if (found.status !== 'active') stop('EVENT_INITIATION_CANCELLED', 'Lần khởi tạo này đã huỷ');
  return found;
}

function openAt(c: Context) {
  const { locationId } = queryOf(c, placeOf);
  need(c, EVENT);
  needStore(c, locationId);
  const found = initiations.value.flatMap((each): VaskOpenEventInitiation[] => {
    const all = tasksOf(each);
    const closed = closedCount(all);
    // Skips other stores, cancelled initiations and those whose tasks are all closed. With 3 of 4
    // tasks closed an event stays listed, and with 4 of 4 it goes. An initiation without tasks is
    // kept, since zero of zero does not count as finished.
    if (each.locationId !== locationId || each.status !== 'active' || (all.length && closed === all.length)) return [];
    const { id, name, eventTime, eventLocation } = each;
    return [{ id, name, eventTime, eventLocation, closedTaskCount: closed, totalTaskCount: all.length }];
  });
  return ok(c, found);
}

function detail(c: Context) {
  need(c, EVENT);
  const initiation = initiationFor(c);
  // Takes out the store id, and the name, which is sent with the task set. The three person ids
  // are taken out too, so that they can be replaced by person records.
  const { name, locationId: _place, initiatedBy, lastEditedBy, cancelledBy, ...known } = initiation;
  const all = tasksOf(initiation);
  const closed = closedCount(all);
  const answer: VaskEventTaskSetDetail = {
    initiation: {
      ...known,
      initiatedBy: personOf(initiatedBy),
      lastEditedBy: lastEditedBy ? personOf(lastEditedBy) : null,
      cancelledBy: cancelledBy ? personOf(cancelledBy) : null,
    },
    taskSet: {
      name,
      status: all.length && closed === all.length ? 'done' : 'in_progress',
      closedTaskCount: closed,
      totalTaskCount: all.length,
    },
    tasks: all.map((task) => asTask(c, task)),
  };
  return ok(c, answer);
}

/**
 * At least one deadline is required. The list of assignments must be present but may be empty,
 * which leaves the tasks without an assignee.
 */
const start = fields({
  eventTaskTemplateSetId: z.guid(),
  locationId: z.guid(),
  eventTime: timeField,
  eventLocation,
  taskDeadlines: z
    .array(
      fields({
        workTemplateId: z.guid(),
        anchor: z.enum(['before_event', 'after_event', 'fixed_time']),
        offsetMinutes: z.number().int().min(0).optional(),
        fixedTime: z
          .string()
          .regex(/^\d\d:\d\d$/)
          .optional(),
        dueAt: timeField,
        approvalDueMinutesAfterComplete: z.number().int().positive().optional(),
      }),
    )
    .min(1),
  assignments: z.array(fields({ workTemplateId: z.guid(), assigneeId: z.string().min(1) })),
});

async function begin(c: Context) {
  const body = await bodyOf(c, start);
  need(c, EVENT);
  needStore(c, body.locationId);
  // The event may take place in a different store from the one that does the work, so that store
  // is checked as well.
  if (body.eventLocation.type === 'store') needStore(c, body.eventLocation.locationId);
  const set = eventSets.value.find(({ id }) => id === body.eventTaskTemplateSetId);
  if (!set?.locationIds.includes(body.locationId))
    return stop('EVENT_SET_NOT_FOUND', 'Cửa hàng không có bộ công việc mẫu này', 404);
  const planned = (set.tasks ?? []).map(({ workTemplateId }) => workTemplateId);
  // Joining the ids compares count and order in one step. For a set of A and B, the deadlines A, B
  // pass, while B, A or A, A or A alone are refused. A set without tasks is refused too, since at
  // least one deadline is sent.
  if (planned.join() !== body.taskDeadlines.map(({ workTemplateId }) => workTemplateId).join())
    stop('EVENT_SET_MISMATCH', 'Mỗi việc của bộ cần đúng một hạn', 400);
  for (const { assigneeId } of body.assignments) needStaff(assigneeId, body.locationId);

  const initiation: InitiationRecord = {
    id: newUuid(48),
    name: set.name,
    status: 'active',
    locationId: body.locationId,
    eventTime: body.eventTime,
    eventLocation: body.eventLocation,
    initiatedBy: myId(c),
    initiatedAt: new Date().toISOString(),
  };
  // Builds all the tasks before any is stored. A missing approval deadline on a later task
  // therefore stops the request without leaving half a set behind.
  const made = body.taskDeadlines.map(({ workTemplateId, dueAt, approvalDueMinutesAfterComplete: minutes }) => {
    const template = templateOf(workTemplateId)!;
    if (template.closingMethod === 'approval' && !minutes)
      stop('APPROVAL_DEADLINE_MISSING', `“${template.name}” cần hạn nghiệm thu`, 400);
    // An approval time in the request overrides the template's. If a template is assigned twice,
    // the first assignment is used.
    return blankTask({
      ...ofTemplate(template),
      source: 'event_set',
      locationId: body.locationId,
      dueAt,
      assigneeId: body.assignments.find((each) => each.workTemplateId === workTemplateId)?.assigneeId,
      approvalMinutes: minutes ?? template.approvalMinutes,
      taskSetId: initiation.id,
      taskSetName: set.name,
      eventInitiationId: initiation.id,
    });
  });
  initiations.value.push(initiation);
  tasks.value.push(...made);
  for (const task of made) note(task, `Khởi tạo theo bộ: ${set.name}`, myId(c));
  return ok(c, { id: initiation.id });
}

/** Changes an event's time and place. The deadlines of its open tasks move by as much as its time. */
async function move(c: Context) {
  const timing = await bodyOf(c, fields({ eventTime: timeField, eventLocation }));
  need(c, EVENT);
  const initiation = activeFor(c);
  if (timing.eventLocation.type === 'store') needStore(c, timing.eventLocation.locationId);
  // Must be computed before the new time is written to the initiation. Moving an event from 18:00
  // to 19:30 gives 90 minutes, so a task due at 17:00 becomes due at 18:30. An earlier time gives
  // a negative value and pulls the deadlines forward.
  const later = Date.parse(timing.eventTime) - Date.parse(initiation.eventTime);
  // If the time is unchanged, no task is touched or given a note, though the place and the editor
  // are still saved below. Closed tasks keep their deadlines.
  for (const task of later ? tasksOf(initiation).filter(isOpen) : []) {
    task.dueAt = new Date(Date.parse(task.dueAt) + later).toISOString();
    note(task, 'Hạn đã đổi theo giờ sự kiện', myId(c));
  }
  Object.assign(initiation, timing, { lastEditedBy: myId(c), lastEditedAt: new Date().toISOString() });
  return done(c);
}

/**
 * Cancelling the event closes only the open tasks that are unimportant and have no work on them.
 * The others are marked for a decision and returned. Of three open tasks, one important, one with
 * work and one with neither, the last is cancelled and two are returned.
 */
async function end(c: Context) {
  const { reason } = await bodyOf(c, fields({ reason: reasonField }));
  need(c, 'staff.manager.vask.cancel');
  const initiation = activeFor(c);
  Object.assign(initiation, {
    status: 'cancelled',
    cancelledBy: myId(c),
    cancelledAt: new Date().toISOString(),
    cancelReason: reason,
  });
  // The open tasks are collected once, before the loop cancels some of them, so that both the loop
  // and the later filter work on the same list.
  const open = tasksOf(initiation).filter(isOpen);
  const isLeft = (task: (typeof open)[number]) => task.important || hasWork(task);
  for (const task of open) {
    if (isLeft(task)) task.awaitsDecision = true;
    else cancel(task, { sourceEventLabel: 'sự kiện đã huỷ', reason }, myId(c));
  }
  // The field is left out if no task is left to decide.
  const left = open.filter(isLeft);
  return ok(c, left.length ? { pendingDecisionTasks: left.map((task) => asTask(c, task)) } : {});
}

/** Sets of tasks that are started for an event, and followed as one. */
export default function vaskEvents(app: Hono) {
  app.get(`${EXECUTION}/bo-cong-viec-su-kien`, (c) => {
    const { locationId } = queryOf(c, placeOf);
    need(c, EVENT);
    needStore(c, locationId);
    const found = eventSets.value.filter(({ locationIds }) => locationIds.includes(locationId));
    // The list of stores that own a set is removed before the sets are sent.
    return ok(
      c,
      found.map(({ locationIds: _stores, ...set }) => set),
    );
  });
  app.get(`${EXECUTION}/lan-khoi-tao`, openAt);
  app.post(`${EXECUTION}/lan-khoi-tao`, begin);
  app.get(`${EXECUTION}/lan-khoi-tao/:id`, detail);
  app.patch(`${EXECUTION}/lan-khoi-tao/:id/thoi-gian`, move);
  app.post(`${EXECUTION}/lan-khoi-tao/:id/huy`, end);
}
