import { VaskMoreInfo, VaskTaskRow } from '@/components/vask';
import type { VaskTask } from '@/utils/vask/taskRecords';
import { goToTaskDetail } from '../vaskNavigation';
import { type Steady, useInnerTaps } from './useInnerTaps';

type Props = { tasks: readonly VaskTask[]; now: number; steady: Steady };

/** What colleagues hold: to be looked at, not to be taken. */
export function OthersInShift({ tasks, now, steady }: Props) {
  const pressOn = useInnerTaps(
    steady,
    tasks.map(({ id }) => id),
  );
  return (
    <VaskMoreInfo
      title="Người khác trong ca"
      count={tasks.length}
      icon="solar:users-group-rounded-bold-duotone"
      testID="MyShiftTasks#others"
    >
      {tasks.map((task) => (
        <VaskTaskRow
          key={task.id}
          task={task}
          now={now}
          onPress={pressOn(task.id, () => goToTaskDetail(task.id))}
          testID={`MyShiftTasks#other-${task.id}`}
        />
      ))}
    </VaskMoreInfo>
  );
}
