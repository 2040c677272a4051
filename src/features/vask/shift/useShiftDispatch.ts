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

/** What the dispatch of a store knows, and what it makes of that for the chosen session and status. */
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
  // Counted from today's list: in a board left open over night the same tasks would be listed under both days.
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
      // Who asked must be known: nobody decides on their own request.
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

  // "Ca đang chạy êm" stands for what every list has said, not for one that didn't come.
  const sides = [tomorrow, bulkCancels, extensions, ...(choice.chip ? [] : [absent, escalations])];
  const doubted = rows.length ? [] : sides.filter(({ isEnabled }) => isEnabled);
  const state = joinQueries(...(storeId ? [briefProfile, today, ...doubted] : [profile, myStores]));
  /** The tasks are still those of the store before. */
  const isPlaceholderData = [today, tomorrow, absent].some(({ isPlaceholderData }) => isPlaceholderData);
  const isLoading = state.isLoading || (isPlaceholderData && !rows.length);
  const all = joinQueries(...lists);
  return {
    ...board,
    store,
    isPlaceholderData,
    /** Otherwise no count is known. */
    countsReady: !!storeId && !!today.data && !today.isPlaceholderData && !(today.isError && !today.data.length),
    list: {
      ...toHrmListState(keep(rows), { ...state, isLoading }, all),
      isRefreshing: today.isRefetching,
      // The counts of the entries and the event sets may have failed with the list.
      onRetry: storeId ? all.onRetry : state.onRetry,
    },
    events: { events: eventSets, state: eventsState },
    retryEvents: events.refetch,
    /** Nobody accepts their own work: the queue leaves it out, too. */
    queueCount: profile.isFetched ? queue.data?.filter(({ assignee }) => !isMe(assignee?.id)).length : undefined,
    escalationCount: escalations.data?.filter(({ acknowledged }) => !acknowledged).length,
    /** After a decision, or a request. */
    refetch: (requests: 'bulkCancel' | 'extension') =>
      void joinQueries(requests === 'extension' ? extensions : bulkCancels, today).refresh(),
  };
}
