/*
 * Draws one day of one employee as a pressable cell, either filled with a shift or as a dashed box
 * that invites the user to assign one. The look of a filled cell is worked out first, by a plain
 * function, as two texts, a color, a style, a dot and a spoken label; the component then just lays
 * these out. Without a shift there is no look, and the fallbacks describe the empty cell.
 */
import { type GestureResponderEvent, Pressable, StyleSheet, View } from 'react-native';
import { HrmIcon, Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { type HrmColorRole, hrmPalette } from '@/theme/hrmPalette';
import type { Shift } from '../../shifts/shiftsApi';
import { shiftTimeRange, shiftWarningLabel } from '../shiftTexts';
import { WEEK_CELL_LEAVE_LABEL, weekCellCode, weekCellLabel } from './weekCells';
import { weekDot } from './WeekCell';

type Props = {
  shift?: Shift;
  foreignLocationName?: string;
  onPress: (event: GestureResponderEvent) => void;
  testID?: string;
};

/**
 * The second line may be an empty string; the cell then leaves it out and centers the first one.
 */
type Look = { lines: [string, string]; color: HrmColorRole; style: object; hasDot: boolean; label: string };

function lookOf(shift: Shift, foreignLocationName: string | undefined): Look {
  const code = weekCellCode(shift);
  const label = weekCellLabel(shift, foreignLocationName);
  const hasDot = !!shiftWarningLabel(shift);
  // This test comes before the one for leave, so leave at another manager's location is drawn as
  // foreign, dimmed and without a dot.
  if (foreignLocationName)
    return {
      lines: [code, foreignLocationName],
      color: 'on-surface-variant',
      style: styles.foreign,
      hasDot: false,
      label,
    };
  // States that have no entry in the table, such as 'scheduled', fall through to the hours below.
  const leave = WEEK_CELL_LEAVE_LABEL[shift.state];
  if (leave)
    return { lines: [leave, code], color: 'tertiary', style: styles.leave, hasDot, label: `${leave}, ${code}` };
  // Puts the two parts of a split shift on separate lines.
  const hours = shiftTimeRange(shift).replace(/\s/g, '').replace('·', '·\n');
  // Were the range '08:00 - 12:00 · 13:00 - 17:00', the hours would now be '08:00-12:00·' above
  // '13:00-17:00'. The spaces go first, and just the first '·' gets a line break, which fits the
  // two lines that the cell allows.
  return { lines: [code, hours], color: 'on-primary-container', style: styles.filled, hasDot, label };
}

/** One day of one employee on a wide window. */
export function WeekTableCell({ shift, foreignLocationName, onPress, testID }: Props) {
  const look = shift && lookOf(shift, foreignLocationName);
  return (
    <Pressable
      testID={testID}
      accessibilityRole="button"
      accessibilityLabel={look?.label ?? 'Xếp ca'}
      onPress={onPress}
      style={({ pressed }) => [styles.cell, look?.style ?? styles.empty, pressed && hrmLayout.pressed]}
    >
      {look ? (
        <>
          <Text weight="bold" size={12} color={look.color} numberOfLines={1}>
            {look.lines[0]}
          </Text>
          {!!look.lines[1] && (
            <Text size={10} color={look.color} numberOfLines={2} style={hrmLayout.textCenter}>
              {look.lines[1]}
            </Text>
          )}
          {look.hasDot && <View style={weekDot.dot} />}
        </>
      ) : (
        <>
          <HrmIcon name="add" size={14} color="outline" />
          <Text size={11} color="outline">
            Xếp
          </Text>
        </>
      )}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  cell: { ...hrmLayout.center, minHeight: 48, paddingHorizontal: 2, paddingVertical: 4, borderRadius: 8 },
  empty: { borderWidth: 1, borderStyle: 'dashed', borderColor: hrmPalette['outline-variant'] },
  filled: { backgroundColor: hrmPalette['primary-container'] },
  leave: { backgroundColor: hrmPalette['tertiary-container'] },
  foreign: { borderWidth: 1, borderColor: hrmPalette.outline, opacity: 0.5 },
});
