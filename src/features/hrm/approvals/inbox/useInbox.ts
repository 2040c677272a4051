import { useHrmList } from '@/components/hrm';
import { optionalQuery } from '@/services/query/joinQueries';
import { useOnRefocus } from '@/utils/useOnRefocus';
import { useMyProfileQuery } from '../../employees/useEmployeesQueries';
import { useMyOtRequestsQuery } from '../../overtime/useOvertimeQueries';
import { useSwapsAwaitingMyResponseQuery } from '../../shifts/useShiftRequestsQueries';
import { isOtAwaitingMyConsent, isSwapAwaitingMyResponse } from '../awaitingMe';
import { useInboxInfiniteQuery } from '../useApprovalsQueries';

const FRESH = { refetchOnMount: 'always' } as const;

/** All that waits for the person: requests to decide, and what they are asked themselves. */
export function useInbox() {
  const inbox = useInboxInfiniteQuery(undefined, undefined, FRESH);
  const me = useMyProfileQuery();
  const swapsQuery = useSwapsAwaitingMyResponseQuery(FRESH);
  const otQuery = useMyOtRequestsQuery({ state: ['pending_employee_consent'] }, FRESH);
  const list = useHrmList(inbox, optionalQuery(me), optionalQuery(swapsQuery), optionalQuery(otQuery));
  // A tab stays open.
  useOnRefocus(() => void list.refresh());

  const myId = me.data?.id;
  const swaps = (swapsQuery.data ?? []).filter((swap) => isSwapAwaitingMyResponse(swap, myId));
  const otRequests = (otQuery.data ?? []).filter((request) => isOtAwaitingMyConsent(request, myId));
  const hasAwaiting = swaps.length + otRequests.length > 0;
  return {
    /** What is asked of the person stays in sight while a failed inbox is asked for again. */
    list: { ...list, isLoading: list.isLoading && !(inbox.isFetched && hasAwaiting) },
    /** One that has slipped to the next page meanwhile stands there once. */
    items: [...new Map(list.records.map((item) => [item.sessionId, item])).values()],
    /** Until then nobody can say that nothing waits. */
    isKnown: list.records.length > 0 || (inbox.data !== undefined && !inbox.isError),
    swaps,
    otRequests,
  };
}
