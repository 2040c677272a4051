/*
 * Shows the orders tab: by default a header, a page of orders for each category and a button for a
 * new order, or else the table map. OrdersScreen keeps the view mode and the chosen restaurant in
 * local state and passes the restaurant to Categories, which turns it into badge queries and
 * pages. AddButton leaves the checks and the start of an order to useNewOrder. The badges and the
 * menu sync both wait for useAfterFirstPaint.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet } from 'react-native';
import { CIcon } from '@/components/CIcon';
import { CTouchable } from '@/components/CTouchable';
import { Page } from '@/components/layout/Page';
import { revealTabBar, useTabBarSpace } from '@/components/layout/tabBarMotion';
import TabBarPagerView from '@/components/widgets/TabBarPagerView';
import { useAuthStore } from '@/stores/useAuthStore';
import { R } from '@/theme/R';
import { canActOnOrder } from '@/utils/permissions';
import { useAfterFirstPaint } from '@/hooks/useAfterFirstPaint';
import { useOrderBadgeQuery } from '../data/useOrderQueries';
import { useSyncProductMenuMutation } from '../menu/useMenuSync';
import { OrdersTabHeader } from '../tables/OrdersTabHeader';
import { OrderViewSwitch, type OrderViewMode } from '../tables/OrderViewSwitch';
import { TablesScreen } from '../tables/TablesScreen';
import { ORDER_CATEGORIES } from './orderFilters';
import { OrderPagerView } from './OrderPagerView';
import { useNewOrder } from './useNewOrder';

const { colors, images, values } = R;

/** The orders tab, where waiters begin. A switch in its header shows the table map instead. */
export function OrdersScreen() {
  const [mode, setMode] = useState<OrderViewMode>('orders');
  // The empty list is made outside the selector. Made inside, it would be a new array at each
  // read, which the store's hook takes for a change.
  const restaurants = useAuthStore((state) => state.restaurantList) ?? [];
  const [chosenId, setChosenId] = useState<number>();
  // Worked out on each render, so a chosen restaurant that leaves the list gives way to the first
  // one. It is undefined when the list is empty, and then no pages are shown.
  const restaurant = restaurants.find(({ id }) => id === chosenId) ?? restaurants[0];
  const mayCreate = useAuthStore((state) => canActOnOrder(state.permissions));
  useFreshMenu();

  const viewSwitch = (
    <OrderViewSwitch
      mode={mode}
      onPress={() => {
        revealTabBar();
        setMode(mode === 'orders' ? 'tables' : 'orders');
      }}
    />
  );
  // The hooks above must run before this return, or their number would change with the mode. The
  // pages unmount here, but chosenId survives, so switching back shows the same restaurant.
  if (mode === 'tables') return <TablesScreen leftHeaderComponent={viewSwitch} />;
  return (
    <Page edges={[]}>
      <OrdersTabHeader
        left={viewSwitch}
        restaurants={restaurants}
        restaurant={restaurant}
        onSelect={({ id }) => setChosenId(id)}
      />
      {restaurant && <Categories restaurant={restaurant} />}
      {mayCreate && <AddButton />}
    </Page>
  );
}

function Categories({ restaurant }: { restaurant: { id: number } }) {
  // Depends on the order of ORDER_CATEGORIES. join() puts commas between the types, as in "3,2".
  const [now, reservation, order] = ORDER_CATEGORIES.map(({ types }) => types.join());
  const restaurant_id = Number(restaurant.id);
  // The badges are fetched after the first paint, since starting requests takes time.
  const isAfterFrame = useAfterFirstPaint();
  // Three written-out calls, since hooks must run in the same order on each render. badges[i]
  // belongs to the category at index i, and counts as 0 until its data is there.
  const badges = [
    useOrderBadgeQuery({ restaurant_id, type: now }, isAfterFrame).data,
    useOrderBadgeQuery({ restaurant_id, type: reservation }, isAfterFrame).data,
    useOrderBadgeQuery({ restaurant_id, type: order }, isAfterFrame).data,
  ];
  return (
    <TabBarPagerView
      items={ORDER_CATEGORIES.map((category, i) => ({ ...category, badge: badges[i] ?? 0 }))}
      renderPage={({ item }) => <OrderPagerView restaurant={restaurant} category={item.key} types={item.types} />}
    />
  );
}

function AddButton() {
  // The button can still be pressed when it isn't ready: it only looks different, and start then
  // shows a message with the reason.
  const { isReady, start } = useNewOrder();
  const bottom = useTabBarSpace() + 12;
  return (
    <CTouchable
      accessibilityRole="button"
      accessibilityLabel="Tạo đơn mới"
      onPress={start}
      style={[styles.add, { bottom }, !isReady && styles.waiting]}
    >
      <CIcon source={images.icAdd} tintColor={colors.white()} />
    </CTouchable>
  );
}

const MENU_AFTER = 1000;

/** Updates the phone's menu soon after the tab has opened, without messages, and late enough not to delay the lists. */
function useFreshMenu(): void {
  const { mutate } = useSyncProductMenuMutation('auto');
  // As an effect event, it uses the latest mutate without being a dependency, so a later render
  // can't restart the timer.
  const sync = useEffectEvent(() => mutate({ force: true }));
  const hasOpened = useAfterFirstPaint();
  useEffect(() => {
    if (!hasOpened || !useAuthStore.getState().user) return;
    const timer = setTimeout(() => sync(), MENU_AFTER);
    // If the screen unmounts within that second, no sync starts.
    return () => clearTimeout(timer);
  }, [hasOpened]);
}

const styles = StyleSheet.create({
  add: {
    position: 'absolute',
    right: values.padding,
    width: values.floatingButtonHeight,
    height: values.floatingButtonHeight,
    borderRadius: values.floatingButtonHeight / 2,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.primary,
    boxShadow: `0 4px 12px ${colors.overlay02}`,
  },
  waiting: { backgroundColor: colors.darkBlue32 },
});
