/*
 * Shows one team member's profile to a manager who is allowed to see it. The `employeeId` route
 * parameter picks the record, and the query result then goes two ways: `joinQueries` turns it into
 * the loading, error and retry state of the wrapper, while a not-found answer replaces that state
 * with a fixed message. The cards are drawn only once a record is there, and the appointment
 * history row appears only when that record carries `secondaryLocations`.
 */
import { ScrollView } from 'react-native';
import {
  HrmDetailSkeleton,
  HrmHeader,
  HrmMenuRow,
  HrmOutdatedRow,
  HrmScreenState,
  HrmSectionCard,
} from '@/components/hrm';
import { Page } from '@/components/layout';
import { goHrm } from '@/components/layout/navigation';
import { joinQueries } from '@/services/query/joinQueries';
import { hrmLayout } from '@/theme/hrmLayout';
import { readHrmError } from '@/utils/hrm/hrmErrors';
import { appointmentHistoryPath } from '@/utils/routePaths';
import { useRouteParam } from '@/hooks/useRouteParam';
import { HrmTeamAccessDenied } from '../HrmTeamAccessDenied';
import { useTeamAccess } from '../useTeamAccess';
import { IdentityCard, WorkCard } from './EmployeeCards';
import { useEmployeeDetailQuery } from './useEmployeesQueries';

const TITLE = 'Hồ sơ nhân sự';
const NOT_THERE = 'Hồ sơ này hiện không xem được: người này không còn đang làm việc hoặc không thuộc phạm vi của bạn.';

/** One person of the team, as their manager sees them. */
export function EmployeeDetailScreen() {
  const { allowed } = useTeamAccess();
  const id = useRouteParam('employeeId');
  const knownName = useRouteParam('fullName');
  const query = useEmployeeDetailQuery(id, { refetchOnMount: 'always', keepData: false });
  // This return comes after the hooks because React needs the same hooks in the same order on
  // every render.
  if (!allowed) return <HrmTeamAccessDenied title={TITLE} />;

  // A missing person can be told by the HTTP status or by the error code, so either one counts.
  // `employee` then has three states: null for gone, undefined while nothing has loaded, otherwise
  // the record. The strict `=== null` check below shows the error view for the first without
  // treating the second as a failure.
  const isGone = query.error?.status === 404 || readHrmError(query.error).code === 'NOT_FOUND';
  // Somebody who has left the manager's team isn't shown from the cache either.
  const employee = isGone ? null : query.data;
  const state = joinQueries(query);
  const { isError, isLoading, error, onRetry } = state;
  return (
    <Page style={hrmLayout.screen}>
      <HrmHeader title={employee?.fullName || knownName || TITLE} subtitle="Người trong đội" />
      <HrmScreenState
        isLoading={isLoading}
        isError={isError || employee === null}
        {...(isGone ? { errorText: NOT_THERE, errorIcon: 'person-outline' } : { error, onRetry })}
        skeleton={<HrmDetailSkeleton sections={2} sectionRows={4} />}
      >
        <HrmOutdatedRow list={state} what="Hồ sơ này" />
        {employee && (
          <ScrollView contentContainerStyle={hrmLayout.form}>
            <IdentityCard employee={employee} />
            <WorkCard employee={employee} />
            {employee.secondaryLocations && (
              <HrmSectionCard>
                <HrmMenuRow
                  last
                  testID="EmployeeDetailScreen#history"
                  leadingIcon="time-outline"
                  leadingTone="neutral"
                  title="Lịch sử công tác"
                  subtitle="Bổ nhiệm và địa điểm làm việc theo thời gian"
                  onPress={() => goHrm(appointmentHistoryPath(id, employee.fullName))}
                />
              </HrmSectionCard>
            )}
          </ScrollView>
        )}
      </HrmScreenState>
    </Page>
  );
}
