import { z } from 'zod';

/** A required text; the blanks around it are removed. */
export const requiredReason = (label: string, max = 500) =>
  z.string().trim().min(1, `${label} là bắt buộc`).max(max, `${label} tối đa ${max} ký tự`);

const typedNumber = z
  .string()
  .transform((text) => (text.trim() ? Number(text) : NaN))
  .refine(Number.isFinite, 'Nhập một số');

export const measurementOutcomeSchema = z.object({ measuredValue: typedNumber });

/** How the person assigned to a remediation is going to fix what failed. */
export const remediationBlankFormSchema = z.object({
  description: requiredReason('Mô tả cách xử', 240),
  shortMethod: z.string().trim().max(240, 'Cách làm ngắn tối đa 240 ký tự').optional(),
  important: z.boolean(),
});

/** @public */
export const returnTaskConfirmSchema = z.object({ confirmed: z.literal(true) });
export const cancelTaskSchema = z.object({ reason: requiredReason('Lý do huỷ') });
export const evidenceCorrectionSchema = z.object({ reason: requiredReason('Lý do đính chính') });
export const deadlineExtensionSchema = z.object({
  newDueAt: z.string().min(1, 'Chọn hạn mới'),
  reason: requiredReason('Lý do dời hạn'),
});
