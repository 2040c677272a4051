import { useFocusEffect } from 'expo-router';
import { useCallback, useEffect, useEffectEvent, useRef } from 'react';
import { Alert } from 'react-native';
import { useHandoverInfoQuery } from '@/features/orders/data/usePaymentQueries';
import { CONFIRMED, WAITING } from './handoverRules';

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

  const status = data?.session?.status;
  const lastSeen = useRef<string>(undefined);
  const follow = useEffectEvent((now: string) => {
    if (lastSeen.current === WAITING && now === CONFIRMED)
      Alert.alert('Thành công', 'Quản lý đã xác nhận nhận tiền bàn giao. Phiên thu tiền đã hoàn tất.', [
        { text: 'OK', onPress: onConfirmed },
      ]);
    lastSeen.current = now;
  });
  useEffect(() => {
    // An answer without a session takes nothing back that was seen.
    if (status) follow(status);
  }, [status]);

  return query;
}
