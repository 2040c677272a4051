import { FlashList, type FlashListProps, type FlashListRef } from '@shopify/flash-list';
import {
  createContext,
  Fragment,
  type ReactElement,
  type Ref,
  use,
  useCallback,
  useEffect,
  useEffectEvent,
  useLayoutEffect,
  useMemo,
  useRef,
  useState,
} from 'react';
import {
  ActivityIndicator,
  type GestureResponderEvent,
  type ScrollViewProps,
  type StyleProp,
  StyleSheet,
  View,
  type ViewProps,
  type ViewStyle,
} from 'react-native';
import Animated, { type ScrollHandlerProcessed } from 'react-native-reanimated';
import { useSteadyTaps } from '@/components/steadyTaps';
import { TouchGuard } from '@/components/TouchGuard';
import { RefreshControl } from '@/platform/RefreshControl';
import { R } from '@/theme/R';

/** Shown as a row for data that has not been loaded yet. */
class Placeholder {
  constructor(readonly position: number) {}
}

const LOADING_MORE = new Placeholder(-1);

const rowsOf = <T,>(data: readonly T[] | null | undefined, canLoadMore: boolean, placeholders: number) => {
  if (!data) return Array.from({ length: placeholders }, (_, position) => new Placeholder(position));
  return canLoadMore && data.length > 0 ? [...data, LOADING_MORE] : data;
};

const idOf = (item: unknown) => (item as { id?: string | number } | null | undefined)?.id;

/** Returns a key for each row. A record that appears twice gets two. */
function keysOf<T>(rows: readonly (T | Placeholder)[], keyOf: (item: T) => string | number | undefined): string[] {
  const counts = new Map<string, number>();
  return rows.map((row, index) => {
    if (row instanceof Placeholder) return `placeholder_${row.position}`;
    const key = String(keyOf(row) ?? `position_${index}`);
    const count = counts.get(key) ?? 0;
    counts.set(key, count + 1);
    return count ? `${key}_again_${count}` : key;
  });
}

export type RichListRef = Pick<
  FlashListRef<unknown>,
  | 'scrollToOffset'
  | 'scrollToIndex'
  | 'scrollToEnd'
  | 'getAbsoluteLastScrollOffset'
  | 'getWindowSize'
  | 'getChildContainerDimensions'
>;

type Draw<T> = (row: { item: T; index: number }) => ReactElement | null;

/** What a list and a grid have in common. */
export type RichProps<T> = {
  ref?: Ref<RichListRef>;
  /** Part of the keys of the list and its rows. */
  name: string;
  /** Without data, placeholders are shown; for an empty array, `ListEmptyComponent`. */
  data?: readonly T[] | null;
  /** If it changes while `data` stays the same, every row rerenders. More is loaded only if it is set. */
  dataUpdatedAt?: number;
  /**
   * Identifies the record of a row, so that the row's state moves along with the record. By default its `id`, or else
   * its position.
   */
  keyOf?: (item: T) => string | number | undefined;
  /** The filter or tab that the person has chosen. Rows that change because of a new choice accept taps at once. */
  view?: string;
  /** Names of what is shown above the rows and appears or disappears by itself, which moves the rows. */
  above?: readonly (string | number)[];
  /** Number of placeholders. */
  initialNumToRender?: number;
  renderItem: Draw<T>;
  renderSkeleton?: Draw<number>;
  renderLoadingMore?: () => ReactElement | null;
  onRefresh?: () => void;
  onLoadMore?: () => void;
  canLoadMore?: boolean;
  /** An empty list loads more, too. */
  asksWhenEmpty?: boolean;
  ListEmptyComponent?: FlashListProps<T>['ListEmptyComponent'];
  style?: StyleProp<ViewStyle>;
  contentContainerStyle?: StyleProp<ViewStyle>;
  onScroll?: ScrollViewProps['onScroll'] | ScrollHandlerProcessed;
  scrollEventThrottle?: number;
};

type Props<T> = RichProps<T> &
  Omit<Partial<FlashListProps<T>>, keyof RichProps<T> | 'data' | 'onRefresh' | 'refreshing' | 'onEndReached'> & {
    rowKey: string;
    canRefresh: boolean;
    refreshing?: boolean;
  };

type PlainListProps = FlashListProps<unknown> & { ref?: Ref<FlashListRef<unknown>>; listStyle?: ViewStyle };

// An animated component turns its `style` into an array, which FlashList can't read.
const PlainList = ({ listStyle, ...rest }: PlainListProps) => <FlashList {...rest} style={listStyle} />;

// Animated, so that a scroll handler of Reanimated runs on the UI thread.
const AnimatedList = Animated.createAnimatedComponent(PlainList) as unknown as (
  props: Record<string, unknown>,
) => ReactElement;

/** The list behind `RichListView` and `RichGridView`. */
export function RichList<T>({
  rowKey,
  name,
  data,
  dataUpdatedAt,
  initialNumToRender = 6,
  keyOf = idOf,
  view = '',
  above = NOTHING,
  renderItem,
  renderSkeleton,
  renderLoadingMore = defaultLoadingMore,
  canRefresh,
  refreshing = false,
  onRefresh,
  onLoadMore,
  canLoadMore = false,
  asksWhenEmpty = false,
  style,
  contentContainerStyle,
  ...rest
}: Props<T>) {
  const stamp = useRedrawStamp(data, dataUpdatedAt);
  const rows = useMemo(() => rowsOf(data, canLoadMore, initialNumToRender), [data, canLoadMore, initialNumToRender]);
  const keys = useMemo(() => keysOf(rows, keyOf), [rows, keyOf]);
  // Without placeholders: nobody meant to press them, so the rows that replace them accept taps at once.
  const isMisplacedRow = useSteadyPlaces(view, above.join(), keys, data?.length ?? 0);

  // Every row rerenders when this function changes.
  const drawRow = useCallback(
    ({ item, index }: { item: T | Placeholder; index: number }) => {
      const draw = () => {
        if (item === LOADING_MORE) return renderLoadingMore();
        if (item instanceof Placeholder) return renderSkeleton?.({ item: item.position, index }) ?? null;
        return renderItem({ item, index });
      };
      // The list reuses a row's views for another record. The key keeps the row's state from passing to that record.
      const key = item instanceof Placeholder ? `placeholder_${item.position}` : (keyOf(item) ?? index);
      return <Fragment key={key}>{draw()}</Fragment>;
    },
    [renderItem, renderSkeleton, renderLoadingMore, keyOf],
  );

  const loadMore = () => {
    const isReady = data && (data.length > 0 || asksWhenEmpty) && dataUpdatedAt && canLoadMore;
    if (isReady) onLoadMore?.();
  };

  // An empty list never calls `onEndReached`.
  const isEmpty = data?.length === 0;
  const loadAfterNothing = useEffectEvent(loadMore);
  useEffect(() => {
    if (isEmpty) loadAfterNothing();
  }, [isEmpty, dataUpdatedAt]);

  return (
    <RowGuard value={isMisplacedRow}>
      <AnimatedList
        // Otherwise new rows at the top would stay hidden above the row that was first before.
        maintainVisibleContentPosition={NOT_MAINTAINED}
        {...rest}
        contentContainerStyle={StyleSheet.flatten([isEmpty && styles.filled, contentContainerStyle])}
        data={rows}
        refreshControl={
          canRefresh ? (
            <RefreshControl
              refreshing={refreshing}
              onRefresh={onRefresh}
              colors={[R.colors.primary]}
              tintColor={R.colors.primary}
            />
          ) : undefined
        }
        extraData={stamp}
        renderItem={drawRow}
        keyExtractor={(_row: unknown, index: number) => `${rowKey}_item_${keys[index]}`}
        onEndReached={loadMore}
        onEndReachedThreshold={0.2}
        drawDistance={500}
        overrideProps={BY_THE_SCREENFUL}
        CellRendererComponent={Cell}
        listStyle={StyleSheet.flatten(style)}
      />
    </RowGuard>
  );
}

type IsMisplacedRow = (index: number, event: GestureResponderEvent) => boolean;
const RowGuard = createContext<IsMisplacedRow>(() => false);

/** Returns a function, always the same, that tells whether a touch was meant for what was there before this row. */
function useSteadyPlaces(view: string, above: string, keys: readonly string[], count: number): IsMisplacedRow {
  const names = useMemo(() => [...above.split(',').filter(Boolean), ...keys.slice(0, count)], [above, keys, count]);
  const isMisplacedTap = useSteadyTaps(view, names);
  const shown = useRef(keys);
  useLayoutEffect(() => void (shown.current = keys), [keys]);
  return useCallback((index, event) => isMisplacedTap(shown.current[index] ?? '', event), [isMisplacedTap]);
}

/** New data rerenders the rows that differ. A new time for the same data rerenders them all. */
function useRedrawStamp(data: unknown, dataUpdatedAt?: number) {
  const [seen, setSeen] = useState({ data, dataUpdatedAt, stamp: 0 });
  if (seen.data === data && seen.dataUpdatedAt === dataUpdatedAt) return seen.stamp;
  const stamp = seen.data === data ? seen.stamp + 1 : seen.stamp;
  setSeen({ data, dataUpdatedAt, stamp });
  return stamp;
}

const NOTHING: readonly string[] = [];
const NOT_MAINTAINED = { disabled: true };

/** By default, an opening list measures and renders two rows at a time until the screen is full. */
const BY_THE_SCREENFUL = { initialDrawBatchSize: 8 };

/**
 * The frame of a row. `onLayout` may come after the list has become shorter: the list then throws, and only this place
 * can catch that.
 */
function Cell({ index, onLayout, ...view }: ViewProps & { ref?: Ref<View>; index: number }) {
  const isMisplacedRow = use(RowGuard);
  return (
    <TouchGuard
      {...view}
      isMisplaced={(event) => isMisplacedRow(index, event)}
      onLayout={(event) => {
        try {
          onLayout?.(event);
        } catch {
          // The row has gone.
        }
      }}
    />
  );
}

const defaultLoadingMore = () => (
  <View style={styles.loadingMore}>
    <ActivityIndicator size="small" color={R.colors.primary} />
  </View>
);

const styles = StyleSheet.create({
  /** Lets people pull an empty list at any point of its area. */
  filled: { flexGrow: 1 },
  loadingMore: { height: 60, alignItems: 'center', justifyContent: 'center' },
});
