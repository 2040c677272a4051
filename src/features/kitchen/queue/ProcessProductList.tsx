/*
 * Lays out the groups of one tab, either as a board of order columns that scrolls sideways or as a
 * grid of dish cards. Both layouts draw their groups through `drawGroup` and take their number of
 * columns from `useBoardColumns`. An undefined list means that the queue is still loading, an
 * empty one that there is nothing to do, and the two look different. The page can scroll either
 * layout through the same ref.
 */
import { memo, type Ref, useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import RichListView from '@/components/widgets/RichListView';
import { R } from '@/theme/R';
import { PROCESS_PRODUCT_GROUPBY } from '@/utils/orders/orderConstants';
import { GroupedProcessProductList } from './GroupedProcessProductList';
import { GAP, useBoardColumns } from './useBoardColumns';
import { type GroupedProcessProduct, groupName } from '../data/processProducts';

const { colors } = R;

/** What the page needs of the scroll view, whichever layout is shown. */
export type QueueScroller = { scrollToOffset: (to: { offset: number; animated?: boolean }) => void };

type Props = {
  groupBy: { readonly id: string };
  /** Undefined until the queue has been fetched. */
  filteredDisplayList?: readonly GroupedProcessProduct[];
  tabKey: string;
  /**
   * Filled by whichever list is shown. The two lists have different types, hence the casts below;
   * the page may rely on `scrollToOffset` only.
   */
  listRef?: Ref<QueueScroller>;
};

/** The queue: a board of order columns side by side, or a list of dishes. */
export const ProcessProductList = memo(({ groupBy, filteredDisplayList, tabKey, listRef }: Props) => {
  const { columns, width } = useBoardColumns();
  // 0 means not measured yet: until the first `onLayout` the columns have no maximum height. After
  // that, each may be as tall as the board less two gaps, so a long order scrolls inside its
  // column.
  const [height, setHeight] = useState(0);
  const drawGroup = (grouped: GroupedProcessProduct) => (
    <GroupedProcessProductList groupBy={groupBy} grouped={grouped} tabKey={tabKey} />
  );

  // The dish list also takes the undefined list and gets a skeleton to draw, so this case stands
  // before the check for loading. Both hooks have to stay above this return.
  if (groupBy.id !== PROCESS_PRODUCT_GROUPBY.byOrder.id)
    return (
      <RichListView
        ref={listRef as never}
        // Another name mounts a new list: a mounted list can't change its number of columns.
        name={`dishes_${tabKey}_${columns}`}
        numColumns={columns}
        keyOf={groupName}
        initialNumToRender={columns * 3}
        data={filteredDisplayList}
        canRefresh={false}
        renderItem={({ item }) => drawGroup(item)}
        renderSkeleton={() => <View style={[styles.blank, styles.blankDish]} />}
        ListEmptyComponent={<EmptyQueue />}
        contentContainerStyle={styles.dishes}
      />
    );

  // Tests for a missing list, not an empty one: `[]` goes on to the board and shows the empty
  // notice.
  if (!filteredDisplayList)
    return (
      <View style={styles.loading}>
        {Array.from({ length: columns }, (_, column) => (
          <View key={column} style={[styles.blank, { width, height: '60%' }]} />
        ))}
      </View>
    );
  // All columns are equally wide, so positions can be computed without measuring: with a width of
  // 300 and a gap of 8, index 2 gets offset 616. `getItemLayout` must agree with the width and
  // margin in `renderItem`, or scrolling lands in the wrong place. One column more than fits is
  // drawn at first, so that the next is ready at the edge.
  return (
    <FlatList
      ref={listRef as never}
      testID={`Queue#${tabKey}`}
      horizontal
      data={filteredDisplayList}
      keyExtractor={groupName}
      getItemLayout={(_, index) => ({ length: width + GAP, offset: index * (width + GAP), index })}
      initialNumToRender={columns + 1}
      windowSize={5}
      nestedScrollEnabled
      keyboardShouldPersistTaps="handled"
      onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
      renderItem={({ item }) => (
        <View style={{ width, marginRight: GAP, maxHeight: height ? height - 2 * GAP : undefined }}>
          {drawGroup(item)}
        </View>
      )}
      ListEmptyComponent={<EmptyQueue />}
      style={styles.board}
      contentContainerStyle={[styles.columns, !filteredDisplayList.length && styles.empty]}
    />
  );
});
ProcessProductList.displayName = 'ProcessProductList';

/**
 * Serves both layouts, so that an empty queue reads the same in each.
 */
const EmptyQueue = () => (
  <View style={styles.nothing}>
    <CText size={24} color={colors.slate600}>
      Không có đơn đặt hàng nào
    </CText>
  </View>
);

/**
 * `alignItems: 'flex-start'` lets each column keep its own height instead of stretching to the
 * tallest. `empty` makes the content fill the board's width, without which there would be no room
 * to centre the notice in.
 */
const styles = StyleSheet.create({
  board: { flex: 1 },
  columns: { alignItems: 'flex-start', paddingLeft: GAP, paddingTop: GAP },
  empty: { flexGrow: 1, justifyContent: 'center' },
  dishes: { paddingLeft: GAP, paddingTop: GAP, paddingRight: 20 },
  nothing: { alignItems: 'center', paddingTop: 48 },
  loading: { flex: 1, flexDirection: 'row', gap: GAP, padding: GAP, overflow: 'hidden' },
  blank: { borderRadius: 12, backgroundColor: colors.slate100 },
  blankDish: { height: 150, marginRight: GAP, marginBottom: GAP },
});
