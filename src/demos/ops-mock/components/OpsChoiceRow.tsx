/*
 * Makes any content selectable as a row: the caller owns the selection, and a chosen row gets a
 * coloured border and a check mark, so colour isn't the only sign.
 */
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Icon } from '@/components/design';
import { hrmLayout } from '@/theme/hrmLayout';
import { OC, OPS_BOX } from './opsLooks';

type Props = { selected: boolean; onPress: () => void; testID?: string; children?: ReactNode };

/** One of several to choose from. */
export const OpsChoiceRow = ({ selected, onPress, testID, children }: Props) => (
  <Pressable
    testID={testID}
    accessibilityRole="button"
    aria-selected={selected}
    onPress={onPress}
    style={({ pressed }) => [styles.row, selected && styles.selected, pressed && hrmLayout.pressed]}
  >
    <View style={hrmLayout.fill}>{children}</View>
    {selected && <Icon name="solar:check-circle-bold-duotone" size={20} color={OC.primary.main} />}
  </Pressable>
);

/**
 * The shared box and row styles come first so that the values after them win. `selected` is
 * applied after `row` and replaces its colours.
 */
const styles = StyleSheet.create({
  row: { ...OPS_BOX, ...hrmLayout.row, minHeight: 48, padding: 12, borderRadius: 12 },
  selected: { borderColor: OC.primary.main, backgroundColor: OC.primary.lighter },
});
