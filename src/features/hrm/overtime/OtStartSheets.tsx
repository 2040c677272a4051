/*
 * Two questions that can come up before overtime starts. One warns that it is still too early; the
 * other collects what a start without approval requires. Both leave the start itself to the caller
 * through onConfirm.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { HrmFormField, HrmIcon, HrmQuestion, PressableView, Text, TextInput } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import type { OtEmergencyStartBody } from './overtimeApi';

/**
 * Used for the check, the error and the helper text alike, so the number shown is the number
 * enforced.
 */
const EXCEPTION_NOTE_MIN = 20;

type EarlyProps = { plannedTime: string; minutes: number; onCancel: () => void; onConfirm: () => void };

/**
 * Closing the question counts as cancelling, since onClose is the same callback as the cancel
 * button's. The minutes are shown as given, so the caller must work them out beforehand.
 */
export const EarlyWarnSheet = ({ plannedTime, minutes, onCancel, onConfirm }: EarlyProps) => (
  <HrmQuestion
    icon="warning"
    title="Chưa đến giờ"
    message={
      <>
        Giờ dự kiến bắt đầu: <Text weight="bold">{plannedTime}</Text>
        {`. Hiện sớm hơn ${minutes} phút. Bạn vẫn muốn bắt đầu tăng ca?`}
      </>
    }
    cancelLabel="Huỷ"
    confirm={{ label: 'Bắt đầu ngay', onPress: onConfirm }}
    onClose={onCancel}
  />
);

type EmergencyProps = {
  onCancel: () => void;
  /** The caller closes the sheet once the start has succeeded. */
  onConfirm: (body: OtEmergencyStartBody) => Promise<void>;
};

/** Lets a manager start overtime before it is approved. */
export function EmergencyStartSheet({ onCancel, onConfirm }: EmergencyProps) {
  // Text and agreement live in the sheet and are lost when it is unmounted. If a start fails, what
  // was typed is kept as long as the caller leaves the sheet open.
  const [text, setText] = useState('');
  const [hasAgreed, setHasAgreed] = useState(false);
  // The length is measured after trimming, so 25 spaces count as an empty note and can't pass for
  // a long one.
  const note = text.trim();
  // An empty note isn't too short: it is allowed here and simply left out of the body. A note of 1
  // to 19 characters blocks the button, and 20 is enough.
  const isTooShort = note.length > 0 && note.length < EXCEPTION_NOTE_MIN;
  return (
    <HrmQuestion
      icon="flash"
      iconTone="danger"
      title="Kích hoạt OT khẩn cấp"
      message="Bỏ qua bước duyệt và bắt đầu tăng ca ngay. Chỉ dùng cho tình huống khẩn cấp đã có sự đồng ý của nhân viên."
      cancelLabel="Huỷ"
      confirm={{
        label: 'Bắt đầu ngay',
        tone: 'danger',
        disabled: !hasAgreed || isTooShort,
        // Spreading '' adds no key, so an empty note sends no exceptionNote. The agreement can be
        // a fixed true because the button stays disabled until the box is ticked; loosening that
        // condition would make this claim untrue.
        onPress: () => onConfirm({ ...(note && { exceptionNote: note }), confirmEmployeeAgreedInWriting: true }),
      }}
      onClose={onCancel}
    >
      <HrmFormField
        label="Ghi chú ngoại lệ"
        error={isTooShort ? `Ghi chú cần tối thiểu ${EXCEPTION_NOTE_MIN} ký tự.` : undefined}
        helper={`Với nhân viên thuộc diện được bảo vệ, ghi chú ngoại lệ (≥${EXCEPTION_NOTE_MIN} ký tự) là bắt buộc.`}
      >
        <TextInput
          testID="EmergencyStartSheet#note"
          multiline
          value={text}
          onChangeText={setText}
          placeholder="Lý do khẩn cấp, bối cảnh xử lý…"
        />
      </HrmFormField>
      <PressableView
        testID="EmergencyStartSheet#agreed"
        accessibilityRole="checkbox"
        aria-checked={hasAgreed}
        onPress={() => setHasAgreed(!hasAgreed)}
        style={styles.agreement}
      >
        <HrmIcon name={hasAgreed ? 'checkbox' : 'square-outline'} size={22} color={hasAgreed ? 'primary' : undefined} />
        <View style={hrmLayout.fill}>
          <Text size={13}>Tôi xác nhận nhân viên đã đồng ý tăng ca bằng văn bản.</Text>
        </View>
      </PressableView>
    </HrmQuestion>
  );
}

/**
 * The minimum height applies to the whole row, which is pressable, text included.
 */
const styles = StyleSheet.create({
  agreement: { minHeight: 48, flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 16 },
});
