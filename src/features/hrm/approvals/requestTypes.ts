/*
 * Turns a request's type code into what the screens show: a label, and an icon with its colours.
 * Label and domain are found separately, the label by exact lookup and the domain by the first
 * matching pattern, but both normalize the code first. The look then follows from the domain.
 * Unknown codes get a label made from their own words, and the `other` look if no pattern fits.
 */
import type { HrmIconName } from '@/components/hrm';
import {
  HRM_CORRECTION_CHIP_BG,
  HRM_CORRECTION_SLATE,
  HRM_OVERTIME_CHIP_BG,
  HRM_OVERTIME_NAVY,
  TONE_CHIP_BG,
  TONE_ICON_COLOR,
  type HrmTone,
} from '@/theme/hrmTones';
import { codeTable } from '@/utils/codeTable';

type Code = string | null | undefined;

/** The service sends Vietnamese and English codes, with any capitals and separators. */
const normalized = (code: string) =>
  code
    .trim()
    .toLowerCase()
    .replace(/[\s-]+/g, '_');

/**
 * Keys must be in the form `normalized` produces, lower case with underscores, or they are never
 * found. An entry here sets the label alone; the icon depends on `DOMAINS`.
 */
const REQUEST_TYPE_LABEL = codeTable({
  nghi_phep: 'Nghỉ phép',
  tang_ca: 'Tăng ca',
  doi_ca: 'Đổi ca',
  dieu_chinh_cong: 'Điều chỉnh công',
  correction: 'Điều chỉnh công',
  dang_ky_cong: 'Đăng ký công',
  regularization: 'Đăng ký công',
  ho_so: 'Hồ sơ nhân sự',
  leave_request: 'Nghỉ phép',
  overtime_request: 'Tăng ca',
  shift_swap: 'Đổi ca',
  attendance_correction: 'Điều chỉnh công',
  attendance_regularization: 'Đăng ký công',
  attendance_exception: 'Chấm công ngoại lệ',
  leave_cancellation: 'Huỷ đơn nghỉ phép',
  payroll_adjustment: 'Điều chỉnh lương',
});

/**
 * `undefined`, `null` and `''` give “Đơn”, but a code of spaces passes that check and ends as an
 * empty label. Unlisted codes are made readable: `payroll_bonus` becomes “Payroll bonus”.
 */
export function requestTypeLabel(code: Code): string {
  if (!code) return 'Đơn';
  const key = normalized(code);
  const words = key.replaceAll('_', ' ');
  return REQUEST_TYPE_LABEL[key] ?? words.charAt(0).toUpperCase() + words.slice(1);
}

/** The service's name of the request's type, or else the app's label for its code. */
export const requestTypeTitle = (request: { requestTypeCode?: string; requestTypeName?: string | null }): string =>
  request.requestTypeName?.trim() || requestTypeLabel(request.requestTypeCode);

/**
 * `VISUAL` is a `Record` over this union, so a domain added here doesn't compile until it has a
 * look.
 */
export type RequestTypeDomain =
  'leave' | 'overtime' | 'swap' | 'correction' | 'regularization' | 'exception' | 'profile' | 'other';

/** Order matters: the first match counts. */
const DOMAINS: readonly (readonly [RegExp, RequestTypeDomain])[] = [
  [/tang_ca|overtime|(^|_)ot(_|$)/, 'overtime'],
  [/doi_ca|swap/, 'swap'],
  [/attendance_exception/, 'exception'],
  [/regulariz|dang_ky_cong/, 'regularization'],
  [/chinh_cong|correction/, 'correction'],
  [/nghi|leave|phep/, 'leave'],
  [/ho_so|profile/, 'profile'],
];

/**
 * A missing code is tested as `''`, which no pattern matches, hence `other`.
 * `regularization_correction` fits two patterns and gets `regularization`, which stands earlier.
 * `OT` becomes `ot` and matches as a whole word, while the `ot` in `hot_drink` has a letter before
 * it and doesn't.
 */
export function requestTypeDomain(code: Code): RequestTypeDomain {
  const key = normalized(code ?? '');
  return DOMAINS.find(([pattern]) => pattern.test(key))?.[1] ?? 'other';
}

export type RequestTypeVisual = { icon: HrmIconName; tone: HrmTone; iconColor: string; chipBg: string };

/**
 * Takes both colours from the tone. Overtime and correction spread the result and then override
 * the colours, so their `tone` no longer tells the icon's colour: use `iconColor` and `chipBg` to
 * draw it.
 */
const look = (icon: HrmIconName, tone: HrmTone): RequestTypeVisual => ({
  icon,
  tone,
  iconColor: TONE_ICON_COLOR[tone],
  chipBg: TONE_CHIP_BG[tone],
});

const VISUAL: Record<RequestTypeDomain, RequestTypeVisual> = {
  leave: look('sunny-outline', 'purple'),
  overtime: { ...look('time-outline', 'info'), iconColor: HRM_OVERTIME_NAVY, chipBg: HRM_OVERTIME_CHIP_BG },
  swap: look('swap-horizontal-outline', 'info'),
  correction: { ...look('create-outline', 'neutral'), iconColor: HRM_CORRECTION_SLATE, chipBg: HRM_CORRECTION_CHIP_BG },
  regularization: look('checkmark-done-outline', 'success'),
  exception: look('location-outline', 'warning'),
  profile: look('person-outline', 'info'),
  other: look('document-text-outline', 'neutral'),
};

/**
 * Returns a copy, so a caller that changes the result doesn't alter the shared table. Each call
 * therefore gives a new object, which matters if it is used as a hook dependency.
 */
export const requestTypeVisual = (code: Code): RequestTypeVisual => ({ ...VISUAL[requestTypeDomain(code)] });
