/*
 * Lets a person put together a new order on two pages and send it, and guards against losing it on
 * the way out. On mount it clears leftovers, fills the store from the route's parameters and, if a
 * restaurant is known, opens the product picker over itself. The pages work on the shared store,
 * useCreateOrder sends the order, and askToLeave decides whether leaving needs a question.
 */
import { router, useLocalSearchParams } from 'expo-router';
import { useEffect, useEffectEvent, useRef } from 'react';
import { Alert, StyleSheet, View } from 'react-native';
import { CButton } from '@/components/CButton';
import { goBack } from '@/components/goBack';
import { Header } from '@/components/layout/Header';
import { Page } from '@/components/layout/Page';
import { useUnsavedChangesGuard } from '@/hooks/useUnsavedChangesGuard';
import TabBarPagerView from '@/components/widgets/TabBarPagerView';
import { useAuthStore } from '@/stores/useAuthStore';
import { useCreateOrderStore } from '@/stores/useCreateOrderStore';
import { useOrderPendingStore } from '@/stores/useOrderPendingStore';
import { R } from '@/theme/R';
import { PATH } from '@/utils/routePaths';
import { useAfterFirstPaint } from '@/hooks/useAfterFirstPaint';
import { isObjectEmpty } from '@/utils/validators';
import { type NewOrderParams, readNewOrder } from './newOrderParams';
import { openProductPicker } from './openProductPicker';
import { OrderInfoPagerView } from './OrderInfoPagerView';
import { OrderProductPagerView } from './OrderProductPagerView';
import { TotalBar } from './TotalBar';
import { useCreateOrder } from './useCreateOrder';
import { usePickedChoices } from './usePickedChoices';

const pages = [
  { key: 'menu', label: 'Thực đơn' },
  { key: 'info', label: 'Thông tin chung' },
];
/**
 * Defined outside the component, so the pager gets the same function at each render.
 */
const drawPage = ({ item }: { item: (typeof pages)[number] }) =>
  item.key === 'menu' ? <OrderProductPagerView /> : <OrderInfoPagerView />;

const GIVE_UP = [
  'Huỷ tạo đơn hàng?',
  'Thực đơn đã được chọn. Bạn có chắc muốn huỷ tạo đơn hàng và thoát khỏi màn hình này?',
  'Huỷ tạo đơn',
] as const;
const LEAVE_UNSETTLED = [
  'Đơn có thể đã được tạo',
  'Lần gửi vừa rồi không có trả lời. Nếu thoát, hãy tìm đơn trong danh sách trước khi tạo lại.',
  'Thoát',
] as const;

/** Clears what an earlier order has left behind, then starts a new one with the route's parameters. */
function startOrder(params: NewOrderParams) {
  // Must run before the screen uses pending choices, or an earlier order's table or customer could
  // enter this one.
  useOrderPendingStore.getState().clearAllPending();
  const { reset, setOrderType, setOrderProducts } = useCreateOrderStore.getState();
  const { orderType, orderProducts, ...fields } = readNewOrder(params, useAuthStore.getState().restaurantList ?? []);
  // Must come before the writes below, which it would otherwise wipe.
  reset();
  // Only undefined is skipped, so an order type of 0 would still be set.
  if (orderType !== undefined) setOrderType(orderType);
  useCreateOrderStore.setState(fields);
  setOrderProducts(orderProducts);
}

export function CreateOrderScreen() {
  const params = useLocalSearchParams<NewOrderParams>();
  // An effect event reads the current parameters without being a dependency: if they change later,
  // the order doesn't start again and lose its dishes.
  const start = useEffectEvent(() => {
    startOrder(params);
    // Read from the store after startOrder, since the restaurant rendered before may be an earlier
    // order's.
    const { restaurant } = useCreateOrderStore.getState();
    if (restaurant) openProductPicker(restaurant);
  });
  useEffect(() => {
    start();
    // On unmount the pending choices are cleared again, so none reaches the next order.
    return useOrderPendingStore.getState().clearAllPending;
  }, []);
  usePickedChoices();
  // The menu usually opens over this screen at once: rendering the form must not delay it.
  const isAfterFrame = useAfterFirstPaint();

  // Selects a boolean: a second dish doesn't rerender the screen, only the change between none and
  // some does.
  const hasDishes = useCreateOrderStore(({ orderProducts }) => !isObjectEmpty(orderProducts));
  // A ref, because the guard must see the new value at once, before another render.
  const mayLeave = useRef(false);
  const { isCreating, isUnsettled, create } = useCreateOrder(!!params.qrCodeData, () => (mayLeave.current = true));

  const askToLeave = (leave: () => void) => {
    // Comes first: leaving is already allowed here, even if dishes or a running request would
    // still block it below.
    if (mayLeave.current) return leave();
    // The order is being sent and may exist already: stay here.
    if (isCreating) return;
    if (!hasDishes) return leave();
    const giveUp = () => {
      useCreateOrderStore.getState().reset();
      mayLeave.current = true;
      // Leaves in a later task, which gives the store's reset time to render and switch the guard
      // off.
      setTimeout(leave, 0);
    };
    // After a lost answer the order may exist, so the text warns against creating it twice instead
    // of asking about discarding dishes.
    const [title, message, yes] = isUnsettled ? LEAVE_UNSETTLED : GIVE_UP;
    Alert.alert(
      title,
      message,
      [
        { text: 'Ở lại', style: 'cancel' },
        { text: yes, style: 'destructive', onPress: giveUp },
      ],
      { cancelable: true },
    );
  };
  // Sending keeps the guard on even if the dishes are gone from the store.
  useUnsavedChangesGuard(hasDishes || isCreating, askToLeave);
  const cancel = () => {
    // Going back triggers the guard, which asks by itself. Without a history there is nothing to
    // go back to, so the question is asked directly and the orders tab is opened.
    if (router.canGoBack()) goBack();
    else askToLeave(() => router.navigate(`/(tabs)${PATH.ORDERS.SCREEN}`));
  };

  return (
    <Page>
      <Header title="Tạo đơn hàng" />
      {isAfterFrame && (
        <>
          <TabBarPagerView items={pages} renderPage={drawPage} />
          <TotalBar />
          <View style={styles.buttons}>
            <CButton title="Huỷ" variant="secondary" flex={1} disabled={isCreating} onPress={cancel} />
            <CButton title="Tạo đơn hàng" flex={2} disabled={isCreating} onPress={create} />
          </View>
        </>
      )}
    </Page>
  );
}

const styles = StyleSheet.create({
  buttons: {
    flexDirection: 'row',
    gap: R.values.paddingSmall,
    padding: R.values.paddingSmall,
    backgroundColor: R.colors.white(),
  },
});
