/*
 * Turns the fields of a task into a wrapping line of labels. The props of each label are collected
 * in a list first, with false where a condition doesn't hold; the render then skips the false
 * entries and those without text.
 */
import { type ComponentProps } from 'react';
import { View } from 'react-native';
import { Label } from '@/components/design';
import { hrmLayout } from '@/theme/hrmLayout';
import { isOverdueOpen } from '@/utils/vask/dispatchLists';
import { TASK_STATUS_LABEL, TASK_STATUS_TONE } from '@/utils/vask/taskLabels';
import type { VaskTask } from '@/utils/vask/taskRecords';
import { VASK_MARK_LABEL, vaskHandoverLabel } from '@/utils/vask/taskTexts';

type Props = {
  task: Pick<
    VaskTask,
    | 'status'
    | 'overdue'
    | 'important'
    | 'handedOver'
    | 'handover'
    | 'previouslyOverdue'
    | 'submittedLate'
    | 'pendingSync'
  >;
};

/** Labels for a task's status and for special cases, such as an overdue or important task. */
export function TaskMarks({ task }: Props) {
  const { status, important, previouslyOverdue, submittedLate, pendingSync } = task;
  // 'neutral' is the one tone that is translated, to 'default'; the others go to the label as they
  // are.
  const tone = TASK_STATUS_TONE[status];
  // The order here is the order on screen. The handover entry has no condition of its own: an
  // empty text from `vaskHandoverLabel` is dropped by the check of `children` below.
  const marks: (ComponentProps<typeof Label> | false)[] = [
    { children: TASK_STATUS_LABEL[status], color: tone === 'neutral' ? 'default' : tone, startDot: true },
    isOverdueOpen(task) && { children: 'Quá hạn', color: 'error' },
    important && { children: VASK_MARK_LABEL.important, color: 'error', variant: 'outlined' },
    { children: vaskHandoverLabel(task), color: 'info' },
    !!previouslyOverdue && { children: VASK_MARK_LABEL.previouslyOverdue, color: 'warning' },
    !!submittedLate && { children: VASK_MARK_LABEL.submittedLate, color: 'warning' },
    !!pendingSync && { children: VASK_MARK_LABEL.pendingSync },
  ];
  // The index can serve as key because a mark that goes away leaves false in its place, so the
  // others keep their positions.
  return (
    <View style={hrmLayout.wrap}>
      {marks.map((mark, index) => mark && !!mark.children && <Label key={index} {...mark} />)}
    </View>
  );
}
