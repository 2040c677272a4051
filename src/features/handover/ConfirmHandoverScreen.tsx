/*
 * Loads one handover by the code in the route and shows its status, amounts and times, with a
 * button to confirm the cash while it is still waiting. The screen first rules out the cases it
 * can't show, one after the other: loading, no code, a failed query, no session and a person
 * without the right to confirm. What remains is drawn from the session alone. Confirming goes
 * through useHandoverSteps, which gets the same query, and hands over goBack for afterwards.
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { CButton } from '@/components/CButton';
import { CText } from '@/components/CText';
import { HrmIcon, type HrmIconName } from '@/components/hrm';
import { besideBackButton, FloatingBackPage } from '@/components/layout/FloatingBackPage';
import { useBackOnce } from '@/hooks/useBackOnce';
import FooterButton from '@/components/widgets/FooterButton';
import { useHandoverInfoQuery } from '@/features/orders/data/usePaymentQueries';
import type { HandoverSession } from '@/services/apis/paymentApi';
import { type HrmTone, TONE_CHIP_BG, TONE_TEXT } from '@/theme/hrmTones';
import { R } from '@/theme/R';
import { toMoneyNumber } from '@/utils/money';
import { useRouteParam } from '@/hooks/useRouteParam';
import { CONFIRMED, WAITING } from './handoverRules';
import { amountText, momentText } from './handoverTexts';
import { LoadingPage } from './LoadingPage';
import { MoneyRow, Notice, RowsCard, MoneySection } from './MoneyRows';
import { useHandoverSteps } from './useHandoverSteps';
import { useMayConfirmHandover } from './useMayConfirmHandover';

const { colors, values } = R;

/** Shows a manager the handover whose code they have scanned, and lets them confirm the cash. */
export function ConfirmHandoverScreen() {
  const code = useRouteParam('session_code');
  // This and the other hooks must stay above the first early return, because React needs the same
  // hooks in the same order on every render.
  const mayConfirm = useMayConfirmHandover();
  // Without a code the service would return the manager's own session.
  const query = useHandoverInfoQuery({ session_code: code }, !!code);
  // sending names the step under way; the footer button shows itself as busy only while it is
  // “confirm”.
  const { sending, confirm } = useHandoverSteps(query);
  const goBack = useBackOnce();

  if (query.isLoading) return <LoadingPage />;
  // Comes before the checks on the query's result: without a code the query is switched off, and
  // the person should read that the code is missing, not that the handover wasn't found.
  if (!code) return <Problem text="Không có mã bàn giao" />;
  if (query.isError)
    return (
      <Problem text="Không thể tải thông tin bàn giao">
        <CButton title="Thử lại" variant="outline" loading={query.isFetching} onPress={() => void query.refetch()} />
      </Problem>
    );
  // Reached only without an error. A query in error shows the retry page above even if it still
  // holds data.
  const session = query.data?.session;
  if (!session) return <Problem text="Không tìm thấy thông tin bàn giao" />;
  // Tested before anything of the session is drawn, so a person without the right sees neither the
  // amounts nor the button.
  if (!mayConfirm) return <Problem icon="lock-closed" text="Bạn không có quyền xác nhận nhận tiền bàn giao" />;

  // Governs both the advice to count the cash and the confirm button. With another status the page
  // is only for reading.
  const isWaiting = session.status === WAITING;
  return (
    <FloatingBackPage>
      <ScrollView contentContainerStyle={styles.content}>
        <View style={besideBackButton}>
          <StatusBanner status={session.status} />
        </View>
        <MoneySection title="Thông tin bàn giao tiền">
          <SessionCard session={session} />
        </MoneySection>
        <MoneySection title="Thông tin hệ thống">
          <RowsCard>
            <MoneyRow label="Tiền mặt hệ thống tính:" value={amountText(session.system_cash_amount)} />
          </RowsCard>
        </MoneySection>
        {isWaiting && (
          <Notice
            icon="information-circle-outline"
            color={TONE_TEXT.info}
            text="Vui lòng kiểm tra số tiền mặt thực tế nhận được trước khi xác nhận. Tiền thanh toán không tiền mặt không cần bàn giao, chỉ ghi nhận để audit."
          />
        )}
      </ScrollView>
      {isWaiting && (
        <FooterButton
          title="Xác nhận nhận tiền"
          isRequesting={sending === 'confirm'}
          onPress={() => confirm(session.session_code, toMoneyNumber(session.cash_amount), goBack)}
        />
      )}
    </FloatingBackPage>
  );
}

/**
 * children go below the text; the failed query uses this for its retry button.
 */
type ProblemProps = { icon?: HrmIconName; text: string; children?: ReactNode };

/**
 * Fills the page in place of the handover, and keeps the back button so that the person can leave.
 */
const Problem = ({ icon = 'alert-circle', text, children }: ProblemProps) => (
  <FloatingBackPage>
    <View style={styles.problem}>
      <HrmIcon name={icon} size={64} color={colors.red} />
      <CText size="large" lineHeight="medium" style={styles.centred}>
        {text}
      </CText>
      {children}
    </View>
  </FloatingBackPage>
);

/**
 * The tone is a key into two colour tables, one for the text and one for the background, so the
 * two can't drift apart.
 */
type Banner = { icon: HrmIconName; title: string; tone: HrmTone };
const confirmed: Banner = { icon: 'checkmark-circle', title: 'Đã xác nhận', tone: 'success' };
const waiting: Banner = { icon: 'time-outline', title: 'Chờ xác nhận', tone: 'warning' };
const collecting: Banner = { icon: 'wallet-outline', title: 'Đang thu tiền', tone: 'info' };

/**
 * A status that is neither CONFIRMED nor WAITING falls through to the collecting banner, an
 * unknown one included.
 */
function StatusBanner({ status }: { status: string }) {
  const { icon, title, tone } = status === CONFIRMED ? confirmed : status === WAITING ? waiting : collecting;
  return <Notice icon={icon} title={title} color={TONE_TEXT[tone]} background={TONE_CHIP_BG[tone]} />;
}

/**
 * Rows without content are left out: the audit amount and the tips at zero or below, the request
 * and confirmation times and the notes when empty. The start time keeps its row and shows a dash
 * instead. The reason for a difference appears only together with the difference itself.
 */
function SessionCard({ session }: { session: HandoverSession }) {
  const { non_cash_amount, total_tip_amount, started_at, requested_at, confirmed_at, notes } = session;
  // Converted once, because the strict comparisons with 0 below need a number: a raw “0” would
  // count as different and show the row. Above zero a plus sign is put in front and the row is
  // green, so 5000 gets “+”; below zero nothing is added here and the row is red.
  const difference = toMoneyNumber(session.cash_difference);
  return (
    <RowsCard>
      <MoneyRow label="Mã phiên:" value={session.session_code} isText />
      <MoneyRow
        label="Tiền mặt bàn giao:"
        value={amountText(session.cash_amount)}
        type="bold"
        size="xx-large"
        color={TONE_TEXT.brand}
      />
      {toMoneyNumber(non_cash_amount) > 0 && (
        <MoneyRow label="Không tiền mặt (audit):" value={amountText(non_cash_amount)} />
      )}
      {toMoneyNumber(total_tip_amount) > 0 && (
        <MoneyRow label="Tips (NV giữ):" value={amountText(total_tip_amount)} color={TONE_TEXT.success} />
      )}
      <MoneyRow label="Thời gian bắt đầu:" value={momentText(started_at) || '—'} isText />
      {!!requested_at && <MoneyRow label="Thời gian yêu cầu:" value={momentText(requested_at)} isText />}
      {!!confirmed_at && <MoneyRow label="Thời gian xác nhận:" value={momentText(confirmed_at)} isText />}
      {difference !== 0 && (
        <MoneyRow
          label="Chênh lệch:"
          value={`${difference > 0 ? '+' : ''}${amountText(difference)}`}
          color={difference > 0 ? TONE_TEXT.success : colors.red}
        />
      )}
      {difference !== 0 && !!session.difference_reason && (
        <MoneyRow label="Lý do:" value={session.difference_reason} type="regular" isText />
      )}
      {!!notes && <MoneyRow label="Ghi chú:" value={notes} type="regular" isText />}
    </RowsCard>
  );
}

/**
 * problem needs flex: 1 to take the full height, or its content would not be centred vertically.
 */
const styles = StyleSheet.create({
  content: { gap: 16, paddingHorizontal: values.padding, paddingTop: 8, paddingBottom: 24 },
  problem: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 16, padding: 24 },
  centred: { textAlign: 'center' },
});
