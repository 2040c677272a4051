import { useFocusEffect } from 'expo-router';
import { useCallback, useEffect, useEffectEvent, useRef } from 'react';
import { Alert } from 'react-native';
import { useHandoverInfoQuery } from '@/features/orders/data/usePaymentQueries';
import type { HandoverInfo } from '@/services/apis/paymentApi';
import { useInFront } from '@/hooks/useInFront';
import { isWaiting, wasConfirmed } from './handoverRules';

/**
 * The person's own session, fetched whenever the screen opens or comes back to the front. If the screen has shown it
 * waiting, a message tells the person when a manager has confirmed it.
 */
export function useOwnHandover(onConfirmed?: () => void) {
  const query = useHandoverInfoQuery();
  const { data, refetch } = query;

  const hasOpened = useRef(false);
  useFocusEffect(
    useCallback(() => {
      // When the screen opens, the query fetches by itself.
      if (hasOpened.current) void refetch();
      hasOpened.current = true;
    }, [refetch]),
  );

  const { isInFront } = useInFront();
  const waiting = useRef<string>(undefined);
  const follow = useEffectEvent((info: HandoverInfo) => {
    const { session } = info;
    // Found by its code, even in the history: if the person has collected cash since, they have a new session.
    const isConfirmed = !!waiting.current && wasConfirmed(info, waiting.current);
    // An answer without a session doesn't mean that the request no longer waits.
    if (session || isConfirmed) waiting.current = isWaiting(session) ? session.session_code : undefined;
    // Only the screen in front shows the message: the overview may be beneath the cash screen.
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
