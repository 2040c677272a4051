/*
 * Keeps the chosen day and session, fetches the matching ledger and turns it into list rows. The
 * choice starts from the route, or from today if the route has no valid day. Unless the route
 * names a session, the day's sessions are fetched first, and their result decides which ledger can
 * be asked for.
 */
import { useState } from 'react';
import { toHrmListState } from '@/components/hrm';
import { joinQueries } from '@/services/query/joinQueries';
import { isCalendarDay } from '@/utils/calendarDays';
import { useRouteParam } from '@/hooks/useRouteParam';
import { ictTodayIso } from '@/utils/vietnamTime';
import { onlyWithFields } from '@/utils/onlyWithFields';
import { useShiftClosingLedgerQuery, useShiftSessionsQuery } from '../data/useShiftClosingQueries';
import { useSelectedStore } from '../stores/useSelectedStore';
import { effectiveSession, ledgerView } from './ledgerView';

// The figures of another day, store or session must not stay while new ones load.
const ownOnly = { keepData: false };

/** Which ledger the screen shows, and what it says. */
export function useLedger(enabled: boolean) {
  const routeDay = useRouteParam('operatingDate');
  const routeSession = useRouteParam('shiftSessionId');
  const selected = useSelectedStore(useRouteParam('locationId') || undefined);
  const [chosen, setChosen] = useState(() => ({
    day: isCalendarDay(routeDay) ? routeDay : ictTodayIso(),
    session: routeSession || undefined,
    /** The route names the session: the others are fetched only once another day or store is chosen. */
    isByRoute: !!routeSession,
  }));
  const { day, isByRoute } = chosen;
  const store = {
    ...selected,
    // A session belongs to one store, so the picked one is dropped together with the old store,
    // while the day stays.
    select: (id: string) => {
      setChosen({ day, session: undefined, isByRoute: false });
      selected.select(id);
    },
  };

  const of = store.locationId ? { locationId: store.locationId, operatingDate: day } : undefined;
  const sessionsQuery = useShiftSessionsQuery(of, enabled && !isByRoute, ownOnly);
  const sessions = onlyWithFields(sessionsQuery.data ?? [], 'code');
  const sessionCode = effectiveSession(chosen.session, sessions);
  // Undefined for a session named by the route, as the day's sessions aren't fetched then.
  const session = sessions.find(({ code }) => code === sessionCode);
  const ledgerQuery = useShiftClosingLedgerQuery(
    of && sessionCode ? { ...of, shiftSessionId: sessionCode } : undefined,
    enabled,
    ownOnly,
  );
  const ledger = ledgerQuery.data;
  const answeredAt = ledgerQuery.dataUpdatedAt;
  const view = ledger ? ledgerView(ledger, { session, answeredAt }) : undefined;
  const state = joinQueries(ledgerQuery);
  return {
    store,
    day,
    setDay: (next: string) => {
      // Days after today are ignored. Text comparison suffices, as ISO days sort by date.
      if (next <= ictTodayIso()) setChosen({ day: next, session: undefined, isByRoute: false });
    },
    sessions,
    sessionsState: joinQueries(sessionsQuery),
    sessionCode,
    session,
    // Day and `isByRoute` stay, so picking a session doesn't change whether the sessions are
    // fetched.
    pickSession: (code: string) => setChosen({ ...chosen, session: code }),
    ledger,
    answeredAt,
    view,
    list: toHrmListState(view?.rows ?? [], state, state),
  };
}
