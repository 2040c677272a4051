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

/** A row that stands for something that has not come yet. */
class Placeholder {
  constructor(readonly position: number) {}
}

const LOADING_MORE = new Placeholder(-1);

const rowsOf = <T,>(data: readonly T[] | null | undefined, canLoadMore: boolean, placeholders: number) => {
  if (!data) return Array.from({ length: placeholders }, (_, position) => new Placeholder(position));
  return canLoadMore && data.length > 0 ? [...data, LOADING_MORE] : data;
};

const idOf = (item: unknown) => (item as { id?: string | number } | null | undefined)?.id;

/** A key for each row; a record that stands there twice gets two. */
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
  /** Identity of the list and of its rows. */
  name: string;
  /** Missing: placeholders; empty: `ListEmptyComponent`. */
  data?: readonly T[] | null;
  /** When it changes over the same `data`, every row is drawn again. More is asked for only when it is set. */
  dataUpdatedAt?: number;
  /**
   * What a row belongs to: its state moves along with it. Without it the record's `id` counts, and without that the
   * row's position.
   */
  keyOf?: (item: T) => string | number | undefined;
  /** What the person has chosen to see, such as the selected tab: another choice moves no row under a finger. */
  view?: string;
  /** Names what stands over the rows and comes and goes by itself: it moves them. */
  above?: readonly (string | number)[];
  /** Number of placeholders. */
  initialNumToRender?: number;
  renderItem: Draw<T>;
  renderSkeleton?: Draw<number>;
  renderLoadingMore?: () => ReactElement | null;
  onRefresh?: () => void;
  onLoadMore?: () => void;
  canLoadMore?: boolean;
  /** An empty list asks for more, too. */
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

// An animated component makes a list of its `style`, which FlashList cannot read.
const PlainList = ({ listStyle, ...rest }: PlainListProps) => <FlashList {...rest} style={listStyle} />;

// Animated, so that a scroll handler of the animation kit runs on the UI thread.
const AnimatedList = Animated.createAnimatedComponent(PlainList) as unknown as (
  props: Record<string, unknown>,
) => ReactElement;

/** The one list under RichListView and RichGridView. */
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
  // Nobody meant to press a placeholder: what takes its place may be pressed at once.
  const isMisplacedRow = useSteadyPlaces(view, above.join(), keys, data?.length ?? 0);

  // The list draws every row again when this function changes.
  const drawRow = useCallback(
    ({ item, index }: { item: T | Placeholder; index: number }) => {
      const draw = () => {
        if (item === LOADING_MORE) return renderLoadingMore();
        if (item instanceof Placeholder) return renderSkeleton?.({ item: item.position, index }) ?? null;
        return renderItem({ item, index });
      };
      // The list uses a row's views again for another record: the key keeps the row's own state from moving along.
      const key = item instanceof Placeholder ? `placeholder_${item.position}` : (keyOf(item) ?? index);
      return <Fragment key={key}>{draw()}</Fragment>;
    },
    [renderItem, renderSkeleton, renderLoadingMore, keyOf],
  );

  const loadMore = () => {
    const isReady = data && (data.length > 0 || asksWhenEmpty) && dataUpdatedAt && canLoadMore;
    if (isReady) onLoadMore?.();
  };

  // An empty list has no end to reach.
  const isEmpty = data?.length === 0;
  const loadAfterNothing = useEffectEvent(loadMore);
  useEffect(() => {
    if (isEmpty) loadAfterNothing();
  }, [isEmpty, dataUpdatedAt]);

  return (
    <RowGuard value={isMisplacedRow}>
      <AnimatedList
        // Else what is new at the top would stay hidden above the first row that was there before.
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

/** Whether a touch was meant for what stood before at the place of this row. The answered function stays the same. */
function useSteadyPlaces(view: string, above: string, keys: readonly string[], count: number): IsMisplacedRow {
  const names = useMemo(() => [...above.split(',').filter(Boolean), ...keys.slice(0, count)], [above, keys, count]);
  const isMisplacedTap = useSteadyTaps(view, names);
  const shown = useRef(keys);
  useLayoutEffect(() => void (shown.current = keys), [keys]);
  return useCallback((index, event) => isMisplacedTap(shown.current[index] ?? '', event), [isMisplacedTap]);
}

/** New data redraws the rows that differ; a new time over the same data redraws them all. */
function useRedrawStamp(data: unknown, dataUpdatedAt?: number) {
  const [seen, setSeen] = useState({ data, dataUpdatedAt, stamp: 0 });
  if (seen.data === data && seen.dataUpdatedAt === dataUpdatedAt) return seen.stamp;
  const stamp = seen.data === data ? seen.stamp + 1 : seen.stamp;
  setSeen({ data, dataUpdatedAt, stamp });
  return stamp;
}

const NOTHING: readonly string[] = [];
const NOT_MAINTAINED = { disabled: true };

/** By itself a list that opens measures two rows, draws, measures two more, until the screen is full. */
const BY_THE_SCREENFUL = { initialDrawBatchSize: 8 };

/**
 * The frame of a row. Its size may still be told after the list has grown shorter, and the list then throws where nobody
 * can catch it.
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
  /** An empty list can be pulled at any point of its area. */
  filled: { flexGrow: 1 },
  loadingMore: { height: 60, alignItems: 'center', justifyContent: 'center' },
});
