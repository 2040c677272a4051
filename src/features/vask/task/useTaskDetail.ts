import { useState } from 'react';
import { useMyProfileQuery } from '@/features/hrm/employees/useEmployeesQueries';
import { joinQueries } from '@/services/query/joinQueries';
import { useAuthStore } from '@/stores/useAuthStore';
import { useStructuralSharing } from '@/hooks/useStructuralSharing';
import type { VaskTask } from '@/utils/vask/taskRecords';
import { useTaskDetailQuery } from '../data/useTaskDetailQuery';
import { useVaskOutboxForTask } from '../outbox/useVaskOutboxForTask';
import { asWorker } from '../outbox/worker';
import { stillWaiting, withQueuedWrites } from '../outbox/workOnTask';
import { useBriefProfile, useIsMe } from '../useIsMe';
import { useVaskPermission } from '../useVaskPermission';
import { taskActions } from './taskActions';

/** A task as the person has left it, including work that still waits on this phone. */
export function useTaskDetail(taskId: string) {
  const query = useTaskDetailQuery(taskId);
  // Until it has loaded, the person's own task would pass for a colleague's.
  const profile = useMyProfileQuery();
  const briefProfile = useBriefProfile();
  const user = useAuthStore((state) => state.user);
  const queue = useVaskOutboxForTask(taskId);
  const isMe = useIsMe();
  const { can } = useVaskPermission();
  const [failedEvidenceIds, setFailedEvidenceIds] = useState<ReadonlySet<string>>(() => new Set());

  const { data: held, dataUpdatedAt: now } = query;
  const waiting = held ? stillWaiting(held, queue) : [];
  const task = useStructuralSharing<VaskTask | null | undefined>(
    held && withQueuedWrites(held, waiting, asWorker(user)),
  );
  const { primaryLocation, primaryAppointment } = profile.data ?? {};
  return {
    state: joinQueries(query, briefProfile),
    reload: () => void query.refetch(),
    /** Fetches the profile again: without it, one's own task looks like a colleague's and can't be reported done. */
    findMe: !profile.data && task?.assignee && !isMe(task.assignee.id) ? () => void profile.refetch() : undefined,
    task,
    standing:
      task &&
      taskActions(
        task,
        { isMe, can, storeId: primaryLocation?.location?.id, jobTitle: primaryAppointment?.jobTitle },
        {
          now,
          isReportWaiting: waiting.some(({ operation }) => operation === 'complete_task'),
          failedEvidenceIds,
        },
      ),
    /** The ids of the items whose results are still unsent. */
    waitingResults: waiting.flatMap((item) =>
      item.operation === 'record_result' ? [item.payload.checklistItemId] : [],
    ),
    failedEvidenceIds,
    addFailedEvidence: (id: string) => setFailedEvidenceIds((ids) => new Set([...ids, id])),
  };
}
