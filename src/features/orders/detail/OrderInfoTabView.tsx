/*
 * Draws an order's general facts as a scrolling list, with the kinds of row and their order
 * decided by infoRowKinds. The facts come from the fetched detail or, until that exists, from the
 * list's row, and several rows prefer the unsaved value in the edit session. Changes leave by
 * different paths: a new type and the removal of the customer are sent at once through
 * useSureStep, dates are handed to the edit store, the guest count opens a modal, and promotions
 * are removed through usePromotionChange.
 */
import { router } from 'expo-router';
import { type ReactNode, useEffect, useEffectEvent, useMemo } from 'react';
import { Alert, ScrollView, StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import { type EditOrderSession, useOrderEditStore } from '@/stores/useOrderEditStore';
import { R } from '@/theme/R';
import { ORDER_EDIT_TYPE, ORDER_TYPE, type OrderTypeId } from '@/utils/orders/orderConstants';
import { WALK_IN_NAME } from '@/utils/transform/transformCustomer';
import type { Order } from '@/utils/transform/transformOrder';
import type { OrderDetail } from '@/utils/transform/transformOrderDetail';
import { getRemoveCustomerGate } from '../cancel/cancelGates';
import { useRemoveOrderCustomerMutation, useUpdateOrderInfoMutation } from '../data/useOrderQueries';
import {
  ItemSeparatorComponent,
  OrderCreateTime,
  OrderCustomer,
  OrderInvoiceInfo,
  OrderNote,
  OrderRestaurant,
  OrderShipping,
  OrderStatus,
  OrderTable,
  OrderTime,
  OrderType,
  OrderVoucher,
  ReservationGuest,
} from '../infoRows';
import { type PromotionRow, removeTargetOf, toPromotionRows } from '../promotions/promotionRows';
import { promotionErrorText, useEnginePromotionsQuery } from '../promotions/useEnginePromotions';
import { usePromotionChange } from '../promotions/usePromotionChange';
import { editableInfo } from './editableInfo';
import { type InfoRowKind, infoRowKinds } from './infoRowKinds';
import { OrderTransferHistory } from '../move/OrderTransferHistory';
import { useSureStep } from './actions/useSureStep';
import { mayReplaceCustomer } from './mayReplace';

type Props = {
  /** The order as the list had it, until it is fetched. */
  order?: Order;
  /**
   * Undefined until it is fetched. Dishes, the slow-dish warning and the removal of the customer
   * depend on it and don't fall back to the list's row.
   */
  orderDetail?: OrderDetail;
  editOrderSession: EditOrderSession | null;
  permissions: readonly string[];
};

/**
 * Each name is a key of both the session and the order, so one name serves to read the date and to
 * write it.
 */
type DateField = 'reservationDate' | 'deliveryDate' | 'takeAwayDate';

/** The tab "Thông tin chung": the order's general facts. Some can be changed here. */
export default function OrderInfoTabView({ order: row, orderDetail, editOrderSession: session, permissions }: Props) {
  // An order from the list lacks some fields.
  const order: Partial<OrderDetail> = orderDetail ?? (row as Partial<OrderDetail> | undefined) ?? {};
  // An unknown id stays undefined: String(undefined) would give the text "undefined", which passes
  // every truthiness check on orderId below.
  const orderId = order.id === undefined ? undefined : String(order.id);
  const gates = editableInfo(order, permissions);
  const engine = useEnginePromotionsQuery(orderId);
  // Tied to the query's data, so the rows keep their identity until another answer arrives.
  const promotions = useMemo(() => toPromotionRows(engine.data?.promotions), [engine.data]);
  // A colleague's promotion appears in the order first: then the promotions are fetched again.
  const applied = order.applied_promotions?.map(({ name }) => name).join();
  // An effect event reads the newest query state without making it a dependency of the effect.
  // Nothing is refetched before the first answer, nor while a fetch is already running.
  const renewPromotions = useEffectEvent(() => engine.data && !engine.isFetching && void engine.refetch());
  // The names are joined into one string because dependencies are compared by value only for
  // primitives: a refetched order that again has A and B gives "A,B" and starts nothing, though
  // its array is new.
  useEffect(() => void renewPromotions(), [applied]);
  const { mutateAsync: updateInfo } = useUpdateOrderInfoMutation();
  // Hooks must run at each render, so this one is set up even while the id is unknown. changeType
  // returns before using it in that case.
  const take = useSureStep(orderId ?? '');
  // Takes the fetched detail, not the merged order: with only the list's row at hand, the returned
  // function does nothing.
  const removeCustomer = useRemoveCustomer(orderDetail, promotions);
  const { remove: removePromotion, isBusy: isRemoving } = usePromotionChange(orderId ?? '');

  const dishes = orderDetail?.orderProducts ?? [];
  // A dish without a product or a preparation time compares as undefined > 0, which is false, so
  // it doesn't count as slow.
  const isSlow = dishes.some(({ product }) => product?.preparationTime > 0);
  // With || a session count of 0 falls through as well: session 0 and order 4 show 4.
  const numbOfGuest = session?.numbOfGuest || order.numbOfGuest;

  // Sends the new type at once instead of keeping it in the edit session. Choosing the present
  // type does nothing. The step's name contains the type, so steps towards different types have
  // different names, and isTaken recognises an order that already has the wanted type.
  const changeType = (type: OrderTypeId) => {
    if (!orderId || type === order.orderType) return;
    void take({
      name: `type ${type}`,
      send: () => updateInfo({ order_id: orderId, type }),
      isTaken: ({ orderType }) => orderType === type,
    });
  };
  // Route params travel as text, hence the conversions; an unknown guest count is passed as "0".
  // The count shown here, unsaved or not, is the one the modal receives.
  const changeGuests = () =>
    router.push({
      pathname: '/(modals)/order-edit-info-modal',
      params: {
        orderId: orderId ?? '',
        code: order.code ?? '',
        numbOfGuest: String(numbOfGuest ?? 0),
        orderType: String(order.orderType),
        hideDate: 'true',
      },
    });
  // Shared by the three date rows. The field selects both the value shown and the key written, so
  // a new deliveryDate goes to the store under that key and is preferred over the order's own once
  // the session prop carries it. The date is stored as ISO text in UTC.
  const timeRow = (field: DateField) => (
    <OrderTime
      orderType={order.orderType ?? ORDER_TYPE.takeaway}
      dateTime={session?.[field] ?? order[field]}
      editable={gates.early || gates.lateTime}
      onDateChange={(date) =>
        useOrderEditStore.getState().updateEditOrderSession({
          type: ORDER_EDIT_TYPE.info,
          data: { ...(orderId && { id: orderId }), [field]: date.toISOString() },
        })
      }
    />
  );

  // The Record type makes the compiler demand an entry for each InfoRowKind. The entries are
  // functions so that only the kinds listed for this order are built.
  const draw: Record<InfoRowKind, () => ReactNode> = {
    createTime: () => <OrderCreateTime createTime={order.createdAt} />,
    status: () => <OrderStatus status={order.status} />,
    orderType: () => <OrderType orderType={order.orderType} editable={gates.type} onChange={changeType} />,
    customer: () => (
      <OrderCustomer
        customer={order.customer}
        editable={gates.customer}
        removable={getRemoveCustomerGate(orderDetail, permissions).canRemove}
        onRemove={removeCustomer}
      />
    ),
    invoiceInfo: () => <OrderInvoiceInfo orderDetail={orderDetail} />,
    // The two flags exclude each other: with the right to change promotions, an order whose
    // customer has an id is editable, and one without reports the missing customer instead. A
    // retry is offered only if the fetch failed and no earlier answer is left; after a failed
    // refetch the old rows stay, without it.
    voucher: () => (
      <OrderVoucher
        rows={promotions}
        editable={gates.promotions && !!order.customer?.id}
        missingCustomer={gates.promotions && !order.customer?.id}
        orderId={orderId}
        onRemove={(promotion) => void removePromotion(removeTargetOf(promotion))}
        hasCombo={dishes.some(({ product }) => product?.isProductSet)}
        busy={isRemoving}
        onRetry={engine.isError && !engine.data ? () => void engine.refetch() : undefined}
      />
    ),
    restaurant: () => !!order.restaurant && <OrderRestaurant restaurant={order.restaurant} />,
    shippingInfo: () => (
      <OrderShipping
        customer={order.customer}
        shippingAddress={order.shippingAddress}
        editable={gates.shipping}
        restaurant={order.restaurant}
      />
    ),
    // Tables chosen in the session replace the order's as a whole; the two lists aren't merged.
    table: () => (
      <OrderTable
        orderId={orderId}
        tables={session?.tables ?? order.tables}
        restaurant={order.restaurant}
        editable={gates.early || gates.tables}
      />
    ),
    numbOfGuest: () => (
      <ReservationGuest numbOfGuest={numbOfGuest} editable={gates.guests} onRequestChange={changeGuests} />
    ),
    reservationDate: () => timeRow('reservationDate'),
    deliveryDate: () => [timeRow('deliveryDate'), isSlow && <SlowDishes key="slow" />],
    takeAwayDate: () => [timeRow('takeAwayDate'), isSlow && <SlowDishes key="slow" />],
    // Only undefined means that the note is untouched. A note the user has emptied is still a
    // change and must not bring back the order's old text, as || would do.
    note: () => (
      <OrderNote
        note={session?.note === undefined ? order.note : session.note}
        editable={gates.note}
        orderId={orderId}
      />
    ),
    moveHistory: () => (
      <OrderTransferHistory transferredOut={order.transferredOut} transferredIn={order.transferredIn} />
    ),
  };

  // The kind is the React key, so infoRowKinds must not list a kind twice. The separator belongs
  // to the row below it, which leaves none above the first row.
  return (
    <ScrollView style={styles.list}>
      {infoRowKinds(row, orderDetail).map((kind, i) => (
        <View key={kind}>
          {i > 0 && <ItemSeparatorComponent />}
          {draw[kind]()}
        </View>
      ))}
    </ScrollView>
  );
}

const SlowDishes = () => (
  <CText size="small" lineHeight="medium" color={R.colors.red} style={styles.slow}>
    <CText type="medium" size="small" lineHeight="medium" color={R.colors.red}>
      Lưu ý:
    </CText>
    {' Đơn hàng có món ăn cần thời gian chế biến dài, sẽ có ảnh hưởng đến thời gian giao/nhận/phục vụ món ăn'}
  </CText>
);

/** Returns a function that removes the customer, after a question that names what the order would lose. */
function useRemoveCustomer(order: OrderDetail | undefined, promotions: PromotionRow[]) {
  const { mutateAsync: send } = useRemoveOrderCustomerMutation();
  const orderId = String(order?.id ?? '');
  const take = useSureStep(orderId);
  return () => {
    // Without the fetched order there is nothing to name in the question, so the press is ignored.
    if (!order) return;
    // The promotion engine may not have answered.
    const applied = Math.max(
      promotions.filter((promotion) => promotion.applied).length,
      order.applied_promotions?.length ?? 0,
    );
    // A voucher is named only if no promotion counts. The count is the larger of two sources: no
    // engine rows yet but 2 names in the order give 2, and 3 applied rows against 2 names give 3.
    // With a count of 0 and no voucher, the question mentions no loss.
    const voucher = order.voucher_issue?.campaign?.name;
    const loss = applied
      ? `\n\nĐơn đang áp ${applied} ưu đãi — bỏ khách sẽ gỡ hết và tổng tiền đơn sẽ tăng lên.`
      : voucher
        ? `\n\nVoucher “${voucher}” sẽ được trả lại ví khách và tổng tiền đơn sẽ tăng lên.`
        : '';
    // Runs only after the first question is confirmed. mayReplaceCustomer then has its say about
    // putting the walk-in name in the customer's place, and a falsy answer ends here with nothing
    // sent.
    const remove = async () => {
      if (!(await mayReplaceCustomer(order, { name: WALK_IN_NAME }))) return;
      void take({
        name: 'removeCustomer',
        send: () => send({ order_id: orderId }),
        // An order whose customer has no id counts as having lost its customer, so that is the
        // sign that the removal took effect.
        isTaken: ({ customer }) => !customer.id,
        tellRefusal: (error) => Alert.alert('Không bỏ được khách hàng', promotionErrorText(error)),
      });
    };
    // The loss was worked out at the press, so the question shows the figures of that moment. An
    // empty customer name is replaced by a general word.
    Alert.alert(
      'Bỏ khách hàng khỏi đơn',
      `Gỡ “${order.customer.name || 'khách hàng'}” khỏi đơn này?${loss}`,
      [
        { text: 'Quay lại', style: 'cancel' },
        { text: 'Bỏ khách', style: 'destructive', onPress: () => void remove() },
      ],
      { cancelable: true },
    );
  };
}

const styles = StyleSheet.create({
  list: { flex: 1, backgroundColor: R.colors.white() },
  slow: { paddingHorizontal: R.values.padding, paddingBottom: R.values.paddingSmall },
});
