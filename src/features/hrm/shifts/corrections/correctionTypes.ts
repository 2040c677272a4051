/*
 * Defines the request types a form can offer and the Vietnamese texts that go with them. The base
 * list sets label, description, icon and evidence rule per type, and two variants for particular
 * forms are derived from it, so an edit to the base reaches them wherever they don't override that
 * property. The tables at the end are keyed by refusal code and by request status. All of it is
 * built once, when the module loads, and holds no state of a form.
 */
import type { HrmIconName } from '@/components/hrm';
import { codeTable, codeTables } from '@/utils/codeTable';
import type { HrmTone } from '@/theme/hrmTones';
import type { CorrectionStatus, RegularizationType } from '../shiftRequestsApi';

/** "time_fix" is a correction of recorded times; the others are regularizations. */
export type CorrectionTypeId = 'time_fix' | RegularizationType;

export type CorrectionTypeOption = {
  id: CorrectionTypeId;
  kind: 'correction' | 'regularization';
  label: string;
  desc: string;
  icon: HrmIconName;
  /**
   * `useCorrectionForm` doesn't read this flag itself: it hands the whole option to the caller's
   * `needsEvidence`, whose answer goes into `isComplete`.
   */
  evidenceRequired: boolean;
  /**
   * Left out in the base list. The derived lists set it together with `disabledNote`.
   */
  disabled?: boolean;
  /** Shown instead of the description while the type is disabled. */
  disabledNote?: string;
};

/**
 * `useCorrectionForm` finds the chosen type in its list by `id` and relies on a match, so a type
 * dropped here must not remain a possible form value.
 */
export const CORRECTION_TYPE_OPTIONS: readonly CorrectionTypeOption[] = [
  {
    id: 'time_fix',
    kind: 'correction',
    label: 'Sửa giờ chấm công',
    desc: 'Sửa sai sót giờ vào ca hoặc ra ca',
    icon: 'time-outline',
    evidenceRequired: false,
  },
  {
    id: 'absent_to_present',
    kind: 'regularization',
    label: 'Xác nhận có mặt',
    desc: 'Đi làm nhưng không chấm công vào ca được',
    icon: 'person-add-outline',
    evidenceRequired: true,
  },
  {
    id: 'incomplete_validation',
    kind: 'regularization',
    label: 'Bổ sung xác thực',
    desc: 'Thiếu GPS hoặc selfie khi vào ca',
    icon: 'shield-checkmark-outline',
    evidenceRequired: true,
  },
  {
    id: 'full_day_business_trip',
    kind: 'regularization',
    label: 'Công tác cả ngày',
    desc: 'Làm việc ngoài cửa hàng (không cần chọn Ca)',
    icon: 'briefcase-outline',
    evidenceRequired: true,
  },
  {
    id: 'half_day_convert',
    kind: 'regularization',
    label: 'Nghỉ nửa ngày',
    desc: 'Đổi cả ngày → nửa ngày làm',
    icon: 'partly-sunny-outline',
    evidenceRequired: false,
  },
];

/**
 * Copies each option and lays its overrides on top, keeping the order and leaving the base objects
 * untouched. A type without an entry spreads `undefined`, which adds nothing. For example,
 * `half_day_convert` in `OPTIONS_ON_BEHALF` gets a new `desc` but keeps its label, icon and
 * evidence rule.
 */
const changed = (changes: Partial<Record<CorrectionTypeId, Partial<CorrectionTypeOption>>>) =>
  CORRECTION_TYPE_OPTIONS.map((option) => ({ ...option, ...changes[option.id] }));

/** The types for a form that was opened from a shift, and is about that shift alone. */
export const OPTIONS_OF_FIXED_SHIFT = changed({
  full_day_business_trip: {
    disabled: true,
    disabledNote: 'Không dùng cho ca đã cố định — loại này dành cho ngày KHÔNG có ca xếp lịch.',
  },
});

export const OPTIONS_ON_BEHALF = changed({
  absent_to_present: { desc: 'NV đi làm nhưng không chấm công vào ca được' },
  full_day_business_trip: {
    desc: 'NV làm việc ngoài cửa hàng (không cần chọn Ca)',
    disabled: true,
    disabledNote: 'Tạo hộ đơn công tác cả ngày chưa mở trên mobile — nhân viên tự khai ở màn Đơn chỉnh công.',
  },
  half_day_convert: { desc: 'Đổi cả ngày thành nửa ngày làm' },
});

/** Texts for the refusals that employees can do something about, by the service's code. */
export const CORRECTION_ERROR_TEXT = codeTable({
  OUTSIDE_CORRECTION_WINDOW:
    'Quá thời hạn chỉnh công 7 ngày kể từ ngày ca làm việc. Vui lòng liên hệ HR Admin để mở khoá ngoại lệ.',
  PAY_PERIOD_LOCKED:
    'Kỳ lương của ca này đã được khoá nên không thể chỉnh công. Vui lòng liên hệ HR để xử lý bằng bút toán điều chỉnh.',
  CORRECTION_PENDING_EXISTS:
    'Đã có một đơn chỉnh công đang chờ duyệt cho ca này. Vui lòng đợi đơn cũ được xử lý trước khi gửi đơn mới.',
  REGULARIZATION_PENDING_EXISTS:
    'Đã có một đơn điều chỉnh công đang chờ duyệt cho ca/ngày này. Vui lòng đợi đơn cũ được xử lý trước khi gửi đơn mới.',
});

/**
 * The order inside each pair must match the destructuring: text first, tone second. `satisfies`
 * makes the compiler demand an entry for each status except `expired`, so a status added to
 * `CorrectionStatus` fails the type check until it gets one here.
 */
export const [REGULARIZATION_STATUS_LABEL, REGULARIZATION_STATUS_TONE] = codeTables({
  pending: ['Chờ duyệt', 'warning'],
  approved: ['Đã duyệt', 'success'],
  rejected: ['Bị từ chối', 'danger'],
  returned: ['Bị trả lại', 'warning'],
  cancelled: ['Đã huỷ', 'neutral'],
} satisfies Record<Exclude<CorrectionStatus, 'expired'>, readonly [string, HrmTone]>);
