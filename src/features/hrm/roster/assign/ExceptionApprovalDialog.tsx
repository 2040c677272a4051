/*
 * Shows the rules that a plan breaks and collects the reason for an approval request. The dialog
 * keeps no state: the reason, the rules, the error and the busy flag come in as props, and typed
 * text goes back through onChangeReason. The parent therefore decides when it opens, closes or
 * reports a failure. The confirm button stays disabled until isHrmReasonValid accepts the current
 * reason.
 */
import { HrmCallout, HrmQuestion, Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { isHrmReasonValid } from '@/utils/hrm/hrmReasonRules';
import type { ShiftViolation } from '../../shifts/rostersApi';
import { RosterReasonField } from '../RosterReasonField';
import { ShiftViolationList } from '../ShiftViolationList';

type Props = {
  reason: string;
  onChangeReason: (reason: string) => void;
  violations: readonly ShiftViolation[];
  /**
   * The message of the last failed attempt. Undefined and an empty string both leave the callout
   * out, and the reason field stays in place next to the error.
   */
  error?: string;
  /** The request is in progress. */
  loading: boolean;
  onCancel: () => void;
  onConfirm: () => void;
};

/** Asks for a reason when the service, unlike the dry run, demands an approval. Mount it at the screen's root. */
export const ExceptionApprovalDialog = ({
  reason,
  onChangeReason,
  violations,
  error,
  loading,
  onCancel,
  onConfirm,
}: Props) => (
  <HrmQuestion
    icon="warning"
    title="Ca chạm giới hạn luật"
    message="Ca chưa được tạo. Mỗi quy tắc dưới đây cần một phê chuẩn riêng của người đứng đầu."
    cancelLabel="Hủy"
    busy={loading}
    confirm={{ label: 'Xin phê chuẩn', disabled: !isHrmReasonValid(reason), onPress: onConfirm }}
    onClose={onCancel}
  >
    <ShiftViolationList items={violations} />
    <Text size={13} color="on-surface-variant" style={hrmLayout.inset}>
      Nhập lý do (≥ 10 ký tự) để xin phê chuẩn; ca sẽ được tạo khi được duyệt.
    </Text>
    <RosterReasonField
      testID="ExceptionApprovalDialog#reason"
      label="Lý do"
      autoFocus
      value={reason}
      onChange={onChangeReason}
      placeholder="Nhập lý do xin phê chuẩn (≥ 10 ký tự)."
    />
    {!!error && (
      <HrmCallout tone="danger" title="Gửi xin phê chuẩn không thành công">
        {error}
      </HrmCallout>
    )}
  </HrmQuestion>
);
