/*
 * Shows the chosen day with arrows to the day before and after it. The bar keeps no date itself:
 * it reports steps of -1 or 1, or a jump to today, and the parent passes the new `dateIso` back. A
 * wide screen also gets the way back to today and the day's headline in the same line.
 */
import { StyleSheet, View } from 'react-native';
import { CTouchable } from '@/components/CTouchable';
import { RoundIconButton, Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import { formatVnDate, vnWeekday } from '@/utils/vietnamTime';

type Props = {
  dateIso: string;
  isToday: boolean;
  onShiftDay: (days: number) => void;
  onToday: () => void;
  wide: boolean;
  headline: string;
};

/** Steps from day to day, up to today. */
export function TeamDayDateBar({ dateIso, isToday, onShiftDay, onToday, wide, headline }: Props) {
  // Five characters are kept of the date, which drops the year from one written like 01/05/2024
  // and leaves 01/05.
  const label = `${isToday ? 'Hôm nay · ' : ''}${vnWeekday(dateIso)}, ${formatVnDate(dateIso).slice(0, 5)}`;
  // The buttons' 40 is twice the wide stepper's radius of 20, which gives it round ends. Change
  // both together.
  const arrow = { size: 40, iconSize: 20 };
  const stepper = (
    <View style={wide ? styles.stepper : styles.bar}>
      <RoundIconButton {...arrow} icon="chevron-back" label="Ngày trước" onPress={() => onShiftDay(-1)} />
      <Text weight="semibold" size={14} style={hrmLayout.textCenter}>
        {label}
      </Text>
      <RoundIconButton
        {...arrow}
        icon="chevron-forward"
        label="Ngày sau"
        disabled={isToday}
        onPress={() => onShiftDay(1)}
      />
    </View>
  );
  // On a narrow screen `headline` and `onToday` go unused here; TeamDayView puts the headline into
  // its list instead.
  if (!wide) return stepper;
  return (
    <View style={styles.wide}>
      {stepper}
      {!isToday && (
        <CTouchable accessibilityRole="button" hitSlop={14} onPress={onToday}>
          <Text weight="semibold" size={13} color="primary">
            Về hôm nay
          </Text>
        </CTouchable>
      )}
      <Text weight="semibold" size={14} numberOfLines={1} style={styles.headline}>
        {headline}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { ...hrmLayout.spread, minHeight: 48, paddingHorizontal: 12 },
  wide: { height: 52, flexDirection: 'row', alignItems: 'center', gap: 16, paddingHorizontal: 16 },
  stepper: {
    ...hrmLayout.row,
    borderRadius: 20,
    backgroundColor: hrmPalette['surface-container-lowest'],
  },
  headline: { flex: 1, textAlign: 'right' },
});
