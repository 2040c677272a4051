/*
 * Adapts a ledger task to the general task row, adding a mark for its escalation tier and at most
 * one action button.
 */
import { VaskTaskRow } from '@/components/vask';
import { formatEscalationTierLabel } from '@/utils/vask/escalations';
import type { VaskTask } from '@/utils/vask/taskRecords';

type Props = {
  task: VaskTask;
  /** When the ledger was fetched. */
  now: number;
  onPress: () => void;
  metaLine?: string;
  /**
   * The button appears only if both this label and `onAction` are given.
   */
  actionLabel?: string;
  onAction?: () => void;
  upcoming?: boolean;
};

export const LedgerTaskRow = ({ task, now, onPress, metaLine, actionLabel, onAction, upcoming }: Props) => {
  // The type check below lets tier 0 through, which a plain truth test would drop. A missing tier
  // gives no mark.
  const tier = task.escalationTierLevel;
  return (
    <VaskTaskRow
      task={task}
      now={now}
      onPress={onPress}
      upcoming={upcoming}
      note={metaLine}
      extraMarks={typeof tier === 'number' ? [{ label: formatEscalationTierLabel(tier) }] : []}
      actions={
        actionLabel && onAction
          ? [{ label: actionLabel, onPress: onAction, testID: `LedgerTaskRow#action-${task.id}` }]
          : []
      }
    />
  );
};
