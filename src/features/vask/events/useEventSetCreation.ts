/*
 * Supplies the shared creation flow with what is particular to event sets: how to start one, how
 * to find one that was already started, and what to call it in messages.
 */
import { unwrapHrmList } from '@/utils/hrm/hrmEnvelope';
import type { VaskEventInitiation } from '@/utils/vask/operationRecords';
import { useCreation } from '../create/useCreation';
import { listOpenEventInitiations } from '../data/newWorkApi';
import { eventSetChanged, useInitEventTaskSetMutation } from '../data/useEventSetQueries';
import { isSameTiming } from './eventSetRules';

/** Starts the task set of an event, but not twice. `name` is that of the template set. */
export function useEventSetCreation() {
  const start = useInitEventTaskSetMutation({ showToastError: false });
  return useCreation<{ name: string; initiation: VaskEventInitiation }>({
    send: ({ initiation }) => start.mutateAsync(initiation),
    // The search covers open initiations at the same location. Name and timing must both match, so
    // the same template set at another time doesn't count as a duplicate.
    findAlike: async ({ name, initiation }) => {
      const { data } = await listOpenEventInitiations({ locationId: initiation.locationId });
      return unwrapHrmList(data).filter((each) => each.name === name && isSameTiming(each, initiation));
    },
    nameOf: ({ name }) => `Bộ “${name}”`,
    changed: eventSetChanged,
  });
}
