import { queryClient } from '@/services/query/queryClient';
import { unwrapHrmDetail } from '@/utils/hrm/hrmEnvelope';
import { getEventTaskSetDetail } from '../data/newWorkApi';
import { eventTaskSetKeys } from '../vaskKeys';

/** Fetches the set now. The screen that shows it is updated, too. */
export const fetchEventSet = (initiationId: string) =>
  queryClient.fetchQuery({
    queryKey: eventTaskSetKeys.detail(initiationId),
    queryFn: async () => unwrapHrmDetail((await getEventTaskSetDetail(initiationId)).data) ?? null,
    staleTime: 0,
  });
