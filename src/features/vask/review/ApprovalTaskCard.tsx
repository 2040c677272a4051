/*
 * Shows one task of the approval queue as a VaskTaskRow whose deadline is the one for approval. It
 * adds how long ago the task was reported done and, where its tier has a note, a tinted box with
 * that note. Age and overdue state are both reckoned from `now`, so they agree within a card.
 */
import { type GestureResponderEvent, StyleSheet, View } from 'react-native';
import { HrmIcon, TONE_CHIP_BG, TONE_ICON_COLOR, TONE_TEXT } from '@/components/hrm';
import { formatVaskAgo, Text, VaskTaskRow } from '@/components/vask';
import { hrmLayout } from '@/theme/hrmLayout';
import { isApprovalOverdue } from '@/utils/vask/acceptance';
import type { VaskApprovalQueueItem } from '@/utils/vask/taskRecords';
import { QUEUE_TIER_NOTE } from './queueRules';

type Props = {
  task: VaskApprovalQueueItem;
  /** When the queue was loaded. */
  now: number;
  onPress?: (event: GestureResponderEvent) => void;
};

/**
 * The task's id ends the testID after “#”; the queue's tests read the shown order from it.
 */
export function ApprovalTaskCard({ task, now, onPress }: Props) {
  // If there is no age to show, the note is dropped as a whole, so “Báo xong” never stands alone.
  const reported = formatVaskAgo(task.completedAt, now);
  // Falsy for a task without a tier or a tier without a note; the footer is then left out.
  const why = task.queueTier && QUEUE_TIER_NOTE[task.queueTier];
  return (
    <VaskTaskRow
      task={task}
      now={now}
      deadline={{ at: task.approvalDueAt, overdue: isApprovalOverdue(task, now), label: 'Hạn nghiệm thu' }}
      agoAt={null}
      note={reported && `Báo xong ${reported}`}
      onPress={onPress}
      testID={`ApprovalTaskCard#${task.id}`}
      footer={
        why && (
          <View style={styles.why}>
            <HrmIcon name="information-circle" size={14} color={TONE_ICON_COLOR.info} />
            <Text size={11} color={TONE_TEXT.info} numberOfLines={2} style={hrmLayout.fill}>
              {why}
            </Text>
          </View>
        )
      }
    />
  );
}

const styles = StyleSheet.create({
  why: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    marginTop: 4,
    padding: 8,
    borderRadius: 8,
    backgroundColor: TONE_CHIP_BG.info,
  },
});
