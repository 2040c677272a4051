/*
 * Draws a scrolling row of chips: one for everything, an optional "Đã ting" chip and one per
 * category. The owner holds the selection and the counts, and learns from the callbacks which chip
 * was tapped.
 */
import { ScrollView, StyleSheet } from 'react-native';
import { R } from '@/theme/R';
import { FilterChip } from './FilterChip';
import type { CategoryChip, CategoryFilter } from './queueFilters';

type Props = {
  isProcessingTab: boolean;
  categoriesWithCount: readonly CategoryChip[];
  /**
   * Compared with each category's `id` by strict equality, so both must have the same type.
   */
  filterCategory: CategoryFilter;
  /** Null is "Tất cả". */
  onPressFilterCategory: (id: CategoryFilter, wasChosen: boolean) => void;
  showTingedFilter?: boolean;
  isTingedFilterActive?: boolean;
  tingedCount?: number;
  /**
   * Gets no arguments, so the owner has to consult its own `isTingedFilterActive` to tell
   * switching on from switching off.
   */
  onPressTingedFilter: () => void;
};

/** The menu categories of the dishes in preparation. */
export function FilterCategory({
  isProcessingTab,
  categoriesWithCount,
  filterCategory,
  onPressFilterCategory,
  showTingedFilter = false,
  isTingedFilterActive = false,
  tingedCount = 0,
  onPressTingedFilter,
}: Props) {
  // Without categories the row still appears if the "Đã ting" chip is wanted; it then holds just
  // that chip and "Tất cả".
  if (!isProcessingTab || (!categoriesWithCount.length && !showTingedFilter)) return null;
  const isAll = filterCategory === null;
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.row}
      contentContainerStyle={styles.content}
    >
      <FilterChip name="Tất cả" isChosen={isAll} onPress={() => onPressFilterCategory(null, isAll)} />
      {showTingedFilter && (
        <FilterChip name="Đã ting" isChosen={isTingedFilterActive} count={tingedCount} onPress={onPressTingedFilter} />
      )}
      {categoriesWithCount.map(({ id, name, count }) => (
        <FilterChip
          key={id}
          name={name}
          count={count}
          isChosen={id === filterCategory}
          onPress={() => onPressFilterCategory(id, id === filterCategory)}
        />
      ))}
    </ScrollView>
  );
}

/**
 * A horizontal `ScrollView` grows to fill a column by default; `flexGrow: 0` keeps it as high as
 * its chips.
 */
const styles = StyleSheet.create({
  row: {
    flexGrow: 0,
    borderTopWidth: 1,
    borderTopColor: R.colors.slate200,
    backgroundColor: R.colors.white(),
  },
  content: { gap: 12, paddingHorizontal: 12, paddingVertical: 6 },
});
