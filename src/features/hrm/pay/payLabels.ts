/*
 * Turns the codes of the pay service into Vietnamese text, with the tones and icons that go with
 * them, and formats signed changes of pay, hours and days. The tables are built once, when the
 * module loads, and are then only read. Where a lookup may meet a code that has no entry, the
 * functions here fall back to a general text or to the raw code, so the user still sees something.
 */
import type { HrmIconName } from '@/components/hrm';
import type { HrmColorRole } from '@/theme/hrmPalette';
import type { HrmTone } from '@/theme/hrmTones';
import { codeTable, codeTables } from '@/utils/codeTable';
import { formatMoney } from '@/utils/money';
import type { AdjustmentStatus, AdjustmentType, OtDayType, PayPeriodStatus } from './payApi';

/** Shown beside cached figures while they are fetched again. */
export const RENEWING = 'Đang tải lại…';

/**
 * Each entry is a pair, and the two names take its halves in that order: first the text, then the
 * tone. The `satisfies` clause makes the type check fail when a status of the union has no entry.
 */
export const [PAY_PERIOD_STATUS_LABEL, PAY_PERIOD_STATUS_TONE] = codeTables({
  open: ['Đang mở', 'warning'],
  processing: ['Đang xử lý', 'info'],
  locked: ['Đã khoá', 'success'],
  closed: ['Đã đóng', 'neutral'],
} satisfies Record<PayPeriodStatus, readonly [string, HrmTone]>);

type Visual = { icon: HrmIconName; tone: HrmTone };

/**
 * Here the second half of the pair is an object, so the icon and the tone of a type come from one
 * lookup.
 */
export const [ADJUSTMENT_TYPE_LABEL, ADJUSTMENT_TYPE_VISUAL] = codeTables({
  overtime: ['Tăng ca', { icon: 'trending-up-outline', tone: 'warning' }],
  attendance: ['Ngày công', { icon: 'time-outline', tone: 'brand' }],
  leave: ['Nghỉ phép', { icon: 'sunny-outline', tone: 'purple' }],
  salary_grade: ['Cấp bậc lương', { icon: 'ribbon-outline', tone: 'info' }],
  bonus: ['Thưởng bù', { icon: 'add-circle-outline', tone: 'success' }],
  deduction: ['Khấu trừ', { icon: 'remove-circle-outline', tone: 'danger' }],
} satisfies Record<AdjustmentType, readonly [string, Visual]>);

/** An entry of a type that this version doesn't know. */
export const OTHER_ADJUSTMENT: Visual = { icon: 'swap-horizontal-outline', tone: 'neutral' };

export const [ADJUSTMENT_STATUS_LABEL, ADJUSTMENT_STATUS_TONE] = codeTables({
  pending: ['Chờ duyệt', 'info'],
  approved: ['Đã duyệt', 'success'],
  rejected: ['Đã từ chối', 'danger'],
} satisfies Record<AdjustmentStatus, readonly [string, HrmTone]>);

/**
 * Keyed by plain strings, not by a union, so the type check can't tell when an action is missing
 * here.
 */
export const ADJUSTMENT_AUDIT_ACTION = codeTable<string, Visual & { label: string }>({
  create: { label: 'Tạo bút toán', tone: 'neutral', icon: 'create-outline' },
  submit_approval: { label: 'Gửi duyệt', tone: 'info', icon: 'paper-plane-outline' },
  approve: { label: 'Đã duyệt', tone: 'success', icon: 'checkmark-outline' },
  reject: { label: 'Từ chối', tone: 'danger', icon: 'close-outline' },
});

export const OT_DAY_TYPE_LABEL = codeTable<OtDayType, string>({
  weekday: 'Ngày thường',
  weekend: 'Cuối tuần',
  holiday: 'Ngày lễ',
  pre_holiday: 'Trước lễ',
  post_holiday: 'Sau lễ',
  tet: 'Tết',
});

const DELTA_UNIT_LABEL = codeTable<string, string>({ h: 'giờ', day: 'ngày' });

/** "+200.000 ₫", "-1.5 ngày", "+5%"; 0 has no sign. */
export function formatDelta(value: number | null | undefined, unit: string | null | undefined): string {
  // Null and undefined give a dash, which keeps "no figure" apart from a real change of 0.
  if (typeof value !== 'number') return '—';
  const sign = value > 0 ? '+' : value < 0 ? '-' : '';
  // The sign is split from the size so that it can stand before the formatted amount: -2500 VND
  // becomes "-" and 2500, then "-2.500 ₫".
  const size = Math.abs(value);
  if (unit === 'VND') return `${sign}${formatMoney({ num: size, currency: '₫' })}`;
  if (unit === 'percent') return `${sign}${size}%`;
  // Adding the sign makes the number a string, so a 0 survives the filter: 0 with "h" gives "0
  // giờ". An unknown unit is shown as it came, as in "+3 ca", and a missing one is dropped
  // together with its space.
  return [sign + size, DELTA_UNIT_LABEL[unit ?? ''] ?? unit].filter(Boolean).join(' ');
}

export const deltaColor = (value: number): HrmColorRole =>
  value > 0 ? 'success-strong' : value < 0 ? 'error-strong' : 'on-surface';

/**
 * Several codes share each of these texts, so a change of wording here reaches all of them.
 */
const annual = 'Phép năm';
const sick = 'Nghỉ ốm';
const unpaid = 'Nghỉ không lương';
const maternity = 'Nghỉ thai sản';
const personal = 'Nghỉ việc riêng';

/** The pay service has codes of its own for the types of leave. */
const PAYSLIP_LEAVE_LABEL = codeTable<string, string>({
  AL: annual,
  annual,
  nghi_phep: annual,
  'phep-nam': annual,
  SL: sick,
  sick,
  nghi_om: sick,
  UL: unpaid,
  unpaid,
  nghi_khong_luong: unpaid,
  ML: maternity,
  maternity,
  nghi_thai_san: maternity,
  CL: personal,
  compassionate: personal,
  nghi_viec_rieng: personal,
});

/**
 * The match is exact, including case: "SL" gives "Nghỉ ốm", but "sl" isn't in the table and gives
 * the general "Nghỉ phép", as do null and an empty code.
 */
export const leaveLabel = (code: string | null | undefined): string => PAYSLIP_LEAVE_LABEL[code ?? ''] ?? 'Nghỉ phép';
