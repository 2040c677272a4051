/*
 * Collects a new deadline with its reason and passes them to `onSubmit` in the same form for a
 * change and for a request: `requestOnly` alters only the texts. The deadline is picked in two
 * steps, first the date and then the time, in a picker next to the action sheet. Submitting closes
 * nothing here; the parent does that through `visible`.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { FieldFrame, HrmCallout, HrmChipGroup, HrmFormField, HrmSelectorTrigger } from '@/components/hrm';
import { TextInput, VaskActionSheet, VaskDateTimePickerSheet } from '@/components/vask';
import { withPickedTime } from '@/utils/calendarDays';
import { useFormFields } from '@/hooks/useFormFields';
import { DEADLINE_KIND, type DeadlineKind } from '@/utils/vask/taskCodes';
import { deadlineExtensionSchema } from '@/utils/vask/taskForms';
import { DEADLINE_KIND_LABEL } from '@/utils/vask/taskLabels';
import { formatVnDateTime } from '@/utils/vietnamTime';

type NewDeadline = { newDueAt: string; reason: string; kind: DeadlineKind };
type Props = {
  visible: boolean;
  /** The person can only ask for a new deadline: somebody else sets it. */
  requestOnly: boolean;
  /** Offers the acceptance deadline, too. */
  allowApprovalKind: boolean;
  submitting: boolean;
  onSubmit: (deadline: NewDeadline) => void;
  onClose: () => void;
};

/**
 * Each kind needs a label of at least one character, or this throws while the module loads. A
 * label "abc" is shown as "Abc".
 */
const KINDS = Object.values(DEADLINE_KIND).map((value) => {
  const label = DEADLINE_KIND_LABEL[value]!;
  return { value, label: label[0]!.toUpperCase() + label.slice(1) };
});

/** Moves a task's deadline. Keep it mounted while it is closed: it keeps what was entered. */
export function DeadlineExtensionDialog({
  visible,
  requestOnly,
  allowApprovalKind,
  submitting,
  onSubmit,
  onClose,
}: Props) {
  const { values, errors, accepted, change, check } = useFormFields(deadlineExtensionSchema, {
    newDueAt: '',
    reason: '',
  });
  // Kept apart from the form's fields and added on submit. When the chips are hidden, the value
  // that was set here last is still sent.
  const [kind, setKind] = useState<DeadlineKind>(DEADLINE_KIND.COMPLETION);
  // Undefined while no picker is open. `from` is the value that the picker starts with; in the
  // time step it also carries the date chosen before.
  const [picking, setPicking] = useState<{ mode: 'date' | 'time'; from: Date }>();
  // Must stay below the hooks: React needs them to run in the same order in each render, also
  // while the dialog is closed.
  if (!visible) return null;

  const title = requestOnly ? 'Đề nghị dời hạn' : 'Dời hạn';
  // Runs only from the open picker, so `picking` is set here. A confirmed date doesn't touch the
  // form yet; the field changes once the time is confirmed, too.
  const pick = (picked: Date) => {
    if (picking?.mode === 'date') setPicking({ mode: 'time', from: picked });
    else change({ newDueAt: withPickedTime(picking!.from.toISOString(), picked) });
  };
  return (
    <>
      <VaskActionSheet
        title={title}
        snapPoint="66%"
        onClose={onClose}
        closeTestID="deadline-extension-close"
        confirm={{
          title,
          loading: submitting,
          disabled: !values.newDueAt,
          // Sends nothing if the check fails or there are no accepted values.
          onPress: () => check() && accepted && onSubmit({ ...accepted, kind }),
          testID: 'deadline-extension-confirm',
        }}
      >
        {requestOnly && (
          <View style={styles.first}>
            <HrmCallout>Việc này thuộc chuỗi quan trọng — gửi đề nghị tới quản lý cửa hàng.</HrmCallout>
          </View>
        )}
        {allowApprovalKind && (
          <FieldFrame label="Loại hạn">
            <HrmChipGroup items={KINDS} value={kind} onChange={setKind} />
          </FieldFrame>
        )}
        <HrmSelectorTrigger
          required
          label="Hạn mới"
          leadingIcon="calendar-outline"
          leadingTone="info"
          value={formatVnDateTime(values.newDueAt)}
          placeholder="Chọn hạn mới"
          error={errors.newDueAt}
          onPress={() => setPicking({ mode: 'date', from: values.newDueAt ? new Date(values.newDueAt) : new Date() })}
          testID="deadline-extension-pick-date"
        />
        <HrmFormField required label="Lý do dời hạn" error={errors.reason}>
          <TextInput
            multiline
            testID="deadline-extension-reason-input"
            placeholder="Nhập lý do dời hạn"
            value={values.reason}
            onChangeText={(reason) => change({ reason })}
          />
        </HrmFormField>
      </VaskActionSheet>
      {picking && (
        <VaskDateTimePickerSheet
          key={picking.mode}
          visible
          mode={picking.mode}
          value={picking.from}
          minimumDate={picking.mode === 'date' ? new Date() : undefined}
          onConfirm={pick}
          onClose={() => setPicking(undefined)}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({ first: { marginTop: 12 } });
