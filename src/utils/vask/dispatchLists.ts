import type { VaskTask } from './taskRecords';
import { isFinishedStatus } from './vaskUrgency';

export const isOverdueOpen = ({ overdue, status }: Pick<VaskTask, 'overdue' | 'status'>): boolean =>
  overdue && !isFinishedStatus(status);

/** Whether somebody with this job title may take the task: the service names titles by id or by name. */
export const matchesMyJobTitle = (
  { eligibleJobTitles }: Pick<VaskTask, 'eligibleJobTitles'>,
  jobTitleId: string | null | undefined,
  jobTitleName: string | null | undefined,
): boolean => [jobTitleId, jobTitleName].some((title) => !!title && !!eligibleJobTitles?.includes(title));

const rankOf = (task: VaskTask) => (isOverdueOpen(task) ? 0 : isFinishedStatus(task.status) ? 2 : 1);

/** What is late comes first, what is finished last; otherwise the order stays. */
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

/** A recurring set stands once, where its first task stood. Tasks of events stay single. */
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
