/*
 * Holds the typed reason of a cancellation request and sends it together with the shift or day
 * that the caller names. The form's schema has to accept the reason before anything is sent. The
 * outcome then decides whether the field is emptied or a failure is told.
 */
import { tellFailure } from '@/services/hrm/tellFailure';
import { useHrmSubmit } from '@/services/hrm/useHrmSubmit';
import { useFormFields } from '@/hooks/useFormFields';
import { formatVnDate } from '@/utils/vietnamTime';
import type { BulkCancelAsked } from '../data/reviewApi';
import { useRequestBulkCancelMutation } from '../data/useShiftClosingQueries';
import { findBulkCancelAsked } from '../decisions/findDecision';
import { useFindMe } from '../useIsMe';
import { cuoiCaKhepVaBanGiaoKeys } from '../vaskKeys';
import { bulkCancelReasonSchema } from './storeNotOpened';

/**
 * With a session id the request is named as one for a single shift session, without it as one for
 * the whole day.
 */
const nameOf = ({ operatingDate, shiftSessionId }: BulkCancelAsked) =>
  `Đề nghị huỷ ${shiftSessionId ? 'một phiên ca' : 'cả ngày'} ${formatVnDate(operatingDate)}`;

/** The reason for a request to cancel the tasks of a shift or a day, and its sending. */
export function useStoreNotOpened() {
  const { values, errors, accepted, change, check } = useFormFields(bulkCancelReasonSchema, { reason: '' });
  const findMe = useFindMe();
  // Failures are told in `submit` by `tellFailure`; a toast from the mutation as well would report
  // them twice.
  const ask = useRequestBulkCancelMutation({ showToastError: false });
  const sending = useHrmSubmit({
    rootKey: cuoiCaKhepVaBanGiaoKeys.root,
    send: (asked: BulkCancelAsked) => ask.mutateAsync(asked),
    lookUp: async (asked) => findBulkCancelAsked(asked, await findMe()),
    nameOf,
  });
  return {
    reason: values.reason,
    error: errors.reason,
    write: (reason: string) => change({ reason }),
    isBusy: !!sending.stage,
    /** Resolves to whether the service has the request. */
    submit: async (of: Omit<BulkCancelAsked, 'reason'>): Promise<boolean> => {
      if (!check() || !accepted) return false;
      const result = await sending.press({ ...of, reason: accepted.reason });
      // The text is cleared only after a successful sending, so that it needn't be typed again
      // after a failure. Without a result nothing is told, and `submit` resolves to false.
      if (result?.isSent) change({ reason: '' });
      else if (result) tellFailure(result);
      return !!result?.isSent;
    },
  };
}
