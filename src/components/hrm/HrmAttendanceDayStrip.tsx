import { useEffect, useRef } from 'react';
import { Pressable, ScrollView, StyleSheet } from 'react-native';
import { hrmPalette } from '@/theme/hrmPalette';
import { type HrmTone, TONE_CHIP_BG, TONE_TEXT } from '@/theme/hrmTones';
import { useIctToday } from '@/hooks/useIctToday';
import { Text } from './Text';

export type HrmDayCell = {
  /** The cell's own key, which `onPressDay` receives. */
  date: string;
  /** "YYYY-MM-DD", to find today. */
  isoDate?: string;
  label?: string;
  /** A status without a tone leaves the square white. */
  tone?: HrmTone;
};

const CELL = 26;
const GAP = 3;
/** How far a cell's touch area goes above and below it. */
const REACH = 11;

/** The days of a month as small squares, coloured by tone. Scrolls today into view. */
export function HrmAttendanceDayStrip({
  days,
  onPressDay,
}: {
  days: readonly HrmDayCell[];
  onPressDay?: (date: string) => void;
}) {
  const strip = useRef<ScrollView>(null);
  const today = useIctToday();
  useEffect(() => {
    const index = days.findIndex(({ isoDate }) => isoDate === today);
    if (index <= 0) return;
    const x = Math.max(0, index * (CELL + GAP) - 2 * CELL);
    const timer = setTimeout(() => strip.current?.scrollTo({ x, animated: false }), 0);
    return () => clearTimeout(timer);
  }, [days, today]);
  return (
    <ScrollView
      ref={strip}
      horizontal
      showsHorizontalScrollIndicator={false}
      style={[styles.strip, onPressDay && styles.tall]}
      contentContainerStyle={[styles.row, onPressDay && styles.tallRow]}
    >
      {days.map(({ date, isoDate, label, tone }) => (
        <Pressable
          key={date}
          accessibilityRole={onPressDay && 'button'}
          accessibilityLabel={label && `Ngày ${label}`}
          disabled={!onPressDay}
          hitSlop={{ top: REACH, bottom: REACH }}
          onPress={() => onPressDay?.(date)}
          style={({ pressed }) => [
            styles.cell,
            tone ? { backgroundColor: TONE_CHIP_BG[tone] } : styles.toneless,
            isoDate === today && styles.today,
            pressed && styles.pressed,
          ]}
        >
          {!!label && (
            <Text weight="semibold" size={10} color={TONE_TEXT[tone ?? 'neutral']}>
              {label}
            </Text>
          )}
        </Pressable>
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  strip: { flexGrow: 0, flexShrink: 0 },
  // Phones ignore touches outside a scroll view. So it covers the cells' touch areas, without taking up space for them.
  tall: { marginVertical: -REACH },
  tallRow: { paddingVertical: REACH },
  row: { gap: GAP },
  cell: { width: CELL, height: CELL, alignItems: 'center', justifyContent: 'center', borderRadius: 6 },
  toneless: {
    borderWidth: 1,
    borderColor: hrmPalette['outline-variant'],
    backgroundColor: hrmPalette['surface-container-lowest'],
  },
  today: { borderWidth: 2, borderColor: hrmPalette['on-surface'] },
  pressed: { opacity: 0.7 },
});
