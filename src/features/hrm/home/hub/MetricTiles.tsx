/*
 * Shows four tiles in two rows, leave above overtime, each pairing what is left with what has been
 * used. The figures arrive as props: leave is summed over all the given balances, while overtime
 * comes ready-made from the month part of the quota. A tap leads to the page behind the figure,
 * which both tiles of a row share.
 */
import { StyleSheet, View } from 'react-native';
import { HrmStatTile } from '@/components/hrm';
import { goHrm } from '@/components/layout/navigation';
import { hrmLayout } from '@/theme/hrmLayout';
import { PATH } from '@/utils/routePaths';
import { leaveTotals } from '../../leaves/balanceRules';
import type { LeaveBalance } from '../../leaves/leavesApi';
import type { OtQuota } from '../../overtime/overtimeApi';
import { dashboardNumber } from '../../reports/dashboardFigures';

/**
 * Either prop may be missing or null. The `&&` before `leaveTotals` then hands that missing value
 * straight to `dashboardNumber`, so the totals are computed only from a real list; an empty list
 * still counts as one.
 */
type Props = { leaveBalances?: readonly LeaveBalance[] | null; otQuota?: OtQuota | null };

const openBalances = () => goHrm(PATH.HRM.LEAVE_BALANCES);
const openQuota = () => goHrm(PATH.HRM.OT_QUOTA);

/** How much leave and overtime the person has left and has used. */
export function MetricTiles({ leaveBalances: balances, otQuota }: Props) {
  // Undefined without a quota, which the `month?.` reads below pass on instead of throwing.
  const month = otQuota?.month;
  return (
    <View style={hrmLayout.inset}>
      <View style={styles.row}>
        <HrmStatTile
          label="Phép khả dụng"
          value={dashboardNumber(balances && leaveTotals(balances).free)}
          unit="ngày"
          tone="purple"
          icon="sunny-outline"
          onPress={openBalances}
        />
        <HrmStatTile
          label="Phép đã dùng"
          value={dashboardNumber(balances && leaveTotals(balances).used)}
          unit="ngày"
          tone="neutral"
          icon="calendar-outline"
          onPress={openBalances}
        />
      </View>
      <View style={styles.row}>
        <HrmStatTile
          label="OT còn lại tháng"
          value={dashboardNumber(month?.available)}
          unit="giờ"
          tone="warning"
          icon="trending-up-outline"
          onPress={openQuota}
        />
        <HrmStatTile
          label="OT đã dùng tháng"
          value={dashboardNumber(month?.used)}
          unit="giờ"
          tone="info"
          icon="time-outline"
          onPress={openQuota}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', gap: 8, marginBottom: 8 } });
