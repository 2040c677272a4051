/*
 * Asks for a last confirmation before an approval without a warning. Both buttons only record the
 * answer and close the sheet; the outcome is reported from the sheet's `onClose`, so the approval
 * starts after the sheet has gone. Dismissing it in another way counts as a cancel.
 */
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { CButton } from '@/components/CButton';
import type { CommonBottomSheetRef } from '@/components/CommonBottomSheet';
import { HrmIconChip, HrmSheet, Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { TONE_CHIP_BG, TONE_TEXT } from '@/theme/hrmTones';

type Props = {
  /**
   * Disables both buttons and changes the confirm button's title while a decision is being sent.
   */
  isBusy: boolean;
  /** Called once the sheet has closed, before `onClose`. */
  onConfirm: () => void;
  /**
   * Called after every close, confirmed or not, so that the parent can unmount the sheet.
   */
  onClose: () => void;
};

export function ConfirmApproveSheet({ isBusy, onConfirm, onClose }: Props) {
  const sheet = useRef<CommonBottomSheetRef>(null);
  // Starts as false, so closing without a button confirms nothing. A ref is needed because
  // `onClose` must see the value that `close` has just set, not the one from the last render.
  const isConfirmed = useRef(false);
  // The answer is stored before `close()`, since the close handler reads it.
  const close = (confirmed: boolean) => {
    isConfirmed.current = confirmed;
    sheet.current?.close();
  };
  return (
    <HrmSheet
      ref={sheet}
      title="Xác nhận duyệt"
      snapPoint="44%"
      onClose={() => {
        // Confirming sets true and leads to `onConfirm`, then `onClose`; “Hủy” sets false and
        // leads to `onClose` alone. The parent is asked to unmount the sheet last, once the
        // approval has been handed over.
        if (isConfirmed.current) onConfirm();
        onClose();
      }}
      footer={
        <View style={[hrmLayout.row, { gap: 12 }]}>
          <CButton flex={1} title="Hủy" variant="outline" disabled={isBusy} onPress={() => close(false)} />
          <CButton
            testID="ConfirmApproveSheet#confirm"
            flex={2}
            title={isBusy ? 'Đang xử lý...' : 'Xác nhận duyệt'}
            disabled={isBusy}
            onPress={() => close(true)}
          />
        </View>
      }
    >
      <View style={styles.content}>
        <View style={[hrmLayout.row, { gap: 12 }]}>
          <HrmIconChip round icon="checkmark" tone="success" size={40} />
          <View style={hrmLayout.fill}>
            <Text weight="semibold" size={16}>
              Duyệt đơn này?
            </Text>
            <Text size={13} narrowSize={12} color="on-surface-variant">
              NV sẽ nhận thông báo đơn được duyệt. Hệ thống tự cập nhật quỹ phép và lịch ca tương ứng.
            </Text>
          </View>
        </View>
        <View style={styles.after}>
          <Text weight="semibold" size={12} color={TONE_TEXT.success}>
            Sau khi duyệt
          </Text>
          <View style={hrmLayout.spread}>
            <Text size={13} narrowSize={12}>
              Quỹ phép NV còn lại
            </Text>
            <Text weight="medium" size={13} narrowSize={12}>
              Đang cập nhật
            </Text>
          </View>
        </View>
      </View>
    </HrmSheet>
  );
}

const styles = StyleSheet.create({
  content: { gap: 12, padding: 16 },
  after: { gap: 4, padding: 12, borderRadius: 12, backgroundColor: TONE_CHIP_BG.success },
});
