/*
 * Opens one order from its route, and brings together its tabs, its unsaved edits and the actions
 * at the bottom. `OrderDetailScreen` fetches the order and decides between loading, failure and
 * `OpenOrder`, which does the rest. The fetched order and the edit session stay separate: the
 * pages receive both, and edits go to the store until `save` sends them or they are dropped. While
 * there are edits or a save is running, a guard stops the person from leaving unasked.
 */
import { useLocalSearchParams } from 'expo-router';
import { useCallback, useEffect, useMemo, useState } from 'react';
import { ActivityIndicator, Alert, StyleSheet, View } from 'react-native';
import { CButton } from '@/components/CButton';
import { CText } from '@/components/CText';
import { KeyboardArea } from '@/components/KeyboardArea';
import { Header } from '@/components/layout/Header';
import { Page } from '@/components/layout/Page';
import { useKeyboardStatus } from '@/hooks/useKeyboardStatus';
import { useUnsavedChangesGuard } from '@/hooks/useUnsavedChangesGuard';
import { RetryRow } from '@/components/widgets/RetryRow';
import TabBarPagerView from '@/components/widgets/TabBarPagerView';
import { useAuthStore } from '@/stores/useAuthStore';
import { holdOverlay } from '@/stores/useLoadingStore';
import { useOrderEditStore } from '@/stores/useOrderEditStore';
import { R } from '@/theme/R';
import { canActOnOrder, canViewOrderAudit } from '@/utils/permissions';
import { fromRouteParam } from '@/utils/routeParams';
import type { Order } from '@/utils/transform/transformOrder';
import type { OrderDetail } from '@/utils/transform/transformOrderDetail';
import { createTranslator } from '@/utils/translations';
import { useAfterFirstPaint } from '@/hooks/useAfterFirstPaint';
import { getCancelOrderGate } from '../cancel/cancelGates';
import { useOrderDetailQuery } from '../data/useOrderQueries';
import type { OrderAuditEntry } from '../history/orderAuditEntry';
import OrderAuditChangeSheet from '../history/OrderAuditChangeSheet';
import { UnansweredPayments } from '../payment/UnansweredPayments';
import { askToSave } from './actions/askToSave';
import { OrderBottomAction } from './actions/OrderBottomAction';
import { StrandedEdits } from './actions/StrandedEdits';
import { useStrandedEdits } from './actions/useStrandedEdits';
import { orderTabs } from './orderTabs';
import { hasEdits } from './orderEdits';
import { useOrderAmount } from './useOrderAmount';
import { useOrderChoices } from './useOrderChoices';
import { useOrderSave } from './useOrderSave';
import { useOrderSession } from './useOrderSession';
import { useOrderSteps } from './actions/useOrderSteps';
import { CancelledOrderProductPagerView, OrderAuditPagerView, OrderInfoTabView, OrderProductPagerView } from '.';

const { colors, values } = R;
const TITLE = createTranslator('tab_order')('order');
const LOADING = createTranslator('common')('loading');
/** Dishes can be added to an open order even while the menu is being downloaded. */
const NOT_SYNCING = { syncing: false };
/**
 * Shared so that a person without permissions gets the same array at each render; a new one each
 * time would look like a change to whatever compares by identity.
 */
const none: string[] = [];

type Params = { id?: string; orderId?: string; serializedOrder?: string };

/** One order: its dishes, facts and history, its unsaved changes, and every step that it can take. */
export function OrderDetailScreen() {
  // Either parameter can name the order, `orderId` first. If both are missing the id is '', which
  // ends in the error view without a retry button.
  const { id = '', orderId = id, serializedOrder } = useLocalSearchParams<Params>();
  // Decoded again only if the text changes, so `row` keeps its identity between renders.
  const row = useMemo(() => fromRouteParam<Order>(serializedOrder), [serializedOrder]);
  const { data: order, dataUpdatedAt, isLoading, isFetching, isError, refetch } = useOrderDetailQuery({ id: orderId });

  const isWaiting = isLoading && !row;
  // What `holdOverlay` returns serves as the effect's cleanup, so the overlay is let go when the
  // waiting ends and also if the screen is closed before that.
  useEffect(() => (isWaiting ? holdOverlay('Đang tải...') : undefined), [isWaiting]);

  // Covers a first fetch that is running. A query that is merely waiting gets past this to the
  // next check, where the row from the list is enough to open the order.
  if (isLoading && !order)
    return (
      <Unopened>
        <Loading size="large" />
      </Unopened>
    );
  // While the query waits for the session, the order is shown as the list had it.
  if (!order && (isError || !row || !orderId))
    return (
      <Unopened>
        <CText>Có lỗi xảy ra</CText>
        {!!orderId && <CButton title="Thử lại" onPress={() => void refetch()} />}
      </Unopened>
    );
  // The key gives each order its own instance, so an open history entry or other local state can't
  // carry over to another order. An error can reach this point together with an order, when a
  // later fetch fails; the order is then still shown, marked as outdated until a new fetch starts.
  return (
    <OpenOrder
      key={orderId}
      orderId={orderId}
      order={order}
      row={row}
      fetchedAt={dataUpdatedAt}
      isOutdated={isError && !isFetching}
      onRefresh={refetch}
    />
  );
}

type OpenOrderProps = {
  orderId: string;
  order?: OrderDetail;
  /** The order as the list had it. */
  row?: Order;
  fetchedAt: number;
  /** The last fetch failed, so the order may have changed. */
  isOutdated: boolean;
  onRefresh: () => Promise<{ isError: boolean }>;
};

/**
 * Holds the working part of the screen. It may be rendered before the full order is there, with
 * `row` alone, so whatever needs the details checks `order` first.
 */
function OpenOrder({ orderId, order, row, fetchedAt, isOutdated, onRefresh }: OpenOrderProps) {
  const permissions = useAuthStore((state) => state.permissions) ?? none;
  const [entry, setEntry] = useState<OrderAuditEntry | null>(null);
  const isTyping = useKeyboardStatus().isShow;
  // The bars below the tabs wait for this, so the first frame only has to draw the header and the
  // tabs.
  const isAfterFrame = useAfterFirstPaint();

  const session = useOrderSession(orderId, order);
  // Read without subscribing, as only the actions are needed; changes of the session arrive
  // through `useOrderSession`.
  const { updateEditOrderSession, createEditOrderSession } = useOrderEditStore.getState();
  // Edits count only once the order is loaded. This flag turns on the guard and also tells the
  // dish page and the bottom bar which mode to show.
  const editing = !!order && hasEdits(session);
  useOrderChoices(orderId, order);
  const { save, isSaving } = useOrderSave(orderId, order, session);
  const { moveOn, confirmInfo, sendToKitchen, serve } = useOrderSteps(orderId);
  const { calculate, isCalculating } = useOrderAmount(orderId);

  // Starts the order's session over with nothing but its id, then fetches the order again. The
  // person stays on the screen.
  const dropEdits = useCallback(() => {
    createEditOrderSession({ id: orderId });
    // A save that seemed lost may have changed the order.
    void onRefresh();
  }, [createEditOrderSession, orderId, onRefresh]);

  const askToDrop = () =>
    Alert.alert(
      'Hủy thay đổi',
      'Bạn có chắc chắn hủy các thay đổi trên đơn hàng này?',
      [
        { text: 'Hủy thay đổi', onPress: dropEdits },
        { text: 'Quay lại', style: 'cancel' },
      ],
      { cancelable: true },
    );

  // Active during a save as well, even if no edits are left. In that case the callback returns
  // without calling `leave`, so the attempt to go has no effect until the save is over.
  useUnsavedChangesGuard(editing || isSaving, (leave) => {
    // What is being saved can no longer be dropped.
    if (isSaving) return;
    Alert.alert(
      'Huỷ thay đổi',
      'Có thay đổi chưa được lưu. Bạn có chắc muốn huỷ thay đổi và thoát khỏi màn hình này?',
      [
        { text: 'Ở lại', style: 'cancel' },
        {
          text: 'Huỷ thay đổi',
          style: 'destructive',
          onPress: () => {
            createEditOrderSession({ id: orderId });
            // The guard would ask again until the screen has rerendered without changes.
            setTimeout(leave, 0);
          },
        },
      ],
      { cancelable: true },
    );
  });

  const isStranded = useStrandedEdits(order, permissions, session);

  // The right to cancel is enough by itself: a person who can't otherwise act on the order still
  // needs the bottom bar for that.
  const canStep = canActOnOrder(permissions) || getCancelOrderGate(order, permissions).canCancel;
  const tabs = orderTabs(order, canViewOrderAudit(permissions));

  // The order of conditions below the tabs matters while someone types: the retry row, the
  // stranded edits and the action bar are taken away to make room for the keyboard, but
  // `UnansweredPayments` is only hidden and stays mounted, so its state isn't lost. The history
  // sheet lies outside the keyboard area and exists just as long as an entry is selected.
  return (
    <Page edges={none as never}>
      <OrderHeader order={order} />
      <KeyboardArea>
        <TabBarPagerView
          items={tabs}
          renderPage={({ item: { key } }) => {
            // The keys come from `orderTabs`. A tab added there needs a case here, or its page
            // stays empty.
            switch (key) {
              case 'OrderProductPagerView':
                // The dishes need the full order, so this page shows a spinner until it has come.
                return order ? (
                  <OrderProductPagerView
                    orderId={orderId}
                    orderDetail={order}
                    editOrderSession={session}
                    permissions={permissions}
                    editing={editing}
                    syncMenu={NOT_SYNCING}
                    isCalculating={isCalculating}
                    onUpdateEditOrderSession={updateEditOrderSession}
                    onCalculateOrderAmount={calculate}
                    onMaskOrderProductServed={serve}
                    onRefresh={onRefresh}
                  />
                ) : (
                  <Loading size="small" />
                );
              case 'OrderInfoTabView':
                // Gets the list's row as well, so it has something to show before the details
                // arrive.
                return (
                  <OrderInfoTabView
                    order={row}
                    orderDetail={order}
                    editOrderSession={session}
                    permissions={permissions}
                  />
                );
              case 'CancelledOrderProductPagerView':
                // Undefined without an order, which makes the page use its own empty default.
                // Cancelled dishes must come before returned ones, as the page expects.
                return (
                  <CancelledOrderProductPagerView
                    statusId={order?.statusId}
                    cancelledOrderProducts={order && [...order.cancelledOrderProducts, ...order.returnedOrderProducts]}
                  />
                );
              case 'OrderAuditPagerView':
                // Pressing an entry stores it in `entry`, which opens the sheet at the end of the
                // page; closing the sheet sets it back to null.
                return <OrderAuditPagerView orderId={orderId} orderType={order?.orderType} onPressEntry={setEntry} />;
            }
          }}
        />
        {isAfterFrame && (
          <>
            {isOutdated && !isTyping && (
              <RetryRow text="Chưa cập nhật được đơn, có thể đơn đã thay đổi." onRetry={() => void onRefresh()} />
            )}
            <View style={isTyping && styles.hidden}>
              <UnansweredPayments orderId={orderId} order={order} fetchedAt={fetchedAt} onCheck={onRefresh} />
            </View>
            {order && session && isStranded && !isTyping && (
              <StrandedEdits onSave={() => askToSave(order, session, () => save(session))} />
            )}
            {order && canStep && !isTyping && (
              <OrderBottomAction
                editing={editing}
                resetEdit={askToDrop}
                orderId={orderId}
                orderDetail={order}
                editOrderSession={session}
                permissions={permissions}
                updateOrderData={{ requesting: isSaving }}
                onUpdateOrder={save}
                onUpdateOrderStatus={moveOn}
                onRequestProcessOrder={sendToKitchen}
                onConfirmOrderInfo={confirmInfo}
              />
            )}
          </>
        )}
      </KeyboardArea>
      {entry && <OrderAuditChangeSheet entry={entry} onClose={() => setEntry(null)} />}
    </Page>
  );
}

function OrderHeader({ order }: { order?: OrderDetail }) {
  // `join()` puts commas between the names, so tables A1 and A2 read "A1,A2". No order gives
  // undefined and no tables give an empty text; the second line is left out for both.
  const tables = order?.tables?.map(({ name }) => name).join();
  return (
    <Header
      backgroundColor={colors.white()}
      tintColor={colors.textDefault}
      bottomLine
      centerComponent={
        <>
          <CText type="light" size="large" numberOfLines={1} accessibilityRole="header">
            {order ? `${TITLE}: ` : TITLE}
            <CText type="medium" size="large">
              {order?.code}
            </CText>
          </CText>
          {!!tables && (
            <CText type="medium" size="small" color={colors.primary} numberOfLines={1}>
              {`Bàn: ${tables}`}
            </CText>
          )}
        </>
      }
    />
  );
}

/**
 * The frame for an order that can't be shown yet: the header has no order and so falls back to the
 * bare title.
 */
const Unopened = ({ children }: { children: React.ReactNode }) => (
  <Page>
    <OrderHeader />
    <View style={styles.center}>{children}</View>
  </Page>
);

const Loading = ({ size }: { size: 'small' | 'large' }) => (
  <View style={styles.center}>
    <ActivityIndicator size={size} color={colors.primary} />
    <CText color={colors.slate600}>{LOADING}</CText>
  </View>
);

/**
 * `hidden` takes a view out of the layout without unmounting it.
 */
const styles = StyleSheet.create({
  hidden: { display: 'none' },
  center: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: values.padding, padding: values.paddingBig },
});
