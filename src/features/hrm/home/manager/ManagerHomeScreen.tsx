/*
 * Builds the manager's home page: team figures, own shift, alerts and shortcuts under a fixed
 * header. `useManagerHome` gathers the data and the components here only lay it out, each block
 * coping with its own missing data. Access is checked before any of that is mounted. A failed
 * dashboard therefore costs one row, not the page.
 */
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { HrmBoardSkeleton, HrmIcon, HrmIconChip, type HrmIconName, PressableView, Text } from '@/components/hrm';
import { Page } from '@/components/layout';
import { goHrm } from '@/components/layout/navigation';
import { useTabBarAutoHide, useTabBarSpace } from '@/components/layout/tabBarMotion';
import { RefreshControl } from '@/platform/RefreshControl';
import { useAuthStore } from '@/stores/useAuthStore';
import { hrmLayout } from '@/theme/hrmLayout';
import { TONE_CHIP_BG } from '@/theme/hrmTones';
import { PATH } from '@/utils/routePaths';
import type { EmployeeProfile } from '../../employees/employeesApi';
import { HrmTeamAccessDenied } from '../../HrmTeamAccessDenied';
import { useTeamAccess } from '../../useTeamAccess';
import { HomeHeader } from '../HomeHeader';
import { type ChipLook, MANAGER_QUICK_ACTIONS } from '../homeTiles';
import { OldShiftNotice } from '../OldShiftNotice';
import { SectionEyebrow } from '../SectionEyebrow';
import { SectionHeader } from '../SectionHeader';
import { VaskHomeSection } from '../VaskHomeSection';
import { AlertsSection } from './AlertsSection';
import { ApprovalsHero } from './ApprovalsHero';
import { MyShiftCard } from './MyShiftCard';
import { TeamDayCard } from './TeamDayCard';
import { useManagerHome } from './useManagerHome';

/**
 * `ManagerHome` is a component of its own so that its hooks, and the fetching behind them, start
 * only once access is granted. If access is withdrawn, it unmounts.
 */
export const ManagerHomeScreen = () =>
  useTeamAccess().allowed ? <ManagerHome /> : <HrmTeamAccessDenied title="Trang chủ quản lý" />;

function ManagerHome() {
  const { profile, day, dashboard, approvals, alerts, mayCheckIn, isPulling, onPull } = useManagerHome();
  // With `cancelRefetch: false` a second tap joins the request already under way instead of
  // cancelling it and starting over. Both the team card and the retry row use it.
  const renewDashboard = () => void dashboard.refetch({ cancelRefetch: false });
  const onScroll = useTabBarAutoHide();
  // Leaves room for the tab bar, so the last row of shortcuts can be scrolled clear of it, with 28
  // to spare.
  const paddingBottom = useTabBarSpace() + 28;
  // The skeleton stands in only while the dashboard loads for the first time and the shifts are
  // unknown too. As soon as either is there, or the dashboard has failed, the page appears. The
  // header lies outside this choice and doesn't jump when it changes. `approvals` may be absent,
  // as for a person without the right to the inbox, and then its card is left out.
  return (
    <Page edges={[]} style={hrmLayout.screen}>
      <ManagerHomeHeader profile={profile.data} />
      {dashboard.isLoading && !day.isKnown ? (
        <HrmBoardSkeleton />
      ) : (
        <Animated.ScrollView
          showsVerticalScrollIndicator={false}
          onScroll={onScroll}
          scrollEventThrottle={16}
          contentContainerStyle={[styles.content, { paddingBottom }]}
          refreshControl={<RefreshControl refreshing={isPulling} onRefresh={onPull} />}
        >
          {approvals && <ApprovalsHero {...approvals} />}
          <TeamDayCard
            dashboard={dashboard.data}
            today={day.today}
            isRefreshing={dashboard.isRefetching}
            onRefresh={renewDashboard}
          />
          {dashboard.isError && <DashboardFailed onRetry={renewDashboard} />}
          <SectionHeader title="Ca của tôi" actionLabel="Xem lịch tuần" onPressAction={() => goHrm(PATH.HRM.SHIFTS)} />
          <MyShiftCard day={day} mayCheckIn={mayCheckIn} />
          <OldShiftNotice day={day} />
          <VaskHomeSection />
          <AlertsSection {...alerts} />
          <ManagerQuickActions />
        </Animated.ScrollView>
      )}
    </Page>
  );
}

/**
 * The profile may still be loading or have failed, so the signed-in user from the store fills in
 * for name and picture until it is there.
 */
function ManagerHomeHeader({ profile }: { profile: EmployeeProfile | null | undefined }) {
  const user = useAuthStore((state) => state.user);
  // The workplace comes first and the organisational unit is the substitute. `||` rather than `??`
  // lets an empty name fall through as well, down to the placeholder text in the markup.
  const store = profile?.primaryLocation?.location?.name || profile?.primaryAppointment?.orgUnit?.name;
  return (
    <HomeHeader
      name={profile?.fullName || user?.full_name || user?.name || 'Quản lý'}
      avatarUrl={profile?.avatarUrl || user?.avatar}
    >
      <View style={styles.store}>
        <HrmIcon name="storefront-outline" size={13} />
        <Text size={12} color="on-surface-variant" numberOfLines={1} style={hrmLayout.shrink}>
          {store || 'Đang cập nhật'}
        </Text>
      </View>
    </HomeHeader>
  );
}

/** Figures fetched earlier stay visible above this row. */
const DashboardFailed = ({ onRetry }: { onRetry: () => void }) => (
  <PressableView
    testID="ManagerHome#retry"
    style={styles.failed}
    pressedStyle={hrmLayout.pressedLight}
    onPress={onRetry}
  >
    <HrmIcon name="cloud-offline-outline" size={18} color="error-strong" />
    <Text weight="medium" size={13} color="error-strong" style={hrmLayout.fill}>
      Chưa tải được số liệu đội — chạm để thử lại
    </Text>
  </PressableView>
);

/**
 * `route` is taken out of each entry, as the tile knows only `onPress`; the rest is passed on
 * unchanged. The title serves as the key, so two shortcuts must not share one.
 */
const ManagerQuickActions = () => (
  <View>
    <SectionEyebrow>Hành động nhanh</SectionEyebrow>
    <View style={[hrmLayout.card, styles.grid]}>
      {MANAGER_QUICK_ACTIONS.map(({ route, ...tile }) => (
        <QuickActionGridTile key={tile.title} {...tile} onPress={() => goHrm(route)} />
      ))}
    </View>
  </View>
);

/**
 * The colours of the chip come from `ChipLook` with the entry, so the tile itself picks none.
 */
type TileProps = ChipLook & { icon: HrmIconName; title: string; onPress: () => void };

/** A third of the row. */
export const QuickActionGridTile = ({ icon, chipBg, iconColor, title, onPress }: TileProps) => (
  <PressableView style={styles.tile} pressedStyle={hrmLayout.pressed} onPress={onPress}>
    <HrmIconChip icon={icon} color={iconColor} background={chipBg} size={44} iconSize={22} />
    <Text weight="medium" size={12} narrowSize={11} numberOfLines={2} style={hrmLayout.textCenter}>
      {title}
    </Text>
  </PressableView>
);

/**
 * Three tiles of 33.333% make 99.999% and just fit in one row before `flexWrap` starts the next. A
 * `gap` in `grid` would push the third tile down, which is why the spacing is padding inside each
 * tile.
 */
const styles = StyleSheet.create({
  content: { paddingTop: 12 },
  store: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  failed: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    marginHorizontal: 16,
    marginBottom: 12,
    paddingHorizontal: 12,
    borderRadius: 12,
    backgroundColor: TONE_CHIP_BG.danger,
  },
  grid: { flexDirection: 'row', flexWrap: 'wrap', paddingHorizontal: 4, paddingVertical: 8 },
  tile: { width: '33.333%', alignItems: 'center', gap: 6, paddingHorizontal: 2, paddingVertical: 10 },
});
