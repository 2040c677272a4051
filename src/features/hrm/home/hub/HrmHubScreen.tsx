/*
 * Builds the HRM hub, a scrolling page with a greeting, quick actions, the month's figures and the
 * features grouped by unit. `hubSections` and `hubQuickActions` get the same access check and
 * recruitment codes, so the screen itself holds no rules about rights. `useTeamAccess` also says
 * whether the team's month is shown. The person's own figures load in `MyMonth`, apart from the
 * sections, so a failure there leaves the rest of the page usable. Without a single section, a
 * notice about missing access takes their place.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { HrmAvatarInitials, HrmHeader, HrmRetryRow, HrmScreenState, HrmStatusPill, Text } from '@/components/hrm';
import { Page } from '@/components/layout';
import { goHrm } from '@/components/layout/navigation';
import { useRecruitmentAccessQuery } from '@/features/recruitment/useRecruitmentAccessQuery';
import { joinQueries } from '@/services/query/joinQueries';
import { useAuthStore } from '@/stores/useAuthStore';
import { hrmLayout } from '@/theme/hrmLayout';
import { isHrmForbidden } from '@/utils/hrm/hrmErrors';
import { useMyProfileQuery } from '../../employees/useEmployeesQueries';
import { useMyLeaveBalancesQuery } from '../../leaves/useLeavesQueries';
import { useMyOtQuotaQuery } from '../../overtime/useOvertimeQueries';
import { ManagerMonthCards } from '../../reports';
import { useTeamAccess } from '../../useTeamAccess';
import { Greeting } from '../HomeHeader';
import type { HrmFeature } from './hrmFeatures';
import { HrmQuickActions } from './HrmQuickActions';
import { HrmUnitSection } from './HrmUnitSection';
import { hubQuickActions, hubSections } from './hubRules';
import { MetricTiles } from './MetricTiles';
import { SectionEyebrow } from '../SectionEyebrow';

/**
 * Does nothing for a feature that isn't implemented or has no route.
 */
const openFeature = ({ implemented, route }: HrmFeature) => implemented && route && goHrm(route);

/** All that the signed-in person can do in HRM. */
export function HrmHubScreen() {
  const { allowed, canAccess } = useTeamAccess();
  // Undefined until the query has data, so what depends on recruitment codes may appear after the
  // first render.
  const recruitCodes = useRecruitmentAccessQuery().data?.codes;
  // The greeting's count adds up the features of these sections: two sections with 3 and 4
  // features give 7. Quick actions aren't counted.
  const sections = hubSections({ canAccess, recruitCodes });
  const actions = hubQuickActions({ canAccess, recruitCodes });
  return (
    <Page style={hrmLayout.screen}>
      <HrmHeader title="Nhân sự" />
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={hrmLayout.content}>
        <GreetingBand count={sections.reduce((count, { features }) => count + features.length, 0)} />
        {actions.length > 0 && (
          <View>
            <SectionEyebrow>Thao tác nhanh</SectionEyebrow>
            <HrmQuickActions actions={actions} />
          </View>
        )}
        <SectionEyebrow>Tháng này</SectionEyebrow>
        <MyMonth />
        {allowed && (
          <View>
            <SectionEyebrow>Theo dõi đội (tháng)</SectionEyebrow>
            <ManagerMonthCards />
          </View>
        )}
        <SectionEyebrow>Theo nghiệp vụ</SectionEyebrow>
        {sections.map((section) => (
          <HrmUnitSection
            key={section.unit}
            unit={section}
            tone={section.unit === 'ca-nhan' ? 'info' : 'brand'}
            onPressFeature={openFeature}
          />
        ))}
        {!sections.length && (
          <HrmScreenState
            isEmpty
            emptyIcon="lock-closed-outline"
            emptyTitle="Chưa có quyền truy cập"
            emptyHint="Tài khoản của bạn chưa được cấp quyền cho nghiệp vụ nhân sự nào. Liên hệ quản lý hoặc bộ phận nhân sự để được mở quyền."
          />
        )}
      </ScrollView>
    </Page>
  );
}

/**
 * Shows the number of features the person can see; with 0 the pill is left out.
 */
function GreetingBand({ count }: { count: number }) {
  const user = useAuthStore((state) => state.user);
  // `||` rather than `??`, because a name of nothing but spaces is trimmed to an empty text and
  // must also fall through to the next choice.
  const name = user?.full_name?.trim() || user?.name?.trim() || 'Bạn';
  return (
    <View style={[hrmLayout.row, hrmLayout.inset, styles.band]}>
      <View style={[hrmLayout.fill, styles.names]}>
        <Greeting />
        <Text weight="bold" size={18} narrowSize={16} numberOfLines={2}>
          {name}
        </Text>
        {count > 0 && <HrmStatusPill icon="grid-outline" tone="info" label={`${count} mục`} />}
      </View>
      <HrmAvatarInitials name={name} uri={user?.avatar} size={44} />
    </View>
  );
}

function MyMonth() {
  // Undefined until the profile has loaded; the leave balances are asked for by this id.
  const me = useMyProfileQuery().data?.id;
  const balances = useMyLeaveBalancesQuery(me);
  // Fetches the quota again whenever this part mounts, even if the cached one still counts as
  // fresh.
  const quota = useMyOtQuotaQuery({ refetchOnMount: 'always' });
  // A 403 is no failure: the person has no right to that figure.
  const { hasFailed, onRetry } = joinQueries(...[balances, quota].filter(({ error }) => !isHrmForbidden(error)));
  // The retry row stands above the tiles and doesn't replace them, so figures that did load, or
  // were loaded earlier, stay visible. If one query was refused with a 403 and the other failed,
  // only the other is retried.
  return (
    <>
      {hasFailed && <HrmRetryRow text="Chưa tải được số liệu mới nhất của bạn." onRetry={onRetry} />}
      <MetricTiles leaveBalances={balances.data} otQuota={quota.data} />
    </>
  );
}

const styles = StyleSheet.create({ band: { marginBottom: 8 }, names: { gap: 2 } });
