/*
 * Shows a month with buttons to step back and forward, and optional chips for the current and the
 * previous month. The month shown is derived from `value` at each render, and a press only hands a
 * new range to `onChange`; nothing moves until the caller passes that range back. The ranges come
 * from `monthRangeAfter`, counted from the shown month for the arrows and from the current month
 * for the chips.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { hrmPalette } from '@/theme/hrmPalette';
import { SHADOW_CARD } from '@/theme/hrmTones';
import { R } from '@/theme/R';
import { monthOf, monthRangeAfter } from '@/utils/monthRanges';
import { phoneDayOf } from '@/utils/calendarDays';
import { useNowSelector } from '@/hooks/useNow';
import type { MonthRange } from '@/utils/vietnamTime';
import { RoundIconButton } from './RoundIconButton';
import { Text } from './Text';

type HrmMonthPreset = 'thang-nay' | 'thang-truoc';

/**
 * `presets` also sets the order of the chips. Each may occur only once, because it is the chip's
 * key.
 */
type Props = { value: MonthRange; onChange: (range: MonthRange) => void; presets?: readonly HrmMonthPreset[] };

/** Chooses the month of a report, up to the current one of the phone's clock. */
export function HrmMonthScoper({ value, onChange, presets = [] }: Props) {
  // Today is read through a hook rather than once, so that the limit and the chips can follow when
  // the day changes.
  const today = useNowSelector(phoneDayOf);
  const shown = monthOf(value);
  // A range from today to today serves to get the current month in the same form as the shown one,
  // so that the two can be compared.
  const current = monthOf({ from: today, to: today });
  // A range that isn't a valid month, such as one from 2025-13-01, shows nothing, since there is
  // no month to step from.
  if (!shown || !current) return null;
  // Months can be compared only within the same year. With January 2026 as the current month,
  // December 2025 has the higher number, 12 against 1, but must still allow a step forward.
  const isCurrentYear = shown.year === current.year;
  // Steps across the year: from January 2026 it gives December 2025. Its start is compared with
  // that of `value` to mark the chip, so no separate check of the year is needed there.
  const previous = monthRangeAfter(current, -1);
  const button = { size: 32, color: R.colors.darkBlue64 };
  return (
    <View style={styles.scoper}>
      <View style={styles.card}>
        <RoundIconButton
          {...button}
          icon="chevron-back"
          iconSize={18}
          label="Lùi một tháng"
          onPress={() => onChange(monthRangeAfter(shown, -1))}
        />
        <Text weight="semibold" size={14} narrowSize={13}>
          {`Tháng ${shown.month}/${shown.year}`}
        </Text>
        <RoundIconButton
          {...button}
          icon="chevron-forward"
          iconSize={20}
          label="Tới một tháng"
          disabled={isCurrentYear && shown.month >= current.month}
          onPress={() => onChange(monthRangeAfter(shown, 1))}
        />
      </View>
      {presets.length > 0 && (
        <View style={styles.presets}>
          {presets.map((preset) =>
            preset === 'thang-nay' ? (
              <Preset
                key={preset}
                label="Tháng này"
                active={isCurrentYear && shown.month === current.month}
                onPress={() => onChange(monthRangeAfter(current, 0))}
              />
            ) : (
              <Preset
                key={preset}
                label="Tháng trước"
                active={value.from === previous.from}
                onPress={() => onChange(previous)}
              />
            ),
          )}
        </View>
      )}
    </View>
  );
}

/**
 * A chip that acts as a radio button. Whether it is checked follows from the month shown, so after
 * a step with the arrows both chips may be unchecked. Pressing a checked chip reports its range
 * again.
 */
const Preset = ({ label, active, onPress }: { label: string; active: boolean; onPress: () => void }) => (
  <Pressable accessibilityRole="radio" aria-checked={active} style={styles.touch} onPress={onPress}>
    <View style={[styles.chip, active && styles.active]}>
      <Text weight="medium" size={11.5} color={active ? 'on-primary' : 'on-surface-variant'}>
        {label}
      </Text>
    </View>
  </Pressable>
);

const styles = StyleSheet.create({
  scoper: { marginHorizontal: 16, marginBottom: 12 },
  card: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 8,
    borderRadius: 12,
    backgroundColor: hrmPalette['surface-container-lowest'],
    ...SHADOW_CARD,
  },
  // The touch areas are higher than the chips, and already leave space below them.
  presets: { flexDirection: 'row', gap: 8, marginBottom: -10 },
  // Higher than the chip, for the thumb.
  touch: { minHeight: 48, justifyContent: 'center' },
  chip: {
    paddingHorizontal: 12,
    paddingVertical: 6,
    borderRadius: 999,
    backgroundColor: hrmPalette['surface-container'],
  },
  active: { backgroundColor: hrmPalette.primary },
});
