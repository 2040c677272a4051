/*
 * Lists the tasks of a store for its staff and managers, and moves tasks between people. The lists
 * are filtered from the shared `tasks`, then `listed` sorts them by deadline and shapes them for
 * the caller. Changes are written straight into the task record and followed by a note in its
 * history. A pool task can be claimed and, while it holds no work, given back; once a manager
 * assigns it, it's a named task that neither `claim` nor `giveBack` accepts.
 */
import type { Context, Hono } from 'hono';
import { z } from 'zod';
import type { VaskEligibleAssignee, VaskStore } from '@/utils/vask/operationRecords';
import { ok } from '../answers';
import { employeeOf, jobTitles, vnDay, type Employee } from '../data/hrmEmployees';
import { shifts } from '../data/hrmShifts';
import { staffOf, storesOf } from '../data/vaskStores';
import { hasWork, isOpen, isUnreported, note, statusOf, tasks } from '../data/vaskTasks';
import { personOf, type TaskRecord } from '../data/vaskTaskMaking';
import { done, myEmployee, myId } from '../hrmAnswers';
import { bodyOf, dayField, fields, queryOf } from '../requests';
import {
  asTask,
  asTaskDetail,
  EXECUTION,
  need,
  needStaff,
  needStore,
  reasonField,
  stop,
  taskFor,
  timeField,
} from '../vaskAnswers';

const DISPATCH = 'staff.manager.vask.dispatch';

/**
 * Compares instants, not text, so deadlines with different offsets sort correctly: 08:00+07:00 and
 * 01:00Z on the same day give 0.
 */
const byDeadline = (one: TaskRecord, other: TaskRecord) => Date.parse(one.dueAt) - Date.parse(other.dueAt);
/**
 * `sort` reorders in place, so it works on a copy.
 */
const listed = (c: Context, found: TaskRecord[]) =>
  ok(
    c,
    [...found].sort(byDeadline).map((task) => asTask(c, task)),
  );

/** `titles` are ids or names, as in the templates. */
const holdsTitle = ({ primaryAppointment, secondaryAppointments }: Employee, titles: string[]) =>
  [primaryAppointment, ...secondaryAppointments].some(
    ({ jobTitle }) => titles.includes(jobTitle?.id ?? '') || titles.includes(jobTitle?.name ?? ''),
  );

/**
 * Both ends of the range count, and without `to` it's a single day. Days are compared as strings,
 * which needs a form that sorts by time, with the year first and zeros filled in. Cancelled shifts
 * don't count.
 */
const isThere = (employeeId: string, locationId: string, from: string, to = from) =>
  shifts.value.some(
    (each) =>
      each.employeeId === employeeId &&
      each.locationId === locationId &&
      each.date >= from &&
      each.date <= to &&
      each.state !== 'cancelled',
  );

/** The day that lists a task: today for open repairs and for open tasks that a shift has handed over. */
const listedOn = (task: TaskRecord) =>
  (task.handedOver || task.source === 'remediation') && isOpen(task) ? vnDay() : task.operatingDate;

/**
 * Somebody with a shift in the range sees the store's tasks of those days. Somebody without one
 * sees just their own, and gets a 404 if there are none.
 */
function myShiftTasks(c: Context) {
  const {
    location_id: place,
    ngay_ca: from,
    ngay_ca_den: to = from,
  } = queryOf(c, fields({ location_id: z.guid(), ngay_ca: dayField, ngay_ca_den: dayField.optional() }));
  // Goes by `listedOn`, not by `operatingDate`: a repair from three days ago that is still open
  // appears under today and no longer under its own day. Once closed, it goes back to its own day.
  const found = tasks.value.filter(
    (task) => task.locationId === place && listedOn(task) >= from && listedOn(task) <= to,
  );
  const isMine = ({ assigneeId }: TaskRecord) => assigneeId === myId(c);
  const hasShift = isThere(myId(c), place, from, to);
  // Having a task is enough, so a person keeps sight of their work when their shift is cancelled.
  if (!hasShift && !found.some(isMine)) stop('AC-CVC-01-1', 'Hôm nay bạn không có ca tại cửa hàng này', 404);
  return listed(c, hasShift ? found : found.filter(isMine));
}

/**
 * Unlike `myShiftTasks`, this goes by `operatingDate`. Leaving `ngayCa` out isn't the same as
 * sending today, since only the first brings in open tasks from earlier days.
 */
function dispatch(c: Context) {
  const { locationId, ngayCa } = queryOf(c, fields({ locationId: z.guid(), ngayCa: dayField.optional() }));
  need(c, DISPATCH);
  needStore(c, locationId);
  const day = ngayCa ?? vnDay();
  return listed(
    c,
    tasks.value.filter(
      (task) =>
        task.locationId === locationId &&
        // Without a chosen day, also open tasks of earlier days.
        (task.operatingDate === day || (!ngayCa && task.operatingDate < day && isOpen(task))),
    ),
  );
}

/**
 * Absent means no longer an active employee, whatever the roster says. An id without an employee
 * record counts as absent, but a task without an assignee doesn't.
 */
const isAbsent = (employeeId?: string) => !!employeeId && employeeOf(employeeId)?.status !== 'active';

function ofAbsentPeople(c: Context) {
  const { locationId } = queryOf(c, fields({ locationId: z.guid() }));
  need(c, DISPATCH);
  needStore(c, locationId);
  return listed(
    c,
    tasks.value.filter(
      // A task that the absent person has reported done needs nobody else.
      (task) => task.locationId === locationId && isOpen(task) && isUnreported(task) && isAbsent(task.assigneeId),
    ),
  );
}

function claim(c: Context) {
  const task = taskFor(c);
  // Asks `statusOf` and not the stored status. The mode is tested too, because a task given to a
  // named person isn't up for claiming.
  if (statusOf(task) !== 'unassigned' || task.assignmentMode !== 'unassigned_pool')
    stop('TASK_ALREADY_CLAIMED', 'Việc này đã có người nhận hoặc không còn nhận được');
  if (!holdsTitle(myEmployee(c), task.eligibleJobTitles))
    stop('JOB_TITLE_MISMATCH', 'Chức danh của bạn không làm việc này', 403);
  // Nothing is awaited between the checks and this write, so of two requests for the same task the
  // second finds it taken.
  Object.assign(task, { assigneeId: myId(c), assignedAt: new Date().toISOString(), status: 'in_progress' });
  note(task, 'Nhận việc', myId(c));
  return ok(c, asTaskDetail(c, task));
}

function giveBack(c: Context) {
  const task = taskFor(c);
  if (task.assigneeId !== myId(c)) stop('NOT_ASSIGNEE', 'Việc này không phải của bạn', 403);
  // Repairs stay with their person, and so does a task with work in it, since its results would
  // otherwise pass to whoever claims it next.
  if (task.assignmentMode !== 'unassigned_pool' || task.source === 'remediation' || !isOpen(task) || hasWork(task))
    stop('TASK_NOT_RETURNABLE', 'Không trả lại được việc này');
  // Undoes the three fields that `claim` sets, so somebody else can claim the task.
  Object.assign(task, { assigneeId: undefined, assignedAt: undefined, status: 'unassigned' });
  note(task, 'Trả lại việc', myId(c));
  return done(c);
}

const assignment = fields({
  taskId: z.guid(),
  assigneeId: z.string().min(1),
  startAt: timeField.optional(),
  dueAt: timeField.optional(),
  extendDueAtReason: reasonField.optional(),
});

/**
 * Gives a task to a person, whether it was free or somebody else had it. Times left out of the
 * body keep their present values.
 */
async function assign(c: Context) {
  const { taskId, assigneeId, startAt, dueAt, extendDueAtReason } = await bodyOf(c, assignment);
  need(c, DISPATCH);
  const task = taskFor(c);
  if (taskId !== task.id) stop('TASK_MISMATCH', 'Mã công việc không khớp', 400);
  if (!isOpen(task) || task.status === 'pending_approval')
    stop('TASK_NOT_ASSIGNABLE', 'Việc này không còn giao được nữa');
  needStaff(assigneeId, task.locationId);
  if (startAt && task.daily) stop('DAILY_TASK', 'Việc theo ngày giữ nguyên thời điểm', 400);
  // An earlier or equal deadline passes. A later one needs a reason and a present assignee who is
  // absent: with a deadline of 10:00, sending 09:00 works, while 11:00 is refused if the assignee
  // is active or if there is none. This must run before the assignment below, which overwrites
  // both the old deadline and the old assignee.
  if (dueAt && Date.parse(dueAt) > Date.parse(task.dueAt) && !(extendDueAtReason && isAbsent(task.assigneeId)))
    stop('DEADLINE_EXTENDED', 'Hạn chỉ siết được, không nới', 400);
  // The mode 'named' is what closes the task to `claim` and `giveBack`, even if it came from the
  // pool.
  Object.assign(task, {
    assigneeId,
    assignedAt: new Date().toISOString(),
    assignedBy: personOf(myId(c)),
    assignmentMode: 'named',
    status: 'in_progress',
    appearsAt: startAt ?? task.appearsAt,
    dueAt: dueAt ?? task.dueAt,
  });
  note(task, `Giao cho ${personOf(assigneeId).fullName}`, myId(c));
  if (extendDueAtReason) note(task, `Hạn đã đổi: ${extendDueAtReason}`, myId(c));
  return done(c);
}

/**
 * Answers in two forms. With `bao_gom_khac_chuc_danh` it lists all the store's people and marks
 * who holds an asked title; without it, it lists just the matching people and drops the mark.
 */
function eligible(c: Context) {
  const query = queryOf(
    c,
    fields({
      location_id: z.guid(),
      chuc_danh_ids: z.string().min(1).optional(),
      ngay_ca: dayField.optional(),
      bao_gom_khac_chuc_danh: z.literal('1').optional(),
      nguon_viec: z.literal('theo_ngay').optional(),
    }),
  );
  need(c, DISPATCH, 'staff.manager.vask.adhoc', 'staff.manager.vask.approve', 'staff.manager.vask.event');
  needStore(c, query.location_id);
  // The list is separated by commas and may hold ids or names, as `holdsTitle` accepts both.
  // Without it everybody matches.
  const titles = query.chuc_danh_ids?.split(',');
  // `inShift` is information for the person who chooses; nobody is left out for having no shift.
  const people = staffOf(query.location_id).map((employee): VaskEligibleAssignee => {
    const isAsked = !titles || holdsTitle(employee, titles);
    return {
      id: employee.id,
      fullName: employee.fullName,
      // The HR department hasn't entered everybody's job title.
      jobTitle: employee.contractType === 'seasonal' ? null : employee.primaryAppointment.jobTitle?.name,
      jobTitleMatch: isAsked,
      inShift: isThere(employee.id, query.location_id, query.ngay_ca ?? vnDay()),
    };
  });
  if (query.bao_gom_khac_chuc_danh) return ok(c, people);
  return ok(
    c,
    people.filter((each) => each.jobTitleMatch).map(({ jobTitleMatch: _match, ...each }) => each),
  );
}

/** The stores' tasks, who does them, and who could. */
export default function vaskTasks(app: Hono) {
  app.get(`${EXECUTION}/cua-hang-cua-toi`, (c) => {
    const main = employeeOf(myId(c))?.primaryLocation.location.id;
    return ok(
      c,
      storesOf(myId(c)).map(({ id, code = '', name }): VaskStore => ({ id, code, name, primary: id === main })),
    );
  });
  app.get(`${EXECUTION}/chuc-danh`, (c) => ok(c, jobTitles));
  // The ids come from the positions, '1' for °C up to '5' for %, so a new unit belongs at the end:
  // inserted earlier, it would shift the ids after it.
  app.get(`${EXECUTION}/don-vi-do`, (c) =>
    ok(
      c,
      ['°C', 'Kg', 'Lít', 'đ', '%'].map((name, index) => ({ id: `${index + 1}`, name })),
    ),
  );
  app.get(`${EXECUTION}/nguoi-du-dieu-kien`, eligible);

  app.get(`${EXECUTION}/ca-cua-toi`, myShiftTasks);
  app.get(`${EXECUTION}/dieu-phoi-ca`, dispatch);
  app.get(`${EXECUTION}/dieu-phoi-ca/nguoi-vang`, ofAbsentPeople);
  app.get(`${EXECUTION}/cong-viec/:id`, (c) => ok(c, asTaskDetail(c, taskFor(c))));
  app.post(`${EXECUTION}/cong-viec/:id/nhan`, claim);
  app.post(`${EXECUTION}/cong-viec/:id/tra-lai`, giveBack);
  app.post(`${EXECUTION}/cong-viec/:id/giao`, assign);
}
