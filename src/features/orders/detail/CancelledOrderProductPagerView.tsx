/*
 * Lists the dishes that were cancelled or returned, under a heading that appears only while the
 * order is requesting its bill.
 */
import { StyleSheet } from 'react-native';
import { CText } from '@/components/CText';
import RichListView from '@/components/widgets/RichListView';
import { R } from '@/theme/R';
import { NOW_STATUS } from '@/utils/orders/orderConstants';
import type { OrderProduct } from '@/utils/transform/transformOrderProduct';
import { OrderProductItem } from '../lines';

type Props = {
  statusId?: number;
  /** The cancelled ones, then the returned ones. */
  cancelledOrderProducts?: readonly OrderProduct[];
};

/**
 * A single shared array: a literal as the default would give the list new data at each render
 * without dishes.
 */
const none: OrderProduct[] = [];

/** Dishes that the guests don't pay for: cancelled, or given back. */
export default function CancelledOrderProductPagerView({ statusId, cancelledOrderProducts = none }: Props) {
  // The list can't be pulled to refresh, as it has no fetch of its own: its dishes come in with
  // the order.
  return (
    <RichListView
      name="cancelledDishes"
      data={cancelledOrderProducts}
      canRefresh={false}
      ListHeaderComponent={
        statusId === NOW_STATUS.requestingBill.id ? (
          <CText type="medium" color={R.colors.blue} style={styles.header}>
            Chờ xác nhận
          </CText>
        ) : null
      }
      renderItem={({ item, index }) => <OrderProductItem isReturn orderProduct={item} index={index} />}
    />
  );
}

const styles = StyleSheet.create({ header: { textAlign: 'center', paddingVertical: R.values.padding } });
