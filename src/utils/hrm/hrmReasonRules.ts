import { z } from 'zod';

/** The minimum length of a reason, without the blanks around it. */
export const HRM_REASON_MIN = 10;

type Reason = string | null | undefined;

const lengthOf = (reason: Reason) => reason?.trim().length ?? 0;

/** Blanks count, too: the person has begun to type. */
export const isHrmReasonTouched = (reason: Reason): boolean => !!reason;
export const isHrmReasonValid = (reason: Reason): boolean => lengthOf(reason) >= HRM_REASON_MIN;
export const isHrmReasonTooShort = (reason: Reason): boolean => isHrmReasonTouched(reason) && !isHrmReasonValid(reason);

/** The error shown while a reason is being typed; none before the first character. */
export function hrmReasonLiveError(reason: Reason, min = HRM_REASON_MIN): string | undefined {
  const length = lengthOf(reason);
  return reason && length < min ? `Cần nhập thêm ${min - length} ký tự (tối thiểu ${min})` : undefined;
}

/** Checks a form's reason field and removes the blanks around the text. */
export const hrmReasonSchema = (label = 'Lý do', max = 500) =>
  z
    .string()
    .trim()
    .min(HRM_REASON_MIN, `${label} tối thiểu ${HRM_REASON_MIN} ký tự`)
    .max(max, `${label} tối đa ${max} ký tự`);
