/*
 * Draws a row of pills with counts that scrolls sideways. It holds no state: a press sends the key
 * to onChange, and the highlight moves once the caller passes that key back as activeKey.
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { CountPill } from './CountPill';
import { RC } from './recruitLook';

type Item<Key extends string> = {
  key: Key;
  label: string;
  count: number;
  /** Highlighted while its count is above 0. */ warn?: boolean;
};
type Props<Key extends string> = {
  items: readonly Item<Key>[];
  activeKey: Key;
  onChange: (key: Key) => void;
  leading?: ReactNode;
};

/**
 * Being chosen wins over the warning. An item with warn and a count of 3 looks "warn" until it is
 * active, then "chosen"; with a count of 0 it is "grey". What is passed as leading scrolls away
 * with the pills.
 */
export const RecruitFilterChips = <Key extends string>({ items, activeKey, onChange, leading }: Props<Key>) => (
  <View style={styles.band}>
    <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.row}>
      {leading}
      {items.map(({ key, label, count, warn }) => (
        <CountPill
          key={key}
          testID={`recruit-filter-${key}`}
          role="tab"
          label={label}
          count={count}
          isChosen={key === activeKey}
          look={key === activeKey ? 'chosen' : warn && count > 0 ? 'warn' : 'grey'}
          onPress={() => onChange(key)}
        />
      ))}
    </ScrollView>
  </View>
);

const styles = StyleSheet.create({
  band: { borderBottomWidth: 1, borderBottomColor: RC.divider, backgroundColor: RC.bg.paper },
  row: { alignItems: 'center', gap: 8, paddingHorizontal: 16, paddingVertical: 8 },
});
