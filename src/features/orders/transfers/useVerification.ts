import { useState } from 'react';
import { Alert } from 'react-native';
import { errorMessage } from '@/services/apis/errorMessage';
import { answerContent } from '@/services/apis/httpClients';
import { getPendingTransfers, type PendingTransferList, type VerifyTransferRequest } from '@/services/apis/paymentApi';
import { useSureWrite } from '@/services/query/useSureWrite';
import { whileLoading } from '@/services/query/whileLoading';
import type { OrderPayment } from '@/utils/orders/paymentRecords';
import { renewTransfers, useVerifyTransferMutation } from '../data/usePaymentQueries';
import { recordedTransferAmount, validateVerification } from '../payment/paymentRules';
import { isCorrection, isRecorded, verificationFormOf, verificationRequest } from './verification';

const UNKNOWN =
  'Mất kết nối nên chưa rõ kết quả đã được lưu hay chưa. Khi có mạng hãy bấm Lưu kết quả lần nữa để kiểm tra.';
const OTHER_SAVED = 'Kết quả chọn trước đó đã được lưu. Muốn đổi, nhập lý do sửa rồi lưu lần nữa.';

type Verification = { request: VerifyTransferRequest; before: OrderPayment };

/** The payment among those that have a result. */
async function findVerified({ id, restaurant_id, created_at }: OrderPayment): Promise<OrderPayment | undefined> {
  const day = created_at?.slice(0, 10);
  const list = await getPendingTransfers(restaurant_id, 'done', day ? { date_from: day, date_to: day } : {});
  return answerContent<PendingTransferList>(list).items?.find((each) => each?.id === id);
}

/** The form in which a second person records whether the money of a transfer came. */
export function useVerification(known: OrderPayment, onDone: () => void) {
  const [form, setForm] = useState(() => verificationFormOf(known));
  // Once somebody else has recorded a result, the list of those that wait has no newer copy.
  const [verified, setVerified] = useState<OrderPayment>();
  const payment = known.verification_status ? known : (verified ?? known);
  const [isUnsettled, setIsUnsettled] = useState(false);
  const { mutateAsync } = useVerifyTransferMutation();
  const { isBusy, press, pressThrough } = useSureWrite({
    send: ({ request }: Verification) => mutateAsync(request),
    lookUp: async ({ request, before }) => {
      const now = await whileLoading('Đang kiểm tra kết quả...', () => findVerified(before));
      setVerified(now);
      return now && isRecorded(request, now, before) ? now : undefined;
    },
  });

  async function save(): Promise<void> {
    if (!form.result) return;
    const request = verificationRequest(payment, form.result, form);
    const problem = validateVerification(request, recordedTransferAmount(payment), isCorrection(payment));
    // A press that only asks what has become of the last one needs nothing of this one.
    if (problem && !isUnsettled) return Alert.alert('Lỗi', problem);

    const own = { request, before: payment };
    const outcome = await (problem ? press(own) : pressThrough(own));
    if (!outcome) return;
    setIsUnsettled(outcome.kind === 'unknown');
    if (problem && outcome.kind === 'notDone') return Alert.alert('Lỗi', problem);
    if (outcome.kind === 'found') {
      renewTransfers();
      if (JSON.stringify(outcome.request.request) !== JSON.stringify(request))
        return Alert.alert('Thông báo', OTHER_SAVED);
    }
    if (outcome.kind === 'done' || outcome.kind === 'found') {
      Alert.alert('Thành công', 'Đã lưu kết quả xác nhận');
      return onDone();
    }
    if (outcome.kind === 'refused') renewTransfers();
    Alert.alert('Lỗi', outcome.kind === 'unknown' ? UNKNOWN : errorMessage(outcome.error, 'Không thể lưu kết quả'));
  }

  return {
    form,
    isCorrection: isCorrection(payment),
    change: (changes: Partial<typeof form>) => setForm((filled) => ({ ...filled, ...changes })),
    isSaving: isBusy,
    save: () => void save(),
  };
}
