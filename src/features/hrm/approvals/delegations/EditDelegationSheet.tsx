/*
 * Changes the end and the reason of an existing delegation. The two inputs live in local state and
 * are turned into a request body and validated on each render; that one result decides whether the
 * button is enabled, which messages appear and what is sent. Sending goes through
 * useDelegationEditing, and the sheet closes after a successful change.
 */
import { useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { CButton } from '@/components/CButton';
import type { CommonBottomSheetRef } from '@/components/CommonBottomSheet';
import { HrmDateField, HrmSheet, Text } from '@/components/hrm';
import { useKeyboardStatus } from '@/hooks/useKeyboardStatus';
import { hrmLayout } from '@/theme/hrmLayout';
import type { Delegation, DelegationPatch } from '../approvalsApi';
import { delegationEditSchema, editBody, fieldErrors } from './delegationRules';
import { DelegationReasonField } from './DelegationReasonField';
import { useDelegationEditing } from './useDelegationChanges';

/**
 * Local midnight at the start of the next day. The Date constructor carries over an excess day, so
 * 31 December plus 1 becomes 1 January of the next year.
 */
function tomorrow(): Date {
  const now = new Date();
  return new Date(now.getFullYear(), now.getMonth(), now.getDate() + 1);
}

export function EditDelegationSheet({ delegation, onClose }: { delegation: Delegation; onClose: () => void }) {
  // Whether the end is in the future depends on the clock, so check it on every render.
  'use no memo';
  const sheet = useRef<CommonBottomSheetRef>(null);
  // Passing the function itself makes React call it once, on mount, so the picker's lower limit
  // keeps its value and identity while the sheet is open.
  const [minimumDate] = useState(tomorrow);
  const [end, setEnd] = useState(() => new Date(delegation.endAt));
  // Starts empty instead of with the delegation's present reason, because the field asks why the
  // delegation is being changed.
  const [reason, setReason] = useState('');
  const [isTouched, setIsTouched] = useState(false);
  const { isBusy, edit } = useDelegationEditing(delegation.id);
  const { isShow: isTyping } = useKeyboardStatus();

  const parsed = delegationEditSchema.safeParse(editBody(end, reason));
  // Messages wait for the first input, so a newly opened sheet doesn't complain about a reason
  // nobody has had a chance to write. The button is disabled by the same parse from the start.
  const errors = isTouched ? fieldErrors<keyof DelegationPatch>(parsed.error) : {};
  const send = async () => {
    setIsTouched(true);
    // An invalid form stops before edit is called. If edit resolves to false, the sheet stays open
    // with the date and reason intact, so the person can try again.
    if (parsed.success && (await edit(parsed.data))) sheet.current?.close();
  };
  return (
    <HrmSheet
      ref={sheet}
      title="Sửa / Gia hạn uỷ quyền"
      showHandle
      busy={isBusy}
      // Taller while typing, so that the reason field fits above the keyboard.
      snapPoint={isTyping ? '95%' : '60%'}
      keyboardBehavior="interactive"
      onClose={onClose}
      footer={
        <CButton
          testID="Delegation#update"
          fullWidth
          title="Cập nhật uỷ quyền"
          disabled={!parsed.success}
          loading={isBusy}
          onPress={() => void send()}
        />
      }
    >
      <Text size={14} narrowSize={13} style={[hrmLayout.inset, styles.intro]}>
        Đổi ngày kết thúc cho uỷ quyền của{' '}
        <Text weight="semibold">{delegation.delegateeName || 'người được uỷ quyền'}</Text>.
      </Text>
      <HrmDateField
        testID="Delegation#newEnd"
        label="Ngày kết thúc mới"
        required
        value={end}
        minimumDate={minimumDate}
        error={errors.endAt}
        style={hrmLayout.field}
        onChange={(picked) => {
          setIsTouched(true);
          setEnd(picked);
        }}
      />
      <DelegationReasonField
        label="Lý do thay đổi"
        placeholder="VD: Gia hạn thêm 2 ngày do kéo dài chuyến công tác..."
        value={reason}
        error={errors.reason}
        onChange={(text) => {
          setIsTouched(true);
          setReason(text);
        }}
      />
    </HrmSheet>
  );
}

const styles = StyleSheet.create({ intro: { marginTop: 12 } });
