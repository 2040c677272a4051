/*
 * Draws a row of tabs and marks the active one by colour, weight and a bar at its lower edge. It
 * keeps no state: a press passes the tab's key to `onChange`, and the mark moves once the parent
 * passes that key back as `active`.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { Text } from '@/components/hrm';
import { PT } from '@/theme/PT';

const { primary, grey } = PT.color;

type Props<Key extends string> = {
  tabs: readonly { key: Key; label: string; /** Under the label. */ count?: number }[];
  active: Key;
  onChange: (key: Key) => void;
};

/** Tabs of equal width under a header. */
export const UnderlineTabs = <Key extends string>({ tabs, active, onChange }: Props<Key>) => (
  <View style={styles.tabs}>
    {tabs.map(({ key, label, count }) => {
      const isActive = key === active;
      // A count of 0 is shown too, as only undefined means none.
      const isCounted = count !== undefined;
      return (
        <Pressable
          key={key}
          accessibilityRole="tab"
          aria-selected={isActive}
          onPress={() => onChange(key)}
          style={styles.tab}
        >
          <Text
            size={isCounted ? 12 : 14}
            weight={isActive ? 'bold' : isCounted ? 'regular' : 'medium'}
            color={isActive ? primary.main : grey.g500}
            numberOfLines={1}
          >
            {label}
          </Text>
          {isCounted && (
            <Text size={11} color={isActive ? primary.main : grey.g400}>
              {count}
            </Text>
          )}
          {isActive && <View style={[styles.bar, isCounted ? styles.short : styles.long]} />}
        </Pressable>
      );
    })}
  </View>
);

/**
 * `bar` is absolute, so it doesn't move the label. `short` is centred by the `alignItems` of
 * `tab`, `long` is stretched between its insets.
 */
const styles = StyleSheet.create({
  tabs: {
    flexDirection: 'row',
    borderBottomWidth: 1,
    borderBottomColor: grey.g200,
    backgroundColor: PT.color.bg.paper,
  },
  tab: { flex: 1, alignItems: 'center', justifyContent: 'center', minHeight: 48, paddingVertical: 6 },
  bar: { position: 'absolute', bottom: 0, height: 2, backgroundColor: primary.main },
  short: { width: 28 },
  long: { right: 24, left: 24 },
});
