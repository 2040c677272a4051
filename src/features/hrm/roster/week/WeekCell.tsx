/*
 * Draws a day as a button that shows either the shift's code or a plus. The window's width gives
 * the room for the code, and that room together with the code's length gives the font size.
 * Whether there is a shift, whether it is at a foreign location and whether the day is today
 * decide the colours and borders. A dot is added if `shiftWarningLabel` returns a text for the
 * shift, and its style is exported for use elsewhere.
 */
import { type GestureResponderEvent, Pressable, StyleSheet, View } from 'react-native';
import { HrmIcon, Text, useWindowWidth } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import type { Shift } from '../../shifts/shiftsApi';
import { shiftWarningLabel } from '../shiftTexts';
import { weekCellCode, weekCellLabel } from './weekCells';

type Props = {
  shift?: Shift;
  isToday: boolean;
  /**
   * If set, the cell is faded, outlined and shows this name below the code. An empty name counts
   * as not set.
   */
  foreignLocationName?: string;
  onPress: (event: GestureResponderEvent) => void;
  testID?: string;
};

/** The space of the screen's sides, the card and six gaps. */
const AROUND = 24 + 8 + 12;
/**
 * For a window 375 wide: 375 - 44 = 331, a seventh rounded down is 47, and 4 less leaves 43. A
 * code of 5 characters then gets size 43 / 3.9, about 11; one of 4 stops at 13, and one of 7 would
 * need 7.9 but stays at 9 and may be cut off.
 */
const roomForCode = (width: number) => Math.floor((width - AROUND) / 7) - 4;

/** The largest size from 9 to 13 at which the whole code fits into a seventh of the phone's width. */
const codeSize = (code: string, room: number) => Math.max(9, Math.min(13, room / (0.78 * code.length)));

/** One day of one employee on a phone: its shift, or a plus for a new one. */
export function WeekCell({ shift, isToday, foreignLocationName, onPress, testID }: Props) {
  const room = useWindowWidth(roomForCode);
  // Undefined without a shift. An empty code also leads to the plus, so `codeSize` doesn't divide
  // by a length of zero.
  const code = shift && weekCellCode(shift);
  // Later styles win. Today's border replaces the thin one of a foreign shift but leaves its
  // opacity of 0.5, and a press sets the opacity to 0.7 in either case. `maxFontSizeMultiplier`
  // stops the system's text scaling from enlarging the code beyond the room worked out for it.
  return (
    <Pressable
      testID={testID}
      accessibilityRole="button"
      accessibilityLabel={weekCellLabel(shift, foreignLocationName)}
      hitSlop={{ top: 2, bottom: 4, left: 1, right: 1 }}
      onPress={onPress}
      style={({ pressed }) => [
        styles.cell,
        !shift && (isToday ? styles.emptyToday : styles.empty),
        shift && (foreignLocationName ? styles.foreign : styles.filled),
        isToday && styles.today,
        pressed && styles.pressed,
      ]}
    >
      {code ? (
        <Text
          weight="bold"
          size={codeSize(code, room)}
          color={foreignLocationName ? 'on-surface-variant' : 'on-primary-container'}
          numberOfLines={1}
          maxFontSizeMultiplier={1}
        >
          {code}
        </Text>
      ) : (
        <View style={styles.plus}>
          <HrmIcon name="add" size={14} color="primary" />
        </View>
      )}
      {!!foreignLocationName && (
        <Text size={9} color="on-surface-variant" numberOfLines={1} maxFontSizeMultiplier={1}>
          {foreignLocationName}
        </Text>
      )}
      {shift && shiftWarningLabel(shift) && <View style={weekDot.dot} />}
    </Pressable>
  );
}

/** Marks a shift that the manager should check. */
export const weekDot = StyleSheet.create({
  dot: {
    position: 'absolute',
    top: 3,
    right: 3,
    width: 7,
    height: 7,
    borderRadius: 4,
    backgroundColor: hrmPalette['warning-amber'],
  },
});

/**
 * The height is fixed, so a cell with a location name stays level with its neighbours.
 */
const styles = StyleSheet.create({
  cell: { ...hrmLayout.center, flex: 1, minWidth: 0, height: 50, borderRadius: 8 },
  empty: {
    borderWidth: 1,
    borderColor: hrmPalette['outline-variant'],
    backgroundColor: hrmPalette['surface-container-low'],
  },
  emptyToday: { backgroundColor: hrmPalette['surface-container-lowest'] },
  filled: { backgroundColor: hrmPalette['primary-container'] },
  foreign: { borderWidth: 1, borderColor: hrmPalette.outline, opacity: 0.5 },
  today: { borderWidth: 2, borderColor: hrmPalette.primary },
  pressed: { opacity: 0.7 },
  plus: {
    width: 22,
    height: 22,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 11,
    backgroundColor: hrmPalette['surface-container-lowest'],
  },
});
