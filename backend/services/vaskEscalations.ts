import type { Context, Hono } from 'hono';
import type { VaskEscalation } from '@/utils/vask/operationRecords';
import { ok } from '../answers';
import { storesOf } from '../data/vaskStores';
import { tasks } from '../data/vaskTasks';
import type { TaskRecord } from '../data/vaskTaskMaking';
import { held } from '../held';
import { myId } from '../hrmAnswers';
import { asTask, MONITORING, need, stop } from '../vaskAnswers';

const STEP = 30;
const TOP = 4;

/** By person and task. */
const acknowledged = held(() => new Set<string>());

/** An important task that is late climbs a tier each half an hour. */
function escalation(c: Context, task: TaskRecord): VaskEscalation[] {
  const { overdue, overdueKind, location } = asTask(c, task);
  if (!task.important || !overdue) return [];
  const isReported = overdueKind === 'approval';
  const late = (Date.now() - Date.parse((isReported ? task.approvalDueAt : task.dueAt) ?? '')) / 60_000;
  const tierLevel = Math.min(TOP, 1 + Math.floor(late / STEP));
  return [
    {
      id: task.id,
      taskId: task.id,
      taskName: task.name,
      location,
      tierLevel,
      reason: [isReported ? 'Quá hạn nghiệm thu' : 'Trễ hạn'],
      toppedOut: tierLevel === TOP,
      minutesUntilEscalate: tierLevel === TOP ? null : Math.ceil(STEP - (late % STEP)),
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

/** What has climbed to a manager. */
export default function vaskEscalations(app: Hono) {
  app.get(`${MONITORING}/bao-len-toi-toi`, (c) => ok(c, mine(c)));
  app.post(`${MONITORING}/bao-len-toi-toi/:id/da-nhan`, (c) => {
    const found = mine(c).find(({ id }) => id === c.req.param('id'));
    if (!found) return stop('ESCALATION_NOT_FOUND', 'Không tìm thấy lần báo lên', 404);
    acknowledged.value.add(`${myId(c)} ${found.taskId}`);
    return ok(c, { ...found, acknowledged: true });
  });
}
