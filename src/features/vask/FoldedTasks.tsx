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

/** A collapsed section for tasks beside a list's own: shows how many there are, and after a tap the tasks. */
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
