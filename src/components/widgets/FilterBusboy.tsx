/*
 * Draws a caption and a track with one segment per filter, and keeps no state of its own. A press
 * hands the whole filter object to `onChangeFilter`; the highlight moves once the caller passes
 * that filter back as `selected`. The chosen segment is disabled, so pressing it reports nothing.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { CText } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import { R } from '@/theme/R';
import type { FilterChoice } from './FilterView';

const { colors, values } = R;

type Props<T extends FilterChoice> = {
  filters?: readonly T[];
  /**
   * Compared by `id` alone, so a copy of the object counts as chosen too. With null or undefined
   * no segment is highlighted and all can be pressed.
   */
  selected?: T | null;
  onChangeFilter: (filter: T) => void;
  style?: StyleProp<ViewStyle>;
};

/** The switch between modes of a list, at the right of its row. */
export default function FilterBusboy<T extends FilterChoice>({
  filters = [],
  selected,
  onChangeFilter,
  style,
}: Props<T>) {
  return (
    <View style={[styles.row, style]}>
      <CText>Chế độ</CText>
      <View style={styles.track}>
        {filters.map((filter) => (
          <FilterItem
            key={filter.id}
            name={filter.name}
            isFocused={filter.id === selected?.id}
            onPress={() => onChangeFilter(filter)}
          />
        ))}
      </View>
    </View>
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
    <View style={[styles.segment, isFocused && styles.chosen]}>
      <CText size="small" type={isFocused ? 'medium' : 'regular'} color={isFocused ? colors.primary : colors.slate500}>
        {name}
      </CText>
    </View>
  </CTouchable>
);

/**
 * A segment of 32 centered in the track of 38 leaves a rim of 3 above and below, which sets off
 * the chosen one.
 */
const styles = StyleSheet.create({
  row: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: values.paddingSmall,
    paddingHorizontal: values.paddingSmall,
    backgroundColor: colors.white(),
  },
  track: {
    flexDirection: 'row',
    height: 38,
    alignItems: 'center',
    paddingHorizontal: values.paddingMicro,
    borderRadius: values.borderRadiusLarge,
    backgroundColor: colors.slate200,
  },
  // Higher than the track, for the thumb.
  touch: { height: 48, justifyContent: 'center' },
  segment: { height: 32, justifyContent: 'center', paddingHorizontal: values.padding, borderRadius: 8 },
  chosen: { backgroundColor: colors.primary5 },
});
