/*
 * Shows the shifts of one employee for a chosen month as a list, with the summary cards in its
 * header and team links and daily summary in its footer. The employee comes from the route and the
 * month from `range`, which feeds the query, the month label and the overtime period. The query
 * result is reduced to three exclusive states, loading, error and content, and the header, the
 * rows and the empty view all follow them. Pressing a row or a cell of the day strip goes through
 * `open` to the shift's own screen.
 */
import { StyleSheet, View } from 'react-native';
import { CButton } from '@/components/CButton';
import {
  HrmAttendanceDayStrip,
  HrmHeader,
  HrmListSkeleton,
  HrmMonthScoper,
  HrmOutdatedRow,
  HrmScreenState,
  HrmStatLegend,
  pullToRefresh,
  Text,
} from '@/components/hrm';
import { Page } from '@/components/layout';
import { goHrm } from '@/components/layout/navigation';
import RichListView from '@/components/widgets/RichListView';
import { joinQueries } from '@/services/query/joinQueries';
import { hrmLayout } from '@/theme/hrmLayout';
import { PATH, shiftAttendancePath } from '@/utils/routePaths';
import { useIctToday } from '@/hooks/useIctToday';
import { useRouteParam } from '@/hooks/useRouteParam';
import { useShownMonth } from '@/hooks/useShownPeriod';
import { formatVnDateTime } from '@/utils/vietnamTime';
import { onlyWithFields } from '@/utils/onlyWithFields';
import { HrmTeamAccessDenied } from '../../HrmTeamAccessDenied';
import { useTeamAccess } from '../../useTeamAccess';
import type { EmployeeAttendanceShift } from '../reportsApi';
import { useEmployeeAttendanceQuery } from '../useReportsQueries';
import { DailySummarySection } from './DailySummarySection';
import { EMPLOYEE_ATTENDANCE_LEGEND, isDayWithin, monthLabel, shiftFigures, stripCells } from './employeeRules';
import { HeroCard } from './HeroCard';
import { KpiTile } from './KpiTile';
import { OtLeaveSection } from './OtLeaveSection';
import { ShiftRow } from './ShiftRow';

/** One employee's attendance in a month, read-only. */
export function EmployeeAttendanceScreen() {
  const { allowed } = useTeamAccess();
  // The array literal calls the three hooks in a fixed order at each render, as React requires.
  const [employeeId, fullName, otherName] = [
    useRouteParam('employeeId'),
    useRouteParam('fullName'),
    useRouteParam('name'),
  ];
  // `||` rather than `??`, so that an empty `fullName` also falls back on `name`.
  const routeName = fullName || otherName;
  // Compared as text with `range` and with each shift's `date`, so all of them need the same
  // year-first form.
  const today = useIctToday();
  const [range, setRange] = useShownMonth();
  // The access check comes after this call because no hook may stand behind an early return: the
  // number of hooks would change when `allowed` changes.
  const attendance = useEmployeeAttendanceQuery(employeeId, range, { refetchOnFocus: true });
  if (!allowed) return <HrmTeamAccessDenied title="Công theo ngày" />;

  // While a newly chosen month loads, `data` can still be placeholder data, which this screen
  // treats as belonging to another month.
  const { data, isPlaceholderData: isOtherMonth, dataUpdatedAt } = attendance;
  // `ShiftRow` slices `date` and `stripCells` compares it, so a shift without one can't be shown.
  // Before the first answer the list is empty, not undefined.
  const shifts = onlyWithFields(data?.shifts ?? [], 'date');
  const state = joinQueries(attendance);
  // Placeholder data count as loading: otherwise the shifts of the previous choice would stand
  // under the new month's label.
  const isLoading = attendance.isLoading || isOtherMonth;
  // A failed refetch doesn't hide shifts already loaded. They stay in the list, with
  // `HrmOutdatedRow` above; the full error view appears only when there is nothing to show.
  const isError = state.hasFailed && !shifts.length;
  // When this is false the list gets no rows, so the empty component takes over and shows the
  // skeleton, the error or "no shifts".
  const hasContent = !isLoading && !isError && shifts.length > 0;
  // "No shift today" may be shown only if the data are those of the month with today in it.
  const knowsToday = !!data && !isError && !isOtherMonth && isDayWithin(range, today);
  // The employee is a separate argument because the two callers differ: a row passes the id stored
  // in its shift, the day strip passes the one from the route.
  const open = ({ shiftId, date }: EmployeeAttendanceShift, ofEmployee: string) =>
    goHrm(shiftAttendancePath(shiftId, { employeeId: ofEmployee, date, fullName: routeName }));
  return (
    <Page style={hrmLayout.screen}>
      <HrmHeader title="Công theo ngày" subtitle="Xem nhanh · Chỉ đọc" />
      {hasContent && <HrmOutdatedRow list={state} what="Số liệu" />}
      <RichListView
        name="hrm-emp-attendance"
        data={hasContent ? shifts : []}
        dataUpdatedAt={dataUpdatedAt}
        keyOf={({ shiftId }) => shiftId}
        renderItem={({ item, index }) => (
          <ShiftRow shift={item} isFirst={index === 0} onOpen={() => open(item, item.employeeId)} />
        )}
        refreshing={attendance.isRefetching && !isOtherMonth}
        onRefresh={() => void pullToRefresh(state)}
        ListHeaderComponent={
          <>
            <HeroCard
              name={routeName || data?.employee?.fullName}
              employee={data?.employee}
              today={knowsToday ? (shifts.find(({ date }) => date === today) ?? null) : undefined}
            />
            <Figures shifts={isLoading || isError ? undefined : shifts} month={monthLabel(range)} />
            <OtLeaveSection employeeId={employeeId} period={range.from.slice(0, 7)} />
            <HrmMonthScoper value={range} onChange={setRange} presets={['thang-nay', 'thang-truoc']} />
            {hasContent && (
              <HistoryHead
                shifts={shifts}
                updatedAt={dataUpdatedAt}
                onPressShift={(id) =>
                  open(
                    shifts.find(({ shiftId }) => shiftId === id)!,
                    employeeId,
                  )
                }
              />
            )}
          </>
        }
        ListEmptyComponent={
          <HrmScreenState
            isLoading={isLoading}
            skeleton={<HrmListSkeleton rows={5} />}
            isError={isError}
            error={attendance.error}
            onRetry={state.onRetry}
            isEmpty
            emptyIcon="calendar-clear-outline"
            emptyTitle="Không có ca trong kỳ"
            emptyHint="Chọn tháng khác để xem dữ liệu chấm công."
          />
        }
        ListFooterComponent={
          hasContent ? (
            <>
              <CButton
                title="Xem toàn bộ chấm công đội"
                variant="outline"
                style={styles.team}
                onPress={() => goHrm(PATH.HRM.TEAM_ATTENDANCE)}
              />
              <DailySummarySection range={range} employeeId={employeeId} />
            </>
          ) : null
        }
        contentContainerStyle={hrmLayout.content}
      />
    </Page>
  );
}

/** Without `shifts` the figures are unknown: dashes, not 0. */
function Figures({ shifts, month }: { shifts?: readonly EmployeeAttendanceShift[]; month: string }) {
  // An empty array is still known data and gives "0h", 0 and "/0 ca". Only undefined `shifts` take
  // the defaults, and then `nightShare` stays undefined too, so the night tile has no bar.
  const { hours = '—', count = '—', night = '—', nightShare } = shifts ? shiftFigures(shifts) : {};
  return (
    <View style={styles.figures}>
      <KpiTile icon="time-outline" tone="info" label="GIỜ CÔNG" value={`${hours}h`} unit={month || 'trong kỳ'} />
      <KpiTile icon="calendar-outline" tone="success" label="SỐ CA" value={String(count)} unit="ca trong kỳ" />
      <KpiTile
        icon="moon-outline"
        tone="info"
        label="CA ĐÊM"
        value={String(night)}
        unit={`/${count} ca`}
        share={nightShare}
      />
    </View>
  );
}

type HeadProps = {
  /**
   * In any order: `stripCells` sorts a copy, and the list's own order is left alone.
   */
  shifts: readonly EmployeeAttendanceShift[];
  /**
   * Epoch milliseconds. With 0 the time is left out and only the number of shifts is shown.
   */
  updatedAt: number;
  /**
   * Receives a shift's id, not a day, because `stripCells` puts `shiftId` in the cell's `date`.
   * The screen looks it up with `!`, so the id has to come from the same `shifts`.
   */
  onPressShift: (shiftId: string) => void;
};

const HistoryHead = ({ shifts, updatedAt, onPressShift }: HeadProps) => (
  <View style={[hrmLayout.card, hrmLayout.stack]}>
    <View style={styles.historyHead}>
      <Text accessibilityRole="header" weight="semibold" size={14}>
        Lịch sử chấm công
      </Text>
      <Text size={11} color="on-surface-variant" numberOfLines={1}>
        {`${shifts.length} ca${updatedAt ? ` · ${formatVnDateTime(new Date(updatedAt).toISOString())}` : ''}`}
      </Text>
    </View>
    <HrmAttendanceDayStrip days={stripCells(shifts)} onPressDay={onPressShift} />
    <HrmStatLegend items={EMPLOYEE_ATTENDANCE_LEGEND} />
  </View>
);

/**
 * `historyHead` wraps, so the update time drops below the title when both don't fit on one line.
 */
const styles = StyleSheet.create({
  figures: { flexDirection: 'row', gap: 8, marginHorizontal: 16, marginBottom: 12 },
  historyHead: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', justifyContent: 'space-between' },
  team: { marginHorizontal: 16, marginTop: 12 },
});
