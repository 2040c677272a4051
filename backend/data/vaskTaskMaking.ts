import type { TaskStatus } from '@/utils/vask/taskCodes';
import type { VaskChecklistItem, VaskEvidence, VaskPersonRef, VaskTask } from '@/utils/vask/taskRecords';
import { employeeOf, uuid, vnDay } from './hrmEmployees';
import { newUuid } from './hrmShifts';
import { sessionBefore, sessionNow, sessionsOn, storeNumber, type SessionRecord } from './vaskStores';
import { templates, type PlannedItem, type TemplateRecord } from './vaskTemplates';

const MINUTE = 60_000;

/** A photo without a storage key belongs to the initial data: it is drawn when somebody looks at it. */
export type EvidenceRecord = Omit<VaskEvidence, 'url'> & { s3Key?: string };
export type ItemRecord = PlannedItem & Pick<VaskChecklistItem, 'outcome'> & { evidences: EvidenceRecord[] };

/** Fields that each answer calculates from the record, the current time and the caller. */
type Reckoned =
  | 'status'
  | 'location'
  | 'shiftSession'
  | 'sessionStart'
  | 'sessionEnd'
  | 'assignee'
  | 'checklist'
  | 'overdue'
  | 'overdueKind'
  | 'daCoKetQua'
  | 'history';

export type TaskRecord = Omit<VaskTask, Reckoned> & {
  /** "upcoming" and "missed_in_shift" follow from the clock: see `statusOf`. */
  status: Exclude<TaskStatus, 'upcoming' | 'missed_in_shift'>;
  locationId: string;
  session?: SessionRecord;
  assigneeId?: string;
  checklist: ItemRecord[];
  history: NonNullable<VaskTask['history']>;
  templateId?: string;
  /** Between the report and the acceptance deadline. */
  approvalMinutes: number;
  /** Of a remediation: the item that failed. */
  originItemId?: string;
  /** Left open by a cancelled event: somebody has to keep or cancel it. */
  awaitsDecision?: boolean;
};

export const personOf = (employeeId: string): VaskPersonRef => ({
  id: employeeId,
  fullName: employeeOf(employeeId)?.fullName ?? '',
});

export const iso = (time: number) => new Date(time).toISOString();
/** Times of tasks are whole minutes. */
export const inMinutes = (minutes: number) => iso(Math.floor(Date.now() / MINUTE + minutes) * MINUTE);

export const blankTask = (
  more: Pick<TaskRecord, 'name' | 'locationId' | 'source' | 'dueAt'> & Partial<TaskRecord>,
): TaskRecord => ({
  id: newUuid(43),
  status: more.assigneeId ? 'in_progress' : 'unassigned',
  daily: false,
  closingMethod: 'approval',
  assignmentMode: more.assigneeId ? 'named' : 'unassigned_pool',
  important: !!more.checklist?.some((item) => item.important),
  eligibleJobTitles: [],
  operatingDate: vnDay(),
  createdAt: iso(Date.now()),
  ...(more.assigneeId && { assignedAt: iso(Date.now()) }),
  approvalMinutes: 120,
  checklist: [],
  history: [],
  ...more,
});

export const plannedChecklist = (items: PlannedItem[]): ItemRecord[] =>
  items.map((item) => ({ ...item, evidences: [] }));

export const ofTemplate = (template: TemplateRecord) => ({
  name: template.name,
  templateId: template.id,
  closingMethod: template.closingMethod,
  approvalMinutes: template.approvalMinutes,
  eligibleJobTitles: template.eligibleJobTitles,
  checklist: plannedChecklist(template.items),
});

/** A task in any state around now. Times are minutes from now, people their numbers in `hrmEmployees`. */
export type PlacedTask = {
  /** 1 when absent. */
  store?: 1 | 2;
  /** The name of a template. With any other name, the task gets the checklist of a default template. */
  name?: string;
  status?: TaskStatus;
  /** null for nobody. When absent: somebody of the store, or nobody if the task is still free. */
  doer?: number | null;
  dueIn?: number;
  approvalDueIn?: number;
  reportedAgo?: number;
  /** Days from today; the task is in that day's afternoon session. When absent or 0, in the running session. */
  day?: number;
  /** From the previous session to the running one. */
  handedOver?: boolean;
  /** How many items already have a result; all once the task was reported done. */
  results?: number;
  more?: Partial<TaskRecord>;
};

function withResult(item: ItemRecord, doerId: string, actedAt: string): ItemRecord {
  const { min, max } = item.acceptableRange ?? {};
  const measured = item.type === 'measurement' ? { measuredValue: min ?? max ?? 0 } : {};
  const files = item.requiredEvidenceTypes.filter((type) => type === 'photo' || type === 'video');
  return {
    ...item,
    outcome: { passed: true, ...measured, recordedBy: personOf(doerId), actedAt, locked: false },
    evidences: files.map((type) => ({
      id: newUuid(44),
      checklistItemId: item.id,
      type,
      submittedBy: personOf(doerId),
      actedAt,
      sendStatus: 'sent',
    })),
  };
}

export function placeTask(placed: PlacedTask): TaskRecord {
  const { store = 1, name, status = 'in_progress', day = 0, reportedAgo = 20, handedOver, more } = placed;
  const locationId = storeNumber(store);
  const template = templates.value.find((each) => each.name === name) ?? templates.value[2]!;
  const isFree = status === 'unassigned' || status === 'upcoming';
  const doer = placed.doer === undefined ? (isFree ? null : store === 1 ? 1 : 25) : placed.doer;
  const assigneeId = doer === null ? undefined : uuid(doer);
  const isReported = ['pending_approval', 'passed', 'failed'].includes(status);
  const isMissed = status === 'missed_in_shift';

  const today = isMissed || handedOver ? sessionBefore(locationId) : sessionNow(locationId);
  const session = day ? sessionsOn(locationId, vnDay(day))[1]! : today;
  const daily = template.rhythm === 'daily' && !isMissed;
  const dueIn = placed.dueIn ?? (isMissed ? -30 : 90);
  const dueAt = day && placed.dueIn === undefined ? session.endAt : inMinutes(dueIn);
  const completedAt = isReported ? inMinutes(-reportedAgo) : undefined;
  const base = ofTemplate(template);
  const results = isReported ? base.checklist.length : (placed.results ?? 0);
  const actedAt = inMinutes(-reportedAgo - 5);

  return blankTask({
    ...base,
    name: name ?? template.name,
    locationId,
    source: 'auto_schedule',
    status: status === 'upcoming' || isMissed ? (assigneeId ? 'in_progress' : 'unassigned') : status,
    assigneeId,
    assignedAt: assigneeId && inMinutes(-60),
    assignmentMode: assigneeId ? 'shift_preassigned' : 'unassigned_pool',
    daily,
    session: daily ? undefined : session,
    operatingDate: session.operatingDate,
    createdAt: inMinutes(-240),
    appearsAt: day ? session.startAt : inMinutes(status === 'upcoming' ? 45 : -120),
    dueAt,
    completedAt,
    approvalDueAt: isReported ? inMinutes(placed.approvalDueIn ?? template.approvalMinutes - reportedAgo) : undefined,
    approvalConclusion:
      status === 'passed' || status === 'failed'
        ? { result: status, approvedBy: personOf(uuid(store === 1 ? 9 : 24)), concludedAt: inMinutes(-reportedAgo / 2) }
        : undefined,
    cancellation: status === 'cancelled' ? { cancelledBy: personOf(uuid(9)), reason: 'Trùng việc' } : undefined,
    checklist: base.checklist.map((item, index) =>
      index < results && assigneeId ? withResult(item, assigneeId, actedAt) : item,
    ),
    history: [{ description: 'Tạo tự động theo lịch ca', occurredAt: inMinutes(-240) }],
    ...(handedOver && {
      handedOver,
      handover: {
        toSessionCode: sessionNow(locationId).code,
        progress: { itemsWithResult: results, totalItems: base.checklist.length, evidenceCount: results },
      },
    }),
    ...more,
  });
}
