/*
 * Supplies the shared pieces of the correction form: the type selector, the unpaid leave notice,
 * the reason with its evidence, and the frame with the buttons. None of them holds state; they
 * read the `form` object and report edits through its `change` or `send`. The screen decides which
 * fields go into the frame, and the frame adds the overtime notice, the last failure and the
 * submit button.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { goBack } from '@/components/goBack';
import {
  HrmActionBar,
  HrmCallout,
  HrmEvidenceCard,
  HrmReasonField,
  HrmSectionCard,
  HrmSelectorTrigger,
  Text,
} from '@/components/hrm';
import { FormScrollView } from '@/components/FormScrollView';
import { KeyboardArea } from '@/components/KeyboardArea';
import { hrmLayout } from '@/theme/hrmLayout';
import { HRM_REASON_MIN } from '@/utils/hrm/hrmReasonRules';
import { CORRECTION_REASON_MAX } from './correctionForm';
import type { CorrectionForm } from './useCorrectionForm';

type Props = { form: CorrectionForm };

/**
 * Shows the chosen type but doesn't change it: `onPress` leaves it to the screen to offer a
 * choice.
 */
export const CorrectionTypeField = ({ form: { type }, onPress }: Props & { onPress: () => void }) => (
  <HrmSelectorTrigger
    testID="CorrectionForm#type"
    label="Loại đơn"
    value={type.label}
    leadingIcon={type.icon}
    trailingIcon="chevron-forward"
    onPress={onPress}
  >
    <Text size={12} color="on-surface-variant">
      {type.desc}
    </Text>
  </HrmSelectorTrigger>
);

/** Warns that the annual leave doesn't cover half a day off. */
export const UnpaidHalfNotice = ({ available }: { available: number }) => (
  <HrmCallout tone="warning" title="Quỹ phép năm không đủ">
    {`Số dư phép năm còn lại (${available} ngày) không đủ cho nửa ngày nghỉ. Đơn vẫn gửi được nhưng sẽ tính nghỉ không lương và trừ lương phần thiếu.`}
  </HrmCallout>
);

/**
 * Each field passes `change` only the key it edits. The placeholder and hint come from the caller,
 * since their wording depends on whom the request is for.
 */
export function ReasonAndEvidence({ form, placeholder, hint }: Props & { placeholder: string; hint: string }) {
  // The reason is cut before it is stored, so a long paste keeps its first `CORRECTION_REASON_MAX`
  // characters instead of being refused, and the counter can't pass the limit by typing. The
  // minimum is only announced here; the submit button follows `form.canSend`.
  const { values, change, type } = form;
  return (
    <>
      <HrmSectionCard>
        <HrmReasonField
          testID="CorrectionForm#reason"
          required
          value={values.reason}
          onChange={(reason) => change({ reason: reason.slice(0, CORRECTION_REASON_MAX) })}
          max={CORRECTION_REASON_MAX}
          placeholder={placeholder}
          helper={`Tối thiểu ${HRM_REASON_MIN} ký tự · ${values.reason.length}/${CORRECTION_REASON_MAX}`}
        />
      </HrmSectionCard>
      <HrmEvidenceCard
        title="Bằng chứng"
        required={type.evidenceRequired}
        value={values.attachments}
        onChange={(attachments) => change({ attachments })}
        hint={hint}
      />
    </>
  );
}

/** The scrolling fields, an overtime notice, the failure of the last try, and the buttons. */
export function CorrectionFormArea({ form, children }: Props & { children: ReactNode }) {
  // `canSend` alone disables the button; `isSending` just changes its label.
  const { failure, isOvertime, canSend, isSending, send } = form;
  return (
    <KeyboardArea>
      <FormScrollView room={28} contentContainerStyle={hrmLayout.form}>
        {children}
        {isOvertime && (
          <HrmCallout tone="warning" icon="alarm">
            Giờ làm sau chỉnh vượt ngưỡng tăng ca. Nếu cần ghi nhận OT, vui lòng tạo Đơn tăng ca riêng.
          </HrmCallout>
        )}
      </FormScrollView>
      {/* Outside the scroll view, so that it is always visible. */}
      {!!failure && (
        <View style={styles.failure}>
          <HrmCallout tone="danger">{failure}</HrmCallout>
        </View>
      )}
      <HrmActionBar
        secondary={{ label: 'Huỷ', onPress: goBack }}
        primary={{
          testID: 'CorrectionForm#submit',
          label: isSending ? 'Đang gửi...' : 'Gửi đơn',
          disabled: !canSend,
          onPress: send,
        }}
      />
    </KeyboardArea>
  );
}

/**
 * The full width with a limit of 640 keeps the message centred and readable on wide screens.
 */
const styles = StyleSheet.create({
  failure: { width: '100%', maxWidth: 640, alignSelf: 'center', paddingTop: 12 },
});
