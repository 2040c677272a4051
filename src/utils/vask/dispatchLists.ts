import type { VaskTask } from './taskRecords';
import { isFinishedStatus } from './vaskUrgency';

export const isOverdueOpen = ({ overdue, status }: Pick<VaskTask, 'overdue' | 'status'>): boolean =>
  overdue && !isFinishedStatus(status);

/** Whether somebody with this job title may take the task. The service sends titles as ids or names. */
export const matchesMyJobTitle = (
  { eligibleJobTitles }: Pick<VaskTask, 'eligibleJobTitles'>,
  jobTitleId: string | null | undefined,
  jobTitleName: string | null | undefined,
): boolean => [jobTitleId, jobTitleName].some((title) => !!title && !!eligibleJobTitles?.includes(title));

const rankOf = (task: VaskTask) => (isOverdueOpen(task) ? 0 : isFinishedStatus(task.status) ? 2 : 1);

/** Overdue tasks first, finished ones last; otherwise the order stays. */
export const sortDispatchTasks = (tasks: readonly VaskTask[]): VaskTask[] =>
  [...tasks].sort((one, other) => rankOf(one) - rankOf(other));

export type DispatchTaskRow = { kind: 'task'; task: VaskTask };
type DispatchSetRow = {
  kind: 'set';
  setId: string;
  name: string;
  closed?: number | null;
  total?: number | null;
  tasks: VaskTask[];
};

/** Puts the tasks of a recurring set in one row, in place of its first task. Tasks of events stay separate. */
export function groupDispatchRowsByCadenceSet(tasks: readonly VaskTask[]): (DispatchTaskRow | DispatchSetRow)[] {
  const sets = new Map<string, DispatchSetRow>();
  return tasks.flatMap((task) => {
    const { taskSetId: setId, taskSetName: name, taskSetClosedCount: closed, taskSetTotalCount: total } = task;
    if (!setId || !name || task.eventInitiationId) return { kind: 'task', task };
    const known = sets.get(setId);
    if (known) {
      known.tasks.push(task);
      return [];
    }
    const row: DispatchSetRow = { kind: 'set', setId, name, closed, total, tasks: [task] };
    sets.set(setId, row);
    return row;
  });
}
