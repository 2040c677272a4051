import { z } from 'zod';
import { hrmReasonSchema } from '@/utils/hrm/hrmReasonRules';
import type { DelegationCreate, DelegationPatch, DelegationScope } from '../approvalsApi';

export const DELEGATION_SCOPES = ['all_types', 'specific_types'] as const satisfies readonly DelegationScope[];

/** The reason's field takes no more, though the service would. */
export const MAX_REASON = 200;

const instant = z.iso.datetime({ offset: true });

export const delegationCreateSchema = z
  .object({
    delegateeId: z.string().min(1, 'Chọn người nhận uỷ quyền.'),
    scope: z.enum(DELEGATION_SCOPES),
    requestTypeCodes: z.array(z.string().min(1)).optional(),
    startAt: instant,
    endAt: instant,
    reason: hrmReasonSchema(),
  })
  .refine(({ scope, requestTypeCodes }) => scope === 'all_types' || !!requestTypeCodes?.length, {
    path: ['requestTypeCodes'],
    message: 'Chọn ít nhất một loại đơn (hoặc Tất cả).',
  })
  .refine(({ startAt, endAt }) => Date.parse(endAt) > Date.parse(startAt), {
    path: ['endAt'],
    message: 'Ngày kết thúc phải sau ngày bắt đầu.',
  });

export const delegationEditSchema = z.object({
  endAt: instant.refine((endAt) => Date.parse(endAt) > Date.now(), 'Ngày kết thúc phải ở tương lai.'),
  reason: hrmReasonSchema(),
});

/** The first message about each field. */
export function fieldErrors<Field extends string>(error: z.ZodError | undefined): Partial<Record<Field, string>> {
  const found: Partial<Record<string, string>> = {};
  for (const { path, message } of error?.issues ?? []) found[String(path[0])] ??= message;
  return found as Partial<Record<Field, string>>;
}

/** As the service reads it: UTC, whole seconds. */
const toUtcSeconds = (date: Date): string => date.toISOString().replace(/\.\d+Z$/, 'Z');

const DAY_MS = 86_400_000;
export const daysLater = (date: Date, days: number) => new Date(date.getTime() + days * DAY_MS);

/** An opened day counts as one. */
export const periodDays = (start: Date, end: Date): number =>
  Math.max(0, Math.ceil((end.getTime() - start.getTime()) / DAY_MS));

export type DelegationFields = {
  delegateeId: string;
  /** In the order in which they were chosen. */
  typeCodes: readonly string[];
  allTypes: boolean;
  start: Date;
  end: Date;
  reason: string;
};

/** A start that reaches the end moves it along. */
export const withNewStart = (end: Date, start: Date): Pick<DelegationFields, 'start' | 'end'> => ({
  start,
  end: end > start ? end : daysLater(start, 1),
});

export const createBody = (fields: DelegationFields): DelegationCreate => ({
  delegateeId: fields.delegateeId,
  scope: fields.allTypes ? 'all_types' : 'specific_types',
  ...(!fields.allTypes && { requestTypeCodes: [...fields.typeCodes] }),
  startAt: toUtcSeconds(fields.start),
  endAt: toUtcSeconds(fields.end),
  reason: fields.reason.trim(),
});

export const editBody = (end: Date, reason: string): DelegationPatch => ({
  endAt: toUtcSeconds(end),
  reason: reason.trim(),
});

const isSameInstant = (one: string, other: string) =>
  Math.floor(Date.parse(one) / 1000) === Math.floor(Date.parse(other) / 1000);

type Held = Pick<DelegationCreate, 'startAt' | 'endAt' | 'scope'> & { delegateeId?: string | null };

/** Whether the service holds what a form has sent: a start to the second is as good as a number for the form. */
export const isCreated = (held: Held, sent: DelegationCreate): boolean =>
  isSameInstant(held.startAt, sent.startAt) &&
  isSameInstant(held.endAt, sent.endAt) &&
  held.scope === sent.scope &&
  (held.delegateeId ?? sent.delegateeId) === sent.delegateeId;

export const isEdited = (held: DelegationPatch, sent: DelegationPatch): boolean =>
  isSameInstant(held.endAt, sent.endAt) && held.reason?.trim() === sent.reason;
