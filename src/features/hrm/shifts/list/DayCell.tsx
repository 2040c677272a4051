/*
 * Draws one day of a week as a button with the weekday, the day number and a chip for each shift.
 * The parent says whether the day is selected or today; the cell only passes on a press. A
 * selected day is filled, so its texts outside the chips switch to the colour made for that fill.
 * A day without shifts shows a dash if that is known and dots if it isn't yet.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { Text } from '@/components/hrm';
import { hrmPalette } from '@/theme/hrmPalette';
import { SHADOW_CARD, TONE_CHIP_BG, TONE_TEXT } from '@/theme/hrmTones';
import { codeTable } from '@/utils/codeTable';
import { dateAsWritten, vnWeekday } from '@/utils/vietnamTime';
import type { Shift } from '../shiftsApi';
import type { ShiftDay } from './shiftWeeks';

const SHIFT_TYPE_LETTER = codeTable({ regular: 'S', overnight: 'Đ', split: 'G' });
const DAY_LEAVE_STATES: readonly string[] = ['leave', 'partial_leave'];

type Props = ShiftDay & { selected: boolean; isToday: boolean; onPress: () => void };

/** One day of the week with a letter for each of its shifts. */
export function DayCell({ iso, shifts, isKnown, selected, isToday, onPress }: Props) {
  // False or a colour name: each `onFill || …` below falls back to the normal colour when the day
  // isn't selected.
  const onFill = selected && 'on-primary';
  // Shifts that are present win over `isKnown`: two of them read '2 ca' in either case. Only an
  // empty day needs the flag, to tell "no shifts" from "still loading".
  const count = shifts.length ? `${shifts.length} ca` : isKnown ? 'không có ca' : 'đang tải';
  return (
    <Pressable
      testID={`DayCell#${iso}`}
      accessibilityRole="button"
      accessibilityLabel={`${vnWeekday(iso)} ${dateAsWritten(iso)}, ${count}`}
      aria-selected={selected}
      style={[styles.cell, selected ? styles.selected : styles.outlined]}
      onPress={onPress}
    >
      <Text size={11} color={onFill || 'on-surface-variant'}>
        {vnWeekday(iso)}
      </Text>
      <Text weight="bold" size={16} narrowSize={15} color={onFill || (isToday ? 'primary' : 'on-surface')}>
        {Number(iso.slice(8))}
      </Text>
      {shifts.length ? (
        <View style={styles.chips}>
          {shifts.map((shift) => (
            <ShiftChip key={shift.id} shift={shift} />
          ))}
        </View>
      ) : (
        <Text size={12} color={onFill || 'outline'}>
          {isKnown ? '–' : '…'}
        </Text>
      )}
    </Pressable>
  );
}

/**
 * Leave is tested before the type, so a regular shift on leave shows 'P' in purple, not 'S'.
 */
function ShiftChip({ shift: { state, snapshot } }: { shift: Shift }) {
  const isLeave = DAY_LEAVE_STATES.includes(state);
  const tone = isLeave ? 'purple' : 'info';
  return (
    <View style={[styles.chip, { backgroundColor: TONE_CHIP_BG[tone] }]}>
      <Text weight="semibold" size={11} color={TONE_TEXT[tone]}>
        {isLeave ? 'P' : SHIFT_TYPE_LETTER[snapshot?.type ?? '']}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  cell: { flex: 1, minHeight: 72, alignItems: 'center', gap: 2, paddingVertical: 6, borderWidth: 1, borderRadius: 12 },
  selected: { borderColor: hrmPalette.primary, backgroundColor: hrmPalette.primary },
  outlined: {
    borderColor: hrmPalette['surface-variant'],
    backgroundColor: hrmPalette['surface-container-lowest'],
    ...SHADOW_CARD,
  },
  chips: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 2 },
  chip: { minWidth: 18, height: 18, alignItems: 'center', justifyContent: 'center', borderRadius: 6 },
});
