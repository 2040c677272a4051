/*
 * Turns appointment and location records into steps for one timeline. Each kind of record has a
 * small adapter that picks its title, look and names, and both hand over to `toStep`, which works
 * out what they have in common. Days are compared as year-month-day strings, whose alphabetical
 * order is also their order in time. The final sort is stable, so entries of the same day keep the
 * order in which the two lists were put together.
 */
import type { HrmTimelineStep } from '@/components/hrm';
import { joinWithDots } from '@/utils/joinWithDots';
import { formatVnDate } from '@/utils/vietnamTime';
import { APPOINTMENT_CHANGE_KIND_LABEL } from '../employeeLabels';
import type { AppointmentHistoryEntry, LocationAssignmentEntry } from '../employeesApi';

export type AppointmentHistoryStep = { key: string; sortDate: string; step: HrmTimelineStep };

type Entry = AppointmentHistoryEntry | LocationAssignmentEntry;

/**
 * Cuts off any time. Otherwise '2025-03-05T00:00:00+07:00' would compare as later than
 * '2025-03-05', being the longer string. No time zone is converted: the day counts as written.
 */
const dayOf = (date?: string | null) => (date ?? '').slice(0, 10);

function effectiveStatusLabel({ effectiveFrom, effectiveTo }: Entry, today: string): string {
  // The last day still counts as in force, so an entry that ends today isn't over. This check
  // comes first, so an end in the past decides the label whatever the start is.
  if (effectiveTo && dayOf(effectiveTo) < today) return `Đã kết thúc ${formatVnDate(effectiveTo)}`;
  return dayOf(effectiveFrom) > today ? 'Sắp áp dụng' : 'Đang áp dụng';
}

/**
 * An entry that starts and ends on the same day isn't empty, and one without an end never is.
 */
const isEmptyRange = ({ effectiveFrom, effectiveTo }: Entry) =>
  !!effectiveTo && dayOf(effectiveTo) < dayOf(effectiveFrom);

type Look = Pick<HrmTimelineStep, 'tone' | 'icon'> & { title: string };

/**
 * `title` is only the fallback for a change kind that is missing or has no label; the rest of the
 * look is used as it is.
 */
function toStep(entry: Entry, key: string, { title, ...look }: Look, names: string[], today: string) {
  const { changeKind, effectiveFrom, reason } = entry;
  // The bare day serves both the sorting and the check for steps still to come; the formatted
  // `time` would not sort by date.
  const sortDate = dayOf(effectiveFrom);
  const step: HrmTimelineStep = {
    ...look,
    title: APPOINTMENT_CHANGE_KIND_LABEL[changeKind ?? ''] ?? title,
    subtitle: joinWithDots(...names, effectiveStatusLabel(entry, today), reason && `Lý do: ${reason}`),
    time: formatVnDate(effectiveFrom),
    pending: sortDate > today,
  };
  return { key, sortDate, step };
}

/**
 * The prefix in the key keeps an appointment and a location with the same id apart in the joined
 * list.
 */
const appointmentToStep = (entry: AppointmentHistoryEntry, today: string): AppointmentHistoryStep =>
  toStep(
    entry,
    `appt-${entry.id}`,
    entry.isPrimary
      ? { title: 'Bổ nhiệm chính', tone: 'brand', icon: 'briefcase-outline' }
      : { title: 'Kiêm nhiệm (bổ nhiệm phụ)', tone: 'info', icon: 'layers-outline' },
    [
      entry.jobTitleName || 'Chức danh (không xác định)',
      entry.jobLevelName || 'Cấp bậc (không xác định)',
      entry.orgUnitName || 'Đơn vị (không xác định)',
    ],
    today,
  );

const locationToStep = (entry: LocationAssignmentEntry, today: string): AppointmentHistoryStep =>
  toStep(
    entry,
    `loc-${entry.id}`,
    entry.isPrimary
      ? { title: 'Địa điểm làm việc chính', tone: 'success', icon: 'location-outline' }
      : { title: 'Tăng cường địa điểm', tone: 'warning', icon: 'swap-horizontal-outline' },
    [entry.locationName || 'Địa điểm (không xác định)'],
    today,
  );

/** Newest first, on the same day appointments before locations. Leaves out locations that ended before they began. */
export const historySteps = (
  appointments: readonly AppointmentHistoryEntry[],
  locations: readonly LocationAssignmentEntry[],
  today: string,
): AppointmentHistoryStep[] =>
  [
    ...appointments.map((entry) => appointmentToStep(entry, today)),
    ...locations.filter((entry) => !isEmptyRange(entry)).map((entry) => locationToStep(entry, today)),
  ].sort((a, b) => (a.sortDate < b.sortDate ? 1 : a.sortDate > b.sortDate ? -1 : 0));
