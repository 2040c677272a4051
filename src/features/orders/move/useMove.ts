import { useRef, useState } from 'react';
import { Alert } from 'react-native';
import { useBackOnce } from '@/components/useBackOnce';
import { errorMessage } from '@/services/apis/errorMessage';
import type { TransferOrderDetailRequest } from '@/services/apis/orderApi';
import { queryClient } from '@/services/query/queryClient';
import { useSureWrite } from '@/services/query/useSureWrite';
import { whileLoading } from '@/services/query/whileLoading';
import type { OrderDetail } from '@/utils/transform/transformOrderDetail';
import { fetchOrderDetail } from '../data/fetchOrderDetail';
import { invalidateAfterOrderDetailTransfer } from '../data/orderInvalidation';
import { useTransferOrderDetailMutation } from '../data/useOrderQueries';
import { findMove, type Move, moveNotice, newRequestId } from './moveRules';

const UNKNOWN =
  'Mất kết nối nên chưa rõ món đã được chuyển hay chưa. Khi có mạng hãy bấm xác nhận lần nữa: đơn sẽ được kiểm tra trước.';

type Attempt = { request: TransferOrderDetailRequest; tableName: string };

const isSame = (one: Move, other: Move) => {
  const text = ({ from_order_id, to_order_id, reason_code, reason_text, items }: Move) =>
    JSON.stringify([from_order_id, to_order_id, reason_code, reason_text, items]);
  return text(one) === text(other);
};

/** Moves dishes once, however often it takes to hear of it. `onStale`: what was picked has moved by another try. */
export function useMove(order: OrderDetail | undefined, onStale: () => void) {
  const { mutateAsync } = useTransferOrderDetailMutation();
  const backOnce = useBackOnce();
  const [firstId] = useState(newRequestId);
  const requestId = useRef(firstId);
  /** Nobody knows yet what the service has made of it. */
  const lost = useRef<TransferOrderDetailRequest>(undefined);
  const [unsettled, setUnsettled] = useState<Attempt>();

  const { isBusy, pressThrough } = useSureWrite({
    known: () => order?.transferredOut.map(({ batch_id }) => batch_id) ?? [],
    send: ({ request }: Attempt) => mutateAsync(request),
    lookUp: async ({ request, tableName }, known) => {
      const { transferredOut } = await whileLoading('Đang kiểm tra đơn...', () =>
        fetchOrderDetail(request.from_order_id),
      );
      return findMove(transferredOut, known, request, tableName);
    },
  });

  /**
   * The service answers an id that it knows with what it did the first time: another choice than the lost one needs an id
   * of its own, and the same choice the same.
   */
  function toRequest(move: Move): TransferOrderDetailRequest {
    if (lost.current && isSame(lost.current, move)) return lost.current;
    if (lost.current) requestId.current = newRequestId();
    return { request_id: requestId.current, ...move };
  }

  async function confirm(move: Move, tableName: string): Promise<void> {
    const own = { request: toRequest(move), tableName };
    const outcome = await pressThrough(own);
    if (!outcome) return;
    const { request, tableName: table } = outcome.request;
    setUnsettled(outcome.kind === 'unknown' ? outcome.request : undefined);
    lost.current = outcome.kind === 'unknown' || outcome.kind === 'notDone' ? request : undefined;

    if (outcome.kind === 'done' || outcome.kind === 'found') requestId.current = newRequestId();

    const succeed = (message: string) =>
      Alert.alert('Chuyển món thành công', message, [{ text: 'Xong', onPress: () => void backOnce() }]);
    switch (outcome.kind) {
      case 'done':
        return succeed(moveNotice(outcome.answer.data?.data, table));
      case 'found': {
        invalidateAfterOrderDetailTransfer(queryClient, request.from_order_id, request.to_order_id);
        const message = moveNotice({ transferred: outcome.found.lines ?? [] }, table);
        if (isSame(request, move)) return succeed(message);
        onStale();
        return Alert.alert('Lần chuyển trước đã thành công', `${message} Chọn lại những món còn cần chuyển.`);
      }
      case 'unknown':
        return Alert.alert('Chưa rõ kết quả', UNKNOWN);
      default:
        Alert.alert('Không chuyển được món', errorMessage(outcome.error, 'Có lỗi xảy ra khi chuyển món'));
    }
  }
  return {
    isMoving: isBusy,
    /** Its dishes may have left the order: this one can be asked about, whatever can still be picked. */
    unsettled,
    confirm: (move: Move, tableName: string) => void confirm(move, tableName),
  };
}
