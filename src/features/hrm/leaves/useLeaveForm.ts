/*
 * Holds the state of the leave form and takes a press of the send button through to an accepted
 * request. The first date decides which year's balance is read, and the chosen type decides about
 * evidence, length and notice. `press` checks the fields and may first ask about short notice,
 * then hands over to `send`. If the service itself asks for confirmation, `confirmUrgent` sends
 * again. The open question, the last failure and the accepted request are kept apart, so the
 * screen can show each of them.
 */
import { useState } from 'react';
import { tellFailure } from '@/services/hrm/tellFailure';
import { useHrmSubmit } from '@/services/hrm/useHrmSubmit';
import { joinQueries } from '@/services/query/joinQueries';
import type { HrmAttachmentDraft } from '@/utils/hrm/attachmentDrafts';
import { useFormFields } from '@/hooks/useFormFields';
import { ictCurrentYear } from '@/utils/vietnamTime';
import { useMyProfileQuery } from '../employees/useEmployeesQueries';
import { findFiledLeave } from './findFiledLeave';
import {
  allowsHalfDays,
  availableOf,
  isOverConsecutiveLimit,
  isShortNotice,
  leaveCreateSchema,
  leaveDates,
  requestedDays,
  type LeaveDays,
} from './leaveRules';
import { requestLeaveEvidenceUploadUrl, type LeaveSubmission } from './leavesApi';
import { annualPickerTypes } from './monthlyQuotaRules';
import {
  leavesKeys,
  useLeaveTypesQuery,
  useMyLeaveBalancesQuery,
  useMyMonthlyLeaveQuotaQuery,
  useSubmitLeaveMutation,
} from './useLeavesQueries';

type Values = LeaveDays & { leaveTypeId: string; reason: string; attachments: HrmAttachmentDraft[] };

const EMPTY: Values = { leaveTypeId: '', fromDate: '', toDate: '', reason: '', attachments: [] };
/**
 * Spread into a change to clear both portions. The keys have to be present with `undefined`, since
 * leaving them out would not override the old values.
 */
const FULL_DAYS = { fromPortion: undefined, toPortion: undefined };

type SendFailure = { code?: string; isEarlier?: boolean; message: string };
/** The form explains what to do about these. Any other failure is also shown in a toast. */
const EXPLAINED_REFUSALS = ['LEAVE_OT_CONFLICT', 'LEAVE_SUBMIT_PAY_PERIOD_LOCKED', 'LEAVE_PAY_PERIOD_SPLIT_REQUIRED'];

/** The leave form: its choices, its fields, and sending it. */
export function useLeaveForm() {
  const me = useMyProfileQuery();
  const types = useLeaveTypesQuery();
  const monthlyQuotas = useMyMonthlyLeaveQuotaQuery();
  const fields = useFormFields(leaveCreateSchema, EMPTY);
  const { values, accepted, change, check } = fields;
  // A leave in January, requested in December, counts against next year's balance. Without a year the service sends
  // this year's.
  const year = Number(values.fromDate.slice(0, 4));
  // With no date chosen, `year` is 0 and no year is passed on. In December 2026, 2027-01-04 gives
  // 2027 while 2026-12-31 gives undefined.
  const otherYear = year && year !== ictCurrentYear() ? year : undefined;
  const balances = useMyLeaveBalancesQuery(me.data?.id, otherYear, { keepData: false }).data ?? [];
  /** The open question about short notice: "lead" if the phone has noticed it, "urgent" if the service has. */
  const [question, setQuestion] = useState<'lead' | 'urgent' | null>(null);
  const [failure, setFailure] = useState<SendFailure | null>(null);
  const [sent, setSent] = useState<LeaveSubmission | null>(null);

  const pickerTypes = annualPickerTypes(types.data ?? [], me.data?.contractType);
  // Searched among the offered types only, so it is undefined before a choice and while the types
  // load.
  const type = pickerTypes.find(({ id }) => id === values.leaveTypeId);
  const balanceOf = (typeId: string) => balances.find(({ leaveTypeId }) => leaveTypeId === typeId);
  const days = requestedDays(values, type);
  const lacksEvidence = !!type?.evidenceRequired && !values.attachments.length;
  const isTooLong = isOverConsecutiveLimit(days, type);

  const submit = useSubmitLeaveMutation();
  const sending = useHrmSubmit<LeaveSubmission, unknown, unknown>({
    rootKey: leavesKeys.root,
    uploadAddress: requestLeaveEvidenceUploadUrl,
    // The keys of the uploaded files are added only if there are some; spreading the 0 of an empty
    // list adds nothing.
    send: (body, keys) => submit.mutateAsync({ ...body, ...(keys.length && { evidenceS3Keys: keys }) }),
    // Finds a leave that the service may have filed although its answer was lost.
    lookUp: (body) => findFiledLeave(me.data?.id, body),
    nameOf: (earlier) => `Đơn nghỉ ${leaveDates(earlier)}`,
  });

  // Sends the accepted values and sorts the outcome into one of three: sent, a question about
  // urgency, or a failure. Without a result it changes nothing more, so an open question stays
  // open.
  async function send(confirmUrgent: boolean) {
    setFailure(null);
    if (!accepted) return;
    // `confirmUrgent` is left out rather than sent as false.
    const body: LeaveSubmission = { ...accepted, ...(confirmUrgent && { confirmUrgent }) };
    const result = await sending.press(body, values.attachments);
    if (!result) return;
    setQuestion(null);
    if (result.isSent) setSent(result.request);
    else if (result.code === 'LEAVE_URGENT_CONFIRM_REQUIRED') setQuestion('urgent');
    else {
      // The failure is kept for the form in either case; the toast comes on top only for codes
      // that the form doesn't explain.
      setFailure(result);
      if (!EXPLAINED_REFUSALS.includes(result.code ?? '')) tellFailure(result);
    }
  }

  return {
    ...fields,
    typesState: joinQueries(types, me),
    pickerTypes,
    monthlyQuotas,
    balanceOf,
    type,
    balance: type && balanceOf(type.id),
    available: type && availableOf(balanceOf(type.id)),
    days,
    isTooLong,
    isShort: isShortNotice(values.fromDate, type, new Date()),
    // Portions and evidence depend on the type, so a new type drops both.
    chooseType: (leaveTypeId: string) => change({ leaveTypeId, ...FULL_DAYS, attachments: [] }),
    // A portion belongs to the first or last day it was chosen for, so new dates start as full
    // days.
    chooseDays: (fromDate: string, toDate: string) => change({ fromDate, toDate, ...FULL_DAYS }),
    canSend: !!accepted && !lacksEvidence && !isTooLong && !sending.stage,
    stage: sending.stage,
    question,
    failure,
    sent,
    /** For the send button, and for the confirmation of a short notice. */
    press: () => {
      setFailure(null);
      const isComplete = check({
        attachments: lacksEvidence ? 'Loại phép này yêu cầu đính kèm chứng từ.' : undefined,
      });
      if (!isComplete || isTooLong) return;
      // Worked out again with the time of the press, because the form may have been open for a
      // while since the last render.
      const isShort = isShortNotice(values.fromDate, type, new Date());
      // The first press on short notice only opens the question. The second press finds `lead`
      // open and sends with the confirmation. If the phone sees no short notice, the request goes
      // out unconfirmed, and the service can still ask, which sets `urgent`.
      if (isShort && question !== 'lead') setQuestion('lead');
      else void send(question === 'lead');
    },
    // Answers the service's question. It skips the checks in `press`, as the same form has passed
    // them already, though `send` still needs accepted values.
    confirmUrgent: () => {
      setQuestion(null);
      void send(true);
    },
    // Stops the sending as well as closing the question, so it serves for leaving either one.
    turnBack: () => {
      sending.stop();
      setQuestion(null);
    },
    halfDays: allowsHalfDays(type),
  };
}

export type LeaveForm = ReturnType<typeof useLeaveForm>;
