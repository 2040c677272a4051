import { isWithinAcceptableRange, measuredText } from './acceptableRange';
import type { VaskAcceptableRange } from './taskRecords';

/**
 * The result recorded for a checklist item: passed or not, or a measured number. Outcomes from the service fit this
 * type, too; with a number they also have `passed`.
 */
export type ItemResult = { passed: boolean } | { measuredValue: number };

export const isMeasured = (result: ItemResult): result is { measuredValue: number } =>
  'measuredValue' in result && result.measuredValue != null;

export const isSameResult = (one: ItemResult, other: ItemResult): boolean =>
  isMeasured(one)
    ? isMeasured(other) && one.measuredValue === other.measuredValue
    : !isMeasured(other) && one.passed === other.passed;

/** "Đạt", "12.5 kg" */
export const resultText = (result: ItemResult, unit: string | null | undefined): string =>
  isMeasured(result) ? measuredText(result.measuredValue, unit) : result.passed ? 'Đạt' : 'Không đạt';

/** Whether the item has passed, as far as the phone can tell: undefined for a number without a range. */
export const verdictOn = (result: ItemResult, range: VaskAcceptableRange | null | undefined): boolean | undefined =>
  isMeasured(result) ? (range ? isWithinAcceptableRange(result.measuredValue, range) : undefined) : result.passed;
