import { StyleSheet, View } from 'react-native';
import { useTeamLeaveBalancesQuery } from '../../leaves/useLeavesQueries';
import { useEmployeeOtQuotaQuery } from '../../overtime/useOvertimeQueries';
import { annualLeave, otUsage } from './employeeRules';
import { KpiTile } from './KpiTile';

/** How much overtime the person may still do, and how much leave is left; nothing while that isn't known. */
export function OtLeaveSection({ employeeId, period }: { employeeId: string; period: string }) {
  const { month, year } = useEmployeeOtQuotaQuery(employeeId, period).data ?? {};
  const leave = annualLeave(useTeamLeaveBalancesQuery().data ?? [], employeeId);
  if (!month && !year && !leave) return null;
  return (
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
          value={`${leave.available}d`}
          unit={`/${leave.granted}d`}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 8, marginHorizontal: 16, marginBottom: 12 },
});
