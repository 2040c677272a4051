import { z } from 'zod';
import { hrmReasonSchema } from '@/utils/hrm/hrmReasonRules';
import type { DelegationCreate, DelegationPatch, DelegationScope } from '../approvalsApi';

export const DELEGATION_SCOPES = ['all_types', 'specific_types'] as const satisfies readonly DelegationScope[];

/** Limit of the reason field; the service would accept more. */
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

/** The first error message of each field. */
export function fieldErrors<Field extends string>(error: z.ZodError | undefined): Partial<Record<Field, string>> {
  const found: Partial<Record<string, string>> = {};
  for (const { path, message } of error?.issues ?? []) found[String(path[0])] ??= message;
  return found as Partial<Record<Field, string>>;
}

/** The service expects UTC without milliseconds. */
const toUtcSeconds = (date: Date): string => date.toISOString().replace(/\.\d+Z$/, 'Z');

const DAY_MS = 86_400_000;
export const daysLater = (date: Date, days: number) => new Date(date.getTime() + days * DAY_MS);

/** A started day counts as a whole one. */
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

/** Sets the start. An end that would not be later moves to one day after the start. */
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

/** Whether the service's delegation is the one that was sent. The start, exact to the second, works like an id. */
export const isCreated = (held: Held, sent: DelegationCreate): boolean =>
  isSameInstant(held.startAt, sent.startAt) &&
  isSameInstant(held.endAt, sent.endAt) &&
  held.scope === sent.scope &&
  (held.delegateeId ?? sent.delegateeId) === sent.delegateeId;

export const isEdited = (held: DelegationPatch, sent: DelegationPatch): boolean =>
  isSameInstant(held.endAt, sent.endAt) && held.reason?.trim() === sent.reason;
