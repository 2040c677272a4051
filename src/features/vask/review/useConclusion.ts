import { useCallback, useState } from 'react';
import { useFormFields } from '@/hooks/useFormFields';
import type { VaskTask } from '@/utils/vask/taskRecords';
import type { ApprovalConclusion } from '../data/reviewApi';
import { useConcludeApprovalMutation } from '../data/useReviewQueries';
import { useDecision } from '../decisions/useDecision';
import {
  afterRepairs,
  approvalConcludeItemSchema,
  approvalConcludeSchema,
  conclusionOf,
  type ItemVerdict,
  needsRepair,
  turnedOver,
  verdictsOf,
} from './conclusionRules';
import { findConclusion } from './findConclusion';

/** The form with the verdicts on a finished task, and its submission. */
export function useConclusion(task: VaskTask, onDone: () => void) {
  const { id, completedAt } = task;
  const { values, errorAt, accepted, change, check } = useFormFields(approvalConcludeSchema, {
    items: verdictsOf(task),
  });
  const [lastTask, setLastTask] = useState(task);
  if (task !== lastTask) {
    setLastTask(task);
    change(({ items }) => ({ items: afterRepairs(items, task) }));
  }
  // Stable functions, so that typing a letter rerenders no card.
  const changeItem = useCallback(
    (index: number, turn: (verdict: ItemVerdict) => ItemVerdict) =>
      change(({ items }) => ({ items: items.map((item, i) => (i === index ? turn(item) : item)) })),
    [change],
  );
  const turnOver = useCallback(
    (index: number) => changeItem(index, (verdict) => turnedOver(verdict, completedAt, Date.now())),
    [changeItem, completedAt],
  );
  const fill = useCallback(
    (index: number, changed: Partial<ItemVerdict>) => changeItem(index, (verdict) => ({ ...verdict, ...changed })),
    [changeItem],
  );

  /** The first incomplete item at the last press. A new object each time, so that its row takes the focus again. */
  const [incomplete, setIncomplete] = useState<{ index: number } | null>(null);
  const conclude = useConcludeApprovalMutation({ showToastError: false });
  const { isBusy, decide } = useDecision({
    send: (conclusion: ApprovalConclusion) => conclude.mutateAsync(conclusion),
    lookUp: (conclusion) => findConclusion(conclusion, task),
  });

  const press = async () => {
    if (!check() || !accepted)
      return setIncomplete({
        index: values.items.findIndex((item) => !approvalConcludeItemSchema.safeParse(item).success),
      });
    if (await decide(conclusionOf(id, accepted.items))) onDone();
  };

  return {
    verdicts: values.items,
    errorAt,
    incomplete,
    isSending: isBusy,
    press,
    turnOver,
    fill,
    /** Gives all remediation tasks to the same person. */
    assignAll: (assigneeId: string, assigneeName: string) =>
      change(({ items }) => ({
        items: items.map((item) => (needsRepair(item) ? { ...item, assigneeId, assigneeName } : item)),
      })),
  };
}
