/*
 * Takes one overtime request from the pickers to the service. `formSchema` turns the values into a
 * submission, which `useFormFields` offers as `accepted` once it is valid; `useHrmSubmit` sends
 * it, with `findFiledOvertime` as the way to look up an earlier one. After a success `sent` holds
 * the request, and until then it is null.
 */
import { useState } from 'react';
import { z } from 'zod';
import { tellFailure } from '@/services/hrm/tellFailure';
import { useHrmSubmit } from '@/services/hrm/useHrmSubmit';
import { toIsoDay } from '@/utils/calendarDays';
import { useFormFields } from '@/hooks/useFormFields';
import { useIctToday } from '@/hooks/useIctToday';
import { useMyProfileQuery } from '../employees/useEmployeesQueries';
import { findFiledOvertime } from './findFiledOvertime';
import type { OtSubmission, OtType } from './overtimeApi';
import { otSubmitSchema, plannedHours, plannedTimes, type PickedTimes, writtenPlan } from './overtimeRules';
import {
  overtimeKeys,
  useActiveOtPolicyQuery,
  useMyOtQuotaQuery,
  useSubmitOvertimeMutation,
} from './useOvertimeQueries';

type Values = PickedTimes & { type: OtType; reason: string; backdateReason: string };

const EMPTY: Values = {
  date: null,
  type: 'after_shift',
  startTime: null,
  endTime: null,
  reason: '',
  backdateReason: '',
};

/**
 * ISO days sort as text, so "2025-03-09" comes before "2025-03-10". Today itself isn't past, and
 * neither is a day that hasn't been picked.
 */
const isBackdated = ({ date }: Values, today: string) => !!date && toIsoDay(date) < today;

/** Turns the form into a request. The reason for a past day is left out unless the day is past. */
const formSchema = (employeeId: string, today: string) =>
  z
    .custom<Values>()
    .transform((values): z.input<typeof otSubmitSchema> => ({
      employeeId,
      ...plannedTimes(values),
      type: values.type,
      reason: values.reason,
      ...(isBackdated(values, today) && values.backdateReason.trim() && { backdateReason: values.backdateReason }),
    }))
    .pipe(otSubmitSchema);

/** The form for the person's own overtime request. */
export function useOtCreateForm() {
  const me = useMyProfileQuery();
  const employeeId = me.data?.id;
  const policy = useActiveOtPolicyQuery(employeeId);
  const quota = useMyOtQuotaQuery({ refetchOnMount: 'always' }).data;
  // Follows the clock: after midnight, yesterday needs the reason for a past day.
  const today = useIctToday();
  // The schema depends on the employee and the day, so it is built anew at each render.
  const fields = useFormFields(formSchema(employeeId ?? '', today), EMPTY);
  const { values, accepted, check } = fields;
  const hours = plannedHours(values);
  const [sent, setSent] = useState<OtSubmission | null>(null);
  const submit = useSubmitOvertimeMutation();
  const { stage, press } = useHrmSubmit<OtSubmission, unknown, unknown>({
    rootKey: overtimeKeys.root,
    send: (submission) => submit.mutateAsync(submission),
    lookUp: findFiledOvertime,
    // Names the earlier request by its own plan, since the form may show other times by now.
    nameOf: (earlier) => `Đơn tăng ca ${writtenPlan(earlier)}`,
  });
  return {
    ...fields,
    me,
    policy,
    quota,
    hours,
    isBackdated: isBackdated(values, today),
    isSending: stage !== null,
    canSend: !!accepted && !!hours,
    sent,
    // Keeps `result.request`, the request that the result belongs to, rather than the current
    // values. Without a result nothing is stored or told.
    send: async () => {
      if (!check() || !accepted) return;
      const result = await press(accepted);
      if (result?.isSent) setSent(result.request);
      else if (result) tellFailure(result);
    },
  };
}

export type OtCreateForm = ReturnType<typeof useOtCreateForm>;
