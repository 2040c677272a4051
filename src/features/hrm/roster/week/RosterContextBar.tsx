/*
 * Draws one wrapping row: on the left, two arrows around either the week's text or a chip for each
 * day; on the right, the figures handed in by the caller. It holds no state, so the chosen date
 * and the mode come in as props and each press goes back out through a callback. `RosterStat`
 * formats one figure for the right side, with its colours picked by tone.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { RoundIconButton, Text } from '@/components/hrm';
import { hrmPalette } from '@/theme/hrmPalette';
import { DayChip } from '../DayChip';

type Props = {
  /**
   * True puts `weekText` between the arrows, false puts a chip for each of `days` there. The
   * arrows call the same two callbacks in both cases.
   */
  isWeekly: boolean;
  weekText: string;
  days: readonly string[];
  /**
   * Compared with the entries of `days` as plain strings, as is `todayIso`, so all three need the
   * same date format or no chip is marked.
   */
  selectedDate: string;
  todayIso: string;
  onPrevWeek: () => void;
  onNextWeek: () => void;
  onPickDate: (day: string) => void;
  /** Figures: see `RosterStat`. */
  stats: ReactNode;
};

/**
 * Spread into both arrows, so that they keep the same size.
 */
const arrow = { size: 36, iconSize: 18 };

/** The bar below the header on a wide window: the choice of week or day, and the figures. */
export function RosterContextBar({
  isWeekly,
  weekText,
  days,
  selectedDate,
  todayIso,
  onPrevWeek,
  onNextWeek,
  onPickDate,
  stats,
}: Props) {
  return (
    <View style={styles.bar}>
      <View style={[styles.week, isWeekly && styles.pill]}>
        <RoundIconButton {...arrow} icon="chevron-back" label="Tuần trước" onPress={onPrevWeek} />
        {isWeekly ? (
          <Text weight="semibold" size={14}>
            {weekText}
          </Text>
        ) : (
          days.map((day) => (
            <View key={day} style={styles.chip}>
              <DayChip
                date={day}
                selected={day === selectedDate}
                isToday={day === todayIso}
                onPress={() => onPickDate(day)}
              />
            </View>
          ))
        )}
        <RoundIconButton {...arrow} icon="chevron-forward" label="Tuần sau" onPress={onNextWeek} />
      </View>
      <View style={styles.stats}>{stats}</View>
    </View>
  );
}

/**
 * In each pair the first colour is for the value and the second for its label. `as const` keeps
 * the names as literals instead of plain strings.
 */
const STAT_COLOR = {
  neutral: ['on-surface', 'on-surface-variant'],
  brand: ['primary', 'primary'],
  warning: ['warning-amber-strong', 'warning-amber-strong'],
} as const;

type StatProps = { value: number | string; label: string; tone?: keyof typeof STAT_COLOR };

/**
 * The label is nested in the value's `Text`, so the two run on as one piece of text. The space
 * inside the template separates them, because JSX drops the line break: 12 with the label "ca"
 * reads "12 ca".
 */
export const RosterStat = ({ value, label, tone = 'neutral' }: StatProps) => (
  <Text weight="bold" size={15} color={STAT_COLOR[tone][0]}>
    {value}
    <Text weight="regular" size={12} color={STAT_COLOR[tone][1]}>
      {` ${label}`}
    </Text>
  </Text>
);

/**
 * `pill` comes after `week` in the style list, so its minimum height of 48 replaces the 52 that
 * the row of chips uses.
 */
const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 20,
    paddingVertical: 8,
    borderBottomWidth: 1,
    borderBottomColor: hrmPalette['surface-variant'],
    backgroundColor: hrmPalette['surface-container-lowest'],
  },
  week: { minHeight: 52, flexDirection: 'row', alignItems: 'center', gap: 6 },
  pill: {
    minHeight: 48,
    paddingHorizontal: 6,
    borderRadius: 24,
    borderWidth: 1,
    borderColor: hrmPalette['outline-variant'],
  },
  chip: { width: 46, flexDirection: 'row' },
  stats: {
    flex: 1,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'flex-end',
    columnGap: 16,
    rowGap: 2,
  },
});
