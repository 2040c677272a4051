/*
 * Lets the person edit a returned request and send it again. The fields start from the old
 * request, except for the files, which start empty. Pressing send checks the files, starts the
 * request through `useResubmit`, hands the promise to the parent and then waits for the result.
 * Since the sheet may be closed by then, the outcome appears either in the sheet or as a toast.
 */
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CButton } from '@/components/CButton';
import type { CommonBottomSheetRef } from '@/components/CommonBottomSheet';
import {
  type HrmAttachmentDraft,
  HrmAttachmentField,
  HrmCallout,
  HrmReasonField,
  HrmSheet,
  HrmTimeField,
  Text,
} from '@/components/hrm';
import { useKeyboardStatus } from '@/hooks/useKeyboardStatus';
import { showToast } from '@/platform/toast';
import { hrmLayout } from '@/theme/hrmLayout';
import { isoTimeToDate } from './correctionForm';
import {
  isReasonAcceptable,
  refusedFiles,
  RESUBMIT_LIMITS,
  RESUBMIT_REASON_MAX,
  resubmissionOf,
  type ResubmitTarget,
} from './resubmitRules';
import { useResubmit } from './useResubmit';

type Props = {
  target: ResubmitTarget;
  /** Called with the request in progress, which continues even if the sheet is closed. */
  onSending: (attempt: Promise<unknown>) => void;
  onClose: () => void;
};

/** Changes a returned request. Each opening mounts a new sheet: a request that ends late can't close the next one. */
export function CorrectionResubmitSheet({ target, onSending, onClose }: Props) {
  const { kind, item } = target;
  // The shortest reason and the number of files depend on the kind of request.
  const { reasonMin, files: most } = RESUBMIT_LIMITS[kind];
  const [reason, setReason] = useState(item.reason ?? '');
  // Only corrections have times. For a regularization the empty object adds nothing when it is
  // spread into the resubmission.
  const [times, setTimes] = useState<{ checkIn?: Date; checkOut?: Date }>(() =>
    kind === 'correction'
      ? { checkIn: isoTimeToDate(item.requestedCheckIn), checkOut: isoTimeToDate(item.requestedCheckOut) }
      : {},
  );
  // Holds new files only; the evidence already sent isn't listed here.
  const [files, setFiles] = useState<HrmAttachmentDraft[]>([]);
  const [error, setError] = useState<string>();
  // Has two uses: closing the sheet after success, and telling whether it is still there, as React
  // sets the ref to null on unmount.
  const sheet = useRef<CommonBottomSheetRef>(null);
  const { isShow: isTyping } = useKeyboardStatus();
  const { isBusy, press } = useResubmit();

  // The button is disabled until the reason is acceptable, so only the files are checked here.
  const send = async () => {
    const refused = refusedFiles(files);
    // Set even when nothing was refused: `undefined` then clears the message of the previous try.
    setError(refused);
    if (refused) return;
    const attempt = press(resubmissionOf(target, { reason, ...times }), files);
    // Must come before the `await`, so that the parent holds the promise while the request is
    // still running and the sheet can be closed.
    onSending(attempt);
    const result = await attempt;
    // Success closes the sheet if it is still open. A failure without a `code` shows inside an
    // open sheet, where the person can correct it and press again; one with a `code`, or one that
    // arrives after closing, becomes a toast. An undefined result changes nothing.
    if (result?.isSent) sheet.current?.close();
    else if (result && sheet.current && !result.code) setError(result.message);
    else if (result) showToast({ type: 'danger', icon: 'danger', message: result.message });
  };
  // The sheet grows to 95 while the keyboard is up, to keep the fields in view. Otherwise it is 75
  // for a correction, which has the extra row of times, and 60 for a regularization.
  return (
    <HrmSheet
      ref={sheet}
      title="Sửa & gửi lại đơn"
      snapPoint={isTyping ? 95 : kind === 'correction' ? 75 : 60}
      keyboardBehavior="interactive"
      onClose={onClose}
      footer={
        <CButton
          testID="CorrectionResubmit#send"
          fullWidth
          title="Gửi lại đơn"
          loading={isBusy}
          disabled={!isReasonAcceptable(reason, target)}
          onPress={() => void send()}
        />
      }
    >
      <View style={styles.content}>
        <HrmCallout tone="warning" icon="alert-circle-outline" title="Đơn đã bị trả lại">
          Sửa lại nội dung bên dưới rồi gửi lại để Đơn quay lại hàng chờ duyệt (Phiên duyệt mới).
        </HrmCallout>
        {kind === 'correction' && (
          <View style={hrmLayout.fieldPair}>
            <HrmTimeField
              testID="CorrectionResubmit#checkIn"
              style={hrmLayout.fill}
              label="Giờ vào ca đề xuất"
              placeholder="Giữ nguyên"
              value={times.checkIn}
              onChange={(checkIn) => setTimes({ ...times, checkIn })}
            />
            <HrmTimeField
              testID="CorrectionResubmit#checkOut"
              style={hrmLayout.fill}
              label="Giờ ra ca đề xuất"
              placeholder="Giữ nguyên"
              value={times.checkOut}
              onChange={(checkOut) => setTimes({ ...times, checkOut })}
            />
          </View>
        )}
        <HrmReasonField
          testID="CorrectionResubmit#reason"
          required
          value={reason}
          onChange={(text) => setReason(text.slice(0, RESUBMIT_REASON_MAX))}
          max={RESUBMIT_REASON_MAX}
          placeholder="Mô tả lý do sửa lại đơn"
          helper={`Tối thiểu ${reasonMin} ký tự · ${reason.length}/${RESUBMIT_REASON_MAX}`}
        />
        <View style={styles.evidence}>
          <Text weight="medium" size={13} narrowSize={12}>
            Bằng chứng bổ sung (tuỳ chọn)
          </Text>
          <HrmAttachmentField
            value={files}
            onChange={setFiles}
            max={most}
            hint="Đính kèm tệp mới sẽ THAY bằng chứng cũ. Bỏ trống để giữ nguyên bằng chứng đã gửi."
          />
        </View>
        {!!error && <HrmCallout tone="danger">{error}</HrmCallout>}
      </View>
    </HrmSheet>
  );
}

const styles = StyleSheet.create({
  content: { paddingTop: 12 },
  evidence: { gap: 8, marginHorizontal: 16, marginVertical: 10 },
});
