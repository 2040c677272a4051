import { useCallback } from 'react';
import { showToast } from '@/platform/toast';
import { queryClient } from '@/services/query/queryClient';
import { useSureWrite } from '@/services/query/useSureWrite';
import { useFormFields } from '@/utils/useFormFields';
import type { VaskTask } from '@/utils/vask/taskRecords';
import { tellFailure } from '../../hrm/tellFailure';
import { resultOf } from '../../hrm/useHrmSending';
import type { ApprovalConclusion } from '../data/reviewApi';
import { useConcludeApprovalMutation } from '../data/useReviewQueries';
import { congViecCuaCaKeys, dongNghiemThuVaHuyKeys, vaskTaskDetailKeys } from '../vaskKeys';
import {
  approvalConcludeSchema,
  concludedText,
  conclusionOf,
  type ItemVerdict,
  needsRepair,
  turnedOver,
  verdictsOf,
} from './conclusionRules';
import { findConclusion } from './findConclusion';

/** The verdicts on a finished task, and their sending. */
export function useConclusion(task: VaskTask, onDone: () => void) {
  const { id, completedAt } = task;
  const { values, errorAt, accepted, change, check } = useFormFields(approvalConcludeSchema, {
    items: verdictsOf(task),
  });
  // The same functions at each drawing: a letter typed draws no card again.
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

  const conclude = useConcludeApprovalMutation({ showToastError: false });
  const write = useSureWrite({
    send: (request: ApprovalConclusion) => conclude.mutateAsync(request),
    lookUp: (request) => findConclusion(request, task),
  });

  const press = async () => {
    // What is missing may stand far below.
    if (!check() || !accepted) return tellFailure({ message: 'Còn thiếu thông tin ở phần “Giao việc sửa lỗi”.' });
    const outcome = await write.press(conclusionOf(id, accepted.items));
    if (!outcome) return;
    if (outcome.kind === 'done') return onDone();

    const held = queryClient.getQueryData<VaskTask | null>(vaskTaskDetailKeys.detail(id));
    if (held?.approvalConclusion)
      for (const queryKey of [dongNghiemThuVaHuyKeys.root, congViecCuaCaKeys.shiftDispatchRoot])
        void queryClient.invalidateQueries({ queryKey });
    if (outcome.kind === 'found') {
      showToast({ type: 'success', icon: 'success', message: 'Thao tác thành công' });
      return onDone();
    }
    const result = resultOf(outcome);
    if (held?.approvalConclusion) tellFailure({ message: concludedText(held.approvalConclusion) });
    else if (!result.isSent) tellFailure(result);
  };

  return {
    verdicts: values.items,
    errorAt,
    isSending: write.isBusy,
    press,
    turnOver,
    fill,
    /** Everybody who is to put something right so far. */
    assignAll: (assigneeId: string, assigneeName: string) =>
      change(({ items }) => ({
        items: items.map((item) => (needsRepair(item) ? { ...item, assigneeId, assigneeName } : item)),
      })),
  };
}
