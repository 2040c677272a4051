/*
 * Draws the filters as chips in a horizontal strip and leaves the selection to the caller. Each
 * chip records its left edge when it is laid out. When `selected` or `filters` changes, an effect
 * looks up the recorded edge and scrolls there, or to an estimate if there is none yet.
 */
import { useEffect, useRef } from 'react';
import { ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { CText } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import { R } from '@/theme/R';

const { colors, values } = R;

/**
 * The `id` must be unique in a list: it is the React key, the key of the measured positions and
 * what decides which chip is chosen. The comparison is strict, so 1 and '1' differ.
 */
export type FilterChoice = { id: number | string; name: string };

type Props<T extends FilterChoice> = {
  filters: readonly T[];
  selected?: T | null;
  onChangeFilter: (filter: T) => void;
  /**
   * Applies to the content inside the strip, not to the strip itself.
   */
  style?: StyleProp<ViewStyle>;
};

/** Assumed for chips that have not been measured. */
const CHIP_WIDTH = 120;

/** A strip of chips that scrolls the chosen one into view. */
export default function FilterView<T extends FilterChoice>({ filters, selected, onChangeFilter, style }: Props<T>) {
  const strip = useRef<ScrollView>(null);
  // Keyed by `id` rather than position, so a chip is still found after the order changes. As a
  // ref, it takes new measurements without a rerender.
  const chipLefts = useRef(new Map<FilterChoice['id'], number>());

  // Compares objects, not ids: an array built anew on each render would scroll the strip back each
  // time.
  useEffect(() => {
    const index = selected ? filters.findIndex(({ id }) => id === selected.id) : -1;
    const id = filters[index]?.id;
    // Reached with -1 when nothing is selected or the selection isn't in the list. The test is for
    // undefined because 0 is a valid id.
    if (id === undefined) return;
    // The chips are measured only a moment after the change.
    setTimeout(() => {
      const left = chipLefts.current.get(id) ?? index * CHIP_WIDTH;
      // Leaves the padding visible before the chip, but never scrolls below 0. After unmounting
      // the ref is null, and a pending timer does nothing.
      strip.current?.scrollTo({ x: Math.max(left - values.padding, 0), y: 0, animated: true });
    }, 100);
  }, [selected, filters]);

  return (
    <ScrollView
      ref={strip}
      horizontal
      nestedScrollEnabled
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      style={styles.strip}
      contentContainerStyle={[styles.content, style]}
    >
      {filters.map((filter) => (
        <View key={filter.id} onLayout={({ nativeEvent }) => chipLefts.current.set(filter.id, nativeEvent.layout.x)}>
          <FilterItem
            name={filter.name}
            isFocused={filter.id === selected?.id}
            onPress={() => onChangeFilter(filter)}
          />
        </View>
      ))}
    </ScrollView>
  );
}

const FilterItem = ({ name, isFocused, onPress }: { name: string; isFocused: boolean; onPress: () => void }) => (
  <CTouchable
    accessibilityRole="button"
    accessibilityState={{ selected: isFocused }}
    disabled={isFocused}
    onPress={onPress}
    style={styles.touch}
  >
    <View style={[styles.chip, isFocused && styles.chosen]}>
      <CText size="small" color={isFocused ? colors.primary : colors.darkBlue64}>
        {name}
      </CText>
    </View>
  </CTouchable>
);

/**
 * `flexGrow: 0` keeps the strip from taking the free height of a column. The chosen chip makes its
 * border transparent instead of removing it, so its size stays the same.
 */
const styles = StyleSheet.create({
  strip: { flexGrow: 0, backgroundColor: colors.white() },
  content: { paddingHorizontal: values.padding, gap: values.paddingSmall },
  // Higher than the chip, for the thumb.
  touch: { height: 48, justifyContent: 'center' },
  chip: {
    height: 36,
    justifyContent: 'center',
    paddingHorizontal: values.padding,
    borderRadius: 18,
    borderWidth: 1,
    borderColor: colors.darkBlue32,
    backgroundColor: colors.white(),
  },
  chosen: {
    borderColor: colors.transparent,
    backgroundColor: colors.colorWithAlpha({ color: colors.primary, alpha: 0.16 }),
  },
});
