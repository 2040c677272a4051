/*
 * Turns the codes of the leave service into Vietnamese labels, tones and icons, and a failed
 * cancellation into a message. The tables are built once when the module loads and are looked up
 * by code. For errors, `readLeaveError` first finds the code and message in the rejection, then
 * `cancelLeaveErrorMessage` prefers its own wording for the code, next the message found, and last
 * a general text.
 */
import type { HrmIconName } from '@/components/hrm';
import type { HrmTone } from '@/theme/hrmTones';
import { codeTable, codeTables } from '@/utils/codeTable';
import type { LeaveLedgerEntry, LeavePortion, LeaveState, LeaveType } from './leavesApi';

/**
 * `satisfies` makes the compiler demand a row for each `LeaveState`, so a new state can't be added
 * to the type without a label and a tone.
 */
export const [LEAVE_STATE_LABEL, LEAVE_STATE_TONE] = codeTables({
  draft: ['Nháp', 'neutral'],
  submitted: ['Đã gửi', 'info'],
  pending: ['Chờ duyệt', 'info'],
  approved: ['Đã duyệt', 'success'],
  rejected: ['Đã từ chối', 'danger'],
  cancelled_by_employee: ['Đã huỷ', 'neutral'],
  cancel_requested: ['Chờ duyệt huỷ', 'warning'],
  cancelled_after_approval: ['Đã huỷ sau duyệt', 'neutral'],
} satisfies Record<LeaveState, readonly [string, HrmTone]>);

/** A full day has no portion. */
export const LEAVE_PORTION_LABEL = codeTable<LeavePortion, string>({
  half_morning: 'Nửa ngày sáng',
  half_afternoon: 'Nửa ngày chiều',
});

export const PAY_SOURCE_LABEL = codeTable<NonNullable<LeaveType['paySource']>, string>({
  company: 'Hưởng lương công ty',
  social_insurance: 'BHXH chi trả',
  unpaid: 'Không lương',
});

export const LEAVE_LEDGER_TYPE_LABEL = codeTable<LeaveLedgerEntry['type'], string>({
  accrual: 'Tích luỹ',
  reserve: 'Giữ chỗ',
  release_reserve: 'Hoàn giữ chỗ',
  use: 'Khấu trừ',
  adjustment: 'Điều chỉnh',
  refund: 'Hoàn phép',
  carryover: 'Chuyển năm sau',
  expire: 'Hết hạn',
  init: 'Khởi tạo',
});

/**
 * One pair is shared by both slugs of a type, so its label and icon can't drift apart.
 */
type Slug = readonly [label: string, icon: HrmIconName];
const annual: Slug = ['Phép năm', 'sunny-outline'];
const sick: Slug = ['Nghỉ ốm', 'medkit-outline'];
const wedding: Slug = ['Nghỉ cưới', 'heart-outline'];
const bereavement: Slug = ['Nghỉ tang', 'flower-outline'];
const childWedding: Slug = ['Nghỉ con kết hôn', 'people-outline'];
const maternity: Slug = ['Nghỉ thai sản', 'happy-outline'];
const workInjury: Slug = ['Nghỉ tai nạn lao động', 'shield-outline'];
const unpaid: Slug = ['Nghỉ không lương', 'wallet-outline'];

/** The service knows each type by an English or a Vietnamese slug. */
const [LEAVE_TYPE_SLUG_LABEL, LEAVE_TYPE_SLUG_ICON] = codeTables<string, string, HrmIconName>({
  annual,
  phep_nam: annual,
  sick,
  nghi_om: sick,
  wedding,
  ket_hon: wedding,
  bereavement,
  tang_che: bereavement,
  child_wedding: childWedding,
  con_ket_hon: childWedding,
  maternity,
  thai_san: maternity,
  work_injury: workInjury,
  tai_nan_lao_dong: workInjury,
  unpaid,
  khong_luong: unpaid,
});
export { LEAVE_TYPE_SLUG_LABEL };

/**
 * A missing or unlisted slug gets the calendar, so callers always have an icon to draw.
 */
export const leaveIconFor = (slug: string | null | undefined): HrmIconName =>
  LEAVE_TYPE_SLUG_ICON[slug ?? ''] ?? 'calendar-outline';

/**
 * Codes listed here override whatever message came with the error.
 */
const LEAVE_CANCEL_ERROR_MESSAGE = codeTable({
  LEAVE_PAST_DATE_NOT_CANCELLABLE: 'Không thể huỷ đơn nghỉ đã qua ngày bắt đầu.',
  LEAVE_CANCEL_PAY_PERIOD_LOCKED: 'Không thể huỷ vì kỳ lương liên quan đã được chốt.',
});

type Told = { code?: string; message?: string };
/**
 * The details may sit on the error itself, under `error` or under `data.error`; `readLeaveError`
 * also looks under `response.data.error`.
 */
type Rejection = Told & { error?: Told | null; data?: { error?: Told | null } | null };

/** Reads the code and message of a failed leave request, wherever the error holds them. @public */
export function readLeaveError(rejection: unknown): Told {
  // A null rejection becomes an empty object, so the reads below give undefined instead of
  // throwing.
  const value = (rejection ?? {}) as Rejection & { response?: Pick<Rejection, 'data'> | null };
  // The first nested error found is taken whole: if it lacks a code, the code of a later one isn't
  // borrowed.
  const told = value.response?.data?.error ?? value.data?.error ?? value.error;
  // The order differs on purpose of the two fields: the outer code wins, but the nested message
  // does. `{ code: 'X', message: 'Lỗi' }` around a nested "Đã duyệt" gives "X" with "Đã duyệt".
  return { code: value.code ?? told?.code, message: told?.message ?? value.message };
}

/** What the person is told when a leave couldn't be cancelled. */
export function cancelLeaveErrorMessage(rejection: unknown): string {
  const { code, message } = readLeaveError(rejection);
  // `||` rather than `??`, so that an empty message also falls through to the general text.
  return LEAVE_CANCEL_ERROR_MESSAGE[code ?? ''] ?? (message || 'Huỷ đơn không thành công, vui lòng thử lại.');
}
