import { useState } from 'react';
import { showToast } from '@/platform/toast';
import { getCorrectionUploadUrl } from '../shiftRequestsApi';
import type { Shift } from '../shiftsApi';
import { shiftsKeys } from '../shiftsKeys';
import {
  useCreateCorrectionMutation,
  useCreateRegularizationMutation,
  useRegularizationsQuery,
} from '../useShiftRequestsQueries';
import { correctedTimes, filingOf, isComplete, newCorrectionValues, type Filing } from './correctionForm';
import { isBeyondOvertimeThreshold, requestedCheckOutIso } from './correctionRequests';
import type { CorrectionTypeId, CorrectionTypeOption } from './correctionTypes';
import { findFiledRequest } from './findFiledRequest';
import { useHrmSubmit } from '@/services/hrm/useHrmSubmit';
import { formatClock } from '@/utils/calendarDays';

type Options = {
  /** The shifts to choose from. */
  shifts: readonly Shift[] | undefined;
  types: readonly CorrectionTypeOption[];
  /** The only shift that the form is about, once it is among `shifts`. */
  fixedShiftId?: string;
  /** The employee for whom a manager files the request. */
  employee?: { id: string; fullName: string };
  needsEvidence: (type: CorrectionTypeOption) => boolean;
  /** Texts for refusals, by the service's code. */
  errorTexts?: Readonly<Record<string, string | undefined>>;
};

/** The request, with the name of the employee for whom a manager filed it. */
export type FiledRequest = Filing & { employeeName?: string };

/** The form of a request to correct hours: its values, and how it is sent. */
export function useCorrectionForm({
  shifts = [],
  types,
  fixedShiftId,
  employee,
  needsEvidence,
  errorTexts = {},
}: Options) {
  const [values, setValues] = useState(newCorrectionValues);
  const [chosenShiftId, setChosenShiftId] = useState<string>();
  const [failure, setFailure] = useState<string | null>(null);
  const [sent, setSent] = useState<FiledRequest | null>(null);

  const shift = shifts.find(({ id }) => id === (chosenShiftId ?? fixedShiftId));
  const type = types.find(({ id }) => id === values.type)!;
  const times = shift && correctedTimes(values, shift);

  const correct = useCreateCorrectionMutation();
  const regularize = useCreateRegularizationMutation();
  const held = useRegularizationsQuery(
    { scope: employee ? 'all' : 'mine' },
    { refetchOnMount: 'always', keepData: false },
  );
  const sending = useHrmSubmit<FiledRequest, unknown, unknown, ReadonlySet<string> | undefined>({
    rootKey: shiftsKeys.root,
    uploadAddress: getCorrectionUploadUrl,
    // Undefined if the list is outdated: an older request might be taken for this one.
    known: () => (held.isSuccess && !held.isFetching ? new Set(held.data.map((request) => request?.id)) : undefined),
    send: ({ kind, body }, keys) =>
      kind === 'correction'
        ? correct.mutateAsync({ ...body, ...(keys.length && { attachmentS3Keys: keys }) })
        : regularize.mutateAsync({ ...body, ...(keys.length && { evidenceS3Keys: keys }) }),
    lookUp: (filed, known) => findFiledRequest(filed, filed.employeeName, known),
    nameOf: ({ body }) => {
      const asked = 'type' in body ? body.type : 'time_fix';
      return `Đơn “${types.find(({ id }) => id === asked)?.label}”`;
    },
  });

  const change = (changed: Partial<typeof values>) => setValues((current) => ({ ...current, ...changed }));

  async function send() {
    setFailure(null);
    const request = filingOf(values, shift, employee?.id);
    if (!request.filing) return setFailure(request.problem);
    const result = await sending.press({ ...request.filing, employeeName: employee?.fullName }, values.attachments);
    if (!result) return;
    if (result.isSent) return setSent(result.request);
    const message = errorTexts[result.code ?? ''] ?? result.message;
    setFailure(message);
    // Without a code nothing was refused, and the notice in the form is enough.
    if (result.code) showToast({ type: 'danger', icon: 'danger', message });
  }

  return {
    values,
    change,
    types,
    type,
    shift,
    times,
    isFixed: !!fixedShiftId && shift?.id === fixedShiftId,
    isOvertime:
      !!times?.checkOut && isBeyondOvertimeThreshold(shift!, requestedCheckOutIso(shift!, formatClock(times.checkOut))),
    /** Clears the picked times, so that the recorded ones of the new shift count. */
    chooseShift: (id: string | undefined, changed: { type?: CorrectionTypeId } = {}) => {
      setChosenShiftId(id);
      change({ checkIn: undefined, checkOut: undefined, ...changed });
    },
    canSend: isComplete(values, shift, needsEvidence(type)) && !sending.stage,
    isSending: !!sending.stage,
    send: () => void send(),
    failure,
    clearFailure: () => setFailure(null),
    /** The request that was sent; after a lost answer it may be that of an earlier press. */
    sent,
  };
}

export type CorrectionForm = ReturnType<typeof useCorrectionForm>;
