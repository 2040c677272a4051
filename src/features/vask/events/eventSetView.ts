/*
 * Turns the detail of a started event set into the values and ready-made texts that a screen
 * shows. The tasks are sorted first, because the counts fall back on them and their locations help
 * to name the event's place. Most texts join a person or a place with a formatted moment.
 */
import { joinWithDots } from '@/utils/joinWithDots';
import type { VaskEventTaskSetDetail } from '@/utils/vask/operationRecords';
import { EVENT_INITIATION_STATUS, TASK_SET_STATUS } from '@/utils/vask/taskCodes';
import { formatVaskMoment } from '@/utils/vask/vaskTime';
import { isFinishedStatus } from '@/utils/vask/vaskUrgency';
import { eventLocationLabel, sortEventSetTasks } from './eventSetRules';

type Place = { id?: string | null; name?: string | null };

/** What the screen shows of a started set. `today` is the day in Vietnam. */
export function eventSetView(
  { initiation, taskSet, tasks }: VaskEventTaskSetDetail,
  stores: readonly Place[],
  today: string,
) {
  const sorted = sortEventSetTasks(tasks ?? []);
  // If the service leaves out a count, the tasks are counted.
  const total = taskSet?.totalTaskCount ?? sorted.length;
  // Each count falls back by itself, so one can come from the service and the other from the
  // tasks. Without either, five tasks of which two are finished give 2 closed and 3 remaining.
  const closed = taskSet?.closedTaskCount ?? sorted.filter(({ status }) => isFinishedStatus(status)).length;
  const isCancelled = initiation.status === EVENT_INITIATION_STATUS.CANCELLED;
  const place = initiation.eventLocation
    ? eventLocationLabel(initiation.eventLocation, [...stores, ...sorted.map(({ location }) => location ?? {})])
    : '';
  const { lastEditedBy, lastEditedAt, cancelledBy, cancelledAt, cancelReason } = initiation;
  // A cancelled set is never done, whatever its counts say. The check for a total above 0 keeps an
  // empty set from passing as done, since 0 >= 0 holds.
  return {
    tasks: sorted,
    total,
    closed,
    remaining: total - closed,
    isCancelled,
    isDone: !isCancelled && (taskSet?.status === TASK_SET_STATUS.DONE || (total > 0 && closed >= total)),
    place,
    headline: joinWithDots(formatVaskMoment(initiation.eventTime, today), place),
    lastEdit: lastEditedBy ? joinWithDots(lastEditedBy.fullName, formatVaskMoment(lastEditedAt, today)) : '',
    cancelText: [
      joinWithDots(cancelledBy?.fullName, formatVaskMoment(cancelledAt, today)),
      cancelReason && `Lý do: ${cancelReason}`,
    ]
      .filter(Boolean)
      .join('\n'),
  };
}
