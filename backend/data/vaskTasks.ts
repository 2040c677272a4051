import type { TaskStatus } from '@/utils/vask/taskCodes';
import { held } from '../held';
import { uuid } from './hrmEmployees';
import {
  blankTask,
  inMinutes,
  iso,
  personOf,
  placeTask,
  type ItemRecord,
  type PlacedTask,
  type TaskRecord,
} from './vaskTaskMaking';

// The store tasks of both services: all answers are made from this list. `vaskStores` has the people and shift
// sessions, `vaskTemplates` what recurs, `vaskTaskMaking` makes tasks, and `vaskAnswers` turns them into answers.

const PAST: TaskStatus[] = ['passed', 'failed', 'cancelled', 'missed_in_shift'];

const ofEvent: Partial<TaskRecord> = {
  source: 'event_set',
  eventInitiationId: uuid(1, 48),
  taskSetId: uuid(1, 48),
  taskSetName: 'Tiệc tất niên của công ty Hoa Sen',
  // The event's own deadlines count, not a shift's end.
  session: undefined,
  daily: false,
};

/** An evening at two stores, with tasks in nearly all states. */
const entries: PlacedTask[] = [
  // Waiting for acceptance.
  { name: 'Vệ sinh bếp nướng', status: 'pending_approval', doer: 15, reportedAgo: 40 },
  { name: 'Kiểm tra nhiệt độ kho lạnh', status: 'pending_approval', doer: 5, reportedAgo: 150, approvalDueIn: -30 },
  { name: 'Lau sàn và xếp lại bàn ghế khu A', status: 'pending_approval', doer: 12, approvalDueIn: 25 },
  { name: 'Khử khuẩn nhà vệ sinh khách', status: 'pending_approval', doer: 1 },
  { name: 'Kiểm tra toàn bộ khu bếp trước khi đóng cửa hàng', status: 'pending_approval', doer: 3, reportedAgo: 8 },
  { name: 'Nhận hàng và kiểm hạn sử dụng', status: 'pending_approval', doer: 4, reportedAgo: 60 },
  { store: 2, name: 'Vệ sinh bếp nướng', status: 'pending_approval', doer: 26, reportedAgo: 200, approvalDueIn: -80 },
  { store: 2, name: 'Lau sàn và xếp lại bàn ghế khu A', status: 'pending_approval', doer: 27 },
  {
    store: 2,
    name: 'Quay lại toàn cảnh lối thoát hiểm và tủ báo cháy',
    status: 'pending_approval',
    doer: 24,
    approvalDueIn: 45,
  },

  // Being done, waiting in the pool, still to come.
  { name: 'Vệ sinh bếp nướng', doer: 16, dueIn: -25, results: 1 },
  { name: 'Kiểm tra nhiệt độ kho lạnh', doer: 3, dueIn: 40 },
  { name: 'Lau sàn và xếp lại bàn ghế khu A', doer: 1, dueIn: 55, results: 1 },
  { name: 'Khử khuẩn nhà vệ sinh khách', doer: 18, dueIn: 120 },
  { name: 'Kiểm quỹ tiền lẻ cuối ca', doer: 2, dueIn: 30 },
  { name: 'Đổ rác và phân loại', status: 'unassigned', dueIn: 50 },
  { name: 'Kiểm tra nhiệt độ kho lạnh', status: 'unassigned', dueIn: -10 },
  { name: 'Đổ rác và phân loại', status: 'upcoming', dueIn: 150 },
  { store: 2, name: 'Kiểm tra nhiệt độ kho lạnh', doer: 26, dueIn: 70 },
  { store: 2, name: 'Đổ rác và phân loại', status: 'unassigned', dueIn: 50 },

  // For an event tonight: see `vaskEvents`.
  { name: 'Kiểm tra nhiệt độ kho lạnh', doer: 3, dueIn: 150, results: 1, more: ofEvent },
  { name: 'Lau sàn và xếp lại bàn ghế khu A', status: 'unassigned', dueIn: 195, more: ofEvent },
  { name: 'Vệ sinh bếp nướng', status: 'passed', doer: 15, reportedAgo: 90, more: ofEvent },

  // Finished.
  { name: 'Đổ rác và phân loại', status: 'passed', doer: 10 },
  { name: 'Lau sàn và xếp lại bàn ghế khu A', status: 'failed', doer: 13 },
  { store: 2, name: 'Đổ rác và phân loại', status: 'passed', doer: 25 },

  // The shift before, in which the first store had no power.
  { name: 'Vệ sinh bếp nướng', status: 'missed_in_shift', doer: 17 },
  { name: 'Kiểm tra nhiệt độ kho lạnh', status: 'missed_in_shift', doer: 16 },
  { name: 'Lau sàn và xếp lại bàn ghế khu A', status: 'missed_in_shift', doer: 11 },
  { name: 'Đổ rác và phân loại', status: 'missed_in_shift', doer: null },

  // Handed over by that shift.
  { name: 'Vệ sinh bếp nướng', doer: 17, dueIn: 75, results: 1, handedOver: true },

  // Tomorrow.
  { name: 'Vệ sinh bếp nướng', status: 'upcoming', day: 1, doer: 15 },
  { name: 'Khử khuẩn nhà vệ sinh khách', status: 'upcoming', day: 1 },
  { store: 2, name: 'Vệ sinh bếp nướng', status: 'upcoming', day: 1 },
  { store: 2, name: 'Lau sàn và xếp lại bàn ghế khu A', status: 'upcoming', day: 1 },
  { store: 2, name: 'Đổ rác và phân loại', status: 'upcoming', day: 1, doer: 27 },
];

/** The task that repairs a failed item. The person who does it first has to describe how. */
export const repairOf = (
  task: TaskRecord,
  item: ItemRecord,
  order: Pick<TaskRecord, 'assigneeId' | 'dueAt' | 'approvalDueAt'>,
): TaskRecord =>
  blankTask({
    ...order,
    name: `Khắc phục: ${item.name}`,
    locationId: task.locationId,
    source: 'remediation',
    important: !!item.important || task.important,
    eligibleJobTitles: task.eligibleJobTitles,
    originTaskId: task.id,
    originItemId: item.id,
    originImportant: !!item.important || task.important,
    remediationBlankForm: { inheritedEvidenceTypes: item.requiredEvidenceTypes },
  });

/** A task that failed yesterday, and its open repair, which also covers a new failure of the same item. */
function openRepair(store: 1 | 2, item: number, doer: number, dueIn: number): TaskRecord[] {
  const name = 'Vệ sinh bếp nướng';
  const failed = placeTask({ store, name, status: 'failed', doer, day: -1, reportedAgo: 1500 });
  const order = { assigneeId: uuid(doer), dueAt: inMinutes(dueIn), approvalDueAt: inMinutes(dueIn + 120) };
  return [failed, repairOf(failed, failed.checklist[item]!, order)];
}

export const tasks = held<TaskRecord[]>(() => [
  ...entries.map(placeTask),
  ...openRepair(1, 1, 16, 300),
  ...openRepair(2, 0, 26, -60),
]);

export const taskOf = (id: string): TaskRecord | undefined => tasks.value.find((each) => each.id === id);

/** The status at a given time: an open task can still be "upcoming", or "missed_in_shift" once its shift has ended. */
export function statusOf({ status, appearsAt, session, handedOver }: TaskRecord, at = Date.now()): TaskStatus {
  if (status !== 'unassigned' && status !== 'in_progress') return status;
  if (appearsAt && Date.parse(appearsAt) > at) return 'upcoming';
  return session && !handedOver && Date.parse(session.endAt) <= at ? 'missed_in_shift' : status;
}
export const isOpen = (task: TaskRecord): boolean => !PAST.includes(statusOf(task));
/** Whether nobody has reported the task done, also after its shift has ended. */
export const isUnreported = ({ status }: TaskRecord): boolean => status === 'unassigned' || status === 'in_progress';

/** Whether work has begun: there is a result, a photo or a video. */
export const hasWork = ({ checklist }: TaskRecord): boolean =>
  checklist.some(({ outcome, evidences }) => outcome || evidences.length);

/** The open repair of an item. A new failure of the item adds no second one. */
export const openRepairOf = (itemId: string, locationId: string): TaskRecord | undefined =>
  tasks.value.find((each) => each.originItemId === itemId && each.locationId === locationId && isOpen(each));

/** Adds what a person or an event has done to the task's history. */
export const note = (task: TaskRecord, description: string, employeeId?: string): void =>
  void task.history.push({
    description,
    occurredAt: iso(Date.now()),
    ...(employeeId && { actor: personOf(employeeId) }),
  });

export function cancel(task: TaskRecord, cancellation: NonNullable<TaskRecord['cancellation']>, by?: string): void {
  Object.assign(task, { status: 'cancelled', awaitsDecision: false, cancellation });
  note(task, 'Huỷ công việc', by);
}
