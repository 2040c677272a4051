import { useEffect, useState } from 'react';
import { queryClient } from '@/services/query/queryClient';
import { joinQueries } from '@/services/query/joinQueries';
import { useSureWrite } from '@/services/query/useSureWrite';
import { roundDecimals } from '@/utils/decimals';
import type { HrmAttachmentDraft } from '@/utils/hrm/attachmentDrafts';
import { readHrmError } from '@/utils/hrm/hrmErrors';
import { useBusy } from '@/utils/useBusy';
import { useNewest } from '@/utils/useNewest';
import { ictTodayIso } from '@/utils/vietnamTime';
import { useMyProfileQuery } from '../employees/useEmployeesQueries';
import { uploadEvidence } from '../uploadEvidence';
import { resultOf } from '../useHrmSending';
import { findFiledLeave } from './findFiledLeave';
import { requestLeaveEvidenceUploadUrl, type LeaveSubmission } from './leavesApi';
import {
  buildMonthlyRequests,
  changeSelection,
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

/** Every request of the employee: their days can't be chosen again. */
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
  const [currentMonth] = useState(() => ictTodayIso().slice(0, 7));
  const [month, setMonth] = useState(currentMonth);
  const [selections, setSelections] = useState<Readonly<Record<string, DaySelection>>>({});
  const [attachments, setAttachments] = useState<HrmAttachmentDraft[]>([]);
  const [isOverLimit, setIsOverLimit] = useState(false);
  const [error, setError] = useState<string | null>(null);
  /** The service wants an urgent leave confirmed: for these days, no others. */
  const [isUrgent, setIsUrgent] = useState(false);
  const [isDone, setIsDone] = useState(false);

  const me = useMyProfileQuery();
  const types = useLeaveTypesQuery();
  const quotas = useMyMonthlyLeaveQuotaQuery(month, { refetchOnMount: 'always' });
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
  const begin = useNewest();
  const submit = useSubmitLeaveMutation();
  const write = useSureWrite<LeaveSubmission, unknown, unknown>({
    send: (body) => submit.mutateAsync(body),
    lookUp: (body) => findFiledLeave(me.data?.id, body),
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

  /** Sends one run of days after another; answers whether all went well. The days of an accepted one are let go at once. */
  async function sendRuns(typeId: string, extras: Partial<LeaveSubmission>): Promise<boolean> {
    let left = selections;
    for (;;) {
      const [next] = buildMonthlyRequests(left[month] ?? NOTHING, typeId);
      if (!next) return leaveOrGoOn(left);
      const body = { ...next, ...extras };
      const outcome = await write.press(body);
      if (!outcome) return false;
      // A run whose answer was lost at an earlier press, and which the service doesn't hold: it is still to be sent.
      if (outcome.kind === 'notDone' && outcome.request !== body) continue;
      const result = resultOf(outcome);
      if (!result.isSent) {
        setIsUrgent(result.code === 'LEAVE_URGENT_CONFIRM_REQUIRED');
        setError(result.message);
        return false;
      }
      const { fromDate, toDate } = outcome.request;
      left = Object.fromEntries(
        Object.entries(left).map(([each, days]) => [each, withoutDays(days, fromDate, toDate)] as const),
      );
      setSelections(left);
    }
  }

  /** Days chosen in the other month are shown rather than forgotten behind the good news. */
  function leaveOrGoOn(left: typeof selections): boolean {
    const waiting = Object.keys(left).find((each) => Object.keys(left[each]!).length > 0);
    setIsUrgent(false);
    if (waiting) setMonth(waiting);
    else setIsDone(true);
    return true;
  }

  async function send(confirmUrgent: boolean) {
    const isStillHere = begin();
    setError(null);
    const fresh = await quotas.refetch();
    if (!isStillHere()) return;
    const row = fresh.isError ? undefined : rowOf(fresh.data);
    if (!row) return setError('Không tải được dữ liệu. Vui lòng thử lại.');
    const free = quotaRemaining(row);
    if (free === null || chosen > free) return setIsOverLimit(true);
    const keys = await uploadEvidence(requestLeaveEvidenceUploadUrl, attachments);
    if (!isStillHere()) return;
    await sendRuns(type!.id, {
      ...(keys.length > 0 && { evidenceS3Keys: keys }),
      ...(confirmUrgent && { confirmUrgent }),
    });
  }

  const change = (day: string, portion: DayPortion | null) => {
    const result = changeSelection(selection, day, portion, remaining, halfDayAllowed);
    setSelections({ ...selections, [month]: result.selection });
    setIsOverLimit(result.blocked);
    setError(null);
    setIsUrgent(false);
  };
  const left = remaining === null ? null : Math.max(0, roundDecimals(remaining - chosen, 2));
  const show = (next: string) => () => {
    setMonth(next);
    setIsOverLimit(false);
    setError(null);
    setIsUrgent(false);
  };
  const nextMonth = monthOffset(currentMonth, 1);

  return {
    title: quota?.leaveTypeName ?? type?.name ?? 'Loại nghỉ phép',
    state: { ...state, isLoading, isError: hasFailed, error: state.error ?? requests.error },
    hasQuota: !!quota && !!type,
    joinDate: me.data?.joinDate ?? undefined,
    month,
    quota,
    type,
    selection,
    markers,
    remaining,
    chosen,
    left,
    isOver,
    isOverLimit,
    clashes,
    halfDayAllowed,
    attachments,
    setAttachments,
    error,
    isUrgent,
    isDone,
    isSending,
    canSend,
    change,
    /** A chosen day is let go; another is taken whole, or by half when no more is left. */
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
          setError(readHrmError(failure).message);
        } finally {
          // Also after a run that was found there, or days that others took.
          void queryClient.invalidateQueries({ queryKey: leavesKeys.root }, { cancelRefetch: false });
        }
      });
    },
  };
}

export type MonthlyLeave = ReturnType<typeof useMonthlyLeave>;
