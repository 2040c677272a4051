/*
 * Shows a person's own leave funds for a chosen year, together with their monthly quotas. The
 * profile supplies the id for the balances query, and the chosen year completes its input.
 * Balances are then combined with the leave types into the yearly list, which feeds the hero
 * totals and the rows. Monthly quotas take a separate path: they get cards of their own and are
 * not part of the hero totals.
 */
import { ScrollView, StyleSheet } from 'react-native';
import { CButton } from '@/components/CButton';
import {
  HrmAccessDenied,
  HrmGradientHero,
  HrmHeader,
  HrmOutdatedRow,
  HrmQuotaSkeleton,
  HrmScreenState,
  pullToRefresh,
  Text,
} from '@/components/hrm';
import { Page } from '@/components/layout';
import { goHrm } from '@/components/layout/navigation';
import { RefreshControl } from '@/platform/RefreshControl';
import { joinQueries } from '@/services/query/joinQueries';
import { hrmLayout } from '@/theme/hrmLayout';
import { HRM_PERMISSIONS } from '@/utils/permissions';
import { PATH } from '@/utils/routePaths';
import { useNowSelector } from '@/hooks/useNow';
import { useShownPeriod } from '@/hooks/useShownPeriod';
import { ictCurrentYear } from '@/utils/vietnamTime';
import { useMyProfileQuery } from '../employees/useEmployeesQueries';
import { useHrmPermission } from '../useHrmPermission';
import { BalanceRow } from './BalanceRow';
import { leaveTotals, yearlyBalances } from './balanceRules';
import { BalanceTiles } from './BalanceTiles';
import { MonthlyQuotaCard } from './MonthlyQuotaCard';
import { useLeaveTypesQuery, useMyLeaveBalancesQuery, useMyMonthlyLeaveQuotaQuery } from './useLeavesQueries';
import { YearChips } from './YearChips';

export function LeaveBalancesScreen() {
  const { allowed } = useHrmPermission(HRM_PERMISSIONS.LEAVE_BALANCE_VIEW);
  // The clock supplies the current year through ictCurrentYear, and the chips replace it through
  // setYear. Only the balances query takes this year; the monthly quotas are requested without
  // one.
  const [year, setYear] = useShownPeriod(useNowSelector(ictCurrentYear));
  const me = useMyProfileQuery();
  // The id is undefined until the profile has arrived, so this query depends on the one above it.
  const balances = useMyLeaveBalancesQuery(me.data?.id, year);
  const types = useLeaveTypesQuery();
  const quotas = useMyMonthlyLeaveQuotaQuery();
  // Loading and failure are judged over all four queries together, because the list below needs
  // balances and types at once and the balances need the profile.
  const state = joinQueries(me, balances, types, quotas);
  // A narrower group for the pull gesture: it holds the balances and quotas, and leaves out the
  // profile and the leave types.
  const figures = joinQueries(balances, quotas);
  // The check stands below every hook on purpose. React needs the same hooks in the same order on
  // each render, so returning earlier would break the screen when the permission changes.
  if (!allowed) return <HrmAccessDenied title="Số dư quỹ phép" />;

  // Empty lists stand in for data that has not arrived, so the code below can run during loading.
  // The empty view needs both lists to be empty; one monthly quota without any yearly fund still
  // shows the content.
  const yearly = yearlyBalances(balances.data ?? [], types.data ?? []);
  const monthly = quotas.data ?? [];
  // The heading prefers the year carried by the first balance, so it describes the figures
  // actually on screen. The chosen year is used only when there is no yearly balance or it carries
  // no year.
  const shownYear = yearly[0]?.year ?? year;
  return (
    <Page style={hrmLayout.screen}>
      <HrmHeader title="Số dư quỹ phép" />
      <YearChips year={year} onChange={setYear} />
      <HrmScreenState
        {...state}
        skeleton={<HrmQuotaSkeleton header="chips" cards={3} />}
        isEmpty={!yearly.length && !monthly.length}
        emptyIcon="sunny-outline"
        emptyTitle="Chưa có quỹ phép"
        emptyHint="Khi bạn được cấp quỹ phép, số dư sẽ hiển thị tại đây."
        emptyAction={<CButton title="Xin nghỉ" onPress={() => goHrm(PATH.HRM.LEAVE_CREATE)} />}
      >
        <HrmOutdatedRow list={state} what="Số liệu" />
        <HrmGradientHero
          gradient="leave"
          eyebrowIcon="sunny"
          eyebrow={`Năm ${shownYear}`}
          title={`Quỹ phép · Năm ${shownYear}`}
          footer={<BalanceTiles figures={leaveTotals(yearly)} />}
        />
        <ScrollView
          contentContainerStyle={hrmLayout.content}
          refreshControl={
            <RefreshControl refreshing={balances.isRefetching} onRefresh={() => void pullToRefresh(figures)} />
          }
        >
          <Text weight="semibold" size={13} color="on-surface-variant" style={styles.caption}>
            Chi tiết theo loại phép
          </Text>
          {monthly.map((quota) => (
            <MonthlyQuotaCard key={quota.leaveTypeCode} quota={quota} />
          ))}
          {yearly.map((balance) => (
            <BalanceRow key={balance.id} balance={balance} />
          ))}
          <Text size={12} color="on-surface-variant" style={hrmLayout.inset}>
            Khả dụng = Tổng cấp − Đã dùng − Đang giữ. Quỹ chưa dùng có thể chuyển hoặc hết hạn cuối năm theo quy định.
          </Text>
        </ScrollView>
      </HrmScreenState>
    </Page>
  );
}

/**
 * The caption sets its own side margins here, while the closing note in the same list takes its
 * inset from the shared layout.
 */
const styles = StyleSheet.create({
  caption: { marginHorizontal: 16, marginBottom: 10 },
});
