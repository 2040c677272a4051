import { Fragment, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { type Steady, useInnerTaps } from '@/components/hrm';
import { VaskMoreInfo } from '@/components/vask';
import type { VaskTask } from '@/utils/vask/taskRecords';

export type FoldedTasksProps = {
  tasks: readonly VaskTask[];
  isOpen: boolean;
  onToggle: (isOpen: boolean) => void;
  /** Of the list in which they are one row. */
  steady: Steady;
};

type Props = FoldedTasksProps & {
  title: string;
  icon: string;
  testID: string;
  renderRow: (task: VaskTask, steady: Steady) => ReactNode;
};

/** Tasks beside those that a list is about: their number, and the tasks themselves once it is pressed. */
export function FoldedTasks({ tasks, isOpen, steady, renderRow, ...info }: Props) {
  const pressOn = useInnerTaps(
    steady,
    tasks.map(({ id }) => id),
  );
  return (
    <VaskMoreInfo {...info} count={tasks.length} defaultOpen={isOpen}>
      <View style={styles.rows}>
        {tasks.map((task) => (
          <Fragment key={task.id}>{renderRow(task, (act) => pressOn(task.id, act))}</Fragment>
        ))}
      </View>
    </VaskMoreInfo>
  );
}

const styles = StyleSheet.create({ rows: { paddingTop: 12 } });
