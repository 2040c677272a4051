/*
 * Provides the initial task sets for events, one event already started from such work, and the
 * lookups from an event to its tasks. A set is written as short tuples, and `plan` completes each
 * from the work template of the same name. A started event holds no list of its tasks: the tasks
 * point to it through `eventInitiationId`, and `tasksOf` searches for them at each call, so it
 * follows later changes to the task list.
 */
import type { VaskEventLocation, VaskEventTaskTemplateSet, VaskEventTemplateTask } from '@/utils/vask/operationRecords';
import { held } from '../held';
import { uuid } from './hrmEmployees';
import { storeNumber } from './vaskStores';
import { inMinutes, type TaskRecord } from './vaskTaskMaking';
import { isOpen, tasks } from './vaskTasks';
import { templates } from './vaskTemplates';

// Task sets for events: the templates, and the sets that were started. Their tasks are in `vaskTasks` with all others.

type EventSetRecord = VaskEventTaskTemplateSet & { locationIds: string[] };

/**
 * Without `approvalMinutes`, the planned task gets null as its suggested time for approval.
 */
type PlannedTask = [template: string, deadline: VaskEventTemplateTask['suggestedDeadline'], approvalMinutes?: number];

/**
 * Copies the closing method and job titles when the set is built, so these fields are not looked
 * up again when somebody reads the set.
 */
const plan = ([name, suggestedDeadline, minutes]: PlannedTask): VaskEventTemplateTask => {
  // The name has to match a template's exactly. An unknown one makes this destructuring throw
  // while the sets are being built.
  const { id, closingMethod, eligibleJobTitles } = templates.value.find((each) => each.name === name)!;
  return {
    workTemplateId: id,
    name,
    closingMethod,
    eligibleJobTitles,
    suggestedDeadline,
    suggestedApprovalDueMinutesAfterComplete: minutes ?? null,
  };
};

/**
 * Null for `planned` differs from an empty list: both count 0 tasks, but null leaves `tasks` null
 * where an empty list gives an empty array.
 */
const set = (number: number, name: string, stores: (1 | 2)[], planned: PlannedTask[] | null): EventSetRecord => ({
  id: uuid(number, 47),
  name,
  locationIds: stores.map(storeNumber),
  taskCount: planned?.length ?? 0,
  tasks: planned?.map(plan) ?? null,
});

/**
 * The offset is positive on both sides of the event, as the anchor carries the direction:
 * `before(120)` means two hours before it, `after(90)` an hour and a half after it.
 */
const before = (offsetMinutes: number) => ({ anchor: 'before_event', offsetMinutes, fixedTime: null }) as const;
const after = (offsetMinutes: number) => ({ anchor: 'after_event', offsetMinutes, fixedTime: null }) as const;
/**
 * A clock time such as "07:30" that doesn't move with the hour of the event, hence no offset.
 */
const atTime = (fixedTime: string) => ({ anchor: 'fixed_time', offsetMinutes: null, fixedTime }) as const;

export const eventSets = held<EventSetRecord[]>(() => [
  set(
    1,
    'Tiệc cưới ngoài trời trên 200 khách',
    [1, 2],
    [
      ['Vệ sinh bếp nướng', before(120), 60],
      ['Kiểm tra nhiệt độ kho lạnh', atTime('07:30')],
      ['Lau sàn và xếp lại bàn ghế khu A', before(45), 30],
      ['Đổ rác và phân loại', after(90)],
    ],
  ),
  // The first task of this set has no suggested deadline.
  set(
    2,
    'Liên hoan công ty',
    [1],
    [
      ['Lau sàn và xếp lại bàn ghế khu A', { anchor: 'before_event', offsetMinutes: null, fixedTime: null }],
      ['Đổ rác và phân loại', after(30)],
    ],
  ),
  set(3, 'Sinh nhật thiếu nhi', [2], [['Lau sàn và xếp lại bàn ghế khu A', before(30)]]),
  set(4, 'Hội nghị khách hàng', [1], null),
]);

export type InitiationRecord = {
  id: string;
  name: string;
  status: 'active' | 'cancelled';
  locationId: string;
  eventTime: string;
  eventLocation: VaskEventLocation;
  initiatedBy: string;
  initiatedAt: string;
  lastEditedBy?: string;
  lastEditedAt?: string;
  cancelledBy?: string;
  cancelledAt?: string;
  cancelReason?: string;
};

/**
 * Times are counted from the moment this function runs: the event lies 240 minutes (4 hours) ahead
 * and was started 1500 minutes (25 hours) earlier.
 */
export const initiations = held<InitiationRecord[]>(() => [
  {
    id: uuid(1, 48),
    name: 'Tiệc tất niên của công ty Hoa Sen',
    status: 'active',
    locationId: storeNumber(1),
    eventTime: inMinutes(240),
    eventLocation: { type: 'customer_address', address: 'Nhà văn hoá phường Bến Nghé, 12 Lê Duẩn, Quận 1' },
    initiatedBy: uuid(9),
    initiatedAt: inMinutes(-1500),
  },
]);

export const tasksOf = ({ id }: InitiationRecord): TaskRecord[] =>
  tasks.value.filter(({ eventInitiationId }) => eventInitiationId === id);
/**
 * Takes the tasks already found, so a caller that also needs the total can run `tasksOf` once and
 * use its length.
 */
export const closedCount = (found: TaskRecord[]) => found.filter((task) => !isOpen(task)).length;
