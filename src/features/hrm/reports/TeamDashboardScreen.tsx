/*
 * Puts together the team dashboard for a chosen month. The period drives one query, whose rows are
 * reduced to figures that the summary, overtime and leave cards share, so the same total can't
 * differ between them. Access is checked before anything of the dashboard is drawn, and
 * HrmScreenState picks between skeleton, error, empty and content. Refreshing has two ways:
 * pulling down calls onRetry, while the card's button asks the service through a mutation held
 * back by a cooldown.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import {
  HrmBoardSkeleton,
  HrmHeader,
  HrmMonthScoper,
  HrmQuickActionTile,
  HrmScreenState,
  Text,
} from '@/components/hrm';
import { Page } from '@/components/layout';
import { goHrm } from '@/components/layout/navigation';
import { RefreshControl } from '@/platform/RefreshControl';
import { joinQueries } from '@/services/query/joinQueries';
import { hrmLayout } from '@/theme/hrmLayout';
import { HRM_PERMISSIONS } from '@/utils/permissions';
import { PATH } from '@/utils/routePaths';
import { useShownMonth } from '@/hooks/useShownPeriod';
import { useSecondaryAppointmentBadges } from '../employees/useSecondaryAppointmentBadges';
import { HrmTeamAccessDenied } from '../HrmTeamAccessDenied';
import { useHrmPermission } from '../useHrmPermission';
import { useTeamAccess } from '../useTeamAccess';
import { DaysCard, LeaveBalanceCard, OvertimeCard } from './DashboardCards';
import { dashboardFigures } from './dashboardFigures';
import { DashboardSummaryCard } from './DashboardSummaryCard';
import { useRefreshCooldown } from './useRefreshCooldown';
import { useDashboardThresholdsQuery, useRefreshDashboardMutation, useTeamDashboardQuery } from './useReportsQueries';

export function TeamDashboardScreen() {
  const { allowed } = useTeamAccess();
  const [period, setPeriod] = useShownMonth();
  // The period is part of the query's input, so a new month asks for new data; includeTeamCards
  // requests the overtime and leave cards along with the rows.
  const dashboard = useTeamDashboardQuery({ ...period, includeTeamCards: true }, { refetchOnMount: true });
  // Only the data is read: while the thresholds are loading or have failed this is undefined, and
  // the dashboard is drawn without waiting for them.
  const thresholds = useDashboardThresholdsQuery().data;
  const { badges } = useSecondaryAppointmentBadges();
  const refresh = useRefreshDashboardMutation();
  // Its remaining seconds lock the summary card's button, and its run wraps the mutation, so both
  // have to come from this one instance.
  const cooldown = useRefreshCooldown();
  // Must stay below the hooks above: returning earlier would change their number between renders
  // when access changes, which React doesn't allow.
  if (!allowed) return <HrmTeamAccessDenied title="Dashboard đội" />;

  // Serves both the error state's retry and the pull-down gesture.
  const { onRetry } = joinQueries(dashboard);
  const answer = dashboard.data;
  // No answer yet and an answer without rows both become an empty list, so the figures can be
  // worked out in either case; the loading flag is what tells the two apart on screen.
  const rows = answer?.rows ?? [];
  const figures = dashboardFigures(rows, thresholds);
  // Placeholder data is handled in two ways. With rows, they stay on screen in the outdated style
  // until the new answer comes; without rows, the skeleton is shown, because the empty text would
  // claim that the chosen month has no data before that is known.
  return (
    <Page style={hrmLayout.screen}>
      <HrmHeader title="Dashboard đội" />
      <View style={styles.month}>
        <HrmMonthScoper value={period} onChange={setPeriod} presets={['thang-nay', 'thang-truoc']} />
      </View>
      <HrmScreenState
        isLoading={dashboard.isLoading || (dashboard.isPlaceholderData && !rows.length)}
        skeleton={<HrmBoardSkeleton withHero={false} />}
        isError={dashboard.isError}
        error={dashboard.error}
        onRetry={onRetry}
        isEmpty={!rows.length}
        emptyIcon="bar-chart-outline"
        emptyTitle="Chưa có dữ liệu chấm công"
        emptyHint="Chưa ghi nhận hoạt động team trong kỳ này."
      >
        <ScrollView
          contentContainerStyle={[hrmLayout.content, dashboard.isPlaceholderData && hrmLayout.outdated]}
          refreshControl={<RefreshControl refreshing={dashboard.isRefetching} onRefresh={onRetry} />}
        >
          <DashboardSummaryCard
            rows={rows}
            summary={answer?.summary}
            freshnessAt={answer?.dataFreshnessAt}
            figures={figures}
            secondsToWait={cooldown.remaining}
            isBusy={dashboard.isRefetching || refresh.isPending}
            onRefresh={() => cooldown.run(() => refresh.mutate('team'))}
          />
          <OvertimeCard hours={figures.otHours} card={answer?.teamCards?.overtimeMonth} badges={badges} />
          <LeaveBalanceCard hours={figures.leaveHours} card={answer?.teamCards?.lowLeaveBalance} badges={badges} />
          <DaysCard rows={rows} />
          <QuickActions />
        </ScrollView>
      </HrmScreenState>
    </Page>
  );
}

/**
 * Shortcuts at the end of the scrolled content, so they appear only when the month has rows. Each
 * tile's testID is built from the route it opens, which ties the two together: changing a path
 * changes the id as well.
 */
function QuickActions() {
  // Concerns the approval tile alone; the other three are shown to whoever got past the screen's
  // own access check.
  const { allowed } = useHrmPermission(HRM_PERMISSIONS.APPROVAL_INBOX);
  return (
    <View style={hrmLayout.inset}>
      <Text weight="semibold" size={13} color="on-surface-variant" style={styles.caption}>
        Hành động nhanh
      </Text>
      <View style={hrmLayout.wrap}>
        <HrmQuickActionTile
          testID={`HrmQuickAction#${PATH.HRM.SHIFT_ROSTER}`}
          icon="people-outline"
          tone="brand"
          title="Phân ca"
          onPress={() => goHrm(PATH.HRM.SHIFT_ROSTER)}
        />
        <HrmQuickActionTile
          testID={`HrmQuickAction#${PATH.HRM.OT_ASSIGN}`}
          icon="trending-up-outline"
          tone="info"
          title="Tạo OT cho NV"
          onPress={() => goHrm(PATH.HRM.OT_ASSIGN)}
        />
        <HrmQuickActionTile
          testID={`HrmQuickAction#${PATH.HRM.TEAM_ATTENDANCE}`}
          icon="grid-outline"
          tone="warning"
          title="Chấm công đội"
          onPress={() => goHrm(PATH.HRM.TEAM_ATTENDANCE)}
        />
        {allowed && (
          <HrmQuickActionTile
            testID={`HrmQuickAction#${PATH.HRM.APPROVAL_INBOX}`}
            icon="document-text-outline"
            tone="purple"
            title="Duyệt đơn"
            onPress={() => goHrm(PATH.HRM.APPROVAL_INBOX)}
          />
        )}
      </View>
    </View>
  );
}

/**
 * The month chooser sits outside HrmScreenState and needs its own space from the header; it stays
 * usable while the content is loading, empty or failed.
 */
const styles = StyleSheet.create({
  month: { paddingTop: 12 },
  caption: { marginTop: 4, marginBottom: 8 },
});
