import { VaskTaskRow } from '@/components/vask';
import { FoldedTasks, type FoldedTasksProps } from '../FoldedTasks';
import { goToTaskDetail } from '../vaskNavigation';

/** What colleagues hold: to be looked at, not to be taken. */
export const OthersInShift = ({ now, ...folded }: FoldedTasksProps & { now: number }) => (
  <FoldedTasks
    {...folded}
    title="Người khác trong ca"
    icon="solar:users-group-rounded-bold-duotone"
    testID="MyShiftTasks#others"
    renderRow={(task) => (
      <VaskTaskRow
        task={task}
        now={now}
        onPress={() => goToTaskDetail(task.id)}
        testID={`MyShiftTasks#other-${task.id}`}
      />
    )}
  />
);
