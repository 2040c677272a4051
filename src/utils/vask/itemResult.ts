import { isWithinAcceptableRange, measuredText } from './acceptableRange';
import type { VaskAcceptableRange } from './taskRecords';

/**
 * What somebody records for an item of a checklist: a mark, or a number. The outcomes that the service sends are results,
 * too: beside a number stands its verdict.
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

/** Whether the item has passed, as far as the phone can tell: nothing where a number has no range. */
export const verdictOn = (result: ItemResult, range: VaskAcceptableRange | null | undefined): boolean | undefined =>
  isMeasured(result) ? (range ? isWithinAcceptableRange(result.measuredValue, range) : undefined) : result.passed;
