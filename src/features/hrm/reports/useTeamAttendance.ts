import { useFocusEffect } from 'expo-router';
import { useCallback, useState } from 'react';
import { pullToRefresh } from '@/components/hrm';
import { joinQueries, type JoinableQuery } from '@/services/query/joinQueries';
import { addDays } from '@/utils/calendarDays';
import { useIctToday } from '@/hooks/useIctToday';
import { useKeepFresh } from '@/hooks/useKeepFresh';
import { useRouteParam } from '@/hooks/useRouteParam';
import { useShownMonth, useShownPeriod } from '@/hooks/useShownPeriod';
import { lastDecisionAt } from '../approvals/useApprovalsQueries';
import { useNowMs } from '../coverage/useNowMs';
import { useMyProfileQuery, useOrgUnitsQuery } from '../employees/useEmployeesQueries';
import { useRosterQuery } from '../shifts/useRostersQueries';
import { parseTeamDayFilter } from './day/teamDayRules';
import { openingDay, topUnitOf } from './teamAttendanceRules';
import { useAttendanceGridQuery } from './useReportsQueries';

export type AttendanceTab = 'ngay' | 'thang';

/** The units that a manager may choose from, and the one that each tab shows. */
function useTeamUnit(tab: AttendanceTab) {
  const units = useOrgUnitsQuery();
  const me = useMyProfileQuery();
  const [chosenId, setChosenId] = useState<string>();
  const list = units.data ?? [];
  const topId = topUnitOf(list)?.id;
  const ownId = me.data?.primaryAppointment?.orgUnit?.id;
  const byDefault = tab === 'ngay' ? (topId ?? (units.isLoading ? undefined : ownId)) : (ownId ?? topId);
  const id = chosenId ?? byDefault;
  const isLoading = !id && (units.isLoading || me.isLoading);
  return {
    list,
    id,
    name: list.find((unit) => unit.id === id)?.name ?? 'Chọn đơn vị',
    choose: setChosenId,
    isLoading,
    /** Without units and profile it is unknown whether the person has a unit at all. */
    isError: !id && !isLoading && (units.isError || me.isError),
    error: units.error ?? me.error,
    retry: () => void joinQueries(units, me).refresh(),
  };
}

type Query = { dataUpdatedAt: number; refetch: (options: { cancelRefetch: boolean }) => unknown };

/** Refetches the attendance when the manager comes back from a decision: granted leave and corrections change it. */
const useRenewAfterDecision = ({ dataUpdatedAt, refetch }: Query, isWanted: boolean): void =>
  useFocusEffect(
    useCallback(() => {
      if (isWanted && dataUpdatedAt && lastDecisionAt() > dataUpdatedAt) refetch({ cancelRefetch: false });
    }, [isWanted, dataUpdatedAt, refetch]),
  );

/** What the screen of the team's attendance shows: the unit, the day or month, and the one query of each tab. */
export function useTeamAttendance() {
  const todayIso = useIctToday();
  const params = { tab: useRouteParam('tab'), date: useRouteParam('date'), filter: useRouteParam('filter') };
  const [tab, setTab] = useState<AttendanceTab>(params.tab === 'thang' ? 'thang' : 'ngay');
  const [date, setDate] = useShownPeriod(todayIso, openingDay(params.date, todayIso));
  const [filter, setFilter] = useState(() => parseTeamDayFilter(params.filter));
  const [range, setRange] = useShownMonth();
  const unit = useTeamUnit(tab);

  const isDay = tab === 'ngay';
  // Yesterday's night shifts may still run.
  const isLive = isDay && date >= addDays(todayIso, -1);
  const nowMs = useNowMs(isLive);
  const roster = useRosterQuery(
    { orgUnitId: unit.id ?? '', view: 'daily', date },
    { enabled: isDay, refetchOnMount: true, refetchOnFocus: !isLive },
  );
  useKeepFresh(roster, isLive);
  useRenewAfterDecision(roster, isDay);
  const grid = useAttendanceGridQuery({ ...range, orgUnitId: isDay ? undefined : unit.id }, { refetchOnFocus: true });
  useRenewAfterDecision(grid, !isDay);

  const showDay = (day: string) => {
    setDate(day);
    setFilter('all');
  };
  /** If the unit itself couldn't be fetched, its error is shown, and "Thử lại" fetches it again. */
  const stateOf = (query: JoinableQuery) => {
    const joined = joinQueries(query);
    return {
      isError: unit.isError || (query.isError && query.data === undefined),
      hasFailed: joined.hasFailed,
      error: unit.isError ? unit.error : query.error,
      onRetry: unit.isError ? unit.retry : joined.onRetry,
      onPull: () => void pullToRefresh(joined),
    };
  };
  return {
    tab,
    setTab,
    unit,
    todayIso,
    day: {
      rows: roster.data?.rows ?? NONE,
      dateIso: date,
      todayIso,
      nowMs,
      filter,
      onFilterChange: setFilter,
      onShiftDay: (days: number) => {
        const day = addDays(date, days);
        if (day <= todayIso) showDay(day);
      },
      onToday: () => showDay(todayIso),
      isLoading: unit.isLoading || roster.isLoading || (roster.isFetching && roster.isPlaceholderData),
      refreshing: roster.isRefetching && !roster.isPlaceholderData,
      ...stateOf(roster),
    },
    month: {
      rows: grid.data?.rows ?? NONE,
      range,
      onRangeChange: setRange,
      todayIso,
      isLoading: grid.isLoading || (grid.isPlaceholderData && !grid.data?.rows?.length),
      refreshing: grid.isRefetching,
      isOutdated: grid.isPlaceholderData,
      dataUpdatedAt: grid.dataUpdatedAt,
      missingOrgUnit: !unit.id,
      ...stateOf(grid),
    },
    /** When the tab's data were fetched; 0 before that. */
    updatedAt: (isDay ? roster : grid).dataUpdatedAt,
  };
}

const NONE: never[] = [];
