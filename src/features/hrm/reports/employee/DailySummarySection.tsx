/*
 * Shows a foldable card with one row per day for a single employee: hours, lateness, early
 * leaving, absence and photos. The legal entity comes from the profile of the signed-in user and
 * is needed for the query, whose answer is then reduced to the employee asked for. The header
 * stays visible and carries the number of days, while the open part shows a notice, a loading
 * state, an error or the rows. Colours and the notes above the rows come from the employee rules.
 */
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import {
  HrmCallout,
  HrmIcon,
  HrmIconChip,
  HrmPickerSkeleton,
  HrmScreenState,
  HrmStatusPill,
  Text,
  TitleAndNote,
} from '@/components/hrm';
import { joinQueries } from '@/services/query/joinQueries';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import { TONE_CHIP_BG } from '@/theme/hrmTones';
import { formatVnDate, vnWeekday, type MonthRange } from '@/utils/vietnamTime';
import { useMyProfileQuery } from '../../employees/useEmployeesQueries';
import type { AttendanceDailyItem } from '../reportsApi';
import { useAttendanceDailySummaryQuery } from '../useReportsQueries';
import { dailyTone, summaryNotes } from './employeeRules';

/** The service's summary of each day. Its answer holds everybody in the manager's legal entity. */
export function DailySummarySection({ range, employeeId }: { range: MonthRange; employeeId: string }) {
  // Folds only what is displayed. The hooks below run in either state, so the header can show the
  // number of days before the card is opened.
  const [isOpen, setIsOpen] = useState(false);
  // Not there while the profile is loading, or if it names no legal entity. The open card then
  // explains that the summary is unavailable, and the header shows no count.
  const legalEntityId = useMyProfileQuery().data?.legalEntityId ?? '';
  const summary = useAttendanceDailySummaryQuery({ ...range, legalEntityId }, { refetchOnMount: true });
  // Placeholder data don't belong to the current request, so they count as loading. Otherwise the
  // days of another range could stand under the chosen one for a moment.
  const isLoading = summary.isLoading || summary.isPlaceholderData;
  // The header's count, the empty state and the error state all depend on this filtered list, not
  // on the whole answer: with data for others only, the card reads as empty.
  const items = (summary.data?.items ?? []).filter((item) => item.employeeId === employeeId);
  // An error takes the place of the list only when this employee has no rows, so a failed refetch
  // leaves loaded days on the screen. Rows are keyed by date, which requires at most one item per
  // employee and day. The notes get the unfiltered answer together with the id.
  return (
    <View style={[hrmLayout.card, styles.card]}>
      <Pressable
        accessibilityRole="button"
        aria-expanded={isOpen}
        onPress={() => setIsOpen(!isOpen)}
        style={({ pressed }) => [styles.header, pressed && hrmLayout.pressedRow]}
      >
        <HrmIconChip icon="stats-chart-outline" tone="info" />
        <TitleAndNote size={14} note="Giờ làm · đi trễ/về sớm · vắng · ảnh chấm công">
          Tổng hợp theo ngày
        </TitleAndNote>
        {!!legalEntityId && !isLoading && items.length > 0 && (
          <Text size={12} color="on-surface-variant">
            {`${items.length} ngày`}
          </Text>
        )}
        <HrmIcon name={isOpen ? 'chevron-up' : 'chevron-down'} size={16} />
      </Pressable>
      {isOpen && !legalEntityId && (
        <HrmScreenState
          isEmpty
          emptyIcon="stats-chart-outline"
          emptyTitle="Tổng hợp theo ngày chưa khả dụng"
          emptyHint="Cần thông tin pháp nhân để tải bảng tổng hợp. Tính năng sẽ bật khi dữ liệu sẵn sàng."
        />
      )}
      {isOpen && !!legalEntityId && (
        <>
          {summary.data && !isLoading && <Notes {...summaryNotes(summary.data, employeeId)} />}
          <HrmScreenState
            isLoading={isLoading}
            skeleton={<HrmPickerSkeleton rows={4} avatar={false} />}
            isError={summary.isError && !items.length}
            error={summary.error}
            onRetry={joinQueries(summary).onRetry}
            isEmpty={!items.length}
            emptyIcon="stats-chart-outline"
            emptyTitle="Chưa có dữ liệu ngày"
            emptyHint="Bảng tổng hợp theo ngày sẽ hiển thị khi có chấm công trong kỳ."
          >
            {items.map((item) => (
              <DailySummaryRow key={item.date} item={item} />
            ))}
          </HrmScreenState>
        </>
      )}
    </View>
  );
}

/**
 * Each note appears only if it has a text; without both, nothing is rendered and no gap is left.
 */
const Notes = ({ lock, standard }: ReturnType<typeof summaryNotes>) => (
  <>
    {!!lock && (
      <HrmCallout tone="info" icon="lock-closed-outline">
        {lock}
      </HrmCallout>
    )}
    {!!standard && (
      <HrmCallout tone="info" icon="calendar-outline">
        {standard}
      </HrmCallout>
    )}
  </>
);

/**
 * On a day of absence the label replaces the hours, but the pills below depend on their own fields
 * and can still appear.
 */
function DailySummaryRow({ item }: { item: AttendanceDailyItem }) {
  // Only null or undefined hours become a dash, so a real 0 stays visible as "0h". The counts are
  // compared with 0 before they are used with `&&`: a bare 0 would be rendered as text outside a
  // `Text`, which React Native doesn't accept.
  const { date, workedHours, scheduledHours, lateCount, earlyLeaveCount } = item;
  return (
    <View style={styles.row}>
      <View style={[styles.dot, { backgroundColor: TONE_CHIP_BG[dailyTone(item)] }]} />
      <View style={styles.day}>
        <View style={hrmLayout.spread}>
          <Text weight="medium" size={13}>
            {`${vnWeekday(date)}, ${formatVnDate(date)}`}
          </Text>
          {item.absentFlag === 1 ? (
            <HrmStatusPill tone="danger" label="Vắng" />
          ) : (
            <Text size={13} color="on-surface-variant">
              {`${workedHours ?? '—'}h / ${scheduledHours ?? '—'}h`}
            </Text>
          )}
        </View>
        <View style={styles.pills}>
          {lateCount > 0 && <HrmStatusPill tone="warning" icon="alarm-outline" label={`Trễ ${lateCount}`} />}
          {earlyLeaveCount > 0 && (
            <HrmStatusPill tone="warning" icon="exit-outline" label={`Về sớm ${earlyLeaveCount}`} />
          )}
          {item.selfiePresentFlag === 1 && <HrmStatusPill tone="info" icon="camera-outline" label="Có ảnh chấm công" />}
          {item.protectedFlag === true && (
            <HrmStatusPill tone="success" icon="shield-checkmark-outline" label="Được bảo vệ" />
          )}
        </View>
      </View>
    </View>
  );
}

/**
 * The card itself has no padding, so the lines between the rows reach its edges; header and rows
 * bring their own. Hiding the overflow keeps the header's pressed background inside the card's
 * outline. The dot is round because its radius is half its width.
 */
const styles = StyleSheet.create({
  card: { marginTop: 12, padding: 0, overflow: 'hidden' },
  header: { flexDirection: 'row', alignItems: 'center', gap: 10, padding: 12 },
  row: {
    flexDirection: 'row',
    gap: 10,
    paddingHorizontal: 16,
    paddingVertical: 10,
    borderTopWidth: 1,
    borderTopColor: hrmPalette['surface-variant'],
  },
  dot: { width: 10, height: 10, marginTop: 4, borderRadius: 5 },
  day: { flex: 1, gap: 4 },
  pills: { flexDirection: 'row', flexWrap: 'wrap', gap: 6 },
});
