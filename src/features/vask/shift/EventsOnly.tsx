/*
 * Wraps the event section in a list with one constant row. Loading and error flags are switched
 * off for the list's own state, so that the row is there to show the section's skeleton, error or
 * empty text itself.
 */
import { toHrmListState, HrmList } from '@/components/hrm';
import type { joinQueries } from '@/services/query/joinQueries';
import type { EventSets } from './dispatchBoard';
import { EventInitiationsSection } from './EventInitiationsSection';

type Props = { events: EventSets; state: ReturnType<typeof joinQueries>; emptyText: string };

/** The dispatch for people who may see events, but no shifts. */
export const EventsOnly = ({ events, state, emptyText }: Props) => (
  <HrmList
    name="vask-open-events"
    list={toHrmListState([{ id: 'events' }], { ...state, isLoading: false, isError: false, hasFailed: false }, state)}
    renderRow={(_row) => <EventInitiationsSection {...events} onRetry={state.onRetry} emptyText={emptyText} />}
  />
);
