/*
 * Decides what a bill screen shows while its order is loading, loaded or unavailable, and hands a
 * loaded order to the function given as children. An order that is already there wins over an
 * error, so a failed refetch leaves the bill on screen.
 */
import type { ReactElement } from 'react';
import { StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import { Page } from '@/components/layout/Page';
import { LoadFailure } from '@/components/widgets/LoadFailure';
import { isRefusal } from '@/utils/isRefusal';
import type { OrderDetail } from '@/utils/transform/transformOrderDetail';
import { useOrderDetailQuery } from '../data/useOrderQueries';

type Props = {
  orderId: string;
  /** `isOutdated`: the order comes from the cache, because fetching it again has failed. */
  children: (order: OrderDetail, state: { isOutdated: boolean; refetch: () => Promise<unknown> }) => ReactElement;
};

/** Loads the order of a bill, again whenever somebody looks at it. */
export function BillOrder({ orderId, children }: Props) {
  const { data: order, isLoading, isFetching, error, refetch } = useOrderDetailQuery({ id: orderId });

  // The mark is off while a refetch runs, and comes back if that fails too.
  if (order?.id) return children(order, { isOutdated: !!error && !isFetching, refetch });
  if (isLoading) return <Message text="Đang tải..." />;
  // No error and no order means that nothing was fetched, as with an empty id. Neither that nor a
  // refusal such as 404 offers a retry.
  if (!error || isRefusal({ status: error.error_code })) return <Message text="Không tìm thấy đơn hàng" />;
  return (
    <Page>
      <LoadFailure title="Chưa tải được đơn hàng" onRetry={() => void refetch()} />
    </Page>
  );
}

const Message = ({ text }: { text: string }) => (
  <Page>
    <View style={styles.center}>
      <CText>{text}</CText>
    </View>
  </Page>
);

const styles = StyleSheet.create({ center: { flex: 1, alignItems: 'center', justifyContent: 'center' } });
