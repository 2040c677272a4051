import { VaskTaskRow } from '@/components/vask';
import { joinWithDots } from '@/utils/joinWithDots';
import { FoldedTasks, type FoldedTasksProps } from '../FoldedTasks';
import { goToAssignTask, goToTaskDetail } from '../vaskNavigation';
import { isFree, waitLabelOf } from './dispatchBoard';

type Props = FoldedTasksProps & {
  now: number;
  canAssign: boolean;
  /** The tasks are another store's: nobody can be given one. */
  isPlaceholderData: boolean;
};

/** What the next day brings, to be given away ahead. */
export const TomorrowTasks = ({ now, canAssign, isPlaceholderData, ...folded }: Props) => (
  <FoldedTasks
    {...folded}
    title="Ngày mai"
    icon="solar:calendar-bold-duotone"
    testID="ShiftDispatch#tomorrow"
    renderRow={(task) => {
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
