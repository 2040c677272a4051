import type { ToastOptions } from '@/platform/toast';
import { getToastMessage } from '@/services/query/getToastMessage';
import { codeTable } from '@/utils/codeTable';
import { formatShiftWindow, formatVnDate, formatVnTime } from '@/utils/vietnamTime';
import { type ActionableShift, type ActiveShiftPart, type CheckoutSignal, resolveActivePart } from '../checkinWindow';
import { ATTENDANCE_KIND_LABEL } from '../shiftLabels';
import type { Shift } from '../shiftsApi';
import type { AttendanceOutcome } from './useAttendanceWrite';

export const SHIFT_TYPE_BADGE = codeTable({ overnight: 'Ca đêm', split: 'Ca gãy' });

export const partText = ({ index }: ActiveShiftPart): string => (index ? `Phần ${index}` : '');

/** Empty while the part's own hours aren't known. */
export const windowText = ({ markers, partMarkersKnown }: ActiveShiftPart): string =>
  partMarkersKnown ? formatShiftWindow(markers) : '';

/** Most shift names already begin with "Ca" (shift). */
const nameOf = ({ snapshot }: Shift) => `Ca ${(snapshot?.name || 'làm việc').replace(/^ca /i, '')}`;

export function expiredTitle(shift: Shift): string {
  const window = windowText(resolveActivePart(shift));
  return `${nameOf(shift)}${window && ` (${window})`} đã quá khung chấm công`;
}

export const staleTitle = (shift: Shift): string =>
  `${nameOf(shift)} hôm ${formatVnDate(shift.date).slice(0, 5)} thiếu chấm công ra — gửi đơn chỉnh công`;

/** Says when the check-in window opens; undefined once it is open, and for a check-out. */
export const notYetText = ({ mode, window: { phase, earliestMs } }: ActionableShift): string | undefined =>
  mode === 'check-in' && phase === 'before'
    ? `Chưa tới khung chấm công — mở lúc ${formatVnTime(new Date(earliestMs!).toISOString())}`
    : undefined;

/** What the person should know about a check-in or check-out now: too early, late, leaving early, perhaps overtime. */
export function bannersOf(offer: ActionableShift, signal?: CheckoutSignal): string[] {
  const { phase, lateMinutes } = offer.window;
  const notYet = notYetText(offer);
  return [
    ...(notYet ? [notYet] : []),
    ...(offer.mode === 'check-in' && phase === 'open_late'
      ? [`Bạn đang vào trễ ~${lateMinutes} phút — hệ thống sẽ ghi nhận đi muộn và báo quản lý`]
      : []),
    ...(signal?.earlyLeave ? [`Ra ca sớm ~${signal.earlyMinutes} phút — sẽ ghi nhận về sớm`] : []),
    ...(signal?.otCandidate ? [`Đã vượt giờ ca ~${signal.otMinutes} phút — có thể tính OT`] : []),
  ];
}

const ELSEWHERE = {
  notDone: 'Chưa chấm công được. Mở màn chấm công để thử lại.',
  unknown: 'Chưa rõ đã chấm công được hay chưa. Mở màn chấm công để kiểm tra.',
};

/** The toast for an attendance that ends while the person is on another screen. An accepted bypass shows its own. */
export function endElsewhere(outcome: AttendanceOutcome): ToastOptions | undefined {
  const { kind } = outcome;
  if (kind === 'accepted') {
    const { action } = outcome.attendance;
    return action && { type: 'success', message: `${ATTENDANCE_KIND_LABEL[action.mode]} thành công!` };
  }
  const message = kind === 'refused' ? `Chưa chấm công được: ${getToastMessage(outcome.error)}` : ELSEWHERE[kind];
  return { type: 'danger', message, duration: 6000 };
}
