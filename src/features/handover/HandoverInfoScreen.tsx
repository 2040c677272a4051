/*
 * Renders the money a person has collected and has to hand over, with a card per payment method,
 * past handovers and the buttons that fit the current state. One query feeds it all:
 * useOwnHandover supplies the data, useHandoverSteps takes the same query and supplies cancel, and
 * overviewButtons turns the loaded info into footer buttons. Until there is data, UnloadedPage
 * takes the place of the page, so the cards can rely on a loaded HandoverInfo. Sums come from
 * handoverAmounts and netAmount, and amountText makes them readable.
 */
import { router } from 'expo-router';
import { ScrollView, StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import { HrmIcon } from '@/components/hrm';
import { besideBackButton, FloatingBackPage } from '@/components/layout/FloatingBackPage';
import { RefreshControl } from '@/platform/RefreshControl';
import type { HandoverInfo, HandoverSession } from '@/services/apis/paymentApi';
import { TONE_CHIP_BG, TONE_TEXT } from '@/theme/hrmTones';
import { R } from '@/theme/R';
import { toMoneyNumber } from '@/utils/money';
import { HandoverAction } from './HandoverAction';
import { handoverAmounts, netAmount, overviewButtons, WAITING } from './handoverRules';
import { amountText, momentText } from './handoverTexts';
import { MoneyCard, MoneyRow, RowsCard, MoneySection } from './MoneyRows';
import { UnloadedPage } from './UnloadedPage';
import { type CancelTexts, useHandoverSteps } from './useHandoverSteps';
import { useOwnHandover } from './useOwnHandover';

/**
 * Read at module level because the style sheet at the bottom needs them outside any component.
 */
const { colors, values } = R;

/**
 * Handed to cancel with the session code when the button is pressed.
 */
const cancelTexts: CancelTexts = {
  title: 'Xác nhận hủy',
  question: 'Bạn có chắc chắn muốn hủy yêu cầu bàn giao tiền? Bạn có thể tiếp tục thu tiền sau khi hủy.',
  yes: 'Hủy yêu cầu',
  done: 'Đã hủy yêu cầu bàn giao tiền',
  failure: 'Không thể hủy yêu cầu bàn giao tiền',
};

/**
 * Shared by the 'request' and 'showCode' buttons: both open the same route, and no parameter tells
 * which one was pressed.
 */
const openCashScreen = () => router.push('/(screens)/handover-cash');

/** What the person has collected and handed over. */
export function HandoverInfoScreen() {
  const query = useOwnHandover();
  // Gets the whole query, not just its data. Both hooks stand before the early return below, since
  // React needs the same hooks in the same order on every render.
  const { sending, cancel } = useHandoverSteps(query);
  const info = query.data;
  // Tests the data and not an error flag: as long as amounts are held, the page stays up even if
  // the query also reports an error.
  if (!info) return <UnloadedPage query={query} failure="Chưa tải được thông tin bàn giao" />;

  // A list left out of the answer becomes an empty one, so the length checks below need no guard.
  // session gets no default: its absence hides the badge and, together with an empty history,
  // brings up the empty state.
  const { session, payment_breakdown: methods = [], session_history: history = [] } = info;
  // The footer looks up each name with includes, so the order on screen is that of the JSX, not of
  // this list. An empty list also leaves off the footer's vertical padding and top line.
  const buttons = overviewButtons(info);
  // Payment rows are keyed by index, which holds up because MethodCard keeps no state; history
  // entries have an id for it. The footer sits outside the ScrollView, so its buttons stay in view
  // while the cards scroll.
  return (
    <FloatingBackPage>
      <ScrollView
        contentContainerStyle={styles.content}
        refreshControl={
          <RefreshControl
            refreshing={query.isRefetching}
            onRefresh={() => void query.refetch()}
            colors={[colors.primary]}
            tintColor={colors.primary}
          />
        }
      >
        <View style={[besideBackButton, styles.header]}>
          <CText type="bold" size="x-large" accessibilityRole="header">
            Thông tin bàn giao tiền
          </CText>
          {session && <StatusBadge session={session} />}
        </View>
        <Summary info={info} />
        {methods.length > 0 && (
          <MoneySection title="Chi tiết theo PTTT">
            {methods.map((row, index) => (
              <MethodCard key={index} row={row} />
            ))}
          </MoneySection>
        )}
        {history.length > 0 && (
          <MoneySection title="Lịch sử bàn giao gần đây">
            {history.map((entry) => (
              <HistoryCard key={entry.id} entry={entry} />
            ))}
          </MoneySection>
        )}
        {!session && !history.length && (
          <View style={styles.empty}>
            <HrmIcon name="receipt-outline" size={48} color={colors.slate400} />
            <CText type="medium">Chưa có phiên thu tiền nào</CText>
            <CText size="small" lineHeight="medium" color={colors.slate600} style={styles.centred}>
              Bắt đầu thu tiền đơn hàng để tạo phiên mới
            </CText>
          </View>
        )}
      </ScrollView>
      <View style={[styles.footer, buttons.length > 0 && styles.filledFooter]}>
        {buttons.includes('cancel') && (
          <HandoverAction
            icon="close"
            label="Hủy yêu cầu"
            isDanger
            isBusy={sending === 'cancel'}
            onPress={() => cancel(session?.session_code, cancelTexts)}
          />
        )}
        {buttons.includes('request') && (
          <HandoverAction icon="cash-outline" label="Bàn giao tiền" onPress={openCashScreen} />
        )}
        {buttons.includes('showCode') && (
          <HandoverAction icon="qr-code-outline" label="Xem mã QR bàn giao" onPress={openCashScreen} />
        )}
      </View>
    </FloatingBackPage>
  );
}

/**
 * Knows two cases: WAITING, and everything else, which gets the collecting text. A further status
 * with wording of its own needs a case here.
 */
function StatusBadge({ session: { status, session_code } }: { session: HandoverSession }) {
  const isWaiting = status === WAITING;
  // The tone is a key into both colour tables, so background, icon and text change together.
  const tone = isWaiting ? 'warning' : 'success';
  // The code follows a bullet if there is one: a waiting session BG1 reads "Đang chờ xác nhận •
  // BG1".
  return (
    <View style={[styles.badge, { backgroundColor: TONE_CHIP_BG[tone] }]}>
      <HrmIcon name={isWaiting ? 'time-outline' : 'wallet-outline'} size={16} color={TONE_TEXT[tone]} />
      <CText type="medium" size="small" color={TONE_TEXT[tone]} style={styles.badgeText}>
        {isWaiting ? 'Đang chờ xác nhận' : 'Đang thu tiền'}
        {session_code ? ` • ${session_code}` : ''}
      </CText>
    </View>
  );
}

function Summary({ info }: { info: HandoverInfo }) {
  // These are numbers even where the service sent texts, so change can be compared with 0
  // directly. change is added up over the payment rows: '30000' and '5000' returned give 35000.
  const { cash, nonCash, change, tips, total } = handoverAmounts(info);
  // The change row is left out at 0. RowsCard drops the false that takes its place, so no empty
  // cell or stray line appears.
  return (
    <RowsCard>
      <MoneyRow
        label="Tiền mặt cần bàn giao"
        value={amountText(cash)}
        type="bold"
        size="x-large"
        color={TONE_TEXT.brand}
      />
      <MoneyRow label="Không tiền mặt (audit)" value={amountText(nonCash)} />
      {change > 0 && <MoneyRow label="Tiền thối (đã trừ)" value={amountText(change)} color={TONE_TEXT.warning} />}
      <MoneyRow label="Tips (bạn giữ)" value={amountText(tips)} color={TONE_TEXT.success} />
      <MoneyRow label="Tổng đã thu" value={amountText(total)} />
      <MoneyRow label="Số lần thanh toán" value={info.amounts?.payment_count ?? 0} />
    </RowsCard>
  );
}

/**
 * The row type is taken from the element of payment_breakdown, with NonNullable removing the
 * undefined of the optional list, so it follows the API type.
 */
function MethodCard({ row }: { row: NonNullable<HandoverInfo['payment_breakdown']>[number] }) {
  const { payment_method_name, is_cash, payment_count, tip_amount, returned_amount } = row;
  // The amount in the head is net: a total of 500000 with a tip of 20000 and change of 30000 shows
  // 450000. Tips and change are converted before the comparison, since a text such as '0' would
  // count as true in a plain check.
  return (
    <MoneyCard>
      <View style={styles.head}>
        <HrmIcon
          name={is_cash ? 'cash-outline' : 'card-outline'}
          size={22}
          color={is_cash ? TONE_TEXT.success : colors.blue}
        />
        <View style={styles.name}>
          <CText type="medium">{payment_method_name || '—'}</CText>
          {is_cash && (
            <CText size="tiny" color={TONE_TEXT.success} style={styles.tag}>
              Tiền mặt
            </CText>
          )}
        </View>
        <CText type="bold" color={TONE_TEXT.brand}>
          {amountText(netAmount(row))}
        </CText>
      </View>
      <MoneyRow label="Số lần:" value={payment_count} />
      {toMoneyNumber(tip_amount) > 0 && (
        <MoneyRow label="Tips:" value={amountText(tip_amount)} color={TONE_TEXT.success} />
      )}
      {toMoneyNumber(returned_amount) > 0 && (
        <MoneyRow label="Tiền thối:" value={amountText(returned_amount)} color={TONE_TEXT.warning} />
      )}
    </MoneyCard>
  );
}

/**
 * Marks each entry as confirmed without looking at a status, so session_history must hold
 * confirmed handovers alone.
 */
function HistoryCard({ entry }: { entry: NonNullable<HandoverInfo['session_history']>[number] }) {
  const { session_code, confirmed_at, manager_name, cash_amount, non_cash_amount, total_tip_amount } = entry;
  // Blank parts are filtered out before joining: without a manager the line is just the time, with
  // no dangling dash. Cash is shown even at 0, while the other amounts need to be above 0.
  return (
    <MoneyCard>
      <View style={styles.head}>
        <View style={styles.name}>
          <CText type="medium">{session_code}</CText>
          <CText size="small" lineHeight="medium" color={colors.slate600}>
            {[momentText(confirmed_at), manager_name].filter(Boolean).join(' - ')}
          </CText>
        </View>
        <HrmIcon name="checkmark-circle" size={18} color={TONE_TEXT.success} />
        <CText size="small" color={TONE_TEXT.success}>
          Đã xác nhận
        </CText>
      </View>
      <MoneyRow label="Tiền mặt:" value={amountText(cash_amount)} />
      {toMoneyNumber(non_cash_amount) > 0 && <MoneyRow label="Không tiền mặt:" value={amountText(non_cash_amount)} />}
      {toMoneyNumber(total_tip_amount) > 0 && (
        <MoneyRow label="Tips:" value={amountText(total_tip_amount)} color={TONE_TEXT.success} />
      )}
    </MoneyCard>
  );
}

/**
 * name takes the free width and pushes what follows it to the right edge. badgeText may shrink, so
 * a long session code wraps inside the badge instead of overflowing. filledFooter is kept apart
 * from footer so that no bare line is drawn when there are no buttons.
 */
const styles = StyleSheet.create({
  content: { gap: 16, paddingHorizontal: values.padding, paddingTop: 8, paddingBottom: 24 },
  header: { justifyContent: 'center', gap: 6 },
  badge: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    gap: 6,
    paddingHorizontal: 10,
    paddingVertical: 4,
    borderRadius: 14,
  },
  badgeText: { flexShrink: 1 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flex: 1, gap: 2 },
  tag: {
    alignSelf: 'flex-start',
    paddingHorizontal: 6,
    paddingVertical: 2,
    borderRadius: values.borderRadius,
    overflow: 'hidden',
    backgroundColor: TONE_CHIP_BG.success,
  },
  empty: { alignItems: 'center', gap: 8, padding: 24 },
  centred: { textAlign: 'center' },
  footer: { gap: 8, paddingHorizontal: values.padding },
  filledFooter: { paddingVertical: 8, borderTopWidth: 1, borderTopColor: colors.slate200 },
});
