import { StyleSheet, View } from 'react-native';
import { type Steady, useInnerTaps } from '@/components/hrm';
import { VaskMoreInfo, VaskTaskRow } from '@/components/vask';
import { joinPresent } from '@/utils/joinPresent';
import type { VaskTask } from '@/utils/vask/taskRecords';
import { goToAssignTask, goToTaskDetail } from '../vaskNavigation';
import { isFree, waitLabelOf } from './dispatchBoard';

type Props = {
  tasks: readonly VaskTask[];
  now: number;
  canAssign: boolean;
  /** The tasks are another store's: nobody can be given one. */
  isStandIn: boolean;
  isOpen: boolean;
  onToggle: (isOpen: boolean) => void;
  steady: Steady;
};

/** What the next day brings, to be given away ahead. */
export function TomorrowTasks({ tasks, now, canAssign, isStandIn, isOpen, onToggle, steady }: Props) {
  const pressOn = useInnerTaps(
    steady,
    tasks.map(({ id }) => id),
  );
  return (
    <VaskMoreInfo
      title="Ngày mai"
      count={tasks.length}
      icon="solar:calendar-bold-duotone"
      testID="ShiftDispatch#tomorrow"
      defaultOpen={isOpen}
      onToggle={onToggle}
    >
      <View style={styles.rows}>
        {tasks.map((task) => {
          const wait = waitLabelOf(task);
          return (
            <VaskTaskRow
              key={task.id}
              upcoming
              task={task}
              now={now}
              testID={`ShiftDispatch#tomorrow-${task.id}`}
              note={joinPresent(
                task.assignee ? ['Đã giao', task.assignee.fullName].filter(Boolean).join(': ') : 'Việc chung',
                wait && `Đã chờ ${wait}`,
              )}
              actions={
                canAssign && isFree(task)
                  ? [{ label: 'Giao', disabled: isStandIn, onPress: pressOn(task.id, () => goToAssignTask(task.id)) }]
                  : undefined
              }
              onPress={pressOn(task.id, () => goToTaskDetail(task.id))}
            />
          );
        })}
      </View>
    </VaskMoreInfo>
  );
}

const styles = StyleSheet.create({ rows: { paddingTop: 12 } });
