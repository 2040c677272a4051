/*
 * Collects the rules of event task sets as functions and schemas without any UI. A template goes
 * through `deadlineRowsOf` into editable rows, the schemas check them, `createFormBlockers` turns
 * failures into texts, and `initiationOf` builds the request from parsed input. `resolveDueAt`
 * computes both the deadline shown in a card and the one sent, so the two agree as long as both
 * use it. The rest ranks and filters tasks, and labels, completes or compares event times and
 * places.
 */
import { z } from 'zod';
import { codeTable } from '@/utils/codeTable';
import { combineDayTime } from '@/utils/calendarDays';
import type {
  VaskEventInitiation,
  VaskEventLocation,
  VaskEventTaskTemplateSet,
  VaskSuggestedDeadline,
} from '@/utils/vask/operationRecords';
import {
  EVENT_DEADLINE_ANCHOR,
  EVENT_LOCATION_TYPE,
  TASK_CLOSING_METHOD,
  TASK_STATUS,
  type EventDeadlineAnchor,
} from '@/utils/vask/taskCodes';
import type { VaskTask } from '@/utils/vask/taskRecords';
import { isSameTime, vaskParseMs } from '@/utils/vask/vaskTime';
import { isFinishedStatus } from '@/utils/vask/vaskUrgency';
import { formatVnDateTime } from '@/utils/vietnamTime';
import { unmetRules, type Tested } from '../create/formBlockers';

const { STORE, CUSTOMER_ADDRESS } = EVENT_LOCATION_TYPE;
const { BEFORE_EVENT, AFTER_EVENT, FIXED_TIME } = EVENT_DEADLINE_ANCHOR;
const { APPROVAL, AUTO } = TASK_CLOSING_METHOD;

/** Minutes from the report to the acceptance deadline, if the set suggests none. */
export const EVENT_SET_DEFAULT_APPROVAL_MINUTES = 120;

export const EVENT_LOCATION_TYPE_LABEL = codeTable<VaskEventLocation['type'], string>({
  store: 'Cửa hàng',
  customer_address: 'Địa điểm của khách',
});
/**
 * Also serves as the list of known anchors in `deadlineRowsOf`: an anchor without a label here
 * would be replaced by `before_event`.
 */
export const EVENT_DEADLINE_ANCHOR_LABEL = codeTable<EventDeadlineAnchor, string>({
  before_event: 'Trước giờ sự kiện',
  after_event: 'Sau giờ sự kiện',
  fixed_time: 'Giờ cố định',
});

// The tasks of a set

/** Overdue tasks come first, then those that wait for acceptance. */
export function eventSetTaskRank({ overdue, status }: Pick<VaskTask, 'overdue' | 'status'>): 0 | 1 | 2 {
  // A finished task gives up its priority even if it was late. One that is overdue and waits for
  // acceptance gets 0, not 1, because this check comes first.
  if (overdue && !isFinishedStatus(status)) return 0;
  return status === TASK_STATUS.PENDING_APPROVAL ? 1 : 2;
}
/**
 * Sorts a copy, since `sort` changes its array in place. Tasks of equal rank keep their order.
 */
export const sortEventSetTasks = (tasks: readonly VaskTask[]): VaskTask[] =>
  [...tasks].sort((one, other) => eventSetTaskRank(one) - eventSetTaskRank(other));

/** The tasks of a cancelled set that are still open. */
export const pendingDecisionTasks = (tasks: readonly VaskTask[]): VaskTask[] =>
  tasks.filter(({ status }) => !isFinishedStatus(status));

// Time and place

export const formatEventDateTime = (at?: string | null): string =>
  vaskParseMs(at) === undefined ? '—' : formatVnDateTime(at);

/**
 * Both fields may be missing, so a place can be in the list and still have nothing to match or
 * show.
 */
type Place = { id?: string | null; name?: string | null };

export function eventLocationLabel(location: VaskEventLocation, places: readonly Place[]): string {
  // `||` instead of `??`, so that an address of nothing but spaces falls back to the label, too.
  if (location.type === CUSTOMER_ADDRESS) return location.address?.trim() || EVENT_LOCATION_TYPE_LABEL.customer_address;
  // Without the check of `id`, a place that has none could match a location whose ID is missing as
  // well. A store that isn't found, or has no name, gets the general label.
  return places.find(({ id }) => id && id === location.locationId)?.name || EVENT_LOCATION_TYPE_LABEL.store;
}

/** Changes the day and keeps the time of day, to the minute. */
export const withEventDay = (time: Date | undefined, day: Date): Date => (time ? combineDayTime(day, time) : day);
/**
 * If the clock is chosen before the day, the event lands on today.
 */
export const withEventClock = (time: Date | undefined, clock: Date): Date => combineDayTime(time ?? new Date(), clock);

/** The place that a form shows and sends: a store that can't be chosen there is replaced by `shownId`. */
export const placeInForm = (
  location: VaskEventLocation,
  stores: readonly { id: string }[],
  shownId: string,
): VaskEventLocation =>
  location.type === STORE && !stores.some(({ id }) => id === location.locationId)
    ? { type: STORE, locationId: shownId }
    : location;

/** Replaces what the service left out with empty texts. */
export const toFormEventLocation = (location?: VaskEventLocation | null): VaskEventLocation =>
  location?.type === CUSTOMER_ADDRESS
    ? { type: CUSTOMER_ADDRESS, address: location.address ?? '' }
    : { type: STORE, locationId: location?.locationId ?? '' };

/** If no store is named, a form shows the first one, and sends it, too. */
export const withStore = (location: VaskEventLocation, firstId: string): VaskEventLocation =>
  location.type === STORE && !location.locationId ? { type: STORE, locationId: firstId } : location;

/**
 * A text to compare places by. The type in front of an address keeps it apart from a store's ID,
 * and spaces around the address don't count.
 */
const placeText = (location?: VaskEventLocation | null) => {
  const place = toFormEventLocation(location);
  return place.type === STORE ? place.locationId : `${place.type} ${place.address.trim()}`;
};

type Timing = { eventTime: string; eventLocation: VaskEventLocation };
/**
 * Times are compared as moments and not as texts: 11:00:07.321 UTC and 18:00:07+07:00 are the same
 * here, because stored times may lack the milliseconds.
 */
export const isSameTiming = (one: Timing, other: Timing): boolean =>
  isSameTime(one.eventTime, other.eventTime) && placeText(one.eventLocation) === placeText(other.eventLocation);

// Forms

export const eventLocationSchema = z.discriminatedUnion('type', [
  z.object({ type: z.literal(STORE), locationId: z.string().min(1, 'Chọn cửa hàng') }),
  z.object({ type: z.literal(CUSTOMER_ADDRESS), address: z.string().trim().min(1, 'Nhập địa điểm của khách') }),
]);
/**
 * Shared by the forms for starting and for editing, so both complain in the same words.
 */
const eventTime = z.date({ error: 'Chọn thời gian sự kiện' });

/**
 * Minutes, fixed time and acceptance deadline are optional in the object, because which of them is
 * required depends on the anchor and the closing method. The refinement after it enforces that.
 * `DeadlineRow` is inferred from this schema, so a change here reaches the cards and the request.
 */
export const taskDeadlineRowSchema = z
  .object({
    workTemplateId: z.string(),
    name: z.string(),
    closingMethod: z.enum(TASK_CLOSING_METHOD),
    anchor: z.enum(EVENT_DEADLINE_ANCHOR),
    offsetMinutes: z.number().int().min(0, 'Số phút không được âm').optional(),
    fixedTime: z.string().optional(),
    assigneeId: z.string().optional(),
    approvalDueMinutesAfterComplete: z.number().int().positive('Nhập số phút lớn hơn 0').optional(),
  })
  .superRefine(
    ({ anchor, offsetMinutes, fixedTime, closingMethod, approvalDueMinutesAfterComplete: minutes }, context) => {
      // The path ties the message to a field: the card looks its errors up by these names.
      const complain = (field: string, message: string) => context.addIssue({ code: 'custom', path: [field], message });
      // 0 is allowed and means that the task is due at the time of the event itself.
      if (anchor !== FIXED_TIME && !(offsetMinutes !== undefined && offsetMinutes >= 0))
        complain('offsetMinutes', 'Nhập số phút');
      // Minutes left over from another anchor neither help nor hurt here.
      if (anchor === FIXED_TIME && !fixedTime) complain('fixedTime', 'Chọn giờ cố định');
      // Covers only a missing number; `positive` above rejects 0 and less.
      if (closingMethod === APPROVAL && minutes === undefined)
        complain('approvalDueMinutesAfterComplete', 'Công việc đi đường nghiệm thu — nhập hạn nghiệm thu');
    },
  );
export type DeadlineRow = z.infer<typeof taskDeadlineRowSchema>;

/**
 * The check for an empty list reports at `taskDeadlines` itself, whereas a fault in a row has a
 * longer path with its index. `createFormBlockers` relies on this: before a set is chosen it
 * leaves out the first kind only.
 */
export const khoiTaoBoSuKienSchema = z.object({
  eventTaskTemplateSetId: z.string().min(1, 'Chọn bộ công việc mẫu theo sự kiện'),
  eventTime,
  eventLocation: eventLocationSchema,
  taskDeadlines: z.array(taskDeadlineRowSchema).min(1, 'Bộ chưa có công việc nào'),
});
type EventSetInput = z.infer<typeof khoiTaoBoSuKienSchema>;

/**
 * Editing a started set changes only its time and place, so the rows aren't checked again.
 */
export const suaThoiGianDiaDiemSchema = z.object({ eventTime, eventLocation: eventLocationSchema });
/**
 * Trimmed before the length is checked, so a reason of spaces is refused, and the parsed one has
 * no spaces around it.
 */
export const huyLanKhoiTaoSchema = z.object({ reason: z.string().trim().min(1, 'Nhập lý do huỷ') });

/** Templates may contain the number as text, or not at all: null must not become 0. */
function minutesOf(value: unknown): number | undefined {
  // Has to come before the conversion, because `Number(null)` and `Number('')` are both 0, which
  // would pass as a real deadline.
  if (value === null || value === undefined || value === '') return undefined;
  const minutes = Number(value);
  // Text that isn't a number gives undefined, so the form asks for it. Fractions are rounded
  // because the schema takes only whole minutes: 29.6 becomes 30.
  return Number.isFinite(minutes) ? Math.round(minutes) : undefined;
}

/** If the service leaves out the count, the tasks are counted. */
export const setSizeText = ({ taskCount, tasks }: VaskEventTaskTemplateSet): string =>
  `${taskCount ?? tasks?.length ?? '—'} công việc`;

/** The deadlines that a set suggests for its tasks. */
export const deadlineRowsOf = ({ tasks }: VaskEventTaskTemplateSet): DeadlineRow[] =>
  (tasks ?? []).map((task) => {
    // The suggestion may be null. An empty object then leaves all three fields undefined, and the
    // fallbacks below apply.
    const { anchor, offsetMinutes, fixedTime }: Partial<VaskSuggestedDeadline> = task.suggestedDeadline ?? {};
    // Unless the template says that the task closes by itself, it needs acceptance.
    const closingMethod = task.closingMethod === AUTO ? AUTO : APPROVAL;
    // An unknown or missing anchor becomes `before_event`, but missing minutes stay missing, so
    // that the person has to enter them. Only the acceptance deadline has a default. No assignee
    // is set: a new row belongs to nobody.
    return {
      workTemplateId: task.workTemplateId,
      name: task.name ?? '',
      closingMethod,
      anchor: anchor && anchor in EVENT_DEADLINE_ANCHOR_LABEL ? anchor : BEFORE_EVENT,
      offsetMinutes: minutesOf(offsetMinutes),
      // Some templates include the seconds.
      fixedTime: /^\d\d:\d\d/.exec(fixedTime ?? '')?.[0],
      approvalDueMinutesAfterComplete:
        closingMethod === APPROVAL
          ? (minutesOf(task.suggestedApprovalDueMinutesAfterComplete) ?? EVENT_SET_DEFAULT_APPROVAL_MINUTES)
          : undefined,
    };
  });

/**
 * `toISOString` throws on an invalid date, which huge offsets or unreadable times lead to.
 * Undefined lets a card go on rendering while such a value is in its field.
 */
const isoOf = (time: number): string | undefined =>
  Number.isNaN(new Date(time).getTime()) ? undefined : new Date(time).toISOString();

/** When a task of the set is due. A fixed time is on the day of the event, in the phone's time zone. */
export function resolveDueAt(
  { anchor, offsetMinutes, fixedTime }: Pick<DeadlineRow, 'anchor' | 'offsetMinutes' | 'fixedTime'>,
  event: Date,
): string | undefined {
  // The fixed time decides alone here, and the minutes are ignored even if they are filled in.
  if (anchor === FIXED_TIME) {
    if (!fixedTime) return undefined;
    const [hours = 0, minutes = 0] = fixedTime.split(':').map(Number);
    // Only the day is taken from the event: with an event on 5 March at 18:00, "07:30" gives 07:30
    // on 5 March. A fixed time later than the event stays on that day as well.
    return isoOf(new Date(event.getFullYear(), event.getMonth(), event.getDate(), hours, minutes).getTime());
  }
  if (offsetMinutes === undefined) return undefined;
  const distance = offsetMinutes * 60_000;
  // With an event at 18:00, 120 minutes give 16:00 before it and 20:00 after it.
  return isoOf(event.getTime() + (anchor === AFTER_EVENT ? distance : -distance));
}

/** What still prevents the set from being started. */
export const createFormBlockers = (
  tested: Tested,
  rows: readonly Pick<DeadlineRow, 'name'>[],
  hasSet: boolean,
): string[] =>
  unmetRules(
    {
      ...tested,
      error: tested.error && {
        issues: tested.error.issues.filter(({ path }) => hasSet || path.length > 1 || path[0] !== 'taskDeadlines'),
      },
    },
    ([list, index]) => list === 'taskDeadlines' && typeof index === 'number' && rows[index]?.name,
  );

/**
 * Expects parsed input, since `toISOString` needs a valid time. The store is a parameter of its
 * own because an event at a customer's address names none in its location.
 */
export function initiationOf(input: EventSetInput, locationId: string): VaskEventInitiation {
  const at = input.eventTime.toISOString();
  // Each row is sent with its settings and with the computed deadline. If none can be computed,
  // the time of the event is used, so `dueAt` is never left out. Acceptance minutes go along only
  // for tasks that need acceptance, and rows without an assignee add nothing to `assignments`.
  return {
    eventTaskTemplateSetId: input.eventTaskTemplateSetId,
    locationId,
    eventTime: at,
    eventLocation: input.eventLocation,
    taskDeadlines: input.taskDeadlines.map((row) => ({
      workTemplateId: row.workTemplateId,
      anchor: row.anchor,
      offsetMinutes: row.offsetMinutes,
      fixedTime: row.fixedTime,
      dueAt: resolveDueAt(row, input.eventTime) ?? at,
      approvalDueMinutesAfterComplete: row.closingMethod === APPROVAL ? row.approvalDueMinutesAfterComplete : undefined,
    })),
    assignments: input.taskDeadlines.flatMap(({ workTemplateId, assigneeId }) =>
      assigneeId ? [{ workTemplateId, assigneeId }] : [],
    ),
  };
}
