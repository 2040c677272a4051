import { useEffect, useState } from 'react';
import { showToast } from '@/platform/toast';
import { uploadEvidence } from '@/services/hrm/uploadEvidence';
import { resultOf } from '@/services/hrm/useHrmSubmit';
import { getToastMessage } from '@/services/query/getToastMessage';
import { queryClient } from '@/services/query/queryClient';
import { joinQueries } from '@/services/query/joinQueries';
import { useSureWrite } from '@/services/query/useSureWrite';
import { currentUserId, useAuthStore } from '@/stores/useAuthStore';
import { roundDecimals } from '@/utils/decimals';
import type { HrmAttachmentDraft } from '@/utils/hrm/attachmentDrafts';
import { readHrmError } from '@/utils/hrm/hrmErrors';
import { useBusy } from '@/hooks/useBusy';
import { useIctToday } from '@/hooks/useIctToday';
import { useLatestRequest } from '@/hooks/useLatestRequest';
import { useShownPeriod } from '@/hooks/useShownPeriod';
import { isObjectEmpty } from '@/utils/validators';
import { useMyProfileQuery } from '../employees/useEmployeesQueries';
import { findFiledLeave, isSameLeave } from './findFiledLeave';
import { leaveDates } from './leaveRules';
import { requestLeaveEvidenceUploadUrl, type LeaveSubmission } from './leavesApi';
import {
  buildMonthlyRequests,
  changeSelection,
  fmtDays,
  monthlyMarkers,
  monthOffset,
  quotaRemaining,
  selectedDays,
  withoutDays,
  type DayPortion,
  type DaySelection,
} from './monthlyQuotaRules';
import {
  leavesKeys,
  useLeaveTypesQuery,
  useMyLeaveRequestsInfiniteQuery,
  useMyMonthlyLeaveQuotaQuery,
  useSubmitLeaveMutation,
} from './useLeavesQueries';

const NOTHING: DaySelection = {};
const OVER_LIMIT = new Error('The month doesn’t hold so many days');

/** One run of days, sent as one request. */
type Run = {
  body: LeaveSubmission;
  /** Checks the quota and uploads the photos, once for all runs of a press. Resolves to the photos' storage keys. */
  prepare: () => Promise<string[]>;
};

/** Why days couldn't be chosen or sent; cleared when other days are chosen. */
type Refusal = {
  isOverLimit?: boolean;
  /** The service wants these days to be confirmed as urgent. */
  isUrgent?: boolean;
  error?: string;
};

/** Fetches all requests of the employee, since their days can't be chosen again. */
function useAllRequests(employeeId: string | undefined) {
  const requests = useMyLeaveRequestsInfiniteQuery(employeeId, undefined, 100, { refetchOnMount: 'always' });
  const { hasNextPage, isFetching, isFetchNextPageError, fetchNextPage } = requests;
  const mayAsk = hasNextPage && !isFetching && !isFetchNextPageError;
  useEffect(() => {
    if (mayAsk) void fetchNextPage();
  }, [mayAsk, fetchNextPage]);
  return requests;
}

/** Days off of a type that is granted by the month: chosen on a calendar, sent as one request for each run of days. */
export function useMonthlyLeave(leaveTypeCode: string) {
  const today = useIctToday();
  const currentMonth = today.slice(0, 7);
  const [month, setMonth] = useShownPeriod(currentMonth);
  const [selections, setSelections] = useState<Readonly<Record<string, DaySelection>>>({});
  const [attachments, setAttachments] = useState<HrmAttachmentDraft[]>([]);
  const [refusal, setRefusal] = useState<Refusal>({});
  const addRefusal = (more: Refusal) => setRefusal((earlier) => ({ ...earlier, ...more }));
  const [isDone, setIsDone] = useState(false);

  const me = useMyProfileQuery();
  const types = useLeaveTypesQuery();
  const quotas = useMyMonthlyLeaveQuotaQuery(month);
  const requests = useAllRequests(me.data?.id);
  const { isError, ...state } = joinQueries(quotas, types, requests, me);
  const hasAllRequests = !requests.hasNextPage;
  const hasFailed = isError || requests.isFetchNextPageError;
  const isLoading = state.isLoading || (!hasFailed && !hasAllRequests);

  const type = types.data?.find(({ slug, quotaPeriod }) => slug === leaveTypeCode && quotaPeriod === 'month');
  const rowOf = (rows = quotas.data) => rows?.find((row) => row.leaveTypeCode === leaveTypeCode && row.month === month);
  const quota = rowOf();
  const selection = selections[month] ?? NOTHING;
  const remaining = quota ? quotaRemaining(quota) : null;
  const chosen = selectedDays(selection);
  const markers = monthlyMarkers(requests.data?.pages.flatMap(({ items }) => items) ?? [], type?.id ?? '', month);
  const isOver = remaining !== null && chosen > remaining;
  const clashes = Object.keys(selection).some((day) => markers[day]);
  const halfDayAllowed = type?.halfDayAllowed !== false;

  const { isBusy: isSending, run } = useBusy();
  const begin = useLatestRequest();
  const submit = useSubmitLeaveMutation({ showToastSuccess: false });
  const write = useSureWrite({
    prepare: ({ prepare }: Run) => prepare(),
    send: ({ body }, keys) => submit.mutateAsync({ ...body, ...(keys.length > 0 && { evidenceS3Keys: keys }) }),
    lookUp: ({ body }) => findFiledLeave(me.data?.id, body),
    isSame: (earlier, now) => isSameLeave(earlier.body, now.body),
  });
  const canSend =
    !!type &&
    remaining !== null &&
    chosen > 0 &&
    !isOver &&
    !clashes &&
    !isSending &&
    !isLoading &&
    !hasFailed &&
    (!type.evidenceRequired || attachments.length > 0);

  async function checkAndUpload(days: number) {
    const fresh = await quotas.refetch();
    const row = fresh.isError ? undefined : rowOf(fresh.data);
    if (!row) throw new Error('Không tải được dữ liệu. Vui lòng thử lại.');
    const free = quotaRemaining(row);
    if (free === null || days > free) throw OVER_LIMIT;
    return uploadEvidence(requestLeaveEvidenceUploadUrl, attachments);
  }

  /**
   * Sends one run of days after another, and resolves to the days that are left. With `isUnknown` some of these may
   * have arrived. Days that the service holds are unselected at once.
   */
  async function sendRuns(typeId: string, extras: Partial<LeaveSubmission>) {
    let prepared: Promise<string[]> | undefined;
    let left = selections;
    let answer: unknown;
    for (;;) {
      const rest = left[month] ?? NOTHING;
      const [next] = buildMonthlyRequests(rest, typeId);
      if (!next) return { left, isAllSent: true, answer };
      const prepare = () => (prepared ??= checkAndUpload(selectedDays(rest)));
      const outcome = await write.press({ body: { ...next, ...extras }, prepare });
      if (!outcome) return { left };
      if (!('error' in outcome)) {
        const { fromDate, toDate } = outcome.request.body;
        left = Object.fromEntries(
          Object.entries(left).map(([each, days]) => [each, withoutDays(days, fromDate, toDate)] as const),
        );
        setSelections(left);
      }
      const result = resultOf(outcome, ({ body }) => `Đơn nghỉ ${leaveDates(body)}`);
      if (outcome.kind === 'done') answer = outcome.answer;
      if (result.isSent) continue;
      const isOverLimit = 'error' in outcome && outcome.error === OVER_LIMIT;
      addRefusal({
        ...(isOverLimit ? { isOverLimit } : { error: result.message }),
        isUrgent: result.code === 'LEAVE_URGENT_CONFIRM_REQUIRED',
      });
      return { left, isUnknown: outcome.kind === 'unknown', earlier: result.isEarlier && result.message };
    }
  }

  async function send(confirmUrgent: boolean) {
    const isStillHere = begin();
    const { user } = useAuthStore.getState();
    addRefusal({ error: undefined });
    const { left, isUnknown, earlier, isAllSent, answer } = await sendRuns(
      type!.id,
      confirmUrgent ? { confirmUrgent } : {},
    );
    const unsent = selectedDays(left[month] ?? NOTHING);
    if (!isStillHere()) {
      const rest = isUnknown ? ', còn lại chưa rõ: xem lại đơn nghỉ khi có mạng' : '';
      const message = earlier || `Đã gửi ${fmtDays(chosen - unsent)}/${fmtDays(chosen)} ngày nghỉ${rest}.`;
      // Only tell the person who sent the days, not somebody who has signed in since.
      if (currentUserId() === user?.id)
        showToast({ type: unsent || earlier ? 'warning' : 'success', message, duration: 6000 });
      return;
    }
    if (!isAllSent) return;
    showToast({ type: 'success', icon: 'success', message: getToastMessage(answer, 'success') });
    setRefusal({});
    // If days of the other month are still selected, show that month instead of the success panel.
    const waiting = Object.keys(left).find((each) => each >= currentMonth && !isObjectEmpty(left[each]!));
    if (waiting) setMonth(waiting);
    else setIsDone(true);
  }

  const change = (day: string, portion: DayPortion | null) => {
    const result = changeSelection(selection, day, portion, remaining, halfDayAllowed);
    setSelections({ ...selections, [month]: result.selection });
    setRefusal({ isOverLimit: result.blocked });
  };
  const left = remaining === null ? null : Math.max(0, roundDecimals(remaining - chosen, 2));
  const show = (next: string) => () => {
    setMonth(next);
    setRefusal({});
  };
  const nextMonth = monthOffset(currentMonth, 1);

  return {
    title: quota?.leaveTypeName ?? type?.name ?? 'Loại nghỉ phép',
    state: { ...state, isLoading, isError: hasFailed, error: state.error ?? requests.error },
    hasQuota: !!quota && !!type,
    joinDate: me.data?.joinDate ?? undefined,
    today,
    month,
    quota,
    type,
    selection,
    markers,
    remaining,
    chosen,
    left,
    isOver,
    ...refusal,
    clashes,
    halfDayAllowed,
    attachments,
    setAttachments,
    isDone,
    isSending,
    canSend,
    change,
    /** Unselects a selected day. Any other is selected as a full day, or as a half day if no more is left. */
    press: (day: string) => {
      const takesHalf = halfDayAllowed && left !== null && left >= 0.5 && left < 1;
      change(day, selection[day] ? null : takesHalf ? 'half_morning' : 'full');
    },
    toPrevious: month === currentMonth ? undefined : show(currentMonth),
    toNext: month === currentMonth ? show(nextMonth) : undefined,
    toCurrent: show(currentMonth),
    submit: (confirmUrgent = false) => {
      if (!canSend) return;
      run(async () => {
        try {
          await send(confirmUrgent);
        } catch (failure) {
          addRefusal({ error: readHrmError(failure).message });
        } finally {
          // Not only after a success: an unanswered request may have arrived, or the quota may have changed.
          void queryClient.invalidateQueries({ queryKey: leavesKeys.root }, { cancelRefetch: false });
        }
      });
    },
  };
}

export type MonthlyLeave = ReturnType<typeof useMonthlyLeave>;
