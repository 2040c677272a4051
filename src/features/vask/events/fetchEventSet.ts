import { queryClient } from '@/services/query/queryClient';
import { unwrapHrmDetail } from '@/utils/hrm/hrmEnvelope';
import { getEventTaskSetDetail } from '../data/newWorkApi';
import { eventTaskSetKeys } from '../vaskKeys';

/** The set as the service holds it now, also for the screen that shows it. */
export const fetchEventSet = (initiationId: string) =>
  queryClient.fetchQuery({
    queryKey: eventTaskSetKeys.detail(initiationId),
    queryFn: async () => unwrapHrmDetail((await getEventTaskSetDetail(initiationId)).data) ?? null,
    staleTime: 0,
  });
