/*
 * Draws a row of cells, each with an icon, a number and a label. It keeps no state: numbers,
 * colours and press handlers all come from the caller, and the cells follow the order of the
 * array.
 */
import type { ReactNode } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { Icon, PShadow } from '@/components/design';
import { Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { OC } from '../components';

type Cell = {
  key: string;
  /**
   * Cut to one line on screen. A screen reader gets it together with the number, as 'label:
   * value'.
   */
  label: string;
  value: number;
  /** The name of an icon of the design kit, or an element such as an `HrmIcon`. */
  icon: ReactNode;
  /**
   * Colours the number, and the icon if that is given by name. An icon passed as an element must
   * bring its own colour.
   */
  hex: string;
  bg: string;
  testID: string;
  /**
   * Without a handler, the cell is disabled but looks the same.
   */
  onPress?: () => void;
};

/** Counts with their labels, in a row that scrolls. */
export const OpsCountStrip = ({ cells }: { cells: readonly Cell[] }) => (
  <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.strip}>
    {cells.map(({ key, label, value, icon, hex, bg, testID, onPress }) => (
      <Pressable
        key={key}
        testID={testID}
        accessibilityRole="button"
        accessibilityLabel={`${label}: ${value}`}
        disabled={!onPress}
        onPress={onPress}
        style={({ pressed }) => [styles.cell, pressed && hrmLayout.pressed]}
      >
        <View style={[styles.badge, { backgroundColor: bg }]}>
          {typeof icon === 'string' ? <Icon name={icon} size={18} color={hex} /> : icon}
        </View>
        <Text weight="bold" size={20} color={hex}>
          {value}
        </Text>
        <Text size={12} narrowSize={11} color={OC.grey.g600} numberOfLines={1}>
          {label}
        </Text>
      </Pressable>
    ))}
  </ScrollView>
);

/**
 * The badge is a circle, because its radius of 16 is half of its side of 32. Cells are at least 88
 * wide and grow with their content.
 */
const styles = StyleSheet.create({
  strip: { gap: 8, paddingHorizontal: 16, paddingVertical: 8 },
  cell: {
    minWidth: 88,
    alignItems: 'center',
    gap: 2,
    paddingHorizontal: 12,
    paddingVertical: 10,
    borderRadius: 14,
    backgroundColor: OC.bg.paper,
    ...PShadow.z1,
  },
  badge: { width: 32, height: 32, borderRadius: 16, ...hrmLayout.center },
});
