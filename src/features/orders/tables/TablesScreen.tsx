/*
 * Shows the areas and tables of the chosen restaurant and decides what a tap on a table opens. The
 * area query follows the restaurant, its result becomes the tabs, and each tab loads its own
 * tables. A table with an order leads to that order; a free one starts a new walk-in order for
 * people who may do so. The refresh button doesn't know these queries directly: it reaches them
 * through the shared query client by their keys.
 */
import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import { useIsFetching } from '@tanstack/react-query';
import { router } from 'expo-router';
import { type ReactNode, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { CTouchable } from '@/components/CTouchable';
import { Page } from '@/components/layout/Page';
import TabBarPagerView from '@/components/widgets/TabBarPagerView';
import type { ProfileRestaurant } from '@/services/apis/userProfile';
import { queryClient } from '@/services/query/queryClient';
import { useAuthStore } from '@/stores/useAuthStore';
import { R } from '@/theme/R';
import { ORDER_TYPE } from '@/utils/orders/orderConstants';
import { canActOnOrder } from '@/utils/permissions';
import { toRouteParam } from '@/utils/routeParams';
import { orderPath } from '@/utils/routePaths';
import { WALK_IN_NAME } from '@/utils/transform/transformCustomer';
import type { PickedTable } from '@/utils/transform/transformTable';
import { orderQueryKeys } from '../data/orderQueryKeys';
import { useAreaListQuery } from '../data/useTableQueries';
import { areaTabs } from './areaTabs';
import { NoAreas } from './NoAreas';
import { OrdersTabHeader } from './OrdersTabHeader';
import { tellOfFailedRefresh } from './tellOfFailedRefresh';
import { TablePagerView } from './TablePagerView';

const { colors } = R;

/** The table map of one of the person's restaurants, in the orders tab. */
export function TablesScreen({ leftHeaderComponent }: { leftHeaderComponent?: ReactNode }) {
  const restaurants = useAuthStore((state) => state.restaurantList) ?? [];
  const [chosen, setChosen] = useState<ProfileRestaurant>();
  // Until the person chooses, the first restaurant counts, even if the list arrives after the
  // first render. With an empty list this is undefined, and neither the restaurant switch nor the
  // map is shown.
  const restaurant = chosen ?? restaurants[0];
  const areas = useAreaListQuery({ restaurant_id: Number(restaurant?.id ?? 0), refetchOnFocus: 'always' });

  function open(table: PickedTable): void {
    // The order comes first: opening an existing one needs no permission check here, unlike
    // creating one.
    const orderId = table.order_table?.id;
    if (orderId) return router.push(orderPath(orderId));
    // The permissions are read at the moment of the tap, so a change to them applies without this
    // screen having to subscribe. Without the right, a tap on a free table does nothing.
    if (!restaurant || !canActOnOrder(useAuthStore.getState().permissions)) return;
    // Params have to be strings, hence the conversions. The tapped table goes in an array because
    // the order form takes a list of tables.
    router.push({
      pathname: '/(screens)/create-order',
      params: {
        orderType: String(ORDER_TYPE.now),
        customer: toRouteParam({ id: null, name: WALK_IN_NAME }),
        restaurant: toRouteParam(restaurant),
        tables: toRouteParam([table]),
      },
    });
  }

  // The joined keys of these tabs are the key of the pager. Other areas, or the same ones in
  // another order, therefore mount a new pager instead of leaving the old one on a page that may
  // no longer exist.
  const tabs = areaTabs(areas.data);
  return (
    <Page edges={[]}>
      <OrdersTabHeader
        left={leftHeaderComponent}
        restaurants={restaurants}
        restaurant={restaurant}
        onSelect={setChosen}
      >
        <RefreshButton />
      </OrdersTabHeader>
      {tabs.length > 0 ? (
        // Until the new restaurant's areas are loaded, the old ones are shown but can't be tapped.
        <View style={[styles.fill, areas.isPlaceholderData && styles.outdated]}>
          <TabBarPagerView
            key={tabs.map(({ key }) => key).join()}
            items={tabs}
            scrollEnabled={false}
            renderPage={({ item }) => <TablePagerView area={item.area} onSelectTable={open} />}
          />
        </View>
      ) : (
        restaurant && <NoAreas areas={areas} />
      )}
    </Page>
  );
}

/**
 * Invalidating by these keys marks the matching lists as stale and refetches those on screen.
 * RefreshButton destructures the array by position, so the order matters.
 */
const roots = [orderQueryKeys.all('areaList'), orderQueryKeys.all('tableList')];

function RefreshButton() {
  const [areas, tables] = roots;
  // Counts the running requests of both kinds, such as 1 + 2 > 0. Fetches started elsewhere, like
  // a refetch on focus, also show the spinner and block the button.
  const isBusy = useIsFetching({ queryKey: areas }) + useIsFetching({ queryKey: tables }) > 0;
  // Without `throwOnError` a failed refetch would go unnoticed. Promise.all rejects once, so there
  // is a single message even if both lists fail.
  return (
    <CTouchable
      accessibilityRole="button"
      accessibilityLabel="Làm mới sơ đồ bàn"
      accessibilityState={{ busy: isBusy }}
      disabled={isBusy}
      hitSlop={10}
      onPress={() =>
        void Promise.all(
          roots.map((queryKey) => queryClient.invalidateQueries({ queryKey }, { throwOnError: true })),
        ).catch(tellOfFailedRefresh)
      }
      style={styles.refresh}
    >
      {isBusy ? (
        <ActivityIndicator size="small" color={colors.primary} />
      ) : (
        <MaterialCommunityIcons name="refresh" size={20} color={colors.slate950} />
      )}
    </CTouchable>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  outdated: { opacity: 0.4, pointerEvents: 'none' },
  refresh: { width: 28, height: 28, alignItems: 'center', justifyContent: 'center' },
});
