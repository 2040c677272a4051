/*
 * Shows filters as a sideways scrolling line of chips. It keeps no state: a tap reports its key
 * through `onChange`, and the chip looks active only when the parent passes that key back as
 * `activeKey`.
 */
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { Text } from '@/components/hrm';
import { NC } from '@/theme/NC';
import { chipLine } from './chipLine';
import { CornerBadge } from './CornerBadge';

export type VaskFilterChipItem<Key extends string = string> = {
  /**
   * Must be unique among the items, as it is the React key and is compared with `activeKey`.
   */
  key: Key;
  label: string;
  /**
   * Missing is not the same as 0: a chip with `hideWhenEmpty` stays visible while its count is
   * undefined. At 0 it goes, unless it is the active one, which would otherwise vanish while its
   * filter still applies.
   */
  count?: number;
  /** For a filter that shows problems. */
  danger?: boolean;
  /** Left out while its count is 0, unless it is chosen. */
  hideWhenEmpty?: boolean;
};

/**
 * With a union of literals as `Key`, `onChange` receives that union instead of any string.
 */
type Props<Key extends string> = {
  items: readonly VaskFilterChipItem<Key>[];
  activeKey: Key;
  /** Receives every tapped key, also the active one. */
  onChange: (key: Key) => void;
  /** Each chip's id is this, "-" and its key. */
  testIDPrefix: string;
};

export const VaskFilterChips = <Key extends string>({ items, activeKey, onChange, testIDPrefix }: Props<Key>) => (
  <ScrollView
    horizontal
    showsHorizontalScrollIndicator={false}
    style={chipLine.scroll}
    contentContainerStyle={chipLine.content}
  >
    {items
      .filter(({ key, count, hideWhenEmpty }) => !hideWhenEmpty || count !== 0 || key === activeKey)
      .map(({ key, label, count, danger }) => {
        // Being active outranks `danger`: `styles.active` stands last in the style array, and the
        // text colour tests `isActive` first.
        const isActive = key === activeKey;
        return (
          <Pressable
            key={key}
            testID={`${testIDPrefix}-${key}`}
            accessibilityRole="button"
            accessibilityState={{ selected: isActive }}
            onPress={() => onChange(key)}
            style={({ pressed }) => [chipLine.touch, pressed && chipLine.pressed]}
          >
            <View style={[chipLine.chip, styles.chip, danger && styles.danger, isActive && styles.active]}>
              <Text
                weight="semibold"
                size={13}
                narrowSize={12}
                color={isActive ? NC.bg.paper : danger ? NC.error.main : NC.grey.g600}
              >
                {label}
              </Text>
              <CornerBadge count={count} max={99} />
            </View>
          </Pressable>
        );
      })}
  </ScrollView>
);

/**
 * The border is 1 wide in every state and only changes colour, so choosing a chip doesn't shift
 * its neighbours.
 */
const styles = StyleSheet.create({
  chip: { borderWidth: 1, borderColor: '#DDDDDD', backgroundColor: NC.bg.paper },
  danger: { borderColor: NC.error.light },
  active: { borderColor: NC.primary.main, backgroundColor: NC.primary.main },
});
