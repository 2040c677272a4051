/*
 * Draws one day of the plan calendar as a pressable cell: a weekday if it is given, the day
 * number, and a small marker below it. It holds no state and computes no dates; the caller decides
 * what is today, selected or muted and passes the marker in. The marker's styles are exported
 * apart from the cell's own, so that other code can draw the same boxes.
 */
import { StyleSheet, View } from 'react-native';
import { PressableView, Text } from '@/components/hrm';
import { NC } from '@/theme/NC';
import { PLAN_REAL_GREEN } from './planLooks';
import type { PlanDayMarker } from './planRules';

/**
 * A muted day is also disabled, so pressing it never reaches `onPress`.
 */
export type PlanDayLook = { today: boolean; selected: boolean; muted: boolean; marker?: PlanDayMarker };

type Props = PlanDayLook & {
  testID: string;
  /** The day of the month. */
  number: string;
  /** Set in the week strip, where each cell is a tile of its own. */
  weekday?: string;
  onPress: () => void;
};

export function PlanDayCell({ testID, number, weekday, today, selected, muted, marker, onPress }: Props) {
  // Selected must win over today: both use the primary colour, one as background and one as text,
  // so today's number would vanish on a selected cell.
  const color = selected ? NC.bg.paper : today ? NC.primary.main : NC.text.primary;
  return (
    <PressableView
      testID={testID}
      accessibilityRole="button"
      accessibilityState={{ selected, disabled: muted }}
      disabled={muted}
      onPress={onPress}
      style={[styles.cell, !!weekday && styles.tile, selected && styles.selected, muted && styles.muted]}
      pressedStyle={styles.pressed}
    >
      {!!weekday && (
        <Text size={11} color={selected ? NC.bg.paper : NC.grey.g500}>
          {weekday}
        </Text>
      )}
      <Text weight="bold" size={15} color={color}>
        {number}
      </Text>
      {marker ? <Marker {...marker} isSelected={selected} /> : <View style={styles.noMarker} />}
    </PressableView>
  );
}

/**
 * On a selected cell the inverted look replaces that of the kind, and only the text still tells
 * kinds apart.
 */
function Marker({ kind, text, isSelected }: PlanDayMarker & { isSelected: boolean }) {
  const color = isSelected ? NC.primary.main : kind === 'real' ? NC.bg.paper : NC.grey.g600;
  return (
    <View style={[markers.box, isSelected ? markers.selected : markers[kind]]}>
      <Text weight="semibold" size={10} color={color} numberOfLines={1}>
        {text}
      </Text>
    </View>
  );
}

export const markers = StyleSheet.create({
  box: {
    minWidth: 18,
    height: 16,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 3,
    borderRadius: 4,
  },
  selected: { backgroundColor: NC.bg.paper },
  real: { backgroundColor: PLAN_REAL_GREEN },
  plan: { borderWidth: 1, borderStyle: 'dashed', borderColor: NC.grey.g500, backgroundColor: NC.bg.paper },
  ngung: { backgroundColor: NC.grey.g300 },
});

/**
 * `noMarker` is as high as `markers.box`, 16, which keeps the numbers level across cells with and
 * without a marker.
 */
const styles = StyleSheet.create({
  cell: { flex: 1, minHeight: 48, alignItems: 'center', justifyContent: 'center', gap: 2, borderRadius: 10 },
  tile: { minHeight: 72, borderWidth: 1, borderColor: NC.grey.g300, backgroundColor: NC.bg.paper },
  selected: { borderColor: NC.primary.main, backgroundColor: NC.primary.main },
  muted: { opacity: 0.4 },
  pressed: { opacity: 0.7 },
  noMarker: { height: 16 },
});
