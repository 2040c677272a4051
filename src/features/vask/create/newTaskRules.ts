/*
 * Checks the two forms that create tasks, one from a work template and one written by hand, and
 * turns their values into the requests that `newWorkApi` sends. Values pass through a `...ToTest`
 * function, which drops what hidden fields hold, then through a zod schema, whose output goes to
 * `runOf` or `adhocTaskOf`. These two rely on that order: they convert dates and range texts
 * without checking them again.
 */
import { z } from 'zod';
import { formatClock, toIsoDay } from '@/utils/calendarDays';
import type { VaskWorkTemplate } from '@/utils/vask/operationRecords';
import { EVIDENCE_TYPE, TASK_CLOSING_METHOD, type TaskClosingMethod } from '@/utils/vask/taskCodes';
import { vaskReadableJobTitles } from '@/utils/vask/taskTexts';
import { buildVnIso } from '@/utils/vietnamTime';
import type { AdhocTask, WorkTemplateRun } from '../data/newWorkApi';

const { APPROVAL, AUTO } = TASK_CLOSING_METHOD;

/**
 * Minutes, counted from when the task is reported done. `EMPTY_RUN` starts with them.
 */
export const RUN_WORK_TEMPLATE_DEFAULT_APPROVAL_MINUTES = 120;
export const ADHOC_DEFAULT_APPROVAL_MINUTES = 120;

/**
 * Trimming comes before the length check, so a name of spaces alone fails, and the parsed value is
 * the trimmed one.
 */
const needed = (message: string) => z.string().trim().min(1, message);
// Optional, then refined: at a missing required date, zod would stop and never check the rules about the whole form.
const moment = (message: string) => z.date().optional().refine(Boolean, message);
/**
 * Refuses 0, negative and fractional minutes, but lets missing ones pass: `adhocTaskSchema`
 * demands them when an item closes by acceptance.
 */
const approvalMinutes = z.number().int().positive('Số phút phải lớn hơn 0').optional();
/**
 * `refine` rejects a missing date but leaves the type optional, which is why `dueAtOf` still tests
 * for undefined.
 */
const deadline = { dueDate: moment('Chọn ngày hoàn thành'), dueTime: moment('Chọn giờ hoàn thành') };

export const runWorkTemplateSchema = z.object({
  workTemplateId: z.string().min(1, 'Chọn công việc mẫu'),
  ...deadline,
  assigneeId: z.string().optional(),
  approvalDueAtMinutes: approvalMinutes,
});
type RunNowValues = z.infer<typeof runWorkTemplateSchema>;

export const EMPTY_RUN: RunNowValues = {
  workTemplateId: '',
  dueDate: undefined,
  dueTime: undefined,
  assigneeId: undefined,
  approvalDueAtMinutes: RUN_WORK_TEMPLATE_DEFAULT_APPROVAL_MINUTES,
};

/**
 * `Number` reads a blank text as 0, so a blank bound passes here and means "no bound". "2." passes
 * as 2, while "2,5" gives NaN and fails.
 */
const isNumber = (text: string) => Number.isFinite(Number(text));
/** Kept as it was typed: "2." may still become "2.5". */
const bound = z.string().refine(isNumber, 'Nhập một số, phần lẻ sau dấu chấm');

export const adhocChecklistItemSchema = z
  .object({
    name: needed('Cần tên đầu việc'),
    closingMethod: z.enum(TASK_CLOSING_METHOD),
    requiredEvidenceTypes: z.array(z.enum(EVIDENCE_TYPE)).min(1, 'Chọn ít nhất một loại bằng chứng'),
    acceptableRange: z
      .object({ min: bound, max: bound, unit: z.string().trim().max(20, 'Tối đa 20 ký tự').optional() })
      .optional(),
    important: z.boolean().optional(),
  })
  .superRefine(({ closingMethod, acceptableRange, important }, context) => {
    // One bound is enough: min "0" with max "" passes, as "0" is a text that isn't empty. Two
    // blank bounds fail, and so does a missing range.
    if (closingMethod === AUTO && !acceptableRange?.min.trim() && !acceptableRange?.max.trim())
      context.addIssue({
        code: 'custom',
        path: ['acceptableRange'],
        message: 'Đầu việc tự đóng cần khai điều kiện đạt (Từ hoặc Đến)',
      });
    // The closing method is a field of its own, so it can still be moved away from acceptance
    // after `withImportance` has set it.
    if (important && closingMethod !== APPROVAL)
      context.addIssue({
        code: 'custom',
        path: ['closingMethod'],
        message: 'Đầu việc quan trọng bắt buộc đóng theo nghiệm thu',
      });
  });
export type ChecklistItemValues = z.infer<typeof adhocChecklistItemSchema>;

/**
 * One such item is enough; an empty list gives false. The schema and `adhocToTest` share this
 * test, so the minutes are demanded exactly when they are kept.
 */
export const needsApproval = (items: readonly { closingMethod: TaskClosingMethod }[]) =>
  items.some(({ closingMethod }) => closingMethod === APPROVAL);

export const adhocTaskSchema = z
  .object({
    name: needed('Cần tên việc'),
    checklist: z.array(adhocChecklistItemSchema).min(1, 'Cần ít nhất một đầu việc'),
    ...deadline,
    assigneeId: z.string().optional(),
    eligibleJobTitleId: z.string().optional(),
    approvalDueAtMinutes: approvalMinutes,
  })
  .superRefine(({ assigneeId, eligibleJobTitleId, checklist, approvalDueAtMinutes }, context) => {
    // An empty string counts as not chosen. Having both is accepted, and `adhocTaskOf` then sends
    // only the person.
    if (!assigneeId && !eligibleJobTitleId)
      context.addIssue({
        code: 'custom',
        path: ['eligibleJobTitleId'],
        message: 'Chọn người chịu trách nhiệm, hoặc chọn chức danh cho diện chưa ai nhận',
      });
    if (needsApproval(checklist) && !approvalDueAtMinutes)
      context.addIssue({
        code: 'custom',
        path: ['approvalDueAtMinutes'],
        message: 'Có đầu việc nghiệm thu — cần khai hạn nghiệm thu',
      });
  });
export type AdhocValues = z.infer<typeof adhocTaskSchema>;

/**
 * A function, so that each new item gets its own evidence array. The item isn't valid yet: it
 * lacks a name, evidence and, as it closes by itself, a range.
 */
export const emptyAdhocChecklistItem = (): ChecklistItemValues => ({
  name: '',
  closingMethod: AUTO,
  requiredEvidenceTypes: [],
  acceptableRange: undefined,
  important: false,
});

/**
 * Starts with one item because the schema refuses an empty checklist. The minutes are filled in
 * already, but `adhocToTest` leaves them out until an item closes by acceptance.
 */
export const emptyAdhocTask = (): AdhocValues => ({
  name: '',
  checklist: [emptyAdhocChecklistItem()],
  dueDate: undefined,
  dueTime: undefined,
  assigneeId: undefined,
  eligibleJobTitleId: undefined,
  approvalDueAtMinutes: ADHOC_DEFAULT_APPROVAL_MINUTES,
});

/** Whether to ask for the acceptance deadline: yes, unless the template is known to close by itself. */
export const asksApprovalOfRun = (template?: VaskWorkTemplate): boolean => template?.closingMethod !== AUTO;

// Nobody can correct a hidden field, so its errors must not block the form: minutes that are no longer asked for are
// left out, and so are invalid bounds of a hidden range.

export const runToTest = (values: RunNowValues, template?: VaskWorkTemplate): RunNowValues => ({
  ...values,
  // A template that is no longer in the list isn't shown as chosen, either.
  workTemplateId: template?.id ?? '',
  approvalDueAtMinutes: asksApprovalOfRun(template) ? values.approvalDueAtMinutes : undefined,
});

const withoutHiddenFaults = (item: ChecklistItemValues): ChecklistItemValues => {
  const { closingMethod, acceptableRange: range } = item;
  // The range of an item that closes by itself is in view, so its faults must stay and be
  // reported.
  if (closingMethod === AUTO || !range) return item;
  const readable = (text: string) => (isNumber(text) ? text : '');
  // A readable bound survives: min "abc" and max "8" become "" and "8", and the 8 is still sent.
  return { ...item, acceptableRange: { ...range, min: readable(range.min), max: readable(range.max) } };
};
/**
 * Returns a copy. What is dropped here stays in `values`, so it is there again when the closing
 * method is switched back.
 */
export const adhocToTest = (values: AdhocValues): AdhocValues => ({
  ...values,
  checklist: values.checklist.map(withoutHiddenFaults),
  approvalDueAtMinutes: needsApproval(values.checklist) ? values.approvalDueAtMinutes : undefined,
});

/** "Quan trọng" (important) also makes the item close by acceptance. Switching it off doesn't change that back. */
export const withImportance = (important: boolean): Partial<ChecklistItemValues> =>
  important ? { important, closingMethod: APPROVAL } : { important };

/** The job titles that may take the template's task, by name. */
export function templateJobTitles(template?: VaskWorkTemplate): string {
  const names = template?.eligibleJobTitleNames;
  // An empty list of names counts like a missing one; both fall back to `eligibleJobTitles`.
  return names?.length ? names.join(', ') : vaskReadableJobTitles(template?.eligibleJobTitles);
}

/** A picked day and time are Vietnam's, whatever the phone's zone. */
const dueAtOf = ({ dueDate, dueTime }: Pick<RunNowValues, 'dueDate' | 'dueTime'>): string =>
  dueDate && dueTime ? buildVnIso(toIsoDay(dueDate), formatClock(dueTime)) : '';

/**
 * Expects values that the schema has accepted: without a day or a time, `dueAt` would be an empty
 * string.
 */
export const runOf = (tested: RunNowValues, locationId: string): WorkTemplateRun => ({
  workTemplateId: tested.workTemplateId,
  locationId,
  dueAt: dueAtOf(tested),
  assigneeId: tested.assigneeId || undefined,
  approvalDueMinutes: tested.approvalDueAtMinutes,
});

/**
 * A blank bound must not become 0, which `Number('')` would return: "" gives undefined, "0" gives
 * 0.
 */
const numberOf = (text: string) => (text.trim() ? Number(text) : undefined);

/**
 * A chosen person wins over a job title, which is then left undefined. A lone title is wrapped in
 * a list, as the request takes several.
 */
export const adhocTaskOf = (tested: AdhocValues, locationId: string): AdhocTask => ({
  name: tested.name,
  locationId,
  checklist: tested.checklist.map(({ acceptableRange: range, ...item }) => ({
    ...item,
    acceptableRange: range && { min: numberOf(range.min), max: numberOf(range.max), unit: range.unit || undefined },
  })),
  dueAt: dueAtOf(tested),
  assigneeId: tested.assigneeId || undefined,
  eligibleJobTitles: !tested.assigneeId && tested.eligibleJobTitleId ? [tested.eligibleJobTitleId] : undefined,
  approvalDueMinutes: tested.approvalDueAtMinutes,
});
