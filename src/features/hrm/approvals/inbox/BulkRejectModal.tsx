/*
 * Feeds the current selection into DecisionReasonModal: the selected ids give the count and the
 * summary rows, while `items` only supplies their names and details. The reason leaves through
 * onSubmit; nothing is sent or deselected here.
 */
import { DecisionReasonModal } from '@/components/hrm';
import { joinWithDots } from '@/utils/joinWithDots';
import { type Selection, useSelected } from '@/hooks/useSelection';
import type { ApprovalInboxItem } from '../approvalsApi';
import { requestTypeTitle } from '../requestTypes';

const QUICK_REASONS = [
  'Vượt quota cho phép',
  'Sai thông tin trên đơn',
  'Không đúng quy định',
  'Thiếu chứng từ kèm theo',
];

type Props = {
  selection: Selection<string>;
  items: readonly ApprovalInboxItem[];
  /**
   * Reaches the dialog through the `...modal` spread, as do both callbacks.
   */
  initialReason?: string;
  onSubmit: (reason: string) => void;
  onClose: () => void;
};

/** Asks for one reason for rejecting all selected requests. */
export function BulkRejectModal({ selection, items, ...modal }: Props) {
  const selected = useSelected(selection);
  const count = selected.size;
  return (
    <DecisionReasonModal
      {...modal}
      visible
      title={`Từ chối ${count} đơn`}
      dangerNote="Từ chối sẽ đóng đơn vĩnh viễn. NV cần tạo đơn mới nếu muốn xin lại."
      subtitle={`Lý do sẽ áp cho cả ${count} đơn đã chọn. Bạn có thể chọn 1 lý do nhanh rồi chỉnh lại.`}
      selectedSummary={[...selected.keys()].map((id) => {
        // A selected id may be missing from `items`. Its row then stays, with a dash for the name
        // and no details, so the rows still match the count in the title.
        const item = items.find(({ sessionId }) => sessionId === id);
        return {
          id,
          name: item?.submitterName ?? '—',
          meta: item && joinWithDots(requestTypeTitle(item), item.summary),
        };
      })}
      requireReason
      maxLength={1000}
      quickReasons={QUICK_REASONS}
      tone="danger"
    />
  );
}
