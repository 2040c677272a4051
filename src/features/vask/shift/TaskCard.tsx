import { StyleSheet, View } from 'react-native';
import { Icon } from '@/components/design';
import {
  Text,
  URGENCY_CFG,
  useNoResultReminder,
  VASK_NO_RESULT_REMINDER_TEXT,
  vaskHandoverDoneSummary,
  VaskTaskRow,
} from '@/components/vask';
import { joinWithDots } from '@/utils/joinWithDots';
import type { VaskTask } from '@/utils/vask/taskRecords';
import { useVaskOutboxForTask } from '../outbox/useVaskOutboxForTask';

type Props = {
  task: VaskTask;
  /** When the list was last fetched. */
  now?: number;
  onPress?: () => void;
  onClaim?: () => void;
  /** The claim is being sent. */
  claiming?: boolean;
  onAssign?: () => void;
  assignLabel?: string;
  onOpenTaskSet?: () => void;
  /** The task is the previous store's, shown while another store's load: it can't be claimed or assigned. */
  isPlaceholderData?: boolean;
  /** How long the task has waited for somebody. */
  waitLabel?: string;
  taskSetLabel?: string;
  extraNote?: string;
  upcoming?: boolean;
  assignNow?: boolean;
  unassignedTitle?: string;
  /** My own task: reminds me when it goes without a result for too long. */
  remindNoResult?: boolean;
};

/** A task in "Ca của tôi" or in the dispatch, with its actions there. */
export function TaskCard({
  task,
  onPress,
  onClaim,
  claiming = false,
  onAssign,
  assignLabel = 'Giao',
  onOpenTaskSet,
  isPlaceholderData = false,
  waitLabel,
  taskSetLabel,
  extraNote,
  remindNoResult = false,
  ...look
}: Props) {
  const testID = `TaskCard#${task.id}`;
  const waiting = useVaskOutboxForTask(task.id);
  const hasLocalResult = waiting.some(({ operation }) => operation === 'record_result');
  const isReminded = useNoResultReminder(task, { isMine: remindNoResult, hasLocalResult });
  const links = [
    onClaim && { label: claiming ? 'Đang nhận...' : 'Nhận', onPress: onClaim, disabled: claiming || isPlaceholderData },
    onAssign && { label: assignLabel, onPress: onAssign, disabled: isPlaceholderData },
    onOpenTaskSet && { label: 'Xem bộ', onPress: onOpenTaskSet },
  ];
  return (
    <VaskTaskRow
      {...look}
      // The service doesn't know of unsent work: without the mark, a finished task would look forgotten.
      task={waiting.length ? { ...task, pendingSync: true } : task}
      testID={testID}
      onPress={onPress}
      note={joinWithDots(vaskHandoverDoneSummary(task), waitLabel && `Đã chờ ${waitLabel}`, taskSetLabel, extraNote)}
      actions={links.filter((link) => !!link)}
      footer={
        isReminded && (
          <View testID={`${testID}-no-result-reminder`} style={styles.reminder}>
            <Icon name="solar:clock-circle-bold-duotone" size={16} color={URGENCY_CFG.soon.color} />
            <Text size={12} color={URGENCY_CFG.soon.color} numberOfLines={2} style={styles.text}>
              {VASK_NO_RESULT_REMINDER_TEXT}
            </Text>
          </View>
        )
      }
    />
  );
}

const styles = StyleSheet.create({
  reminder: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    padding: 8,
    borderRadius: 8,
    backgroundColor: URGENCY_CFG.soon.bg,
  },
  text: { flex: 1 },
});
