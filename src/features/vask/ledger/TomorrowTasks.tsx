/*
 * Lists the next day's tasks in a foldable block and offers to assign each in advance. The fold
 * state stays with the parent, and a press on a row or its action leads to another screen.
 */
import { FoldedTasks, type FoldedTasksProps } from '../FoldedTasks';
import { goToAssignTask, goToTaskDetail } from '../vaskNavigation';
import { GIAO_TRUOC_LABEL, TOMORROW_GROUP_LABEL } from './ledgerLabels';
import { LedgerTaskRow } from './LedgerTaskRow';

/**
 * Without `canAssign` the rows stay, but their action has no label.
 */
type Props = FoldedTasksProps & { now: number; canAssign: boolean };

/** The next day's tasks, to be assigned in advance. */
export const TomorrowTasks = ({ now, canAssign, ...folded }: Props) => (
  <FoldedTasks
    {...folded}
    title={TOMORROW_GROUP_LABEL}
    icon="solar:calendar-bold-duotone"
    testID="ShiftClosingLedger#tomorrow"
    renderRow={(task) => (
      <LedgerTaskRow
        upcoming
        task={task}
        now={now}
        onPress={() => goToTaskDetail(task.id)}
        actionLabel={canAssign ? GIAO_TRUOC_LABEL : undefined}
        onAction={() => goToAssignTask(task.id)}
      />
    )}
  />
);
