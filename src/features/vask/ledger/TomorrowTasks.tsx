import { StyleSheet, View } from 'react-native';
import { type Steady, useInnerTaps } from '@/components/hrm';
import { VaskMoreInfo } from '@/components/vask';
import type { VaskTask } from '@/utils/vask/taskRecords';
import { goToAssignTask, goToTaskDetail } from '../vaskNavigation';
import { GIAO_TRUOC_LABEL, TOMORROW_GROUP_LABEL } from './ledgerLabels';
import { LedgerTaskRow } from './LedgerTaskRow';

type Props = {
  tasks: readonly VaskTask[];
  now: number;
  steady: Steady;
  canAssign: boolean;
  isOpen: boolean;
  onToggle: (isOpen: boolean) => void;
};

/** The next day's tasks, to be given to somebody ahead. */
export function TomorrowTasks({ tasks, now, steady, canAssign, isOpen, onToggle }: Props) {
  const pressOn = useInnerTaps(
    steady,
    tasks.map(({ id }) => id),
  );
  return (
    <VaskMoreInfo
      title={TOMORROW_GROUP_LABEL}
      count={tasks.length}
      icon="solar:calendar-bold-duotone"
      testID="ShiftClosingLedger#tomorrow"
      defaultOpen={isOpen}
      onToggle={onToggle}
    >
      <View style={styles.rows}>
        {tasks.map((task) => (
          <LedgerTaskRow
            key={task.id}
            upcoming
            task={task}
            now={now}
            onPress={pressOn(task.id, () => goToTaskDetail(task.id))}
            actionLabel={canAssign ? GIAO_TRUOC_LABEL : undefined}
            onAction={pressOn(task.id, () => goToAssignTask(task.id))}
          />
        ))}
      </View>
    </VaskMoreInfo>
  );
}

const styles = StyleSheet.create({ rows: { paddingTop: 12 } });
