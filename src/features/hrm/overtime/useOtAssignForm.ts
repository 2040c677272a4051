/*
 * Carries the picked people, day, times and reason into one batch assignment. The selection is
 * kept apart from the form's values, so a change to it must be copied into `employeeIds`, or the
 * check would judge an older list. A press checks the fields and hands the accepted body to
 * `useSureWrite`; then the screen closes, a failure is told, or a sheet shows the result of each
 * employee. `findAssigned` serves to look up a request whose answer was lost.
 */
import { useState } from 'react';
import { z } from 'zod';
import { useHrmList } from '@/components/hrm';
import { useBackOnce } from '@/hooks/useBackOnce';
import { showToast } from '@/platform/toast';
import { tellFailure } from '@/services/hrm/tellFailure';
import { resultOf } from '@/services/hrm/useHrmSubmit';
import { useSureWrite } from '@/services/query/useSureWrite';
import { toIsoDay } from '@/utils/calendarDays';
import { unwrapHrmDetail } from '@/utils/hrm/hrmEnvelope';
import { isHrmReasonValid } from '@/utils/hrm/hrmReasonRules';
import { useDebounce } from '@/hooks/useDebounce';
import { useFormFields } from '@/hooks/useFormFields';
import { useNow } from '@/hooks/useNow';
import { type Selected, useSelected, useSelection } from '@/hooks/useSelection';
import type { Subordinate } from '../employees/employeesApi';
import { useMyProfileQuery, useSubordinatesInfiniteQuery } from '../employees/useEmployeesQueries';
import { useBatchResults } from '../useBatchResults';
import { findAssigned } from './findFiledOvertime';
import type { OtAssignment, OtAssignResult, OtType } from './overtimeApi';
import { otAssignSchema, plannedHours, plannedTimes, type PickedTimes, writtenPlan } from './overtimeRules';
import { useActiveOtPolicyQuery, useAssignOvertimeMutation, useTeamOtQuotasQuery } from './useOvertimeQueries';

type Values = PickedTimes & { employeeIds: readonly string[]; type: OtType; reason: string };

const EMPTY: Values = {
  employeeIds: [],
  date: null,
  type: 'after_shift',
  startTime: null,
  endTime: null,
  reason: '',
};

/**
 * The picked values become a request first and are checked only then, so the rules for dates,
 * times and number of employees live in `otAssignSchema` alone.
 */
const formSchema = z
  .custom<Values>()
  .transform((values): z.input<typeof otAssignSchema> => ({
    employeeIds: [...values.employeeIds],
    ...plannedTimes(values),
    type: values.type,
    reason: values.reason,
    skipBlocked: false,
  }))
  .pipe(otAssignSchema);

/** Keeps the people for their names: a search may have removed them from the list since. */
type Sent = { body: OtAssignment; people: Selected<Subordinate> };

/**
 * Refetches when the form opens, even if the cached data still counts as fresh.
 */
const ALWAYS = { refetchOnMount: 'always' } as const;

/** The form with which a manager assigns overtime to several employees. */
export function useOtAssignForm() {
  const me = useMyProfileQuery();
  const unit = me.data?.primaryAppointment?.orgUnit;
  const [search, setSearch] = useState('');
  const q = useDebounce(search.trim(), 300);
  const pages = useSubordinatesInfiniteQuery(me.data?.id, q ? { q } : undefined, undefined, ALWAYS);
  const list = useHrmList(pages, me);
  const policy = useActiveOtPolicyQuery(me.data?.id).data;

  const { values, errors, accepted, change, check } = useFormFields(formSchema, EMPTY);
  const selection = useSelection<Subordinate>();
  const selected = useSelected(selection);
  const now = useNow();
  // The quotas follow the month of the picked day, or the current month until one is picked: 10
  // March 2025 gives "2025-03".
  const period = toIsoDay(values.date ?? new Date(now)).slice(0, 7);
  const quotas = useTeamOtQuotasQuery(unit?.id, period, { ...ALWAYS, keepData: false });

  const leaveOnce = useBackOnce();
  const { show, sheet } = useBatchResults('Kết quả giao OT');
  const assign = useAssignOvertimeMutation();
  const write = useSureWrite<Sent, OtAssignResult | null, OtAssignResult>({
    send: async ({ body }) => unwrapHrmDetail((await assign.mutateAsync(body)).data),
    lookUp: ({ body }) => findAssigned(body),
  });

  // Must run after the selection has changed. `selected` belongs to the last render, so the ids
  // are read from `selection.now()` instead.
  const noteSelection = () => change({ employeeIds: [...selection.now().keys()] });
  const choose = (people: readonly Subordinate[]) => {
    selection.replace(people.map((each) => [each.id, each] as const));
    noteSelection();
  };

  async function send() {
    if (!check() || !accepted) return;
    const outcome = await write.press({ body: accepted, people: selected });
    if (!outcome) return;
    // The request that went through is an earlier one, not the values now in the form. The message
    // is therefore built from `outcome.request.body`, and the form stays open with the edits. With
    // 5 results of which 2 failed it says "3/5".
    if (outcome.kind === 'earlierInstead') {
      const { failed, results } = outcome.found;
      const whom = `${results.length - failed}/${results.length} nhân viên`;
      const message = `Lần gửi trước đã giao tăng ca ${writtenPlan(outcome.request.body)} cho ${whom}. Nội dung bạn vừa sửa chưa được gửi.`;
      return tellFailure({ message, isEarlier: true });
    }
    const result = resultOf(outcome);
    if (!result.isSent) return tellFailure(result);
    const { body, people } = outcome.request;
    const answer = 'found' in outcome ? outcome.found : 'answer' in outcome ? outcome.answer : null;
    // A missing answer is treated like one without failures: the write itself has succeeded, and
    // there are no single results to show.
    if (!answer?.failed) {
      // The toast of the mutation appears only when its answer arrives. A success that was found
      // by looking it up has had none, so it is shown here.
      if (outcome.kind === 'found')
        showToast({ type: 'success', icon: 'success', message: `Đã giao OT ${writtenPlan(body)}`, duration: 5000 });
      return void leaveOnce();
    }
    // Names come from the people sent with this request; the id stands in for a person who isn't
    // among them.
    show(
      answer.results.map(({ employeeId, success, error }) => ({
        id: employeeId,
        name: people.get(employeeId)?.fullName ?? employeeId,
        success,
        error: error?.message,
      })),
    );
  }

  return {
    unit,
    policy,
    period,
    quotas,
    search,
    setSearch,
    /** The search text that the list was fetched for. */
    searched: q,
    list,
    selection,
    selected,
    toggle: (employee: Subordinate) => {
      selection.toggle(employee.id, employee);
      noteSelection();
    },
    toggleAll: () => choose(selected.size === list.records.length ? [] : list.records),
    values,
    errors,
    change,
    hours: plannedHours(values),
    // Too many employees don't disable the button: that error is shown at the press.
    canSend:
      selected.size > 0 && !!values.date && !!values.startTime && !!values.endTime && isHrmReasonValid(values.reason),
    isSending: write.isBusy,
    send: () => void send(),
    /** Shows the result of each assignment if some have failed. */
    resultSheet: {
      ...sheet,
      // Replaces the sheet's own handler, so it has to call that one too. If `sheet.succeeded`
      // isn't set, the form stays open with its values.
      onClose: () => {
        sheet.onClose();
        if (sheet.succeeded) leaveOnce();
      },
    },
  };
}

export type OtAssignForm = ReturnType<typeof useOtAssignForm>;
