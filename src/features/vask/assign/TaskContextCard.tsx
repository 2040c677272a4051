/*
 * Sums up a task for the person who is about to assign it: name, deadline and present assignee at
 * the top, job titles, closing method and origin under the fold. It only reads the task. The
 * wording of the deadline and the assignee comes from the assign rules, so that an absent assignee
 * gives undefined and the card can put its own text there.
 */
import { StyleSheet, View } from 'react-native';
import { HrmInfoRow } from '@/components/hrm';
import { NC, Text, VaskMoreInfo } from '@/components/vask';
import { joinWithDots } from '@/utils/joinWithDots';
import { useIctToday } from '@/hooks/useIctToday';
import { CLOSING_METHOD_LABEL, TASK_STATUS_LABEL, taskSourceLabel } from '@/utils/vask/taskLabels';
import type { VaskTask } from '@/utils/vask/taskRecords';
import { currentAssigneeLabel, formatDueWhen } from './assignRules';

type Props = {
  task: VaskTask;
  /** The job titles that the task asks for, by name. */
  requiredTitle: string;
};

/** The task that is being assigned. */
export function TaskContextCard({ task, requiredTitle }: Props) {
  const today = useIctToday();
  // An empty `requiredTitle` adds nothing to the status label, while "Bếp" adds " (Bếp)", so no
  // empty brackets appear.
  const free = TASK_STATUS_LABEL.unassigned + (requiredTitle && ` (${requiredTitle})`);
  return (
    <View style={styles.card}>
      <View style={styles.head}>
        <Text weight="bold" size={17} narrowSize={16} color={NC.text.primary} numberOfLines={2}>
          {task.name}
        </Text>
        <Text size={13} color={NC.text.secondary}>
          {joinWithDots(`Hạn ${formatDueWhen(task.dueAt, today)}`, currentAssigneeLabel(task) ?? free)}
        </Text>
      </View>
      <VaskMoreInfo>
        {!!requiredTitle && <HrmInfoRow layout="stacked" label="Chức danh thực hiện" value={requiredTitle} />}
        <HrmInfoRow label="Cách đóng" value={CLOSING_METHOD_LABEL[task.closingMethod]} />
        <HrmInfoRow last label="Cách tạo" value={taskSourceLabel(task)} />
      </VaskMoreInfo>
    </View>
  );
}

const styles = StyleSheet.create({ card: { gap: 12, paddingBottom: 12 }, head: { gap: 4, paddingHorizontal: 16 } });
