/*
 * Shows a manager the escalated tasks of their stores and lets them acknowledge one. Both routes
 * go through mine, which checks the permission and builds the list from the current tasks, so an
 * escalation is derived and has no record of its own. Only the acknowledgement is kept, in a set
 * shared by both routes.
 */
import type { Context, Hono } from 'hono';
import type { VaskEscalation } from '@/utils/vask/operationRecords';
import { ok } from '../answers';
import { storesOf } from '../data/vaskStores';
import { tasks } from '../data/vaskTasks';
import type { TaskRecord } from '../data/vaskTaskMaking';
import { held } from '../held';
import { myId } from '../hrmAnswers';
import { asTask, climbOf, MONITORING, need, stop } from '../vaskAnswers';

/** The escalations that were noted, by person and task. */
const acknowledged = held(() => new Set<string>());

/**
 * Returns an array so that flatMap in mine can drop tasks that have not climbed. The task's id
 * also serves as the escalation's id.
 */
function escalation(c: Context, task: TaskRecord): VaskEscalation[] {
  const record = asTask(c, task);
  const climb = climbOf(record);
  if (!climb) return [];
  return [
    {
      id: task.id,
      taskId: task.id,
      taskName: task.name,
      location: record.location,
      ...climb,
      reason: [record.overdueKind === 'approval' ? 'Quá hạn nghiệm thu' : 'Trễ hạn'],
      acknowledged: acknowledged.value.has(`${myId(c)} ${task.id}`),
      recipientUnresolved: !task.assigneeId,
      isRemediationHandoff: task.source === 'remediation',
    },
  ];
}

const mine = (c: Context) => {
  need(c, 'staff.manager.vask.escalation');
  const places = storesOf(myId(c)).map(({ id }) => id);
  return tasks.value.filter(({ locationId }) => places.includes(locationId)).flatMap((task) => escalation(c, task));
};

/** Overdue tasks that have escalated to a manager. */
export default function vaskEscalations(app: Hono) {
  app.get(`${MONITORING}/bao-len-toi-toi`, (c) => ok(c, mine(c)));
  app.post(`${MONITORING}/bao-len-toi-toi/:id/da-nhan`, (c) => {
    // Searching the caller's own list means that a task in another store, or one that no longer
    // climbs, gives 404.
    const found = mine(c).find(({ id }) => id === c.req.param('id'));
    if (!found) return stop('ESCALATION_NOT_FOUND', 'Không tìm thấy lần báo lên', 404);
    // The key joins person and task, so one manager's acknowledgement leaves the others'
    // unchanged. Repeating it adds nothing to the set.
    acknowledged.value.add(`${myId(c)} ${found.taskId}`);
    // The found entry was built before the set changed, so the flag is overridden here.
    return ok(c, { ...found, acknowledged: true });
  });
}
