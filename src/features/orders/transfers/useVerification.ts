/*
 * Saves the result of checking a transfer, after looking for one that somebody else has recorded
 * meanwhile. `save` builds a request from the form, validates it and gives both to `press` of
 * `useSureWrite`. There `prepare` stops if the payment's result isn't the one in `seenResult`, and
 * `lookUp` tells whether a request with an unclear outcome was saved. When another result turns
 * up, `seenResult` moves on to it, so that the next save is a deliberate correction.
 */
import { useState } from 'react';
import { Alert } from 'react-native';
import { errorMessage } from '@/services/apis/errorMessage';
import { unwrapData } from '@/services/apis/httpClients';
import { getPendingTransfers, type PendingTransferList, type VerifyTransferRequest } from '@/services/apis/paymentApi';
import { useSureWrite } from '@/services/query/useSureWrite';
import { whileLookingUp } from '@/services/query/whileLoading';
import type { OrderPayment } from '@/utils/orders/paymentRecords';
import { date } from '@/utils/transform/readers';
import { invalidateTransfers, useVerifyTransferMutation } from '../data/usePaymentQueries';
import {
  lastVerifier,
  recordedTransferAmount,
  validateVerification,
  verificationLabels,
} from '../payment/paymentRules';
import { isCorrection, isRecorded, verificationFormOf, verificationRequest } from './verification';

const UNKNOWN =
  'Mất kết nối nên chưa rõ kết quả đã được lưu hay chưa. Khi có mạng hãy bấm Lưu kết quả lần nữa để kiểm tra.';
const OTHER_SAVED = 'Kết quả chọn trước đó đã được lưu. Muốn đổi, nhập lý do sửa rồi lưu lần nữa.';

type Verification = {
  request: VerifyTransferRequest;
  /**
   * The payment as it was when saving began, against which `isRecorded` tells a new result from an
   * old one.
   */
  before: OrderPayment;
  /** Why the result can't be sent. A press then only looks up what has become of the last one. */
  problem?: string;
};

/** Identifies a result, even among equal ones recorded at different times. */
const resultOf = ({ verification_status: status, verified_at }: OrderPayment) =>
  [status || 0, date(verified_at)].join();

/** Somebody else has recorded a result since this sheet was opened. */
class OtherResult extends Error {
  /**
   * Keeps the payment, as `save` takes the next `seenResult` from it.
   */
  constructor(readonly payment: OrderPayment) {
    const { verification_status, verification_note: reason } = payment;
    const result = verificationLabels[verification_status ?? 0];
    super(
      `${lastVerifier(payment) ?? 'Người khác'} vừa ghi “${result}”${reason ? `: ${reason}` : ''}. Muốn đổi, nhập lý do sửa rồi lưu lần nữa.`,
    );
  }
}

/** Looks for the payment among those that have a result. */
async function findVerified({ id, restaurant_id, created_at }: OrderPayment): Promise<OrderPayment | undefined> {
  // The first ten characters serve as both ends of the date range, which narrows the list to one
  // day. Without `created_at`, no dates are sent.
  const day = created_at?.slice(0, 10);
  const list = await getPendingTransfers(restaurant_id, 'done', day ? { date_from: day, date_to: day } : {});
  return unwrapData<PendingTransferList>(list).items?.find((each) => each?.id === id);
}

/** The form in which a second person records whether the money of a transfer came. */
export function useVerification(known: OrderPayment, onDone: () => void) {
  const [form, setForm] = useState(() => verificationFormOf(known));
  // The payment once somebody else has recorded a result: the list of pending transfers no longer contains it.
  const [verified, setVerified] = useState<OrderPayment>();
  // A result in the prop wins over one that was looked up, which only counts while `known` has
  // none.
  const payment = known.verification_status ? known : (verified ?? known);
  /** The result that the person knows of. */
  const [seenResult, setSeenResult] = useState(() => resultOf(known));
  const { mutateAsync } = useVerifyTransferMutation();
  const look = (before: OrderPayment) => whileLookingUp('Đang kiểm tra kết quả...', () => findVerified(before));
  const { isBusy, press } = useSureWrite({
    prepare: async ({ problem, before }: Verification) => {
      // With a problem nothing will be sent, so nothing is fetched either. A payment that isn't
      // found among those with a result counts as unchanged.
      const now = problem ? before : ((await look(before)) ?? before);
      if (now !== before) setVerified(now);
      // Comes before the problem is thrown, so that a complaint about the form doesn't hide
      // somebody else's result.
      if (resultOf(now) !== seenResult) throw new OtherResult(now);
      if (problem) throw new Error(problem);
    },
    send: ({ request }) => mutateAsync(request),
    lookUp: async ({ request, before }) => {
      const now = await look(before);
      setVerified(now);
      // Being in the list isn't enough: a result that differs from the request, or was there
      // before, must not pass for this one.
      return now && isRecorded(request, now, before) ? now : undefined;
    },
    // Compares only the requests, since `before` may be another object after a lookup although the
    // same result is being saved. `verificationRequest` adds its fields in a fixed order, so equal
    // requests give equal text.
    isSame: (earlier, now) => JSON.stringify(earlier.request) === JSON.stringify(now.request),
  });

  async function save(): Promise<void> {
    if (!form.result) return;
    const request = verificationRequest(payment, form.result, form);
    const problem = validateVerification(request, recordedTransferAmount(payment), isCorrection(payment));
    const outcome = await press({ request, before: payment, problem });
    if (!outcome) return;
    if ('found' in outcome || outcome.kind === 'refused') invalidateTransfers();
    switch (outcome.kind) {
      case 'done':
      case 'found':
        Alert.alert('Thành công', 'Đã lưu kết quả xác nhận');
        return onDone();
      case 'earlierInstead':
        // The result saved is that of an earlier press, not the one now in the form. Without this
        // step, the next press would fail in `prepare` as if somebody else had recorded it.
        setSeenResult(resultOf(outcome.found));
        return Alert.alert('Thông báo', OTHER_SAVED);
      case 'unknown':
        return Alert.alert('Lỗi', UNKNOWN);
      case 'notDone':
        // Other errors, such as a `problem`, leave the switch and reach the general alert below,
        // as a refusal does.
        if (outcome.error instanceof OtherResult) {
          setSeenResult(resultOf(outcome.error.payment));
          return Alert.alert('Thông báo', outcome.error.message);
        }
    }
    Alert.alert('Lỗi', errorMessage(outcome.error, 'Không thể lưu kết quả'));
  }

  return {
    form,
    isCorrection: isCorrection(payment),
    change: (changes: Partial<typeof form>) => setForm((filled) => ({ ...filled, ...changes })),
    isSaving: isBusy,
    save: () => void save(),
  };
}
