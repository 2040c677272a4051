/*
 * Lists the tasks that a cancelled event leaves undecided and offers to cancel or keep each one.
 * Nothing is decided or stored here: both callbacks get the id of the task, and the parent does
 * the rest. The upper part of a card opens the task for anyone, while the strip below it needs the
 * role 'quyen-huy'. Within the strip, the cancel half gives way to a note when canCancelTask
 * refuses that task.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { Icon } from '@/components/design';
import { Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { canCancelTask, type OpsTask, taskTouched, useHasOpsRole, useOpsData } from '../..';
import { AMBER, OC, OPS_TEXT, OpsGroupLabel, OpsHint, OpsNote, RED, TEAL } from '../../components';
import { goOpsTask } from '../../opsNavigation';

/**
 * Only the id is passed, so the receiver has to find the task itself.
 */
type Decide = (taskId: string) => void;
type Props = { tasks: readonly OpsTask[]; onCancel: Decide; onKeep: Decide };

/** The open tasks of a cancelled event. Each has to be cancelled or kept. */
export function PendingDecisions({ tasks, onCancel, onKeep }: Props) {
  const { currentUserId } = useOpsData();
  // This one role opens the whole strip, so without it keeping a task is not offered either.
  // Holding it is not enough to cancel: canCancelTask is asked again for each task, with the
  // current user.
  const mayCancel = useHasOpsRole('quyen-huy');
  return (
    <>
      <OpsGroupLabel title="Phần dở chờ bạn quyết" count={tasks.length} />
      <OpsNote tone="warning">
        Việc chưa ai đụng tay và không quan trọng đã tự huỷ theo bộ. Những việc dưới đây quan trọng hoặc đang làm dở —
        bạn quyết từng dòng.
      </OpsNote>
      {tasks.map((task) => {
        const { id, name, important } = task;
        // A task that is not important is taken to be here because it has results or evidence, so
        // the caller must pass only tasks that are one or the other. An important task in progress
        // reads "Chứa đầu việc quan trọng · đang làm dở", and an important one that nobody has
        // touched shows the first part alone.
        const reason = important ? 'Chứa đầu việc quan trọng' : 'Đã có kết quả hoặc bằng chứng';
        return (
          <View key={id} style={styles.card}>
            <Pressable
              accessibilityRole="button"
              onPress={() => goOpsTask(id)}
              style={({ pressed }) => [styles.task, pressed && hrmLayout.pressed]}
            >
              <Text weight="bold" {...OPS_TEXT.title} color={OC.text.primary}>
                {name}
              </Text>
              <OpsHint>{reason + (taskTouched(task) ? ' · đang làm dở' : '')}</OpsHint>
            </Pressable>
            {mayCancel && (
              <View style={styles.strip}>
                {canCancelTask(task, currentUserId, mayCancel) ? (
                  <Choice
                    testID={`BundleDetailScreen#cancelRow-${id}`}
                    icon="solar:close-circle-bold-duotone"
                    color={RED.color}
                    label="Huỷ với lý do"
                    taskName={name}
                    onPress={() => onCancel(id)}
                  />
                ) : (
                  <View style={styles.choice}>
                    <OpsHint style={hrmLayout.textCenter}>Việc của bạn — người khác giữ quyền huỷ</OpsHint>
                  </View>
                )}
                <View style={styles.line} />
                <Choice
                  testID={`BundleDetailScreen#keepRow-${id}`}
                  icon="solar:check-circle-bold-duotone"
                  color={TEAL.color}
                  label="Giữ lại"
                  taskName={name}
                  onPress={() => onKeep(id)}
                />
              </View>
            )}
          </View>
        );
      })}
    </>
  );
}

/**
 * Both halves of the strip share this shape and differ in icon, color, label and handler. The
 * color applies to the icon and the label alike.
 */
type ChoiceProps = {
  testID: string;
  icon: string;
  color: string;
  label: string;
  /**
   * Used only for the accessibility label, and not shown.
   */
  taskName: string;
  onPress: () => void;
};

/**
 * The visible label is the same on each card, so the accessibility label adds the name of the
 * task. For a task "Bàn tiệc" it reads "Giữ lại: Bàn tiệc".
 */
const Choice = ({ testID, icon, color, label, taskName, onPress }: ChoiceProps) => (
  <Pressable
    testID={testID}
    accessibilityRole="button"
    accessibilityLabel={`${label}: ${taskName}`}
    onPress={onPress}
    style={({ pressed }) => [styles.choice, pressed && hrmLayout.pressed]}
  >
    <Icon name={icon} size={16} color={color} />
    <Text weight="bold" {...OPS_TEXT.small} color={color}>
      {label}
    </Text>
  </Pressable>
);

/**
 * The note that replaces the cancel button uses the choice style too, so its flex of 1 keeps both
 * halves equally wide and the keep button in the same place. hrmLayout.center is spread last and
 * therefore wins over any property set before it.
 */
const styles = StyleSheet.create({
  card: {
    marginHorizontal: 16,
    marginVertical: 4,
    borderWidth: 1,
    borderColor: AMBER.color,
    borderRadius: 14,
    backgroundColor: OC.bg.paper,
  },
  task: { gap: 2, padding: 12 },
  strip: { flexDirection: 'row', borderTopWidth: 1, borderTopColor: OC.divider },
  line: { width: 1, backgroundColor: OC.divider },
  choice: { flex: 1, minHeight: 48, flexDirection: 'row', gap: 6, padding: 8, ...hrmLayout.center },
});
