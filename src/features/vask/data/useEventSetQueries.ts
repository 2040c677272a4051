/*
 * Queries and mutations for the task sets of events. The queries wait until their store or set id
 * is known, and two of them refetch on each mount, even if the cached data is fresh. After a
 * successful write, the cache keys listed here are invalidated, including the shift lists of other
 * key groups, since a set's tasks show up there too.
 */
import { enabledIf, useHrmDetailQuery, useHrmListQuery, type HrmReadOptions } from '@/services/hrm/hrmRequest';
import { congViecCuaCaKeys, cuoiCaKhepVaBanGiaoKeys, eventTaskSetKeys as keys } from '../vaskKeys';
import * as api from './newWorkApi';
import { recordOf, useVaskMutation, type VaskWriteOptions } from './useVaskMutation';

// Sets of tasks for events. `keepData: false`: the person must not choose from the previous store's data.

export const useOpenEventInitiationsQuery = (storeId?: string, enabled = true) =>
  useHrmListQuery(keys.openInitiations(storeId), () => api.listOpenEventInitiations({ locationId: storeId! }), {
    refetchOnMount: 'always',
    keepData: false,
    ...enabledIf(storeId && enabled),
  });

export const useActiveEventTaskTemplateSetsQuery = (
  { locationId }: { locationId?: string },
  options?: HrmReadOptions,
) =>
  useHrmListQuery(
    keys.activeTemplateSets({ locationId }),
    () => api.listActiveEventTaskTemplateSets({ locationId: locationId! }),
    { keepData: false, ...enabledIf(locationId, options) },
  );

/**
 * The id may be null while no set is chosen; `id!` relies on `enabledIf` holding back the fetch
 * until then.
 */
export const useEventTaskSetDetailQuery = (id?: string | null, options?: HrmReadOptions) =>
  useHrmDetailQuery(keys.detail(id), () => api.getEventTaskSetDetail(id!), {
    refetchOnMount: 'always',
    keepData: false,
    ...enabledIf(id, options),
  });

const shiftLists = [congViecCuaCaKeys.shiftTaskRoot, congViecCuaCaKeys.shiftDispatchRoot, cuoiCaKhepVaBanGiaoKeys.root];
/** The cache keys that any change of a set invalidates. */
export const eventSetChanged = [keys.root, ...shiftLists];
/**
 * Narrower than `eventSetChanged`: just the detail of the one set, the open initiations and the
 * shift lists.
 */
const changedSet = ({ eventInitiationId }: { eventInitiationId: string }) => [
  keys.detail(eventInitiationId),
  keys.openInitiationsRoot,
  ...shiftLists,
];

/**
 * Invalidates the whole group, as the variables of a new set aren't used to find a single detail
 * key.
 */
export const useInitEventTaskSetMutation = (options?: VaskWriteOptions) =>
  useVaskMutation(recordOf(api.initEventTaskSet), () => eventSetChanged, options);
/**
 * Not wrapped in `recordOf`, so this resolves to what the API function returns, unlike its two
 * neighbours.
 */
export const useUpdateEventTimingMutation = (options?: VaskWriteOptions) =>
  useVaskMutation(api.updateEventTiming, changedSet, options);
export const useCancelEventInitiationMutation = (options?: VaskWriteOptions) =>
  useVaskMutation(recordOf(api.cancelEventInitiation), changedSet, options);
