import { Alert } from 'react-native';
import { pullToRefresh } from '@/components/hrm';
import { goHrm } from '@/components/layout/navigation';
import { joinQueries } from '@/services/query/joinQueries';
import { useRosterDayStore } from '@/stores/useRosterDayStore';
import { weekDays } from '@/utils/calendarDays';
import { PATH, rosterAssignPath, withQuery } from '@/utils/routePaths';
import { useOnRefocus } from '@/utils/useOnRefocus';
import { useKeepFresh } from '@/utils/useKeepFresh';
import { formatVnDate } from '@/utils/vietnamTime';
import { mayRun } from '../coverage/dayMinutes';
import { useRosterCoverage } from '../coverage/useRosterCoverage';
import { useMyProfileQuery } from '../employees/useEmployeesQueries';
import { useSecondaryAppointmentBadges } from '../employees/useSecondaryAppointmentBadges';
import { splitRosterDay } from '../shifts/rosterCells';
import { useRosterQuery } from '../shifts/useRostersQueries';
import { rosterFigures, spansLocations, spansOrgUnits } from './rosterDayRules';
import { useDayPlanning } from './useDayPlanning';
import { useRosterPeriod } from './useRosterPeriod';
import { useRosterScope } from './useRosterScope';

const { clearDrafts } = useRosterDayStore.getState();

/** A place's or a unit's roster of a day or a week, and what the manager plans in it. */
export function useRosterScreen() {
  const scope = useRosterScope();
  const period = useRosterPeriod();
  const { today, day, weekStart, view, isWeekly } = period;
  const query = useRosterQuery(
    { ...scope.params, view, date: isWeekly ? weekStart : day },
    // Another day's people would be planned for this one.
    { refetchOnMount: 'always', keepData: false },
  );
  const data = joinQueries(scope.query, ...(scope.id ? [query] : []));

  const roster = query.data;
  const rows = roster?.rows ?? [];
  const isError = data.isError || (data.hasFailed && !rows.length);
  const split = splitRosterDay(isWeekly ? [] : rows, day);
  const planning = useDayPlanning({ scope, day, enabled: !isWeekly, roster: isWeekly ? null : roster, ...split });
  // Without the people to be planned nobody could be.
  const all = joinQueries(scope.query, query, planning.schedulableQuery);
  useOnRefocus(() => void all.refresh());
  useKeepFresh(query, isWeekly ? weekDays(weekStart).includes(today) : mayRun(split.scheduled, day, today));
  const coverage = useRosterCoverage({
    scheduled: split.scheduled,
    drafts: planning.drafts,
    dateIso: day,
    todayIso: today,
    templatesFor: planning.templates.templatesFor,
    resetKey: planning.dayKey,
  });
  const { data: me } = useMyProfileQuery();
  const { badges: secondary } = useSecondaryAppointmentBadges();

  const changeDate = (chosen: string) => {
    if (chosen === day) return;
    const move = () => {
      period.setDay(chosen);
      planning.ticked.exit();
    };
    const count = planning.drafts.length;
    if (!count) return move();
    Alert.alert(
      'Còn ca đang chọn chưa xếp',
      `${count} người đã được chọn ca ngày ${formatVnDate(day)} nhưng chưa xếp. Bỏ các lựa chọn này, hay giữ lại để quay về xếp sau?`,
      [
        {
          text: 'Bỏ',
          style: 'destructive',
          onPress: () => {
            clearDrafts(planning.dayKey);
            move();
          },
        },
        { text: 'Giữ', onPress: move },
      ],
    );
  };

  return {
    scope,
    period,
    planning,
    coverage,
    ...split,
    rows,
    dates: roster?.dates?.length ? roster.dates.map((date) => date.slice(0, 10)) : weekDays(weekStart),
    /** Nothing while the roster isn't there: 0 would be a number. */
    figures: roster && rosterFigures(roster, split),
    spansUnits: spansOrgUnits(rows),
    spansPlaces: spansLocations(rows),
    hasProtected: rows.some(({ protectedFlag }) => protectedFlag),
    secondary,
    myEmployeeId: me?.id,
    isLoading: data.isLoading,
    isError,
    /** The rows are from before. */
    hasFailed: data.hasFailed && !isError,
    error: data.error,
    isEmpty: !!scope.id && !rows.length,
    onRetry: all.onRetry,
    isRefreshing: all.isRefreshing,
    onPull: () => void pullToRefresh(all),
    /** The day can be planned: its bars show. */
    isPlanning: !isWeekly && !data.isLoading && !isError,
    changeDate,
    /** Of the place whose roster is shown: left to itself the copy takes the manager's own. */
    goCopyWeek: () => {
      const { locationId } = scope.params;
      const isOwn = locationId === me?.primaryLocation?.location?.id;
      goHrm(withQuery(PATH.HRM.ROSTER_COPY_WEEK, { locationId: isOwn ? undefined : locationId }));
    },
    goAssign: (employeeId?: string, date?: string) => goHrm(rosterAssignPath({ ...scope.named, employeeId, date })),
  };
}

export type RosterScreen = ReturnType<typeof useRosterScreen>;
