import { StyleSheet, View } from 'react-native';
import { type Steady, useInnerTaps } from '@/components/hrm';
import { VaskMoreInfo, VaskTaskRow } from '@/components/vask';
import type { VaskTask } from '@/utils/vask/taskRecords';
import { goToTaskDetail } from '../vaskNavigation';

type Props = {
  tasks: readonly VaskTask[];
  now: number;
  isOpen: boolean;
  onToggle: (isOpen: boolean) => void;
  steady: Steady;
};

/** What colleagues hold: to be looked at, not to be taken. */
export function OthersInShift({ tasks, now, isOpen, onToggle, steady }: Props) {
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
      defaultOpen={isOpen}
      onToggle={onToggle}
    >
      <View style={styles.rows}>
        {tasks.map((task) => (
          <VaskTaskRow
            key={task.id}
            task={task}
            now={now}
            onPress={pressOn(task.id, () => goToTaskDetail(task.id))}
            testID={`MyShiftTasks#other-${task.id}`}
          />
        ))}
      </View>
    </VaskMoreInfo>
  );
}

const styles = StyleSheet.create({ rows: { paddingTop: 12 } });
