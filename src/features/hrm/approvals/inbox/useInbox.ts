import { useHrmList } from '@/components/hrm';
import { optionalQuery } from '@/services/query/joinQueries';
import { useOnRefocus } from '@/hooks/useOnRefocus';
import { useMyProfileQuery } from '../../employees/useEmployeesQueries';
import { useMyOtRequestsQuery } from '../../overtime/useOvertimeQueries';
import { useSwapsAwaitingMyResponseQuery } from '../../shifts/useShiftRequestsQueries';
import { isOtAwaitingMyConsent, isSwapAwaitingMyResponse } from '../awaitingMe';
import { useInboxInfiniteQuery } from '../useApprovalsQueries';

const FRESH = { refetchOnMount: 'always' } as const;

/** Everything that waits for the person: requests to approve, and swaps and overtime to confirm. */
export function useInbox() {
  const inbox = useInboxInfiniteQuery(undefined, undefined, FRESH);
  const me = useMyProfileQuery();
  const swapsQuery = useSwapsAwaitingMyResponseQuery(FRESH);
  const otQuery = useMyOtRequestsQuery({ state: ['pending_employee_consent'] }, FRESH);
  const list = useHrmList(inbox, optionalQuery(me), optionalQuery(swapsQuery), optionalQuery(otQuery));
  // As a tab, the screen stays mounted: refresh when the person comes back to it.
  useOnRefocus(() => void list.refresh());

  const myId = me.data?.id;
  const swaps = (swapsQuery.data ?? []).filter((swap) => isSwapAwaitingMyResponse(swap, myId));
  const otRequests = (otQuery.data ?? []).filter((request) => isOtAwaitingMyConsent(request, myId));
  const hasAwaiting = swaps.length + otRequests.length > 0;
  return {
    /** Not loading while a failed inbox is fetched again, so that swaps and overtime to confirm stay visible. */
    list: { ...list, isLoading: list.isLoading && !(inbox.isFetched && hasAwaiting) },
    /** Without duplicates: a request may move to the next page between two fetches. */
    items: [...new Map(list.records.map((item) => [item.sessionId, item])).values()],
    /** False while an empty list may only mean that the inbox couldn't be fetched. */
    isKnown: list.records.length > 0 || (inbox.data !== undefined && !inbox.isError),
    swaps,
    otRequests,
  };
}
