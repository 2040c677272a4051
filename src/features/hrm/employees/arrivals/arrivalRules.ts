/*
 * Turns the service's arrival data into what the screens show: ordered steps, Vietnamese labels, a
 * summary of a confirmation, date hints and sorted or filtered lists. `ARRIVAL_STEP_ORDER` drives
 * both the sorting and the labels, so a step code that isn't in it appears in neither. Days are
 * compared as YYYY-MM-DD text, whose alphabetical order is also the order in time. The functions
 * don't change their arguments, and just the two for date dialogs read the clock.
 */
import type { HrmIconName } from '@/components/hrm';
import type { HrmTone } from '@/theme/hrmTones';
import { fromIsoDay } from '@/utils/calendarDays';
import { codeTable } from '@/utils/codeTable';
import { joinWithDots } from '@/utils/joinWithDots';
import { formatVnDate, ictTodayIso } from '@/utils/vietnamTime';
import type {
  ArrivalConfirmation,
  ArrivalStep,
  ConfirmedArrival,
  ExpectedArrival,
  MissingDocument,
} from '../employeesApi';

/** Steps are shown in this order, whatever order the service sends them in. */
export const ARRIVAL_STEP_ORDER = ['account', 'restaurant_access', 'shift_generation'] as const;

/**
 * `incompleteStepLabels` looks up the codes of `ARRIVAL_STEP_ORDER` here, so a step added there
 * needs a label too.
 */
export const ARRIVAL_STEP_LABEL = codeTable({
  account: 'Tài khoản',
  restaurant_access: 'Quyền vào nhà hàng',
  shift_generation: 'Ca',
});

type StatusView = { text: string; tone: HrmTone; icon: HrmIconName };

export const ARRIVAL_STEP_STATUS_VIEW = codeTable<ArrivalStep['status'], StatusView>({
  done: { text: 'xong', tone: 'success', icon: 'checkmark-circle-outline' },
  pending: { text: 'chưa làm', tone: 'warning', icon: 'time-outline' },
  running: { text: 'đang xử lý', tone: 'info', icon: 'sync-outline' },
  failed: { text: 'lỗi', tone: 'danger', icon: 'alert-circle-outline' },
});

/**
 * Collects the steps code by code, which drops unknown codes and null entries but keeps two steps
 * with the same code side by side.
 */
export const sortArrivalSteps = (steps?: readonly ArrivalStep[] | null): ArrivalStep[] =>
  ARRIVAL_STEP_ORDER.flatMap((code) => (steps ?? []).filter((each) => each?.step === code));

/** Why a step isn't finished yet. */
export const stepReasonText = ({ status, detail }: ArrivalStep): string | undefined =>
  detail && (status === 'pending' || status === 'running')
    ? detail.replace(/\d{4}-\d\d-\d\d/g, (day) => formatVnDate(day))
    : undefined;

/**
 * A code given twice is named once. The result is empty if none of the codes is known, and
 * `summarizeConfirmed` takes that as no step to report.
 */
export const incompleteStepLabels = (codes?: readonly string[] | null): string =>
  ARRIVAL_STEP_ORDER.filter((code) => codes?.includes(code))
    .map((code) => ARRIVAL_STEP_LABEL[code])
    .join(', ');

export type ConfirmSummary = { tone: 'success' | 'warning'; headline: string; note?: string };

/**
 * Incomplete steps outrank the rest: the warning takes over the headline, and the usual headline
 * moves to the start of the note.
 */
export function summarizeConfirmed(answer: ArrivalConfirmation): ConfirmSummary {
  const { alreadyConfirmed, incompleteSteps, steps, status } = answer;
  const labels = incompleteStepLabels(incompleteSteps);
  const headline = alreadyConfirmed ? 'Đã được xác nhận từ trước' : 'Đã xác nhận đến làm';
  if (labels)
    return {
      tone: 'warning',
      headline: 'Chưa hoàn tất',
      note: `${headline}. Chưa xong: ${labels}. Bộ phận nhân sự đã được báo để xử lý.`,
    };
  // `every` is true for an empty list, so the length is checked first. If the steps are absent or
  // the status isn't `active`, the summary is still a success, but without the promise that
  // everything is ready.
  const isReady = !!steps?.length && steps.every((step) => step?.status === 'done') && status === 'active';
  return {
    tone: 'success',
    headline,
    note: isReady
      ? 'Hồ sơ đã sang Đang làm việc. Tài khoản, vai trò mặc định, quyền vào nhà hàng và ca đã sẵn sàng; người mới đăng nhập được tại cửa hàng.'
      : undefined,
  };
}

/**
 * Cuts a timestamp to its day without converting time zones: '2025-03-05T00:00:00+07:00' becomes
 * '2025-03-05'. An empty string becomes undefined.
 */
const dayOf = (date?: string | null) => date?.slice(0, 10) || undefined;

/**
 * `day` must be a bare YYYY-MM-DD, since it is compared as it is. Without a join date there is
 * nothing to differ from, so the answer is false.
 */
export const isArrivalOffEffectiveDate = ({ joinDate }: Pick<ExpectedArrival, 'joinDate'>, day: string): boolean =>
  !!joinDate && dayOf(joinDate) !== day;

export const describeMissingDocument = ({ assigneeName, dueDate }: MissingDocument): string =>
  joinWithDots(assigneeName && `Phụ trách: ${assigneeName}`, dueDate && `Hạn ${formatVnDate(dueDate)}`);

/** Today in Vietnam as a date in the phone's own time zone, the only one that date dialogs know. */
function ictTodayAt(hours: number, minutes: number, seconds: number): Date {
  const date = fromIsoDay(ictTodayIso());
  date.setHours(hours, minutes, seconds);
  return date;
}
/**
 * Noon is far from both midnights, so a clock change of an hour can't move the date to another
 * day.
 */
export const ictTodayAsLocalDate = () => ictTodayAt(12, 0, 0);
export const ictTodayEndAsLocalDate = () => ictTodayAt(23, 59, 59);

/** `userId` is the signed-in person's user id, not their employee id, since `confirmedBy` holds user ids. */
export const onlyConfirmedBy = (
  arrivals: readonly ConfirmedArrival[],
  userId?: string | number | null,
): ConfirmedArrival[] =>
  arrivals.filter(
    ({ confirmedBy }) =>
      userId == null || userId === '' || (confirmedBy != null && String(confirmedBy) === String(userId)),
  );

/** Today's first, then later ones, then overdue ones (the longest overdue first), then those without a day. */
export function sortExpectedArrivals<T extends Pick<ExpectedArrival, 'joinDate'>>(
  arrivals: readonly T[],
  today: string,
): T[] {
  // The sort key is a rank followed by the day. If today is 2025-03-05, that day gives '0
  // 2025-03-05', the next '1 2025-03-06', and 20 February '2 2025-02-20'. A bare '3' comes after
  // them all.
  const placeOf = ({ joinDate }: T) => {
    const day = dayOf(joinDate);
    if (!day) return '3';
    return `${day === today ? 0 : day > today ? 1 : 2} ${day}`;
  };
  // `sort` works in place, so it gets a copy and the caller's list keeps its order.
  return [...arrivals].sort((a, b) => (placeOf(a) < placeOf(b) ? -1 : placeOf(a) > placeOf(b) ? 1 : 0));
}
