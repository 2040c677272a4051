/*
 * Creates a task after looking in the store's dispatch for unfinished ones with the same name, due
 * time and assignee. It gives `useCreation` the search and the cache keys to refresh; that hook
 * decides when to ask and when to send.
 */
import { unwrapHrmList } from '@/utils/hrm/hrmEnvelope';
import type { VaskTask } from '@/utils/vask/taskRecords';
import { isSameTime } from '@/utils/vask/vaskTime';
import { isFinishedStatus } from '@/utils/vask/vaskUrgency';
import { ictTodayIso } from '@/utils/vietnamTime';
import { getShiftDispatchList } from '../data/tasksApi';
import { useVaskPermission } from '../useVaskPermission';
import { congViecCuaCaKeys, congViecNgoaiLichKeys } from '../vaskKeys';
import { VASK_PERMISSIONS } from '../vaskPermissions';
import { useCreation } from './useCreation';

type NewTask = { name: string; locationId: string; dueAt: string; assigneeId?: string };

/**
 * Carries a `status`, so `useCreation` takes it for a refused search and may still send. An error
 * without one would stop the creation.
 */
const NOT_ALLOWED = { status: 403 };

/**
 * A task without an assignee is compared as undefined, so a request for nobody must hold
 * undefined, not an empty string.
 */
const isLike = (asked: NewTask) => (task: VaskTask) =>
  task.name === asked.name &&
  isSameTime(task.dueAt, asked.dueAt) &&
  (task.assignee?.id ?? undefined) === asked.assigneeId &&
  !isFinishedStatus(task.status);

/** Creates single tasks. Existing ones are looked up in the store's dispatch, which not everybody may see. */
export function useTaskCreation<Request extends NewTask>(send: (request: Request) => Promise<VaskTask | null>) {
  const { allowed } = useVaskPermission(VASK_PERMISSIONS.DISPATCH_VIEW);
  return useCreation<Request>({
    send,
    findAlike: async (request) => {
      if (!allowed) throw NOT_ALLOWED;
      const { locationId, dueAt } = request;
      const day = dueAt.slice(0, 10);
      // A task for another day may be listed only under that day.
      const asked = [{ locationId }, ...(day === ictTodayIso() ? [] : [{ locationId, ngayCa: day }])];
      const lists = await Promise.all(asked.map(getShiftDispatchList));
      // A task in both lists appears twice, which does no harm: `useCreation` only compares ids.
      return lists.flatMap(({ data }) => unwrapHrmList(data)).filter(isLike(request));
    },
    nameOf: ({ name }) => `Việc “${name}”`,
    changed: [congViecNgoaiLichKeys.root, congViecCuaCaKeys.shiftDispatchRoot],
  });
}
