/*
 * Lets an employee pick days of a monthly leave type on a calendar and send them. The route names
 * the type, and `useMonthlyLeave` holds the month, selection, attachments and sending state that
 * every part here reads. After the permission check the screen shows either the sent panel or the
 * month stepper with the form below it. An urgent request takes a second, separate confirmation
 * before it is sent.
 */
import { StyleSheet, View } from 'react-native';
import { CButton } from '@/components/CButton';
import { FormScrollView } from '@/components/FormScrollView';
import { goBack } from '@/components/goBack';
import {
  HrmAccessDenied,
  HrmActionBar,
  HrmAttachmentField,
  HrmCallout,
  HrmHeader,
  HrmOutdatedRow,
  HrmScreenState,
  HrmSectionCard,
} from '@/components/hrm';
import { Page } from '@/components/layout';
import { hrmLayout } from '@/theme/hrmLayout';
import { HRM_PERMISSIONS } from '@/utils/permissions';
import { useRouteParam } from '@/hooks/useRouteParam';
import { MonthStepper } from '../MonthStepper';
import { useHrmPermission } from '../useHrmPermission';
import { Calendar, ChosenDays, MonthHero, Refusals } from './MonthlyLeaveParts';
import { fmtDays, monthLabel } from './monthlyQuotaRules';
import { SentPanel } from './SentPanel';
import { useMonthlyLeave, type MonthlyLeave } from './useMonthlyLeave';

export function MonthlyLeaveScreen() {
  const { allowed } = useHrmPermission(HRM_PERMISSIONS.LEAVE_REQUEST);
  // Called before the permission check because hooks may not follow an early return, and because
  // the denied view takes its title from the result too.
  const leave = useMonthlyLeave(useRouteParam('leaveTypeCode'));
  if (!allowed) return <HrmAccessDenied title={leave.title} />;
  // The stepper stands outside `HrmScreenState`, so it is drawn whatever state the quota's loading
  // is in. It is disabled while sending, so the month can't change under a running request.
  return (
    <Page edges={[]} style={hrmLayout.screen}>
      <HrmHeader title={leave.title} />
      {leave.isDone ? (
        <SentPanel buttonLabel="Xong" />
      ) : (
        <>
          <MonthStepper
            label={`Tháng ${monthLabel(leave.month)}`}
            onPrevious={leave.toPrevious}
            onNext={leave.toNext}
            onCurrent={leave.toCurrent}
            disabled={leave.isSending}
          />
          <HrmScreenState {...leave.state} isEmpty={!leave.hasQuota} emptyTitle="Chưa có hạn mức tháng">
            <HrmOutdatedRow list={leave.state} what="Hạn mức" />
            <Month leave={leave} />
          </HrmScreenState>
        </>
      )}
    </Page>
  );
}

function Month({ leave }: { leave: MonthlyLeave }) {
  // `isUrgent` switches the way to send: the bar's button is disabled and the extra button, which
  // calls `submit(true)`, takes over. `type` may be undefined, and the evidence card then stays
  // away. That card is blocked during sending through `pointerEvents` on its wrapper.
  const { title, type, chosen, attachments, setAttachments, error, isUrgent, isSending, canSend, submit } = leave;
  return (
    <>
      <FormScrollView last={error} contentContainerStyle={hrmLayout.form}>
        <MonthHero leave={leave} />
        <Calendar leave={leave} />
        {leave.remaining === null && <HrmCallout tone="warning" title="Chưa có hạn mức tháng" />}
        <ChosenDays leave={leave} />
        {type?.evidenceRequired && (
          <HrmSectionCard title="Chứng từ đính kèm" icon="attach">
            <View pointerEvents={isSending ? 'none' : 'auto'} style={styles.evidence}>
              <HrmAttachmentField required value={attachments} onChange={setAttachments} max={10} />
            </View>
          </HrmSectionCard>
        )}
        {!!error && <HrmCallout tone={isUrgent ? 'warning' : 'danger'}>{error}</HrmCallout>}
        {isUrgent && (
          <CButton title="Xác nhận nghỉ gấp" disabled={!canSend} onPress={() => submit(true)} style={hrmLayout.inset} />
        )}
      </FormScrollView>
      <Refusals leave={leave} />
      <HrmActionBar
        secondary={{ label: 'Huỷ', disabled: isSending, onPress: goBack }}
        primary={{
          testID: 'MonthlyLeave#submit',
          label: `Gửi đơn ${title.toLocaleLowerCase('vi')} (${fmtDays(chosen)} ngày)`,
          disabled: !canSend || isUrgent,
          // Wrapped so that nothing the button passes to its handler reaches `submit`. A press
          // event is truthy and could be taken for the urgent confirmation that `submit(true)`
          // gives.
          onPress: () => submit(),
        }}
      />
    </>
  );
}

const styles = StyleSheet.create({ evidence: { padding: 16, paddingTop: 8 } });
