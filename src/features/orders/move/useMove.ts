import { useRef, useState } from 'react';
import { Alert } from 'react-native';
import { useBackOnce } from '@/hooks/useBackOnce';
import { errorMessage } from '@/services/apis/errorMessage';
import { queryClient } from '@/services/query/queryClient';
import { useSureWrite } from '@/services/query/useSureWrite';
import { whileLookingUp } from '@/services/query/whileLoading';
import { isRefusal } from '@/utils/isRefusal';
import type { OrderTransferBatch } from '@/utils/orders/moveRecords';
import type { OrderDetail } from '@/utils/transform/transformOrderDetail';
import { fetchOrderDetail } from '../data/fetchOrderDetail';
import { invalidateAfterOrderDetailTransfer } from '../data/orderInvalidation';
import { useTransferOrderDetailMutation } from '../data/useOrderQueries';
import { findMove, type Move, moveNotice, newRequestId } from './moveRules';

const UNKNOWN =
  'Mất kết nối nên chưa rõ món đã được chuyển hay chưa. Khi có mạng hãy bấm xác nhận lần nữa: đơn sẽ được kiểm tra trước.';

type Attempt = { move: Move; tableName: string };

type Picking = {
  /** Called when an earlier attempt turns out to have moved dishes: the current picks are outdated. */
  onStale: () => void;
  /** Returns a text for each dish of which others have taken some since it was picked. */
  takenSince: (now: OrderDetail) => string[];
};

/** Others have taken some of the picked dishes: if two waiters are asked for the same move, only the first may make it. */
class DishesTaken extends Error {}

/** Moves dishes exactly once, even if answers get lost and the person tries again. */
export function useMove({ onStale, takenSince }: Picking) {
  const { mutateAsync } = useTransferOrderDetailMutation();
  const backOnce = useBackOnce();
  const [unsettled, setUnsettled] = useState<Attempt>();

  /** A refused move has changed nothing, so the next one reuses its id. */
  const refusedId = useRef<string>(undefined);
  const look = (orderId: number) => whileLookingUp('Đang kiểm tra đơn...', () => fetchOrderDetail(orderId));
  const { isBusy, press } = useSureWrite({
    prepare: async ({ move }: Attempt) => {
      const before = await look(move.from_order_id);
      const taken = takenSince(before);
      if (taken.length) throw new DishesTaken(taken.join('\n'));
      return before;
    },
    // For an id that it knows, the service moves nothing and returns its first answer again.
    known: (_, before) => ({ request_id: refusedId.current ?? newRequestId(), before }),
    send: async ({ move }, _, { request_id }) => {
      refusedId.current = undefined;
      try {
        return await mutateAsync({ request_id, ...move });
      } catch (error) {
        if (isRefusal(error)) refusedId.current = request_id;
        throw error;
      }
    },
    lookUp: async ({ move, tableName }, { before }) => {
      const { transferredOut } = await look(move.from_order_id);
      return findMove(transferredOut, before, move, tableName);
    },
    renew: ({ move }) => invalidateAfterOrderDetailTransfer(queryClient, move.from_order_id, move.to_order_id),
  });

  async function confirm(own: Attempt): Promise<void> {
    const outcome = await press(own);
    if (!outcome) return;
    const { tableName } = outcome.request;
    setUnsettled(outcome.kind === 'unknown' ? outcome.request : undefined);

    const succeed = (message: string) =>
      Alert.alert('Chuyển món thành công', message, [{ text: 'Xong', onPress: () => void backOnce() }]);
    const noticeOf = ({ lines }: OrderTransferBatch) => moveNotice({ transferred: lines ?? [] }, tableName);
    switch (outcome.kind) {
      case 'done':
        return succeed(moveNotice(outcome.answer.data?.data, tableName));
      case 'found':
        return succeed(noticeOf(outcome.found));
      case 'earlierInstead':
        onStale();
        return Alert.alert(
          'Lần chuyển trước đã thành công',
          `${noticeOf(outcome.found)} Chọn lại những món còn cần chuyển.`,
        );
      case 'unknown':
        return Alert.alert('Chưa rõ kết quả', UNKNOWN);
      default:
        if (outcome.error instanceof DishesTaken)
          return Alert.alert(
            'Món vừa thay đổi',
            `Máy khác vừa chuyển hoặc huỷ món nên chưa chuyển gì:\n${outcome.error.message}\nKiểm tra lại rồi xác nhận lần nữa.`,
          );
        Alert.alert('Không chuyển được món', errorMessage(outcome.error, 'Có lỗi xảy ra khi chuyển món'));
    }
  }
  return {
    isMoving: isBusy,
    /** The last attempt, if its result is unknown: it can be checked even if its dishes can no longer be picked. */
    unsettled,
    confirm: (move: Move, tableName: string) => void confirm({ move, tableName }),
  };
}
