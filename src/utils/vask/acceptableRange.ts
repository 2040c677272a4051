/*
 * Words a range whose bounds may each be missing, and tests values against it; a bound of 0
 * counts, since only null and undefined mean none.
 */
import type { VaskAcceptableRange } from './taskRecords';

type Range = VaskAcceptableRange | null | undefined;

/** "Vùng đạt: 2–8 °C" */
export function formatAcceptableRange(range: Range): string {
  const { min, max, unit } = range ?? {};
  const bounds = min != null && max != null ? `${min}–${max}` : min != null ? `từ ${min}` : max != null && `tới ${max}`;
  return bounds ? `Vùng đạt: ${bounds}${unit ? ` ${unit}` : ''}` : '';
}

/**
 * Both bounds are inclusive, and a missing range accepts every value.
 */
export const isWithinAcceptableRange = (value: number, range: Range): boolean =>
  !(range?.min != null && value < range.min) && !(range?.max != null && value > range.max);

/** "12.5 kg" */
export const measuredText = (value: number | string, unit: string | null | undefined): string =>
  unit ? `${value} ${unit}` : `${value}`;
