/*
 * Shows one employee's appointments and workplaces as a single timeline, with a lookup for a
 * chosen day above it. The employee's id and name come from the route. Access is settled first;
 * then the two history queries are turned into steps by `historySteps` and joined into one loading
 * and error state for the whole screen. The day lookup runs a query of its own, so picking a date
 * leaves the timeline alone.
 */
import { ScrollView, View } from 'react-native';
import { HrmDetailSkeleton, HrmHeader, HrmOutdatedRow, HrmScreenState, HrmTimeline, Text } from '@/components/hrm';
import { Page } from '@/components/layout';
import { joinQueries } from '@/services/query/joinQueries';
import { hrmLayout } from '@/theme/hrmLayout';
import { HRM_PERMISSIONS } from '@/utils/permissions';
import { useIctToday } from '@/hooks/useIctToday';
import { useRouteParam } from '@/hooks/useRouteParam';
import { HrmTeamAccessDenied } from '../../HrmTeamAccessDenied';
import { useHrmPermission } from '../../useHrmPermission';
import { useTeamAccess } from '../../useTeamAccess';
import {
  useAppointmentHistoryQuery,
  useLocationAssignmentHistoryQuery,
  useMyProfileQuery,
} from '../useEmployeesQueries';
import { historySteps } from './appointmentSteps';
import { PositionOnDay } from './PositionOnDay';

const TITLE = 'Lịch sử công tác';

/** Managers may read the history; others only their own, if they may view their profile. */
function useMayRead(employeeId: string) {
  const leadsTeam = useTeamAccess().allowed;
  const { allowed: readsOwn } = useHrmPermission(HRM_PERMISSIONS.PROFILE_VIEW);
  const me = useMyProfileQuery();
  // An empty `employeeId` never counts as the reader's own, whatever the profile holds.
  const isSelf = !!employeeId && me.data?.id === employeeId;
  // Only readers who don't lead a team depend on their profile here, so a team leader never waits
  // for it.
  return { allowed: leadsTeam || (isSelf && readsOwn), isResolving: !leadsTeam && me.isLoading };
}

export function AppointmentHistoryScreen() {
  const employeeId = useRouteParam('employeeId');
  const fullName = useRouteParam('fullName');
  const { allowed, isResolving } = useMayRead(employeeId);
  // `as const` keeps 'always' a literal type instead of a plain string, which the query option
  // needs.
  const options = { refetchOnMount: 'always', keepData: false } as const;
  const appointments = useAppointmentHistoryQuery(employeeId, undefined, options);
  const locations = useLocationAssignmentHistoryQuery(employeeId, undefined, options);
  const today = useIctToday();
  // The denial waits until the profile has loaded. Otherwise people opening their own history
  // would see it until their id is known. The return also has to stay below all the hooks, since
  // React needs them called in the same order on each render.
  if (!allowed && !isResolving) return <HrmTeamAccessDenied title={TITLE} />;

  // Either list may still be missing; the other one then gives its steps alone.
  const steps = historySteps(appointments.data ?? [], locations.data ?? [], today);
  // `isLoading` and `isError` are taken out because the screen state gets adjusted versions:
  // loading also covers the access check, and an error only counts if there is an employee id.
  const { isLoading, isError, ...state } = joinQueries(appointments, locations);
  return (
    <Page style={hrmLayout.screen}>
      <HrmHeader title={fullName || TITLE} subtitle="Lịch sử công tác · Chỉ đọc" />
      <HrmScreenState
        {...state}
        isLoading={isResolving || isLoading}
        isError={isError && !!employeeId}
        isEmpty={!steps.length}
        skeleton={<HrmDetailSkeleton withHero sections={0} withTimeline />}
        emptyIcon="time-outline"
        emptyTitle="Chưa có lịch sử biến động"
        emptyHint="Người này chưa có lần bổ nhiệm hay điều chuyển địa điểm nào được ghi nhận."
      >
        <HrmOutdatedRow list={state} />
        <ScrollView contentContainerStyle={hrmLayout.form}>
          <PositionOnDay employeeId={employeeId} />
          <Text weight="medium" size={13} color="on-surface-variant" style={[hrmLayout.inset, { marginBottom: 8 }]}>
            {`${steps.length} lần biến động · bổ nhiệm và địa điểm làm việc`}
          </Text>
          <View style={hrmLayout.card}>
            <HrmTimeline steps={steps.map(({ step }) => step)} />
          </View>
        </ScrollView>
      </HrmScreenState>
    </Page>
  );
}
