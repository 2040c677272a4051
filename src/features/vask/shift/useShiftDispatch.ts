import { useState } from 'react';
import { toHrmListState } from '@/components/hrm';
import { joinQueries } from '@/services/query/joinQueries';
import { useRefetchTogether } from '@/services/query/renewal';
import { addDays } from '@/utils/calendarDays';
import type { VaskTask } from '@/utils/vask/taskRecords';
import { ictDayOf } from '@/utils/vietnamTime';
import { onlyWithFields } from '@/utils/onlyWithFields';
import { useMyProfileQuery } from '../../hrm/employees/useEmployeesQueries';
import { useOpenEventInitiationsQuery } from '../data/useEventSetQueries';
import {
  useApprovalQueueQuery,
  usePendingBulkCancelRequestsQuery,
  usePendingDeadlineExtensionRequestsQuery,
} from '../data/useReviewQueries';
import {
  useAbsentAssigneeTasksQuery,
  useEscalationsToMeQuery,
  useShiftDispatchListQuery,
} from '../data/useShiftTasksQueries';
import { useMyStoresQuery } from '../stores/useMyStoresQuery';
import { useSelectedStore } from '../stores/useSelectedStore';
import { useBriefProfile, useIsMe } from '../useIsMe';
import { useVaskPermission } from '../useVaskPermission';
import { VASK_PERMISSIONS as P } from '../vaskPermissions';
import { dispatchBoard, type DispatchChoice, type DispatchRow } from './dispatchBoard';
import { createRowKeeper } from './rowKeeper';
import { useShownAt } from './useShownAt';

const tasksOf = ({ data }: { data?: VaskTask[] }) => onlyWithFields(data ?? [], 'id', 'name', 'status');

/** The data of a store's dispatch, and its rows for the chosen session and status. */
export function useShiftDispatch(choice: DispatchChoice) {
  const { can } = useVaskPermission();
  const canView = can(P.DISPATCH_VIEW);
  const canOpenSet = can(P.EVENT_TASK_SET_VIEW);
  const profile = useMyProfileQuery();
  const briefProfile = useBriefProfile();
  const isMe = useIsMe();
  const myStores = useMyStoresQuery();
  const store = useSelectedStore();
  const storeId = store.locationId;
  const [openedAt] = useState(Date.now);

  const whenOld = { refetchOnMount: true };
  const here = storeId ? { locationId: storeId } : undefined;
  const today = useShiftDispatchListQuery(here, canView, whenOld);
  const now = useShownAt(today);
  // Counted from today's list: a board left open overnight would otherwise list the same tasks under both days.
  const tomorrowDay = addDays(ictDayOf(now || openedAt), 1);
  const tomorrow = useShiftDispatchListQuery(here && { ...here, ngayCa: tomorrowDay }, canView, whenOld);
  const absent = useAbsentAssigneeTasksQuery(here, canView);
  const escalations = useEscalationsToMeQuery(undefined, can(P.ESCALATIONS_VIEW));
  const queue = useApprovalQueueQuery(undefined, can(P.APPROVAL_QUEUE_VIEW));
  const bulkCancels = usePendingBulkCancelRequestsQuery(storeId, can(P.BULK_CANCEL_APPROVE));
  const extensions = usePendingDeadlineExtensionRequestsQuery(storeId, can(P.IMPORTANT_DEADLINE_EXTEND));
  const events = useOpenEventInitiationsQuery(storeId, canOpenSet);
  const lists = [today, absent, tomorrow, bulkCancels, extensions, escalations, queue, events];
  useRefetchTogether(...lists);

  const eventsState = joinQueries(...(storeId ? [events] : [profile, myStores]));
  const openSets = onlyWithFields(events.data ?? [], 'id');
  const eventSets = {
    items: openSets,
    isLoading: eventsState.isLoading,
    isError: eventsState.isError || (eventsState.hasFailed && !openSets.length),
  };
  const { rows, ...board } = dispatchBoard(
    {
      today: tasksOf(today),
      tomorrow: tasksOf(tomorrow),
      absent: tasksOf(absent),
      escalations: escalations.data ?? [],
      // Nobody may decide on their own request, so a request without its author is left out.
      bulkCancels: onlyWithFields(bulkCancels.data ?? [], 'id', 'requestedBy'),
      extensions: onlyWithFields(extensions.data ?? [], 'id', 'requestedBy'),
      events: canOpenSet && storeId ? eventSets : undefined,
      tomorrowDay,
      now,
    },
    { canAssign: can(P.TASK_ASSIGN), canOpenSet },
    choice,
  );
  const [keep] = useState(() => createRowKeeper<DispatchRow>());

  // "Ca đang chạy êm" (all is well) may appear only once every list has loaded.
  const sides = [tomorrow, bulkCancels, extensions, ...(choice.chip ? [] : [absent, escalations])];
  const doubted = rows.length ? [] : sides.filter(({ isEnabled }) => isEnabled);
  const state = joinQueries(...(storeId ? [briefProfile, today, ...doubted] : [profile, myStores]));
  /** The tasks shown are still those of the previous store. */
  const isPlaceholderData = [today, tomorrow, absent].some(({ isPlaceholderData }) => isPlaceholderData);
  const isLoading = state.isLoading || (isPlaceholderData && !rows.length);
  const all = joinQueries(...lists);
  return {
    ...board,
    store,
    isPlaceholderData,
    countsReady: !!storeId && !!today.data && !today.isPlaceholderData && !(today.isError && !today.data.length),
    list: {
      ...toHrmListState(keep(rows), { ...state, isLoading }, all),
      isRefreshing: today.isRefetching,
      // Fetches everything again: the event sets and the counts of the entries may have failed, too.
      onRetry: storeId ? all.onRetry : state.onRetry,
    },
    events: { events: eventSets, state: eventsState },
    retryEvents: events.refetch,
    /** Nobody accepts their own work, so it isn't counted, as in the queue itself. */
    queueCount: profile.isFetched ? queue.data?.filter(({ assignee }) => !isMe(assignee?.id)).length : undefined,
    escalationCount: escalations.data?.filter(({ acknowledged }) => !acknowledged).length,
    /** Call it after a decision, or after a new request. */
    refetch: (requests: 'bulkCancel' | 'extension') =>
      void joinQueries(requests === 'extension' ? extensions : bulkCancels, today).refresh(),
  };
}
