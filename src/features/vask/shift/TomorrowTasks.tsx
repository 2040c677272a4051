/*
 * Draws the next day's tasks as a foldable group, where a press opens a task and a free task can
 * be assigned ahead of time. The folding and the list of tasks are left to FoldedTasks, which gets
 * the remaining props; only the rows are decided here.
 */
import { VaskTaskRow } from '@/components/vask';
import { joinWithDots } from '@/utils/joinWithDots';
import { FoldedTasks, type FoldedTasksProps } from '../FoldedTasks';
import { goToAssignTask, goToTaskDetail } from '../vaskNavigation';
import { isFree, waitLabelOf } from './dispatchBoard';

type Props = FoldedTasksProps & {
  now: number;
  /**
   * Not sufficient by itself: a row offers the action only if its task is free as well.
   */
  canAssign: boolean;
  /** The tasks are the previous store's, shown while this store's load: they can't be assigned. */
  isPlaceholderData: boolean;
};

/** The next day's tasks, to be assigned in advance. */
export const TomorrowTasks = ({ now, canAssign, isPlaceholderData, ...folded }: Props) => (
  <FoldedTasks
    {...folded}
    title="Ngày mai"
    icon="solar:calendar-bold-duotone"
    testID="ShiftDispatch#tomorrow"
    renderRow={(task) => {
      // Undefined unless the task's status is unassigned, so an upcoming task has no waiting time
      // in its note. An assignee without a name still gives “Đã giao”, without the colon.
      const wait = waitLabelOf(task);
      return (
        <VaskTaskRow
          upcoming
          task={task}
          now={now}
          testID={`ShiftDispatch#tomorrow-${task.id}`}
          note={joinWithDots(
            task.assignee ? ['Đã giao', task.assignee.fullName].filter(Boolean).join(': ') : 'Việc chung',
            wait && `Đã chờ ${wait}`,
          )}
          actions={
            canAssign && isFree(task)
              ? [{ label: 'Giao', disabled: isPlaceholderData, onPress: () => goToAssignTask(task.id) }]
              : undefined
          }
          onPress={() => goToTaskDetail(task.id)}
        />
      );
    }}
  />
);
