/*
 * Lets an employee who holds the leave permission fill in and send a leave request. The form's
 * values, errors and sending stage live in `useLeaveForm`; its one result object feeds the cards,
 * the action bar, the type picker and the urgent question, and takes their input back. The screen
 * itself keeps only whether the picker is open. Three views exclude one another, checked in this
 * order: access denied, the request that was sent, the form.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { FormScrollView } from '@/components/FormScrollView';
import {
  HrmAccessDenied,
  HrmActionBar,
  HrmHeader,
  HrmQuestion,
  HrmReasonField,
  HrmSectionCard,
  Text,
} from '@/components/hrm';
import { goBack } from '@/components/goBack';
import { KeyboardArea } from '@/components/KeyboardArea';
import { Page } from '@/components/layout';
import { useKeyboardStatus } from '@/hooks/useKeyboardStatus';
import { hrmLayout } from '@/theme/hrmLayout';
import { HRM_PERMISSIONS } from '@/utils/permissions';
import { useHrmPermission } from '../useHrmPermission';
import {
  EvidenceCard,
  FailureNotice,
  FormHero,
  FormNotices,
  SummaryCard,
  TimeCard,
  LeaveTypeField,
} from './LeaveFormCards';
import { isShortNotice, LEAVE_REASON_MAX, summaryOf } from './leaveRules';
import { LeaveTypePicker } from './LeaveTypePicker';
import { SentPanel } from './SentPanel';
import { useLeaveForm, type LeaveForm } from './useLeaveForm';

/**
 * Keyed by the form's `stage`. A falsy stage means nothing is under way, and the buttons then show
 * their normal labels.
 */
const BUSY_LABEL = { uploading: 'Đang tải chứng từ...', sending: 'Đang gửi...' };

/**
 * All hooks run before the two early returns, because React needs the same hooks in the same order
 * on every render. Put a new hook above them too.
 */
export function LeaveRequestCreateScreen() {
  const { allowed } = useHrmPermission(HRM_PERMISSIONS.LEAVE_REQUEST);
  const form = useLeaveForm();
  const { isShow: isTyping } = useKeyboardStatus();
  // The picker is mounted only while this is true, so each opening starts with no recorded choice.
  // It reports through `onClose` after its sheet has closed, and only then is it removed.
  const [isPicking, setIsPicking] = useState(false);
  if (!allowed) return <HrmAccessDenied title="Xin nghỉ phép" />;
  if (form.sent) return <SentView form={form} />;

  // `question` selects the dialog and its way on: 'lead' names the type's lead days and confirms
  // by calling `press` again, any other value confirms through `confirmUrgent`. Closing the dialog
  // calls `turnBack`. While `stage` is set, both send buttons show a busy label; the dialog's
  // button is disabled by `stage` itself, the bar's by `canSend`.
  const { values, errors, change, stage, question } = form;
  return (
    <Page edges={[]} style={hrmLayout.screen}>
      <HrmHeader closes title="Xin nghỉ phép" />
      <KeyboardArea>
        {/* The keyboard leaves little room on small phones. */}
        {!isTyping && (
          <View style={styles.hero}>
            <FormHero form={form} />
          </View>
        )}
        <FormScrollView room={28} last={form.failure} contentContainerStyle={hrmLayout.form}>
          <LeaveTypeField form={form} onOpen={() => setIsPicking(true)} />
          <TimeCard form={form} />
          <FormNotices form={form} />
          <HrmSectionCard>
            <HrmReasonField
              testID="LeaveCreate#reason"
              required
              value={values.reason}
              onChange={(reason) => change({ reason })}
              max={LEAVE_REASON_MAX}
              placeholder="Nhập lý do nghỉ phép..."
              error={errors.reason}
            />
          </HrmSectionCard>
          <EvidenceCard form={form} />
          <SummaryCard form={form} />
          <FailureNotice form={form} />
        </FormScrollView>
        <HrmActionBar
          secondary={{ label: 'Huỷ', onPress: goBack }}
          primary={{
            testID: 'LeaveCreate#submit',
            label: stage ? BUSY_LABEL[stage] : 'Gửi đơn xin nghỉ',
            disabled: !form.canSend,
            onPress: form.press,
          }}
        />
      </KeyboardArea>
      {isPicking && (
        <LeaveTypePicker
          types={form.pickerTypes}
          monthlyQuotas={form.monthlyQuotas}
          balanceOf={form.balanceOf}
          chosenId={values.leaveTypeId}
          onChoose={form.chooseType}
          onClose={() => setIsPicking(false)}
        />
      )}
      {question && (
        <HrmQuestion
          icon={question === 'lead' ? 'alert-circle' : 'alarm'}
          title="Xác nhận nghỉ gấp"
          message={
            question === 'lead'
              ? `Đơn sẽ được đánh dấu nghỉ gấp vì chưa đủ ${form.type?.registerLeadDays} ngày báo trước. Bạn có muốn tiếp tục gửi đơn?`
              : 'Đơn này được xem là nghỉ gấp theo quy định. Bạn cần xác nhận để tiếp tục gửi đơn.'
          }
          cancelLabel="Quay lại"
          confirm={{
            label: stage ? BUSY_LABEL[stage] : 'Xác nhận gửi',
            disabled: !!stage,
            onPress: question === 'lead' ? form.press : form.confirmUrgent,
          }}
          onClose={form.turnBack}
        />
      )}
    </Page>
  );
}

/** Shows the request that was really sent: after a lost answer it may be one from an earlier press. */
function SentView({ form: { sent, pickerTypes } }: { form: LeaveForm }) {
  // `sent` is non-null here because the screen renders this view only once `form.sent` is set. The
  // type may not be found in the list, and then `undefined` goes to the two helpers below.
  const type = pickerTypes.find(({ id }) => id === sent!.leaveTypeId);
  // Count, range and the urgent line all derive from `sent`, not from the form's current values,
  // so later changes to those values can't alter what is confirmed here.
  const { count, range } = summaryOf(sent!, type);
  return (
    <Page style={hrmLayout.screen}>
      <HrmHeader title="Xin nghỉ phép" />
      <SentPanel buttonLabel="Về Trang chủ">
        <Text size={14} color="on-surface-variant" style={hrmLayout.textCenter}>
          {`${count} · ${range}`}
        </Text>
        {isShortNotice(sent!.fromDate, type, new Date()) && (
          <Text size={13} color="warning-amber-strong" style={hrmLayout.textCenter}>
            Đơn được đánh dấu nghỉ gấp
          </Text>
        )}
      </SentPanel>
    </Page>
  );
}

const styles = StyleSheet.create({
  hero: { paddingTop: 12 },
});
