/*
 * Shows one category of a restaurant's orders with a filter above. The chosen filter sets the
 * query's statuses; the pages it returns are turned into rows for the list. Without data the list
 * is replaced by placeholders or a failure message, while cached rows stay mounted during a
 * refetch and are only covered. Pulling down and reaching the end both go through debounced
 * functions, which limit how often requests are sent.
 */
import { router } from 'expo-router';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { CIcon } from '@/components/CIcon';
import { CText } from '@/components/CText';
import { useTabBarAutoHide, useTabBarSpace } from '@/components/layout/tabBarMotion';
import FilterView from '@/components/widgets/FilterView';
import ItemSeparatorComponent from '@/components/widgets/ItemSeparatorComponent';
import { LoadFailure } from '@/components/widgets/LoadFailure';
import { RetryRow } from '@/components/widgets/RetryRow';
import type { RichListRef } from '@/components/widgets/RichList';
import RichListView from '@/components/widgets/RichListView';
import { R } from '@/theme/R';
import type { OrderCategory, OrderTypeId } from '@/utils/orders/orderConstants';
import { toRouteParam } from '@/utils/routeParams';
import { orderPath } from '@/utils/routePaths';
import type { Order } from '@/utils/transform/transformOrder';
import { useDebounceFn } from '@/hooks/useDebounceFn';
import { useForAMoment } from '@/hooks/useForAMoment';
import { useInFront } from '@/hooks/useInFront';
import { useOrderListInfiniteQuery } from '../data/useOrderQueries';
import { ORDER_FILTERS } from './orderFilters';
import { orderListRows } from './orderListRows';
import { OrderListRow } from './OrderListRow';
import { OrderListSkeleton } from './OrderListSkeleton';

const { colors, images, values } = R;

/** Milliseconds between two requests, however often the person pulls or flings the list. */
const LOCK = 2000;
/** If refetching takes longer than this many milliseconds, the cached orders are shown again. */
const PLACEHOLDERS_AT_MOST = 3000;

/**
 * Lives outside the component so that its identity never changes; a new function on each render
 * would make every memoized row redraw. The order goes along as a route param. One without an id
 * can't be opened.
 */
const open = (order: Order) => {
  if (order.id) router.push({ pathname: orderPath(order.id), params: { serializedOrder: toRouteParam(order) } });
};

type Props = { restaurant: { id: number | string }; category: OrderCategory; types: readonly OrderTypeId[] };

/** One category of a restaurant's orders, narrowed by status. */
export function OrderPagerView({ restaurant, category, types }: Props) {
  const filters = ORDER_FILTERS[category];
  // A filter is selected from the start, and the first one is used for the first request.
  const [filter, setFilter] = useState(filters[0]);
  const orders = useOrderListInfiniteQuery({
    restaurantId: Number(restaurant.id),
    type: types.join(),
    status: filter.statusList.join(),
  });
  const { data, hasNextPage, isFetching, isFetchingNextPage, fetchNextPage } = orders;
  const rows = data && orderListRows(data.pages);
  // The first load has no data yet and is covered by `isWaiting`. Loading a further page must
  // leave the rows visible, so it doesn't count as renewing.
  const isRenewing = useForAMoment(!!data && isFetching && !isFetchingNextPage, PLACEHOLDERS_AT_MOST);

  const list = useRef<RichListRef>(null);
  // Changes with the restaurant and the filter, but not when the same orders are refetched, so a
  // refetch doesn't move the list to the top.
  const view = `${restaurant.id}_${filter.id}`;
  useEffect(() => list.current?.scrollToOffset({ offset: 0, animated: true }), [view]);

  const refresh = useDebounceFn(() => void orders.refetch(), LOCK);
  const { isInFront } = useInFront();
  // A further page is requested only when no other request is running, a refetch included.
  const loadMore = useDebounceFn(
    () => {
      // In browsers a list behind another screen has no height, so it would always seem to be at its end.
      if (hasNextPage && !isFetching && isInFront()) void fetchNextPage();
    },
    LOCK,
    // Repeats a dropped call if the list is still at its end: the list reports that only once.
    () => isAtEnd(list.current),
  );

  // Taken once when the component mounts, so the time given to the list stays the same through all
  // refetches.
  const [openedAt] = useState(Date.now);
  const hideTabBar = useTabBarAutoHide();
  const tabBarSpace = useTabBarSpace();
  // A failure counts as such only without data. If orders are cached, the same error leads to
  // `isOld`, which keeps them and adds a row for trying again.
  const hasFailed = orders.isError && !data;
  // With `hasFailed` this leaves three cases: data, a failure, or waiting. The list is mounted in
  // the first two, as the failure message is drawn as its empty state.
  const isWaiting = !data && !hasFailed;
  // Ends as soon as a new attempt starts, so the retry row disappears while the request runs and
  // returns if it fails too.
  const isOld = orders.isRefetchError && !isFetching;

  return (
    <View style={styles.fill}>
      <FilterView filters={filters} selected={filter} onChangeFilter={setFilter} />
      {isOld && <RetryRow text="Chưa làm mới được danh sách." onRetry={refresh} />}
      <View style={styles.fill}>
        {!isWaiting && (
          <RichListView
            ref={list}
            name={`OrderList_${types.join('_')}`}
            data={rows ?? []}
            view={view}
            above={isOld ? ['old'] : undefined}
            dataUpdatedAt={openedAt}
            renderItem={({ item, index }) => <OrderListRow item={item} index={index} onPress={open} />}
            ItemSeparatorComponent={ItemSeparatorComponent}
            ListEmptyComponent={
              hasFailed ? (
                <LoadFailure title="Chưa tải được danh sách đơn" onRetry={() => void orders.refetch()} />
              ) : (
                <NoOrders />
              )
            }
            onRefresh={refresh}
            canLoadMore={hasNextPage}
            onLoadMore={loadMore}
            renderLoadingMore={
              orders.isFetchNextPageError
                ? () => <RetryRow text="Không tải được phần tiếp theo." onRetry={() => void fetchNextPage()} />
                : undefined
            }
            onScroll={hideTabBar}
            scrollEventThrottle={16}
            contentContainerStyle={{ paddingBottom: tabBarSpace + 24 }}
          />
        )}
        {/* Covers the rows instead of replacing them, so that the list keeps its scroll position. */}
        {(isWaiting || isRenewing) && <OrderListSkeleton />}
      </View>
    </View>
  );
}

/**
 * Tells whether the list is at its end or within a fifth of its height from it. Without a mounted
 * list the answer is no, so no dropped call is repeated.
 */
function isAtEnd(list: RichListRef | null): boolean {
  if (!list) return false;
  // Scrolled by 1000 in a window of 500, this gives 1600: content up to that height counts as
  // seen, though only 1500 are visible.
  const seen = list.getAbsoluteLastScrollOffset() + list.getWindowSize().height * 1.2;
  return seen >= list.getChildContainerDimensions().height;
}

/**
 * Shown when a request succeeded but brought no orders. Each picture takes a quarter of the
 * window's width, 90 on a screen of 360, and follows when the window is resized.
 */
function NoOrders() {
  const size = useWindowDimensions().width / 4;
  return (
    <View style={styles.none}>
      <View style={styles.pictures}>
        <CIcon source={images.icOrderTypeTakeaway} size={size} />
        <CIcon source={images.icOrderTypeShiping} size={size} />
      </View>
      <CText color={colors.darkBlue64}>Không có đơn đặt hàng nào</CText>
    </View>
  );
}

/**
 * `fill` is used twice: the outer view takes the whole page, and the inner one what the filter and
 * the retry row leave. The placeholders cover just that inner view, so the filter stays usable
 * while orders load.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  none: { alignItems: 'center', gap: values.padding, paddingTop: values.paddingBig },
  pictures: { flexDirection: 'row', gap: values.paddingBig },
});
