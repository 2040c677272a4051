import { z } from 'zod';

/** A reason that is given says at least this much, without the blanks around it. */
export const HRM_REASON_MIN = 10;

type Reason = string | null | undefined;

const lengthOf = (reason: Reason) => reason?.trim().length ?? 0;

/** Blanks count as a beginning. */
export const isHrmReasonTouched = (reason: Reason): boolean => !!reason;
export const isHrmReasonValid = (reason: Reason): boolean => lengthOf(reason) >= HRM_REASON_MIN;
export const isHrmReasonTooShort = (reason: Reason): boolean => isHrmReasonTouched(reason) && !isHrmReasonValid(reason);

/** What is missing while the reason is being typed; nothing before the first character. */
export function hrmReasonLiveError(reason: Reason, min = HRM_REASON_MIN): string | undefined {
  const length = lengthOf(reason);
  return reason && length < min ? `Cần nhập thêm ${min - length} ký tự (tối thiểu ${min})` : undefined;
}

/** A reason field of a form; the form receives the text without the blanks around it. */
export const hrmReasonSchema = (label = 'Lý do', max = 500) =>
  z
    .string()
    .trim()
    .min(HRM_REASON_MIN, `${label} tối thiểu ${HRM_REASON_MIN} ký tự`)
    .max(max, `${label} tối đa ${max} ký tự`);
