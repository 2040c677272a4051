import type { BulkCancelStatus } from '@/utils/vask/taskCodes';
import { held } from '../held';
import { uuid, vnDay } from './hrmEmployees';
import { newUuid } from './hrmShifts';
import { sessionBefore, storeNumber, type SessionRecord } from './vaskStores';
import { inMinutes, type TaskRecord } from './vaskTaskMaking';
import { isUnreported, tasks } from './vaskTasks';

// What the stores' staff ask of a higher manager: to cancel a whole shift or day, and to move a repair's deadline.

export type BulkCancelRecord = {
  id: string;
  status: BulkCancelStatus;
  locationId: string;
  operatingDate: string;
  /** Absent if the whole day is to be cancelled. */
  session?: SessionRecord;
  reason: string;
  requestedBy: string;
  requestedAt: string;
  /** Important tasks that somebody has decided to keep. */
  kept: string[];
};

export const bulkCancels = held<BulkCancelRecord[]>(() => {
  const session = sessionBefore(storeNumber(1));
  return [
    {
      id: newUuid(45),
      status: 'pending',
      locationId: storeNumber(1),
      operatingDate: session.operatingDate,
      session,
      reason: 'store_not_opened',
      requestedBy: uuid(9),
      requestedAt: inMinutes(-75),
      kept: [],
    },
    {
      id: newUuid(45),
      status: 'pending',
      locationId: storeNumber(2),
      operatingDate: vnDay(1),
      reason: 'Điện lực cắt điện cả khu phố từ sáng tới tối',
      requestedBy: uuid(24),
      requestedAt: inMinutes(-200),
      kept: [],
    },
    {
      id: newUuid(45),
      status: 'approved',
      locationId: storeNumber(1),
      operatingDate: vnDay(5),
      reason: 'Sửa hệ thống thoát nước, cửa hàng đóng cửa cả ngày',
      requestedBy: uuid(9),
      requestedAt: inMinutes(-3000),
      kept: [],
    },
  ];
});

/** What an approval cancels or leaves to be decided: all tasks of the shift or day that nobody has reported done. */
export const reachedBy = ({ locationId, operatingDate, session }: BulkCancelRecord): TaskRecord[] =>
  tasks.value.filter(
    (task) =>
      task.locationId === locationId &&
      isUnreported(task) &&
      (session
        ? task.session?.id === session.id && !task.handedOver
        : task.operatingDate === operatingDate && (task.session || task.daily)),
  );
/** Important tasks aren't cancelled with the others: these still need a decision of their own. */
export const undecidedOf = (request: BulkCancelRecord): TaskRecord[] =>
  request.status === 'rejected'
    ? []
    : reachedBy(request).filter(({ id, important }) => important && !request.kept.includes(id));

export type ExtensionRecord = {
  id: string;
  status: BulkCancelRecord['status'];
  taskId: string;
  requestedDueAt?: string;
  reason: string;
  requestedBy: string;
  requestedAt: string;
};

export const extensions = held<ExtensionRecord[]>(() => {
  const repairAt = (store: 1 | 2) =>
    tasks.value.find(({ source, locationId }) => source === 'remediation' && locationId === storeNumber(store))!.id;
  return [
    {
      id: newUuid(46),
      status: 'pending',
      taskId: repairAt(1),
      requestedDueAt: inMinutes(1800),
      reason: 'Thợ hẹn sáng mai mới có khay thay',
      requestedBy: uuid(9),
      requestedAt: inMinutes(-35),
    },
    {
      id: newUuid(46),
      status: 'pending',
      taskId: repairAt(2),
      reason: 'Chờ nhà cung cấp giao vỉ nướng mới',
      requestedBy: uuid(24),
      requestedAt: inMinutes(-90),
    },
  ];
});
