import { useFocusEffect } from 'expo-router';
import { useCallback, useEffect, useEffectEvent, useRef } from 'react';
import { Alert } from 'react-native';
import { useHandoverInfoQuery } from '@/features/orders/data/usePaymentQueries';
import type { HandoverInfo } from '@/services/apis/paymentApi';
import { useInFront } from '@/utils/useInFront';
import { isWaiting, wasConfirmed } from './handoverRules';

/**
 * The person's own session, fetched whenever its screen opens or comes back to the front. Who has seen it wait here is
 * told when a manager has confirmed it.
 */
export function useOwnHandover(onConfirmed?: () => void) {
  const query = useHandoverInfoQuery();
  const { data, refetch } = query;

  const hasOpened = useRef(false);
  useFocusEffect(
    useCallback(() => {
      // The query itself fetches at the opening.
      if (hasOpened.current) void refetch();
      hasOpened.current = true;
    }, [refetch]),
  );

  const { isInFront } = useInFront();
  const waiting = useRef<string>(undefined);
  const follow = useEffectEvent((info: HandoverInfo) => {
    const { session } = info;
    // Who has taken cash meanwhile is in another session by then.
    const isConfirmed = !!waiting.current && wasConfirmed(info, waiting.current);
    // An answer without a session takes nothing back that was seen.
    if (session || isConfirmed) waiting.current = isWaiting(session) ? session.session_code : undefined;
    // The overview may lie under the cash screen.
    if (isConfirmed && isInFront())
      Alert.alert('Thành công', 'Quản lý đã xác nhận nhận tiền bàn giao. Phiên thu tiền đã hoàn tất.', [
        { text: 'OK', onPress: onConfirmed },
      ]);
  });
  useEffect(() => {
    if (data) follow(data);
  }, [data]);

  return query;
}
