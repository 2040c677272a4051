/*
 * Draws a row of equally wide segments of which one can be active. It holds no state: a press
 * reports the segment's key, and the highlight moves only when the caller passes a new
 * `activeKey`.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { PShadow, PT } from '@/theme/PT';
import { Text } from './Text';

type Props<Key extends string> = {
  /**
   * Keys must be unique, since each one is the React key and also decides which segment is active.
   */
  items: readonly { key: Key; label: string; disabled?: boolean }[];
  /**
   * If it is missing or matches no item, no segment is highlighted.
   */
  activeKey?: Key;
  /** Called for the active segment too. */
  onChange?: (key: Key) => void;
  size?: 'sm' | 'md';
};

/**
 * Key is inferred from the items, so `onChange` receives the caller's own union of keys and not
 * just any string.
 */
export function SegmentedControl<Key extends string>({ items, activeKey, onChange, size = 'md' }: Props<Key>) {
  // The touch area is extended to 48 upwards and downwards only: by 8 for sm, by 5 for md.
  // Sideways it would overlap the neighbouring segments.
  const height = size === 'sm' ? 32 : 38;
  return (
    <View accessibilityRole="tablist" style={[styles.track, { height }]}>
      {items.map(({ key, label, disabled }) => {
        const active = key === activeKey;
        return (
          <Pressable
            key={key}
            accessibilityRole="tab"
            aria-selected={active}
            disabled={disabled}
            hitSlop={{ top: (48 - height) / 2, bottom: (48 - height) / 2 }}
            onPress={() => onChange?.(key)}
            style={[styles.segment, active && styles.active, disabled && styles.disabled]}
          >
            <Text numberOfLines={1} style={[styles.label, active && styles.activeLabel]}>
              {label}
            </Text>
          </Pressable>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  track: { flexDirection: 'row', padding: 2, borderRadius: PT.radius.sm, backgroundColor: PT.color.grey.g200 },
  segment: { flex: 1, alignItems: 'center', justifyContent: 'center', paddingHorizontal: 4, borderRadius: 6 },
  active: { backgroundColor: '#FFFFFF', ...PShadow.z1 },
  disabled: { opacity: 0.48 },
  label: { fontSize: 13, fontWeight: '600', color: PT.color.text.secondary },
  activeLabel: { color: PT.color.text.primary },
});
