/*
 * Turns the raw plan of a day into the texts and tones shown for it: badge, calendar marker,
 * staffing lines and the chip of each item. All functions are pure and share a few helpers, which
 * filter items by job title and look up who is on shift. `planDayTone` ranks the possible states
 * of a day and `planDayBadge` words the result. Marker and staffing lines do not go through that
 * ranking, so a change to it leaves them as they are.
 */
import { joinWithDots } from '@/utils/joinWithDots';
import type {
  VaskPlanDay,
  VaskPlanItem,
  VaskPlanPerson,
  VaskPlanShift,
  VaskTaskPlan,
} from '@/utils/vask/operationRecords';
import { TASK_STATUS } from '@/utils/vask/taskCodes';
import { TASK_STATUS_LABEL, type VaskTone } from '@/utils/vask/taskLabels';
import { formatDayMonth } from './planPeriods';

// What the plan says of a day, for one job title or for all.

type Roster = VaskTaskPlan['lichCa'];
/**
 * Null, undefined and the empty string all mean no filter.
 */
type JobTitleId = string | null | undefined;

/**
 * Any other value of `loai` counts as a forecast.
 */
export const isMade = ({ loai }: Pick<VaskPlanItem, 'loai'>): boolean => loai === 'da_sinh';

/**
 * With a filter, items without job titles drop out too. Without one the day's own array is
 * returned, not a copy, so callers must not change it.
 */
export const filterPlanItems = ({ viec }: VaskPlanDay, jobTitleId: JobTitleId): VaskPlanItem[] =>
  jobTitleId ? viec.filter(({ chucDanhIds }) => chucDanhIds?.includes(jobTitleId)) : viec;

/** "22:00–06:00 (+1)" */
export const formatShift = ({ batDau, ketThuc, quaDem }: VaskPlanShift): string =>
  `${batDau || '?'}–${ketThuc || '?'}${quaDem ? ' (+1)' : ''}`;

/**
 * `||` also replaces an empty `moc`, not just a missing one.
 */
export const planItemTimeLabel = ({ chuKy, moc }: VaskPlanItem): string => joinWithDots(chuKy, moc || 'Cả ngày');

export const planAssigneeName = ({ nguoiNhan }: VaskPlanItem): string => nguoiNhan?.ten || 'Người được giao';

export function planItemStateLabel(item: VaskPlanItem): string {
  const { sinhVao, nguoiNhan } = item;
  if (!isMade(item)) return sinhVao ? `Dự kiến — tạo vào ${formatDayMonth(sinhVao)}` : 'Dự kiến';
  if (!nguoiNhan) return 'Việc chung';
  return nguoiNhan.ten ? `Đã giao: ${nguoiNhan.ten}` : 'Đã giao';
}

export type PlanChip = { text: string; tone: VaskTone | 'forecast' };

/** The state of an item. `stoppedForecast`: the item is forecast for a day on which work is suspended. */
export function stateChip(item: VaskPlanItem, stoppedForecast: boolean): PlanChip {
  const state = planItemStateLabel(item);
  // Comes before the forecast case: an item with a creation date would otherwise announce "tạo vào
  // 16/12" for a task that is marked as not created.
  if (stoppedForecast) return { text: 'Không tạo', tone: 'neutral' };
  if (!isMade(item)) return { text: state, tone: 'forecast' };
  const { trangThai: status, nguoiNhan } = item;
  // These two statuses would only repeat what the assignee part says. For "in_progress" with Lan
  // the text becomes "Đang làm · Đã giao: Lan".
  const isTold = status && status !== TASK_STATUS.UNASSIGNED && status !== TASK_STATUS.UPCOMING;
  const tone = status === TASK_STATUS.IN_PROGRESS ? 'success' : nguoiNhan ? 'info' : 'neutral';
  return { text: joinWithDots(isTold && TASK_STATUS_LABEL[status], state), tone };
}

const peopleOf = ({ nguoiCoCa }: VaskPlanDay, titleId: string): VaskPlanPerson[] =>
  nguoiCoCa.find(({ chucDanhId }) => chucDanhId === titleId)?.nguoi ?? [];

const titlesOf = (items: readonly VaskPlanItem[]): Set<string> =>
  new Set(items.flatMap(({ chucDanhIds }) => chucDanhIds ?? []));

type PlanDayKind = 'ngung' | 'trong' | 'loi' | 'chua_xep' | 'thieu_nguoi' | 'ok';

/**
 * The order matters: staffing is judged only once the day is known to have work and a readable
 * roster. Otherwise a day without a roster would be reported as having nobody on shift.
 */
export function planDayTone(day: VaskPlanDay, jobTitleId: JobTitleId, lichCa: Roster): PlanDayKind {
  const items = filterPlanItems(day, jobTitleId);
  if (day.ngung) return 'ngung';
  if (!items.length) return 'trong';
  if (lichCa === 'loi') return 'loi';
  if (!day.coLichCa) return 'chua_xep';
  const isShort = ({ chucDanhIds }: VaskPlanItem) => {
    const titles = jobTitleId ? [jobTitleId] : (chucDanhIds ?? []);
    // One person in any of the item's titles is enough. The length check is needed because `every`
    // is true for an empty list, which would make an item for anybody look short.
    return titles.length > 0 && titles.every((title) => !peopleOf(day, title).length);
  };
  return items.some(isShort) ? 'thieu_nguoi' : 'ok';
}

export type PlanDayBadge = { tone: 'ok' | 'red' | 'grey'; text: string };

export function planDayBadge(day: VaskPlanDay, jobTitleId: JobTitleId, lichCa: Roster): PlanDayBadge | undefined {
  switch (planDayTone(day, jobTitleId, lichCa)) {
    case 'ngung':
      return { tone: 'grey', text: 'Ngưng việc vận hành' };
    case 'chua_xep':
      return { tone: 'grey', text: 'Nhân sự chưa xếp ca' };
    case 'thieu_nguoi':
      return { tone: 'red', text: 'Chưa ai có ca' };
    case 'ok': {
      const titles = jobTitleId ? [jobTitleId] : [...titlesOf(day.viec)];
      // Counted by id, so somebody listed under two job titles counts once.
      const people = new Set(titles.flatMap((title) => peopleOf(day, title)).map(({ employeeId }) => employeeId));
      return { tone: 'ok', text: `${people.size} người có ca` };
    }
    // No badge here; an unreadable roster is reported by `planStaffingLines` instead.
    case 'trong':
    case 'loi':
      return undefined;
  }
}

type PlanStaffingLine = { key: string; text: string; red: boolean };

/** The people on shift for these items: a line for each of their job titles, not only for the one in the filter. */
export function planStaffingLines(
  day: VaskPlanDay,
  items: readonly VaskPlanItem[],
  titles: VaskTaskPlan['chucDanh'],
  lichCa: Roster,
): PlanStaffingLine[] {
  // Suspension is not checked, so a suspended day still lists who is on shift.
  if (lichCa === 'loi') return [{ key: 'loi', text: 'Chưa đọc được lịch ca', red: false }];
  if (!day.coLichCa) return [{ key: 'chua-xep', text: 'Nhân sự chưa xếp lịch ca ngày này', red: false }];
  // Lines come in the order of `titles`; an id that is missing there gets no line.
  const needed = titlesOf(items);
  return titles
    .filter(({ id }) => needed.has(id))
    .map(({ id, ten }) => {
      const people = peopleOf(day, id).map(
        ({ ten: name, ca: shifts }) => `${name || 'Chưa rõ tên'} ${(shifts ?? []).map(formatShift).join(', ')}`,
      );
      return people.length
        ? { key: id, text: `${ten}: ${people.join(', ')}`, red: false }
        : { key: id, text: `Chưa ai ${ten} có ca`, red: true };
    });
}

export type PlanDayMarker = { kind: 'real' | 'plan' | 'ngung'; text: string };

/** The marker below a day in the calendar. */
export function planDayMarker(day: VaskPlanDay, jobTitleId: JobTitleId): PlanDayMarker | undefined {
  // Checked before the items, so a suspended day is marked even when it has none.
  if (day.ngung) return { kind: 'ngung', text: 'ngưng' };
  const items = filterPlanItems(day, jobTitleId);
  // One created task makes the whole marker "real", but the number counts forecasts too: one of
  // each gives "real" with "2".
  return items.length ? { kind: items.some(isMade) ? 'real' : 'plan', text: `${items.length}` } : undefined;
}
