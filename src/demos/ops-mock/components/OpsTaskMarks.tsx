/*
 * Draws a wrapping line of labels in a fixed order: status, overdue, important, handover. Each one
 * depends on its own condition, so several can show together, or none.
 */
import { View } from 'react-native';
import { Label } from '@/components/design';
import { hrmLayout } from '@/theme/hrmLayout';
import { isOverdue, OPS_MARK_LABEL, OPS_STATUS_LABEL, OPS_STATUS_TONE, type OpsTask } from '..';
import { TONE_LABEL } from './opsLooks';

/**
 * `nowIso` is what the overdue check compares the task with. `hideStatus` drops only the status;
 * the other labels stay.
 */
type Props = { task: OpsTask; nowIso: string; hideStatus?: boolean };

/** The labels below a task's name at the top of a screen, such as its status. */
export const OpsTaskMarks = ({ task, nowIso, hideStatus = false }: Props) => (
  <View style={[hrmLayout.wrap, { gap: 6 }]}>
    {!hideStatus && (
      <Label startDot color={TONE_LABEL[OPS_STATUS_TONE[task.status]]}>
        {OPS_STATUS_LABEL[task.status]}
      </Label>
    )}
    {isOverdue(task, nowIso) && <Label color="error">{OPS_MARK_LABEL.overdue}</Label>}
    {task.important && (
      <Label variant="outlined" color="error">
        {OPS_MARK_LABEL.important}
      </Label>
    )}
    {task.handover && <Label color="info">{OPS_MARK_LABEL.handover}</Label>}
  </View>
);
