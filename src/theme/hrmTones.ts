/*
 * Gives each tone its colours for icons, chip backgrounds, texts and fills, and holds the colours
 * of charts, grids, gradients and shadows. A status text from the services goes through
 * `ATTENDANCE_STATUS_TONE` to a tone, and the tone then picks one colour from each `TONE_` table.
 * Those tables are records over `HrmTone`, so a new tone doesn't compile until each has an entry
 * for it. Some colours come from `hrmPalette` and follow a change there; those written out as hex
 * values don't.
 */
import type { ViewStyle } from 'react-native';
import { hrmPalette } from './hrmPalette';
import { shadow } from './shadow';

/**
 * Not the palette's `primary` (#C2410C), which the brand texts and fills use: changing one leaves
 * the other as it is.
 */
const PRIMARY = '#F9660C';
const NAVY = '#001F3F';

export type HrmTone = 'brand' | 'neutral' | 'success' | 'warning' | 'danger' | 'info' | 'purple';

/**
 * Written out here, so a change in the palette doesn't reach the icons, even where the values are
 * equal now, as for neutral and success.
 */
export const TONE_ICON_COLOR: Record<HrmTone, string> = {
  brand: PRIMARY,
  neutral: '#3f484a',
  success: '#067A33',
  warning: '#B45309',
  danger: '#FF0021',
  info: '#00727A',
  purple: '#8936b6',
};

export const TONE_CHIP_BG: Record<HrmTone, string> = {
  brand: hrmPalette['primary-container'],
  neutral: hrmPalette['surface-container'],
  success: hrmPalette['success-container'],
  warning: hrmPalette['warning-container'],
  danger: hrmPalette['error-container'],
  info: hrmPalette['info-container'],
  purple: hrmPalette['tertiary-container'],
};

/**
 * Success, warning, danger and info take the strong variant of their colour. The amber that fills
 * a warning bar (#F59E0B) would be hard to read as text on the pale chip, so the text is #92400E.
 */
export const TONE_TEXT: Record<HrmTone, string> = {
  brand: hrmPalette.primary,
  neutral: hrmPalette['on-surface'],
  success: hrmPalette['success-strong'],
  warning: hrmPalette['warning-amber-strong'],
  danger: hrmPalette['error-strong'],
  info: hrmPalette['info-strong'],
  purple: hrmPalette.tertiary,
};

/** Fills: bars, dots, markers. */
export const TONE_SOLID: Record<HrmTone, string> = {
  brand: hrmPalette.primary,
  neutral: hrmPalette.outline,
  success: hrmPalette.success,
  warning: hrmPalette['warning-amber'],
  danger: hrmPalette.error,
  info: hrmPalette.info,
  purple: hrmPalette.tertiary,
};

export const HRM_OVERTIME_NAVY = '#1E488F';
export const HRM_OVERTIME_CHIP_BG = hrmPalette['info-container'];
export const HRM_CORRECTION_SLATE = '#455A64';
export const HRM_CORRECTION_CHIP_BG = hrmPalette['surface-container'];
export const HRM_PROFILE_NAVY = NAVY;
/** Row chevrons, unselected choices, icons of empty lists. */
export const HRM_NEUTRAL_ICON = '#B3B5BC';

/**
 * `selected` is `NAVY` at 14 % opacity, written out because a hex value can't be reused inside
 * `rgba()`: 1F is 31 and 3F is 63. It has to be changed together with `NAVY`.
 */
export const COVERAGE_CHART_COLOR = {
  area: PRIMARY,
  miss: '#C10016',
  working: '#FFD9C7',
  draftFill: '#FFF3EB',
  draftStroke: PRIMARY,
  zero: '#F59E0B',
  now: NAVY,
  selected: 'rgba(0,31,63,0.14)',
  baseline: '#bec8c9',
} as const;

/** A day of one employee in the month grid of team attendance. */
export const TEAM_MONTH_CELL_COLOR = {
  ok: '#BFE9CF',
  dang: PRIMARY,
  muon: '#F59E0B',
  thieu: '#F59E0B',
  vang: '#FF0021',
  nghi: '#D9B3F0',
  xep: '#E0E3E3',
  none: '#F2F4F4',
  today: NAVY,
} as const;

/** By the status text that the services send; an unknown status has no tone. */
export const ATTENDANCE_STATUS_TONE: Record<string, HrmTone> = {
  'Đã hoàn thành': 'success',
  'Đang làm': 'brand',
  'Đã xếp ca': 'neutral',
  'Nghỉ phép nửa ngày': 'warning',
  'Thiếu chấm ra': 'warning',
  'Vắng mặt không phép': 'danger',
  'Nghỉ phép cả ngày': 'purple',
};

/**
 * A new name needs an entry in both `HRM_GRADIENT` and `HRM_GRADIENT_GLOW`, or neither compiles.
 */
export type HrmGradientName = 'primary' | 'navy' | 'pay' | 'leave' | 'overtime' | 'success';

/**
 * `satisfies` rejects a gradient with fewer than two colours, while `as const` keeps the exact
 * tuples for the callers.
 */
export const HRM_GRADIENT = {
  primary: ['#B85E1A', PRIMARY],
  navy: [NAVY, '#0E2E66', '#1E488F'],
  pay: ['#004B50', '#007867', '#00A76F'],
  leave: ['#4A148C', '#7B1FA2'],
  overtime: ['#0E2E66', '#1E488F'],
  success: ['#024F4E', '#06908F'],
} as const satisfies Record<HrmGradientName, readonly [string, string, ...string[]]>;

/** One colour for each gradient: for the shadow of its hero card, and for icons and texts on white. */
export const HRM_GRADIENT_GLOW: Record<HrmGradientName, string> = {
  primary: PRIMARY,
  navy: NAVY,
  pay: '#00A76F',
  leave: '#7B1FA2',
  overtime: '#1E488F',
  success: '#06908F',
};

/** White tints for content laid on a gradient. */
export const HRM_GLASS = {
  fill: 'rgba(255,255,255,0.12)',
  border: 'rgba(255,255,255,0.16)',
  textStrong: '#FFFFFF',
  textSoft: 'rgba(255,255,255,0.72)',
  textFaint: 'rgba(255,255,255,0.55)',
} as const;

/**
 * After the colour come the offset down, opacity, blur and Android elevation.
 */
export const SHADOW_CARD = shadow('#191c1d', 1, 0.06, 3, 2);
export const SHADOW_CARD_EMPHASIS = shadow('#191c1d', 2, 0.1, 8, 4);
/** Placeholders have no shadow. */
export const SHADOW_SKELETON: ViewStyle = {};
/**
 * Builds a new object on each call, unlike the two constants above; without a colour the shadow is
 * navy.
 */
export const heroShadow = (color: string = NAVY) => shadow(color, 8, 0.28, 16, 8);
