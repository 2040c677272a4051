import { Alert } from 'react-native';
import { pullToRefresh } from '@/components/hrm';
import { goHrm } from '@/components/layout/navigation';
import { joinQueries } from '@/services/query/joinQueries';
import { useRosterDayStore } from '@/stores/useRosterDayStore';
import { weekDays } from '@/utils/calendarDays';
import { PATH, rosterAssignPath, withQuery } from '@/utils/routePaths';
import { useOnRefocus } from '@/hooks/useOnRefocus';
import { useKeepFresh } from '@/hooks/useKeepFresh';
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

/** The roster of a location or unit for a day or a week, and the shifts that the manager picks in it. */
export function useRosterScreen() {
  const scope = useRosterScope();
  const period = useRosterPeriod();
  const { today, day, weekStart, view, isWeekly } = period;
  const query = useRosterQuery(
    { ...scope.params, view, date: isWeekly ? weekStart : day },
    // `keepData: false`, since people of the day shown before must not be planned for this one.
    { refetchOnMount: 'always', keepData: false },
  );
  const data = joinQueries(scope.query, ...(scope.id ? [query] : []));

  const roster = query.data;
  const rows = roster?.rows ?? [];
  const isError = data.isError || (data.hasFailed && !rows.length);
  const split = splitRosterDay(isWeekly ? [] : rows, day);
  const planning = useDayPlanning({ scope, day, enabled: !isWeekly, roster: isWeekly ? null : roster, ...split });
  // Retrying and refreshing include the list of people who can be planned: without it nobody can be.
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
    /** Missing until the roster has loaded: a 0 would pass for a real figure. */
    figures: roster && rosterFigures(roster, split),
    spansUnits: spansOrgUnits(rows),
    spansPlaces: spansLocations(rows),
    hasProtected: rows.some(({ protectedFlag }) => protectedFlag),
    secondary,
    myEmployeeId: me?.id,
    isLoading: data.isLoading,
    isError,
    /** The last fetch failed, and the rows are from an earlier one. */
    hasFailed: data.hasFailed && !isError,
    error: data.error,
    isEmpty: !!scope.id && !rows.length,
    onRetry: all.onRetry,
    isRefreshing: all.isRefreshing,
    onPull: () => void pullToRefresh(all),
    /** Shifts can be picked, so the bars at the bottom may show. */
    isPlanning: !isWeekly && !data.isLoading && !isError,
    changeDate,
    /** Copies within the location shown. Without a `locationId` the copy screen takes the manager's own. */
    goCopyWeek: () => {
      const { locationId } = scope.params;
      const isOwn = locationId === me?.primaryLocation?.location?.id;
      goHrm(withQuery(PATH.HRM.ROSTER_COPY_WEEK, { locationId: isOwn ? undefined : locationId }));
    },
    goAssign: (employeeId?: string, date?: string) => goHrm(rosterAssignPath({ ...scope.named, employeeId, date })),
  };
}

export type RosterScreen = ReturnType<typeof useRosterScreen>;
