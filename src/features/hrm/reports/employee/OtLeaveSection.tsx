/*
 * Joins two independent queries into one row of up to three tiles: overtime of the month, overtime
 * of the year and annual leave. Each tile appears only if its own data exist, so one query can
 * fail or be forbidden without hiding the other's figures. Tones and bar shares come from
 * `otUsage` and `annualLeave`.
 */
import { StyleSheet, View } from 'react-native';
import { HrmRetryRow } from '@/components/hrm';
import { joinQueries } from '@/services/query/joinQueries';
import { isHrmForbidden } from '@/utils/hrm/hrmErrors';
import { useTeamLeaveBalancesQuery } from '../../leaves/useLeavesQueries';
import { useEmployeeOtQuotaQuery } from '../../overtime/useOvertimeQueries';
import { annualLeave, otUsage } from './employeeRules';
import { KpiTile } from './KpiTile';

/** How much overtime the person may still do, and how much leave is left; nothing while that loads. */
export function OtLeaveSection({ employeeId, period }: { employeeId: string; period: string }) {
  // `period` is a month such as "2024-05". 'always' asks for a refetch on mount even when the
  // cached quota still counts as fresh.
  const quota = useEmployeeOtQuotaQuery(employeeId, period, { refetchOnMount: 'always' });
  // Not limited to one person: `annualLeave` picks this employee's row out of the list.
  const balances = useTeamLeaveBalancesQuery();
  // Data that the manager has no right to see aren't reported as failed.
  const { isError, hasFailed, onRetry } = joinQueries(
    ...[quota, balances].filter(({ error }) => !isHrmForbidden(error)),
  );
  const { month, year } = quota.data ?? {};
  const leave = annualLeave(balances.data ?? [], employeeId);
  // With `isError` the retry row replaces the tiles. With only `hasFailed` the tiles stay and the
  // row above them says that they may be old.
  if (isError) return <HrmRetryRow text="Chưa tải được giờ tăng ca và ngày phép" onRetry={onRetry} />;
  // Reached while loading, but also when both answers are forbidden or hold nothing for this
  // person; the section then takes no space.
  if (!month && !year && !leave) return null;
  return (
    <>
      {hasFailed && <HrmRetryRow text="Giờ tăng ca và ngày phép có thể đã cũ." onRetry={onRetry} />}
      <View style={styles.row}>
        {month && (
          <KpiTile
            icon="time-outline"
            {...otUsage(month)}
            label="TĂNG CA THÁNG"
            value={`${month.used ?? '—'}h`}
            unit={`/${month.limit ?? '—'}h`}
          />
        )}
        {year && (
          <KpiTile
            icon="calendar-outline"
            {...otUsage(year)}
            label="TĂNG CA NĂM"
            value={`${year.used ?? '—'}h`}
            unit={`/${year.limit ?? '—'}h`}
          />
        )}
        {leave && (
          <KpiTile
            icon="sunny-outline"
            tone={leave.tone}
            share={leave.share}
            label="PHÉP CÒN"
            value={`${leave.available ?? '—'}d`}
            unit={`/${leave.granted ?? '—'}d`}
          />
        )}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 8, marginHorizontal: 16, marginBottom: 12 },
});
