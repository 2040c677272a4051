/*
 * Shows filters as chips with counts in a strip that scrolls sideways. The caller holds the active
 * key and gets the pressed one through `onChange`, even if it is active already.
 */
import { Pressable, ScrollView, StyleSheet } from 'react-native';
import { Badge, Chip } from '@/components/design';
import { OC } from './opsLooks';

type Item<Key extends string> = {
  key: Key;
  label: string;
  count: number;
  /** A red chip, for something wrong such as overdue tasks. */
  danger?: boolean;
  /**
   * Hides the filter at a count of 0, even while it is the active one.
   */
  hideWhenEmpty?: boolean;
};

type Props<Key extends string> = {
  items: readonly Item<Key>[];
  activeKey: Key;
  onChange: (key: Key) => void;
  /**
   * Joined to the key with a hyphen: "tasks" and "late" give "tasks-late".
   */
  testIDPrefix: string;
};

/** The row of filters above a list. */
export const OpsFilterChips = <Key extends string>({ items, activeKey, onChange, testIDPrefix }: Props<Key>) => (
  <ScrollView
    horizontal
    showsHorizontalScrollIndicator={false}
    style={styles.strip}
    contentContainerStyle={styles.content}
  >
    {items
      .filter(({ count, hideWhenEmpty }) => !hideWhenEmpty || count > 0)
      .map(({ key, label, count, danger }) => {
        const isActive = key === activeKey;
        // Shared by the chip and the area around it. The inner one takes a press on the chip, so a
        // press counts once.
        const select = () => onChange(key);
        return (
          // The badge extends beyond the chip: a press on it has to count, too.
          <Pressable key={key} accessible={false} tabIndex={-1} onPress={select}>
            <Badge count={count} color={danger ? 'error' : isActive ? 'primary' : 'info'}>
              <Chip
                testID={`${testIDPrefix}-${key}`}
                label={label}
                color={danger ? 'error' : 'primary'}
                selected={isActive}
                onPress={select}
              />
            </Badge>
          </Pressable>
        );
      })}
  </ScrollView>
);

/**
 * A ScrollView grows to fill its parent by default; the zeros keep the strip as high as its chips.
 */
const styles = StyleSheet.create({
  strip: {
    flexGrow: 0,
    flexShrink: 0,
    borderBottomWidth: 1,
    borderBottomColor: OC.divider,
    backgroundColor: OC.bg.paper,
  },
  content: { gap: 14, paddingLeft: 16, paddingRight: 24, paddingVertical: 10 },
});
