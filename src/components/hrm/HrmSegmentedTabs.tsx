/*
 * Draws two kinds of segmented control from the same list of tabs, one for the full width and one
 * for a header. Neither keeps the selection: a tap passes the tab's key to `onChange`, and the
 * highlight moves when the caller hands back a new `value`. Both share the track, the selected
 * look and the base style `tab`.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { hrmPalette } from '@/theme/hrmPalette';
import { SHADOW_CARD } from '@/theme/hrmTones';
import { CountBadge } from './CountBadge';
import { Text } from './Text';

/**
 * `K` can be a union of literal keys, so that `value` and `onChange` accept only keys of that
 * union. Keys must be unique within a list, as React uses them too.
 */
export type HrmSegmentTab<K extends string = string> = { key: K; label: string; count?: number };

type Props<K extends string> = {
  tabs: readonly HrmSegmentTab<K>[];
  /**
   * If it equals no tab's key, no tab is highlighted.
   */
  value: K;
  /** Receives every tapped key, also the selected one. */
  onChange: (key: K) => void;
  /** Each tab's id is this, "-" and its key. */
  testIDPrefix?: string;
};

/** Tabs that share the width of the screen. From five on, their counts stand below their names. */
export const HrmSegmentedTabs = <K extends string>({ tabs, value, onChange, testIDPrefix }: Props<K>) => (
  <View accessibilityRole="tablist" style={[styles.track, styles.wide, tabs.length > 4 && styles.highTrack]}>
    {tabs.map(({ key, label, count }) => {
      const selected = key === value;
      return (
        <Pressable
          key={key}
          testID={testIDPrefix && `${testIDPrefix}-${key}`}
          accessibilityRole="tab"
          aria-selected={selected}
          hitSlop={{ top: 4, bottom: 4 }}
          onPress={() => onChange(key)}
          style={[styles.tab, tabs.length > 4 && styles.highTab, selected && styles.selected]}
        >
          <Text
            weight={selected ? 'semibold' : 'medium'}
            size={13}
            narrowSize={12}
            color={selected ? 'on-surface' : 'on-surface-variant'}
            numberOfLines={2}
            style={styles.label}
          >
            {label}
          </Text>
          <CountBadge
            count={count}
            color={selected ? 'on-primary' : 'on-surface-variant'}
            background={hrmPalette[selected ? 'primary' : 'surface-container-highest']}
          />
        </Pressable>
      );
    })}
  </View>
);

/** The same for the header of a wide screen: as wide as its labels, without counts. */
export const HrmCompactSegmented = <K extends string>({ tabs, value, onChange }: Props<K>) => (
  <View style={styles.track}>
    {tabs.map(({ key, label }) => {
      // This variant reads neither `count` nor `testIDPrefix`, although its props allow both.
      const selected = key === value;
      return (
        <Pressable
          key={key}
          accessibilityRole="button"
          accessibilityState={{ selected }}
          hitSlop={{ top: 9, bottom: 9 }}
          onPress={() => onChange(key)}
          style={[styles.compactTab, selected && styles.selected]}
        >
          <Text
            weight={selected ? 'semibold' : 'medium'}
            size={13}
            color={selected ? 'on-surface' : 'on-surface-variant'}
            numberOfLines={1}
          >
            {label}
          </Text>
        </Pressable>
      );
    })}
  </View>
);

/**
 * `as const` keeps values such as 'row' as literal types. Without it, they would widen to string
 * and no longer fit the style types when spread below.
 */
const tab = { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', borderRadius: 999 } as const;

/**
 * The high styles must follow the basic ones in the style arrays, since they override the radius
 * of 999 and the row direction. With four tabs, name and count share a row; with five, they form a
 * column. The radius of 13 is the track's 16 less its padding of 3, which keeps the corners
 * parallel. Heights go with the `hitSlop` values: 40 + 2 × 4 and 30 + 2 × 9 both make 48.
 */
const styles = StyleSheet.create({
  track: {
    flexDirection: 'row',
    padding: 3,
    borderRadius: 999,
    backgroundColor: hrmPalette['surface-container'],
  },
  wide: { marginHorizontal: 16, marginBottom: 12 },
  tab: { ...tab, flex: 1, minHeight: 40, gap: 4, paddingHorizontal: 4, paddingVertical: 4 },
  highTrack: { borderRadius: 16 },
  highTab: { flexDirection: 'column', justifyContent: 'space-between', paddingHorizontal: 2, borderRadius: 13 },
  compactTab: { ...tab, height: 30, minWidth: 56, paddingHorizontal: 12 },
  selected: { backgroundColor: hrmPalette['surface-container-lowest'], ...SHADOW_CARD },
  label: { flexShrink: 1, textAlign: 'center' },
});
