import { Fragment, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { SteadyRows } from '@/components/SteadyRows';
import { VaskMoreInfo } from '@/components/vask';
import type { VaskTask } from '@/utils/vask/taskRecords';

export type FoldedTasksProps = {
  tasks: readonly VaskTask[];
  isOpen: boolean;
  onToggle: (isOpen: boolean) => void;
};

type Props = FoldedTasksProps & {
  title: string;
  icon: string;
  testID: string;
  renderRow: (task: VaskTask) => ReactNode;
};

/** Tasks beside those that a list is about: their number, and the tasks themselves once it is pressed. */
export function FoldedTasks({ tasks, isOpen, renderRow, ...info }: Props) {
  return (
    <VaskMoreInfo {...info} count={tasks.length} defaultOpen={isOpen}>
      <View style={styles.rows}>
        <SteadyRows>
          {tasks.map((task) => (
            <Fragment key={task.id}>{renderRow(task)}</Fragment>
          ))}
        </SteadyRows>
      </View>
    </VaskMoreInfo>
  );
}

const styles = StyleSheet.create({ rows: { paddingTop: 12 } });
