/*
 * Asks for confirmation before a task is cancelled or returned. The sheets send nothing
 * themselves: they hand the answer to the caller, who sends it and decides when to close.
 * Cancelling needs a reason that cancelTaskSchema accepts, returning needs just the press.
 */
import { StyleSheet } from 'react-native';
import { HrmFormField } from '@/components/hrm';
import { TextInput, VaskActionSheet, VaskSheetNote } from '@/components/vask';
import { useFormFields } from '@/hooks/useFormFields';
import { cancelTaskSchema } from '@/utils/vask/taskForms';

type Props = { submitting?: boolean; onClose: () => void };

type CancelProps = Props & { visible: boolean; onConfirm: (reason: string) => void };
/**
 * Mounts the sheet only while it is visible and leaves the form state to the inner component, so
 * each opening starts with an empty reason and no errors. With the form hook out here, the last
 * text would still be there on reopening.
 */
export const CancelTaskDialog = ({ visible, ...sheet }: CancelProps) => visible && <CancelSheet {...sheet} />;

function CancelSheet({ submitting, onConfirm, onClose }: Omit<CancelProps, 'visible'>) {
  const { values, errors, accepted, change, check } = useFormFields(cancelTaskSchema, { reason: '' });
  return (
    <VaskActionSheet
      title="Huỷ công việc"
      snapPoint="52%"
      onClose={onClose}
      closeTestID="cancel-task-close"
      confirm={{
        title: 'Xác nhận huỷ',
        variant: 'danger',
        loading: submitting,
        disabled: !values.reason.trim(),
        // The disabled test above stops just blank input: three spaces trim to nothing and keep
        // the button off. Any further rule is the schema's, which check applies at the press. What
        // goes out is the accepted reason, not the raw text of the field.
        onPress: () => check() && accepted && onConfirm(accepted.reason),
        testID: 'cancel-task-confirm',
      }}
    >
      <VaskSheetNote>
        Việc đã huỷ không còn tính vào số liệu đánh giá vận hành, và vẫn tra lại được trong lịch sử.
      </VaskSheetNote>
      <HrmFormField required label="Lý do huỷ" error={errors.reason}>
        <TextInput
          multiline
          testID="cancel-task-reason-input"
          placeholder="Nhập lý do huỷ"
          value={values.reason}
          onChangeText={(reason) => change({ reason })}
          style={styles.input}
        />
      </HrmFormField>
    </VaskActionSheet>
  );
}

type ReturnProps = Props & { visible: boolean; onConfirm: () => void };
export const ReturnTaskDialog = ({ visible, submitting, onConfirm, onClose }: ReturnProps) =>
  visible && (
    <VaskActionSheet
      title="Trả lại việc"
      snapPoint="32%"
      onClose={onClose}
      closeTestID="return-task-close"
      confirm={{ title: 'Trả lại việc', loading: submitting, onPress: onConfirm, testID: 'return-task-confirm' }}
    >
      <VaskSheetNote>Việc sẽ quay về danh sách Chưa ai nhận, có vết ai trả và lúc nào.</VaskSheetNote>
    </VaskActionSheet>
  );

const styles = StyleSheet.create({ input: { minHeight: 72, textAlignVertical: 'top' } });
