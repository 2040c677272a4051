/*
 * Draws a card with a label, the names of the weekdays and rows of seven day cells, for a week and
 * a month alike. The length of `days` decides the number of rows, while `monthOpen` changes the
 * toggle, hides the arrows and greys the days of other months. The card keeps no state: presses go
 * to the parent's callbacks, and the props in `Days` travel on to each cell.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { PShadow } from '@/components/design';
import { HrmIcon, type HrmIconName, Text } from '@/components/hrm';
import { WEEKDAYS } from '@/utils/calendarDays';
import { dayOfMonth, keyLongDay } from '../interviewTimes';
import { RC } from '../kit/recruitLook';
import type { ViewerStatus } from '../viewerStatuses';
import { StatusSwatch } from './StatusSwatch';

type Days = {
  /**
   * Has to be changed together with `days`, as the card derives neither from the other.
   */
  monthOpen: boolean;
  /** A day of the shown month. */
  monthKey: string;
  /**
   * Compared with the entries of `days` as a string, so it must be written in the same form, like
   * `todayKey`.
   */
  selectedKey: string;
  todayKey: string;
  /** The statuses of each day's first interviews. */
  dots: Readonly<Record<string, readonly ViewerStatus[]>>;
  onSelect: (day: string) => void;
};
type Props = Days & {
  label: string;
  /** Whole weeks, from a Monday on. */
  days: readonly string[];
  onToggleMonth: () => void;
  onToday: () => void;
  onPrev: () => void;
  onNext: () => void;
};

/** The days of a week or a month, each with the colours of its interviews. */
export function CalendarStripCard({ label, days, onToggleMonth, onToday, onPrev, onNext, ...rest }: Props) {
  // Read from `rest` rather than taken out in the parameters, so that the spread below still
  // passes it to the cells.
  const { monthOpen } = rest;
  // 14 days give two rows, 0 to 6 and 7 to 13. The length must be a multiple of 7: `Array.from`
  // drops the fraction, so 10 days would give one row and lose the last three.
  const weeks = Array.from({ length: days.length / 7 }, (_, week) => days.slice(week * 7, week * 7 + 7));
  return (
    <View style={styles.card}>
      <View style={styles.head}>
        <Pressable
          testID="recruit-month"
          accessibilityRole="button"
          accessibilityLabel={monthOpen ? 'Đóng lưới tháng' : 'Mở lưới tháng'}
          onPress={onToggleMonth}
          style={styles.label}
        >
          <Text weight="bold" size={15} narrowSize={13} color={RC.text.primary} numberOfLines={2} style={styles.shrink}>
            {label}
          </Text>
          <HrmIcon name={monthOpen ? 'chevron-up' : 'chevron-down'} size={16} color={RC.text.primary} />
        </Pressable>
        <Pressable accessibilityRole="button" hitSlop={{ top: 6, bottom: 6 }} onPress={onToday} style={styles.today}>
          <Text weight="bold" size={12} color={RC.primary.dark}>
            Hôm nay
          </Text>
        </Pressable>
        {!monthOpen && <Arrow label="Tuần trước" icon="chevron-back" onPress={onPrev} />}
        {!monthOpen && <Arrow label="Tuần sau" icon="chevron-forward" onPress={onNext} />}
      </View>
      <View style={styles.week}>
        {WEEKDAYS.map((weekday) => (
          <Text key={weekday} weight="semibold" size={11} color={RC.grey.g500} style={styles.weekday}>
            {weekday}
          </Text>
        ))}
      </View>
      {weeks.map((week) => (
        <View key={week[0]} style={styles.week}>
          {week.map((day) => (
            <DayCell key={day} day={day} {...rest} />
          ))}
        </View>
      ))}
    </View>
  );
}

/**
 * Shows only an icon, so the label is what a screen reader has to announce.
 */
const Arrow = ({ label, icon, onPress }: { label: string; icon: HrmIconName; onPress: () => void }) => (
  <Pressable accessibilityRole="button" accessibilityLabel={label} onPress={onPress} style={styles.arrow}>
    <HrmIcon name={icon} size={18} color={RC.text.primary} />
  </Pressable>
);

function DayCell({ day, monthOpen, monthKey, selectedKey, todayKey, dots, onSelect }: Days & { day: string }) {
  const isSelected = day === selectedKey;
  const isToday = day === todayKey;
  // The first seven characters hold the year and month. In a week that spans two months no day is
  // greyed, as this applies only while the month is open.
  const isOutside = monthOpen && day.slice(0, 7) !== monthKey.slice(0, 7);
  // The order matters: a selected day needs the contrast colour even if it is today, because
  // today's own colour equals the fill of the chosen circle and the number would vanish. Today in
  // turn wins over being outside the month.
  const ink = isSelected ? RC.primary.contrast : isToday ? RC.primary.main : isOutside ? RC.grey.g400 : RC.text.primary;
  // A day without an entry gets no dots and is announced as having no interviews.
  const marks = dots[day] ?? [];
  return (
    <Pressable
      testID={`recruit-day-${day}`}
      accessibilityRole="button"
      accessibilityLabel={`${keyLongDay(day)}, ${marks.length ? `${marks.length} buổi` : 'không có buổi'}`}
      aria-selected={isSelected}
      onPress={() => onSelect(day)}
      style={styles.cell}
    >
      <View style={[styles.number, isToday && styles.ring, isSelected && styles.chosen]}>
        <Text weight={isSelected || isToday ? 'bold' : 'regular'} size={14} color={ink}>
          {dayOfMonth(day)}
        </Text>
      </View>
      <View style={styles.dots}>
        {marks.map((status, index) => (
          <StatusSwatch key={index} status={status} size={6} round />
        ))}
      </View>
    </Pressable>
  );
}

/**
 * Weekday names and cells share the width equally through `flex: 1`, which keeps the columns
 * aligned. `dots` has a fixed height so that days without marks are as tall as the others, and the
 * radius of 15 turns the 30 by 30 `number` into a circle.
 */
const styles = StyleSheet.create({
  card: { paddingHorizontal: 8, paddingBottom: 6, borderRadius: 16, backgroundColor: RC.bg.paper, ...PShadow.z1 },
  head: { flexDirection: 'row', alignItems: 'center' },
  label: { flex: 1, minHeight: 48, flexDirection: 'row', alignItems: 'center', gap: 4, paddingLeft: 8 },
  shrink: { flexShrink: 1 },
  today: {
    minHeight: 34,
    justifyContent: 'center',
    marginRight: 4,
    paddingHorizontal: 10,
    borderRadius: 17,
    backgroundColor: RC.primary.lighter,
  },
  arrow: { width: 40, height: 48, alignItems: 'center', justifyContent: 'center' },
  week: { flexDirection: 'row' },
  weekday: { flex: 1, textAlign: 'center' },
  cell: { flex: 1, minHeight: 46, alignItems: 'center', paddingTop: 3 },
  number: { width: 30, height: 30, alignItems: 'center', justifyContent: 'center', borderRadius: 15 },
  ring: { borderWidth: 1.5, borderColor: RC.primary.main },
  chosen: { backgroundColor: RC.primary.main },
  dots: { height: 8, flexDirection: 'row', alignItems: 'center', gap: 2, marginTop: 1 },
});
