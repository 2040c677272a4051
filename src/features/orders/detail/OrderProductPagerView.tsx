/*
 * Shows an order's dishes and its bill as one flat list: menuRows turns the order and the edit
 * session into typed rows, and draw picks the component for each. Edits go out through
 * onUpdateEditOrderSession, and the rows are built again when a new session comes back as a prop.
 * At most one dish is open at a time. The handlers given to dish rows stay the same across
 * quantity edits, so that a change to one dish needn't redraw the rest.
 */
import { router } from 'expo-router';
import { type ReactElement, useCallback, useEffect, useMemo, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import { useTapGuard } from '@/components/hurriedTaps';
import type { RichListRef } from '@/components/widgets/RichList';
import RichListView from '@/components/widgets/RichListView';
import { showToast } from '@/platform/toast';
import { type EditOrderSession, type OrderEdit, useOrderEditStore } from '@/stores/useOrderEditStore';
import { R } from '@/theme/R';
import { ORDER_EDIT_TYPE } from '@/utils/orders/orderConstants';
import { orderPath } from '@/utils/routePaths';
import type { OrderDetail } from '@/utils/transform/transformOrderDetail';
import type { OrderProduct } from '@/utils/transform/transformOrderProduct';
import {
  AddCourseButton,
  BillItemSeparator,
  OrderBillItem,
  OrderDepositItem,
  RecalculatePriceAmountButton,
} from '../billRows';
import type { EditBannerProps, LineValues } from '../lines/EditBanner';
import { useControlsInSight } from '../lines/useControlsInSight';
import { RecordedTransferItem } from '../payment/RecordedTransferItem';
import { TransferRemainingItem } from '../payment/TransferRemainingItem';
import { appliedPromotionNames } from './appliedPromotionNames';
import { DishRow } from './DishRow';
import { type MenuRow, menuRows } from './menuRows';
import { menuRights } from './menuRights';
import { OrderTransferredOutSection } from '../move/OrderTransferredOutSection';

const { colors, values } = R;

type Id = OrderProduct['id'];

type Props = {
  orderId: string;
  orderDetail: OrderDetail;
  editOrderSession: EditOrderSession | null;
  permissions: readonly string[];
  /** There are unsaved changes. */
  editing: boolean;
  syncMenu: { syncing: boolean };
  isCalculating: boolean;
  onUpdateEditOrderSession: (edit: OrderEdit) => void;
  onCalculateOrderAmount: (orderId: string, lines: OrderProduct[]) => void;
  onMaskOrderProductServed: (lineId: Id) => void;
  /** Settles once the order has been fetched. */
  onRefresh: () => Promise<{ isError: boolean }>;
};

/**
 * Defined outside the component so that the list receives the same function at each render.
 */
const keyOf = ({ key }: MenuRow) => key;

/** The order's dishes with what can be done with them, and its bill. */
export default function OrderProductPagerView({
  orderId,
  orderDetail: order,
  editOrderSession: session,
  permissions,
  editing,
  syncMenu,
  isCalculating,
  onUpdateEditOrderSession,
  onCalculateOrderAmount,
  onMaskOrderProductServed,
  onRefresh,
}: Props) {
  const { canAct, menuEditable, sentDishesEditable } = menuRights(order, permissions);
  // Opening a dish or pulling to refresh changes only local state, so the rows aren't rebuilt for
  // it and keep their identity.
  const rows = useMemo(() => menuRows(order, session, menuEditable), [order, session, menuEditable]);
  // One string, with a name on each line, compares by value where a new array would look changed.
  const promotions = useMemo(() => appliedPromotionNames(order).join('\n'), [order]);
  const [isRefreshing, setIsRefreshing] = useState(false);
  const list = useRef<RichListRef>(null);

  // `since` changes when the unsaved changes are saved or dropped. An opened dish then closes.
  const [opened, setOpened] = useState<{ id: Id; since?: number }>();
  const since = session?.lastTimeCalculatePrice;
  // The opened dish is compared with the session during render, so no effect has to reset it. If a
  // dish was opened at since = 100 and the session now says 200, openId is undefined at once and
  // no frame shows the dish still open.
  const openId = opened?.since === since ? opened?.id : undefined;
  const close = () => setOpened(undefined);
  useTapGuard(openId);

  // Opens a dish, or closes it if it is the open one. An entry left from an earlier `since` counts
  // as closed, so pressing that dish opens it again. The identity changes with openId, which
  // redraws rows when a dish opens or closes but not when a quantity changes.
  const toggle = useCallback(
    (id: Id, index: number) => {
      setOpened((now) => (now?.id === id && now.since === since ? undefined : { id, since }));
      // Only opening scrolls; a closing press leaves the list where it is.
      if (id !== openId) void list.current?.scrollToIndex({ index, animated: true });
    },
    [since, openId],
  );
  // Stable as long as the caller passes the same onUpdateEditOrderSession, such as the store's own
  // function. An inline function there would redraw all dishes at each edit.
  const update = useCallback(
    (id: Id, data: LineValues) =>
      onUpdateEditOrderSession({ type: ORDER_EDIT_TYPE.editOrderProduct, id, data, orderId }),
    [onUpdateEditOrderSession, orderId],
  );
  const remove = useCallback<EditBannerProps['onDelete']>(
    ({ orderProductId: id }) => onUpdateEditOrderSession({ type: ORDER_EDIT_TYPE.deleteOrderProduct, id, orderId }),
    [onUpdateEditOrderSession, orderId],
  );
  // The caller passes a new function at each render. The rows need a stable one, or all of them would rerender.
  const newestServe = useRef(onMaskOrderProductServed);
  // Without a dependency list this runs after each render, so the ref holds the newest handler by
  // the time a row can be pressed.
  useEffect(() => void (newestServe.current = onMaskOrderProductServed));
  // Looks the handler up at the press, which allows an empty dependency list without calling an
  // outdated function.
  const serve = useCallback((id: Id) => newestServe.current(id), []);

  // The open dish is closed even if the picker can't be entered. Entry needs a known restaurant,
  // whose id is passed on, and no menu synchronisation under way; otherwise a warning appears.
  const addDishes = () => {
    close();
    if (!order.restaurant?.id || syncMenu.syncing)
      return showToast({
        type: 'warning',
        icon: 'warning',
        message: 'Đang đồng bộ dữ liệu. Vui lòng thử lại sau!',
      });
    router.push({
      pathname: '/(screens)/product-picker',
      params: { previousRoute: orderPath(orderId), restaurantId: String(order.restaurant.id) },
    });
  };

  // Reads the session from the store at the press, not from the prop, so an edit that hasn't been
  // rendered yet is included. orderProducts is an object keyed by line id, hence Object.values.
  // Without it nothing is calculated and the open dish stays open.
  const calculate = () => {
    const { editOrderSession } = useOrderEditStore.getState();
    if (!editOrderSession?.orderProducts) return;
    close();
    onCalculateOrderAmount(orderId, Object.values(editOrderSession.orderProducts));
  };

  // Has its own flag, so the spinner shows only for a pull on this list. onRefresh must report
  // failure through isError: a rejection would skip the line that stops the spinner.
  const refresh = async () => {
    setIsRefreshing(true);
    const { isError } = await onRefresh();
    setIsRefreshing(false);
    if (isError)
      showToast({
        type: 'danger',
        icon: 'danger',
        message: 'Chưa tải lại được đơn',
        description: 'Kiểm tra kết nối mạng rồi thử lại.',
      });
  };

  // The switch has no default: with the declared return type, the compiler objects when a new kind
  // of MenuRow isn't handled.
  const draw = (row: MenuRow): ReactElement => {
    switch (row.kind) {
      // Either right makes the row editable, while forceEdit passes on the one for sent dishes
      // separately. Each row gets a plain boolean for `expanded`, not the open id. Without canAct
      // there is no serve handler at all.
      case 'dish':
        return (
          <DishRow
            {...row}
            orderType={order.orderType}
            canEdit={menuEditable || sentDishesEditable}
            forceEdit={sentDishesEditable}
            editing={editing}
            expanded={row.line.id === openId}
            onToggle={toggle}
            onUpdateData={update}
            onDelete={remove}
            onServe={canAct ? serve : undefined}
          />
        );
      case 'movedOut':
        return <OrderTransferredOutSection batches={order.transferredOut} />;
      case 'addDishes':
        return <AddCourseButton onPress={addDishes} />;
      case 'recalculate':
        return <RecalculatePriceAmountButton busy={isCalculating} onRequestCalculateAmount={calculate} />;
      case 'bill':
        return <OrderBillItem itemKey={row.billKey} itemValue={row.value} campaignName={promotions} onPress={close} />;
      case 'transfer':
        return (
          <View style={styles.inset}>
            <RecordedTransferItem payment={row.payment} />
          </View>
        );
      case 'stillDue':
        return (
          <View style={styles.inset}>
            <TransferRemainingItem amount={row.amount} />
          </View>
        );
      case 'deposit':
        return <OrderDepositItem itemKey="deposit" deposit={row.deposit} value={Number(row.deposit.total_amount)} />;
      case 'remaining':
        return <OrderDepositItem itemKey="remainingPrice" value={row.amount} />;
    }
  };

  // The position counts all rows, since dishes share the list with other kinds. It is -1 while no
  // dish is open.
  const controlsInSight = useControlsInSight(
    list,
    rows.findIndex((row) => row.kind === 'dish' && row.line.id === openId),
  );

  // A row draws the separator above itself, either dashes or a thin line, and the first row gets
  // no thin line. The empty view has its own button for adding dishes, because the button's usual
  // place is a row and there are none then.
  return (
    <RichListView
      {...controlsInSight}
      ref={list}
      name="orderMenu"
      data={rows}
      keyOf={keyOf}
      renderItem={({ item }) => (
        <>
          {item.separator === 'dashes' ? (
            <BillItemSeparator />
          ) : (
            item.key !== rows[0]?.key && <View style={styles.line} />
          )}
          {draw(item)}
        </>
      )}
      refreshing={isRefreshing}
      onRefresh={() => void refresh()}
      keyboardShouldPersistTaps="handled"
      ListEmptyComponent={
        <View style={styles.empty}>
          <CText color={colors.slate600} style={styles.emptyText}>
            Thực đơn của đơn này đang rỗng
          </CText>
          {menuEditable && <AddCourseButton onPress={addDishes} />}
        </View>
      }
    />
  );
}

const styles = StyleSheet.create({
  line: { height: 1, backgroundColor: colors.darkBlue08 },
  inset: { paddingHorizontal: values.padding, backgroundColor: colors.white() },
  empty: { flex: 1, justifyContent: 'center', gap: values.paddingBig, paddingVertical: 48 },
  emptyText: { textAlign: 'center' },
});
