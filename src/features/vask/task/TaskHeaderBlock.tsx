/*
 * Draws the band at the top of a task: name, marks, a headline and, for a task that repairs
 * another, a block that leads to the original. The wording comes from checklistTexts. This code
 * supplies what those functions take as plain arguments, namely whether the viewer is the assignee
 * and which day is today.
 */
import { StyleSheet, View } from 'react-native';
import { HrmIcon, PressableView } from '@/components/hrm';
import { NC, TaskMarks, Text } from '@/components/vask';
import { hrmLayout } from '@/theme/hrmLayout';
import { useIctToday } from '@/hooks/useIctToday';
import type { VaskTask } from '@/utils/vask/taskRecords';
import { useIsMe } from '../useIsMe';
import { goToVaskTaskDetail } from '../vaskNavigation';
import { remedyOriginLines, taskHeadline } from './checklistTexts';

/** The task's name, marks, deadline and assignee. For a remediation task also what it puts right. */
export function TaskHeaderBlock({ task }: { task: VaskTask }) {
  // The hook returns a function, which is called at once with the assignee's id, or with undefined
  // when nobody has the task.
  const isMine = useIsMe()(task.assignee?.id);
  // Can come out empty, for example without deadlines and with a blank assignee name. The !! below
  // then yields false, because a bare empty string directly inside a View can be an error in React
  // Native.
  const headline = taskHeadline(task, { isMine, referenceDay: useIctToday() });
  return (
    <View style={styles.band}>
      <Text
        accessibilityRole="header"
        weight="bold"
        size={18}
        narrowSize={17}
        color={NC.text.primary}
        numberOfLines={3}
      >
        {task.name}
      </Text>
      <TaskMarks task={task} />
      {!!headline && (
        <Text weight="semibold" size={13} color={NC.grey.g600}>
          {headline}
        </Text>
      )}
      {task.originDetail && <RemedyOriginBlock origin={task.originDetail} />}
    </View>
  );
}

/**
 * Pressing it opens the original task by its id. The result line is left out when neither a
 * measured value nor a known outcome was recorded there.
 */
function RemedyOriginBlock({ origin }: { origin: NonNullable<VaskTask['originDetail']> }) {
  const { title, result } = remedyOriginLines(origin);
  return (
    <PressableView
      testID="TaskHeader#origin"
      onPress={() => goToVaskTaskDetail(origin.taskId)}
      style={styles.origin}
      pressedStyle={hrmLayout.pressed}
    >
      <View style={hrmLayout.fill}>
        <Text weight="semibold" size={13} color={NC.info.dark} numberOfLines={3}>
          {title}
        </Text>
        {!!result && (
          <Text size={13} color={NC.info.dark}>
            {result}
          </Text>
        )}
      </View>
      <HrmIcon name="chevron-forward" size={16} color={NC.info.dark} />
    </PressableView>
  );
}

const styles = StyleSheet.create({
  band: {
    gap: 8,
    marginBottom: 12,
    paddingHorizontal: 16,
    paddingVertical: 12,
    borderBottomWidth: 1,
    borderBottomColor: NC.divider,
    backgroundColor: NC.bg.paper,
  },
  origin: { ...hrmLayout.row, minHeight: 48, padding: 12, borderRadius: 12, backgroundColor: NC.info.lighter },
});
