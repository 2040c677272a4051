/*
 * Maps the codes of shifts, attendance and requests to Vietnamese labels, and many of them also to
 * a tone or an icon. Each row for `codeTables` is a pair, which it splits into two tables with the
 * same keys, so a label and its tone are edited in one place. Where the codes are a closed union,
 * `satisfies` makes the type check fail on a missing or misspelled one. Shift flags are an ordered
 * list instead, because `topShiftWarningFlag` relies on their order.
 */
import type { HrmIconName } from '@/components/hrm';
import type { HrmTone } from '@/theme/hrmTones';
import { codeTable, codeTables } from '@/utils/codeTable';
import type { CorrectionStatus, RegularizationType, ShiftApprovalType, ShiftSwapStatus } from './shiftRequestsApi';
import type { AttendanceKind, ShiftFlag, ShiftState } from './shiftsApi';

/** A tone for every code: a missing one fails the type check. */
type Tones<Code extends string> = Record<Code, readonly [label: string, tone: HrmTone]>;
/**
 * Like `Tones`, but the second half of the pair holds an icon together with the tone.
 */
type Visuals<Code extends string> = Record<Code, readonly [string, { icon: HrmIconName; tone: HrmTone }]>;

/**
 * The row `absent`, for example, gives 'Vắng không phép' in the first table and 'danger' in the
 * second. A state added to `ShiftState` needs a row here before the code compiles.
 */
export const [SHIFT_STATE_LABEL, SHIFT_STATE_TONE] = codeTables({
  scheduled: ['Đã xếp ca', 'neutral'],
  in_progress: ['Đang làm', 'info'],
  on_break: ['Đang nghỉ giải lao', 'info'],
  completed: ['Đã hoàn thành', 'success'],
  absent: ['Vắng không phép', 'danger'],
  missing_checkout: ['Thiếu chấm công ra', 'warning'],
  missing_part2: ['Thiếu ca phần 2', 'warning'],
  leave: ['Nghỉ phép cả ngày', 'neutral'],
  partial_leave: ['Nghỉ phép nửa ngày', 'neutral'],
  business_trip_full_day: ['Công tác cả ngày', 'neutral'],
  needs_review: ['Cần xem xét', 'warning'],
  cancelled: ['Đã huỷ', 'neutral'],
  bypass_pending: ['Chờ duyệt chấm công ngoại lệ', 'warning'],
} satisfies Tones<ShiftState>);

/**
 * Plain strings, so `includes` accepts any state, but the type check won't notice a misspelled
 * one. No state is in both lists, so checking in and checking out are never both offered by them.
 */
export const CHECK_IN_STATES: readonly string[] = ['scheduled', 'on_break'];
export const CHECK_OUT_STATES: readonly string[] = ['in_progress'];

/**
 * `key` must be a known `ShiftFlag`, but as the entries form a list, the type check doesn't notice
 * a flag that has none.
 */
export type ShiftFlagMeta = { key: ShiftFlag; label: string; tone: HrmTone };
/** In the order in which a shift's flags are shown. */
export const SHIFT_FLAG_META: readonly ShiftFlagMeta[] = [
  { key: 'late_check_in', label: 'Vào trễ', tone: 'warning' },
  { key: 'early_leave', label: 'Về sớm', tone: 'warning' },
  { key: 'potential_overtime', label: 'Có thể OT', tone: 'info' },
  { key: 'compliance_warning', label: 'Cảnh báo tuân thủ', tone: 'danger' },
  { key: 'bypass', label: 'Chấm ngoài KV', tone: 'warning' },
  { key: 'business_trip', label: 'Công tác', tone: 'info' },
  { key: 'auto_closed_part1', label: 'Tự đóng phần 1', tone: 'neutral' },
];

/** The most serious warning of a shift, if any. */
export function topShiftWarningFlag(
  flags: Readonly<Record<string, unknown>> | null | undefined,
): ShiftFlagMeta | undefined {
  // Walks the table, not the input, so the result keeps the table's order and unknown flags are
  // ignored. Null flags give an empty list and so no warning.
  const set = SHIFT_FLAG_META.filter(({ key }) => flags?.[key]);
  // With `late_check_in` and `compliance_warning` both set, the second wins although it stands
  // later, because danger is looked for first. Among equal tones the earlier entry wins, so
  // reordering the table changes the result.
  return set.find(({ tone }) => tone === 'danger') ?? set.find(({ tone }) => tone === 'warning');
}

/**
 * A new approval type also needs a branch in `decideShiftApproval`: the type check asks for a row
 * here, but there the type would end in the error of the default branch.
 */
export const [SHIFT_APPROVAL_TYPE_LABEL, SHIFT_APPROVAL_VISUAL] = codeTables({
  bypass: ['Chấm công ngoại lệ', { icon: 'location-outline', tone: 'warning' }],
  swap: ['Đổi ca', { icon: 'swap-horizontal-outline', tone: 'info' }],
  correction: ['Chỉnh công', { icon: 'create-outline', tone: 'brand' }],
  regularization: ['Điều chỉnh công', { icon: 'checkmark-done-outline', tone: 'success' }],
} satisfies Visuals<ShiftApprovalType>);

export const ATTENDANCE_KIND_LABEL = codeTable({ 'check-in': 'Vào ca', 'check-out': 'Ra ca' } satisfies Record<
  AttendanceKind,
  string
>);

/** The proofs that a bypass lacks, and why. */
export const BYPASS_LAYER_LABEL = codeTable({
  gps: 'Vị trí',
  qr: 'Mã tại chỗ (QR)',
  selfie: 'Ảnh chân dung',
});
/**
 * The reasons in `ShiftApprovalItem` are plain strings, so no type check ties these keys to them,
 * and a code without a label can turn up.
 */
export const BYPASS_FAILURE_REASON_LABEL = codeTable({
  missing_gps: 'không lấy được toạ độ',
  outside_area: 'ở ngoài phạm vi cho phép',
  missing_qr: 'không quét được mã',
  qr_location_mismatch: 'mã quét được không thuộc địa điểm của ca',
  missing_selfie: 'không có ảnh chân dung',
});

/**
 * `pending` means waiting for the manager here, after the colleague's answer has its own status.
 * Its tone is info, unlike the warning of `pending` in the corrections' table.
 */
export const [SHIFT_SWAP_STATUS_LABEL, SHIFT_SWAP_STATUS_TONE] = codeTables({
  pending_partner_response: ['Chờ đồng nghiệp phản hồi', 'warning'],
  pending: ['Chờ quản lý duyệt', 'info'],
  approved: ['Đã duyệt', 'success'],
  rejected: ['Bị từ chối', 'danger'],
  cancelled: ['Đã huỷ', 'neutral'],
  expired: ['Hết hạn', 'neutral'],
  race_cancelled: ['Đã huỷ (ca thay đổi)', 'neutral'],
} satisfies Tones<ShiftSwapStatus>);

/**
 * Regularizations have the same statuses, so these labels fit them too. `returned` is a warning
 * rather than a danger: the employee can still change the request and send it again.
 */
export const [CORRECTION_STATUS_LABEL, CORRECTION_STATUS_TONE] = codeTables({
  pending: ['Chờ duyệt', 'warning'],
  approved: ['Đã duyệt', 'success'],
  rejected: ['Bị từ chối', 'danger'],
  cancelled: ['Đã huỷ', 'neutral'],
  expired: ['Hết hạn', 'neutral'],
  returned: ['Bị trả lại', 'warning'],
} satisfies Tones<CorrectionStatus>);

export const REGULARIZATION_TYPE_LABEL = codeTable({
  absent_to_present: 'Vắng → có mặt',
  incomplete_validation: 'Bổ sung xác thực thiếu',
  full_day_business_trip: 'Công tác cả ngày',
  half_day_convert: 'Chuyển nửa ngày',
} satisfies Record<RegularizationType, string>);

/**
 * `CorrectionAuditEntry.action` is a plain string, so `Visuals<string>` checks only the shape of
 * the rows, not whether every action has one.
 */
export const [CORRECTION_AUDIT_ACTION_LABEL, CORRECTION_AUDIT_ACTION_VISUAL] = codeTables({
  submitted: ['Gửi đơn', { icon: 'paper-plane-outline', tone: 'info' }],
  approved: ['Đã duyệt', { icon: 'checkmark-circle-outline', tone: 'success' }],
  rejected: ['Bị từ chối', { icon: 'close-circle-outline', tone: 'danger' }],
  returned: ['Trả lại', { icon: 'arrow-undo-outline', tone: 'warning' }],
  cancelled: ['Đã huỷ', { icon: 'ban-outline', tone: 'neutral' }],
  resubmit: ['Sửa & gửi lại', { icon: 'refresh-outline', tone: 'brand' }],
  entry_applied: ['Áp dụng thay đổi', { icon: 'checkmark-done-outline', tone: 'success' }],
} satisfies Visuals<string>);
