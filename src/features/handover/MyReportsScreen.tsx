/*
 * Shows one day's collected money: a summary, then a card per reported day with its handover
 * status. The day is fixed when the screen mounts and serves as both start and end of the query,
 * whose answer carries the summary and the day list separately. UnloadedPage stands in until there
 * is data, and DayCard leaves the status to HandoverMark.
 */
import { useState } from 'react';
import { ActivityIndicator, ScrollView, StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import { HrmIcon } from '@/components/hrm';
import { besideBackButton, FloatingBackPage } from '@/components/layout/FloatingBackPage';
import { useMyReportsQuery } from '@/features/orders/data/usePaymentQueries';
import type { CashCollectionReport } from '@/services/apis/paymentApi';
import { TONE_TEXT } from '@/theme/hrmTones';
import { R } from '@/theme/R';
import { phoneDayOf } from '@/utils/calendarDays';
import { toMoneyNumber } from '@/utils/money';
import { isObjectEmpty } from '@/utils/validators';
import { amountText, dayText } from './handoverTexts';
import { MoneyCard, MoneyRow, RowsCard, MoneySection } from './MoneyRows';
import { UnloadedPage } from './UnloadedPage';

const { colors, values } = R;

/** What the person has collected today, and whether the cash has been handed over. */
export function MyReportsScreen() {
  // The day on which the screen was opened: the evening's cash is counted after midnight.
  const [today] = useState(() => phoneDayOf(Date.now()));
  // Equal start and end ask for a single day. today is state without a setter, so the arguments
  // stay the same on later renders and the query doesn't move to another day while the screen is
  // open.
  const query = useMyReportsQuery({ start_date: today, end_date: today });
  // Rests on the data alone, so a report already held stays visible during a reload, with the
  // spinner beside the title as its sign.
  if (!query.data) return <UnloadedPage query={query} failure="Chưa tải được báo cáo thu tiền" />;

  // The two parts are tested apart: a missing or empty summary hides its whole section, while the
  // day section keeps its heading and shows a hint when there are no days.
  const { summary, reports } = query.data;
  const days = reports ?? [];
  // Day cards are keyed by date, so a date must not occur twice in the list.
  return (
    <FloatingBackPage>
      <ScrollView contentContainerStyle={styles.content}>
        <View style={[besideBackButton, styles.header]}>
          <View style={styles.head}>
            <CText type="bold" size="x-large" accessibilityRole="header">
              Báo cáo thu tiền
            </CText>
            {query.isRefetching && <ActivityIndicator color={colors.primary} accessibilityLabel="Đang tải lại" />}
          </View>
          <CText size="small" color={colors.slate600}>
            {dayText(today)} - {dayText(today)}
          </CText>
        </View>
        {summary && !isObjectEmpty(summary) && (
          <MoneySection title="Tổng kết">
            <RowsCard>
              <MoneyRow
                label="Tổng đã thu"
                value={amountText(summary.total_collected)}
                type="bold"
                size="x-large"
                color={TONE_TEXT.brand}
              />
              <MoneyRow label="Tổng tiền tip" value={amountText(summary.total_tipped)} />
              <MoneyRow label="Tổng tiền trả lại" value={amountText(summary.total_returned)} />
              <MoneyRow label="Số đơn hàng" value={summary.order_count ?? 0} />
              <MoneyRow label="Số lần thu tiền" value={summary.payment_count ?? 0} />
            </RowsCard>
          </MoneySection>
        )}
        <MoneySection title="Chi tiết theo ngày">
          {days.map((day) => (
            <DayCard key={day.date} day={day} />
          ))}
          {!days.length && (
            <View style={styles.empty}>
              <HrmIcon name="document-text-outline" size={48} color={colors.slate400} />
              <CText color={colors.slate600} style={styles.centred}>
                Không có dữ liệu trong khoảng thời gian này
              </CText>
            </View>
          )}
        </MoneySection>
      </ScrollView>
    </FloatingBackPage>
  );
}

/**
 * The total and the counts are shown even at 0, so a day without collections still reads as
 * complete; the tip row needs an amount above 0.
 */
function DayCard({ day }: { day: NonNullable<CashCollectionReport['reports']>[number] }) {
  return (
    <MoneyCard>
      <View style={styles.head}>
        <CText type="bold" style={styles.date}>
          {dayText(day.date)}
        </CText>
        <HandoverMark status={day.handover_status} />
      </View>
      <MoneyRow label="Tổng đã thu:" value={amountText(day.total_collected)} />
      {toMoneyNumber(day.total_tipped) > 0 && <MoneyRow label="Tiền tip:" value={amountText(day.total_tipped)} />}
      <MoneyRow label="Số đơn hàng:" value={day.order_count ?? 0} />
      <MoneyRow label="Số lần thu tiền:" value={day.payment_count ?? 0} />
    </MoneyCard>
  );
}

function HandoverMark({ status }: { status?: string }) {
  // A missing or unknown status gets no mark rather than a misleading one. Past this line the
  // status is one of the two, so isDone being false means PENDING.
  if (status !== 'HANDED_OVER' && status !== 'PENDING') return null;
  const isDone = status === 'HANDED_OVER';
  const color = isDone ? TONE_TEXT.success : TONE_TEXT.warning;
  // A fragment, so that icon and text become direct children of the card's head row and share its
  // gap.
  return (
    <>
      <HrmIcon name={isDone ? 'checkmark-circle' : 'time-outline'} size={18} color={color} />
      <CText type="medium" size="small" color={color}>
        {isDone ? 'Đã bàn giao' : 'Chờ bàn giao'}
      </CText>
    </>
  );
}

/**
 * date takes the free width, which keeps the handover mark at the right edge.
 */
const styles = StyleSheet.create({
  content: { gap: 16, paddingHorizontal: values.padding, paddingTop: 8, paddingBottom: 24 },
  header: { justifyContent: 'center', gap: 4 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  date: { flex: 1 },
  empty: { alignItems: 'center', gap: 8, padding: 24 },
  centred: { textAlign: 'center' },
});
