/*
 * Uploads photos so that a lost answer leads neither to a second copy nor to a silent loss. Photos
 * aren't compared but counted: the person's proofs before sending are set against those in a
 * freshly fetched order if the outcome is unclear. `addPhotos` starts `send` through `useBusy`,
 * `send` hands the photos to `press` of `useSureWrite`, and the outcome becomes a toast, an alert
 * with a retry, or another round.
 */
import { useRef, useState } from 'react';
import { Alert } from 'react-native';
import { showToast } from '@/platform/toast';
import { errorMessage } from '@/services/apis/errorMessage';
import { isRefused } from '@/services/apis/fnbEnvelope';
import type { ProofPhoto } from '@/services/apis/paymentApi';
import { queryClient } from '@/services/query/queryClient';
import { useSureWrite } from '@/services/query/useSureWrite';
import { whileLookingUp } from '@/services/query/whileLoading';
import { useAuthStore } from '@/stores/useAuthStore';
import type { OrderDetail } from '@/utils/transform/transformOrderDetail';
import type { OrderPayment } from '@/utils/orders/paymentRecords';
import { useBusy } from '@/hooks/useBusy';
import { fetchOrderDetail } from '../data/fetchOrderDetail';
import { orderQueryKeys } from '../data/orderQueryKeys';
import { invalidateTransfers, useAddProofMutation } from '../data/usePaymentQueries';

const UNKNOWN =
  'Mất kết nối nên chưa rõ ảnh đã được lưu hay chưa. Khi có mạng hãy bấm Thử lại: khoản này sẽ được xem lại trước, ảnh không bị lưu hai lần.';

/** Sends further photos of a transfer as soon as they are taken. A stored photo can't be removed. */
export function useAddedProofs(payment: OrderPayment, orderId: string) {
  const userId = useAuthStore(({ user }) => user?.id);
  const { mutateAsync } = useAddProofMutation();
  const { isBusy, run } = useBusy();
  /** The photos being sent. */
  const [photos, setPhotos] = useState<ProofPhoto[]>([]);

  // A proof without an uploader counts as the person's own, and a missing payment counts as 0. Ids
  // are compared as strings, so 1 equals '1'.
  const countOwn = (of?: OrderPayment) =>
    (of?.proofs ?? []).filter(
      ({ uploaded_by }) => (uploaded_by ?? null) === null || String(uploaded_by) === String(userId),
    ).length;
  const paymentIn = (order?: OrderDetail) => order?.payments.find(({ id }) => id === payment.id);
  /** How many photos this person had here after the last upload: the cached order may not contain that one yet. */
  const stored = useRef(0);

  const { press } = useSureWrite({
    // Takes the highest count, as each source may lag behind. If the cache says 1 after an upload
    // raised `stored` to 2, starting from 1 would let the earlier photo pass for the new one.
    known: () => {
      const cached = paymentIn(queryClient.getQueryData(orderQueryKeys.orderDetail(orderId)));
      return Math.max(stored.current, countOwn(cached), countOwn(payment));
    },
    send: async (proofs: ProofPhoto[], _prepared, known: number) => {
      const answer = await mutateAsync({ payment_id: payment.id, proofs });
      if (!isRefused(answer.data)) stored.current = known + proofs.length;
      return answer;
    },
    // Counts as found only if the increase covers the whole batch: with 2 known and 2 sent, 3 is
    // too few and 4 is enough.
    lookUp: async (sent, known) => {
      const now = paymentIn(await whileLookingUp('Đang kiểm tra ảnh...', () => fetchOrderDetail(orderId)));
      // Throws because `undefined` would mean that the photos are known to be missing.
      if (!now) throw new Error('The order doesn’t tell of this payment');
      return countOwn(now) - known >= sent.length ? now : undefined;
    },
    renew: invalidateTransfers,
  });

  async function send(added: ProofPhoto[]): Promise<void> {
    setPhotos(added);
    const outcome = await press(added);
    setPhotos([]);
    if (!outcome) return;
    // The photos of an earlier press have arrived; these are still to be sent.
    if (outcome.kind === 'earlierInstead') return send(added);
    if (outcome.kind === 'done' || outcome.kind === 'found')
      return showToast({ type: 'success', icon: 'success', message: 'Đã thêm ảnh minh chứng' });
    Alert.alert('Lỗi', outcome.kind === 'unknown' ? UNKNOWN : errorMessage(outcome.error, 'Không thể thêm ảnh'), [
      { text: 'Đóng', style: 'cancel' },
      { text: 'Thử lại', onPress: () => addPhotos(added) },
    ]);
  }

  // A retry comes through here too, so that it also runs under `useBusy`.
  function addPhotos(added: ProofPhoto[]): void {
    if (added.length) run(() => send(added));
  }
  return { photos, isBusy, addPhotos };
}
