/*
 * Renders one day of the calendar: a heading, then its sessions, with a line for the current time
 * among them if the day is today. It keeps no state: the parent supplies the time and the filtered
 * sessions, and gets each press back with the session's id.
 */
import { type GestureResponderEvent, StyleSheet, View, type ViewProps } from 'react-native';
import { Text } from '@/components/hrm';
import { joinWithDots } from '@/utils/joinWithDots';
import { nowLineIndex } from '../calendarRules';
import { hhmm, keyLongDay, vnDayKey } from '../interviewTimes';
import { NowLine } from '../kit/NowLine';
import { RC, TIME_COLUMN } from '../kit/recruitLook';
import type { SessionView } from '../liveCalendar';
import { emptyDayText } from '../viewerStatuses';
import { SessionBlock } from './SessionBlock';

export type CalendarSession = { id: string; startAt: string; view: SessionView };

type Props = {
  /**
   * Compared as a string with what `vnDayKey` returns, so it must have the same form.
   */
  day: string;
  isSelected: boolean;
  now: string;
  /** Those that are shown, earliest first. */
  sessions: readonly CalendarSession[];
  /** How many there are without the filter. */
  unfilteredCount: number;
  onOpen: (id: string, event: GestureResponderEvent) => void;
  onRecord: (id: string, event: GestureResponderEvent) => void;
  onLayout: ViewProps['onLayout'];
};

export function CalendarDay({ day, isSelected, now, sessions, unfilteredCount, onOpen, onRecord, onLayout }: Props) {
  const isToday = day === vnDayKey(now);
  const blocks = sessions.map(({ id, view }) => (
    <SessionBlock
      key={id}
      view={view}
      onOpen={(event) => onOpen(id, event)}
      onAction={(event) => onRecord(id, event)}
    />
  ));
  // The line goes before the block at that index: with index 1 it stands between the first and
  // second session, which relies on their order. `map` made a new array, so the prop stays
  // unchanged. As the line counts as a block, today never shows the text for an empty day.
  if (isToday) blocks.splice(nowLineIndex(sessions, Date.parse(now)), 0, <NowLine key="now" time={hhmm(now)} />);
  return (
    <View style={styles.day} onLayout={onLayout}>
      <Text
        accessibilityRole="header"
        weight="bold"
        size={14}
        narrowSize={13}
        color={isToday ? RC.primary.main : isSelected ? RC.text.primary : RC.grey.g600}
      >
        {keyLongDay(day)}
        <Text weight="regular" size={13} narrowSize={12} color={RC.grey.g500}>
          {`  ${joinWithDots(isToday && 'Hôm nay', sessions.length > 0 && `${sessions.length} buổi`)}`}
        </Text>
      </Text>
      {!blocks.length && (
        <Text size={13} narrowSize={12} color={RC.grey.g500} style={styles.none}>
          {emptyDayText(unfilteredCount)}
        </Text>
      )}
      {blocks}
    </View>
  );
}

const styles = StyleSheet.create({
  day: { gap: 8 },
  none: { marginLeft: TIME_COLUMN + 8 },
});
