/*
 * Draws the interview calendar: a strip of days, a row of status chips, the filter tags and the
 * list of sessions. The sessions are grouped once under the days of the strip, and that grouping
 * feeds both the dots in the strip and the list below it. The chosen day, statuses and filter
 * belong to the parent; taps go back to it through callbacks. The component itself keeps just the
 * measured positions of its parts, which it needs to scroll to a tapped day.
 */
import { type RefObject, useRef } from 'react';
import { type GestureResponderEvent, type ScrollView, StyleSheet, View } from 'react-native';
import { useSteadyTaps } from '@/components/steadyTaps';
import { Text } from '@/components/hrm';
import { type CalendarPeriod, monthGridDays, periodDays } from '@/utils/calendarDays';
import { type EmptyWeekText, groupUnderDays } from '../calendarRules';
import { monthLabel, vnDayKey, weekLabel } from '../interviewTimes';
import { Notice } from '../kit/Notice';
import { RecruitFilterTags } from '../kit/RecruitFilterTags';
import { RC } from '../kit/recruitLook';
import { noMatchText, type ChipCounts, type FilterTag, type ViewerStatus } from '../viewerStatuses';
import { CalendarDay, type CalendarSession } from './CalendarDay';
import { CalendarStripCard } from './CalendarStripCard';
import { StatusChipRow } from './StatusChipRow';

/** What the person has chosen in the calendar, and the callbacks that change it. */
export type CalendarControls = {
  /** The week or the month of the selected day. */
  period: CalendarPeriod;
  /**
   * Must have the format that vnDayKey returns, since the two are compared as strings.
   */
  selectedKey: string;
  /**
   * Switches the strip between the month grid and the days of the period, and the list between one
   * day and all of those days.
   */
  monthOpen: boolean;
  selected: readonly ViewerStatus[];
  /** The tag of the chosen statuses comes first. */
  tags: readonly FilterTag[];
  /** Doesn't count the tag of the statuses. */
  filterCount: number;
  /**
   * The scroll view around the calendar. While the ref is null, choosing a day still works but
   * nothing scrolls.
   */
  scrollRef: RefObject<ScrollView | null>;
  onToggleMonth: () => void;
  onToday: () => void;
  onShiftWeek: (weeks: -1 | 1) => void;
  onSelectDay: (day: string) => void;
  onToggleStatus: (status: ViewerStatus) => void;
  onSelectAllStatuses: () => void;
  onOpenFilter: () => void;
  onRemoveTag: (key: string) => void;
  onClearFilter: () => void;
};

type Props = CalendarControls & {
  now: string;
  /** Those of the period that are shown, earliest first. */
  visible: readonly CalendarSession[];
  /** All of the period. */
  inPeriod: readonly { startAt: string }[];
  chipCounts: ChipCounts;
  /**
   * Can differ from the sum of chipCounts, as it leaves out matches that aren't shown when no
   * status is chosen.
   */
  allCount: number;
  emptyWeek: EmptyWeekText;
  /** The service has applied a filter: a period that looks empty may still have interviews. */
  isNarrowed?: boolean;
  footnote: string;
  onOpenSession: (id: string) => void;
  onRecordSession: (id: string) => void;
};

/** The interviews of a week, day by day, or those of one day below the grid of its month. */
export function InterviewCalendar(props: Props) {
  const { now, visible, inPeriod, period, selectedKey, monthOpen, scrollRef, isNarrowed = false } = props;
  // The month grid is built around the selected day, not the period.
  const stripDays = monthOpen ? monthGridDays(selectedKey) : periodDays(period);
  // Gives each day of the strip a list, even an empty one, and drops sessions on other days.
  const byDay = groupUnderDays(visible, stripDays);
  // At most three dots a day, for the earliest sessions: a day with five shows the statuses of its
  // first three.
  const dots = Object.fromEntries(
    Object.entries(byDay).map(([day, sessions]) => [day, sessions.slice(0, 3).map(({ view }) => view.status)]),
  );

  // The top of the calendar, of the list of days in it, and of each day in that list.
  const tops = useRef<Record<string, number>>({});
  // Tells the parent first, then scrolls the list to that day if its position is known.
  const selectDay = (day: string) => {
    props.onSelectDay(day);
    const { calendar = 0, list = 0, [day]: top } = tops.current;
    // With the month open the list holds just the selected day, so there is nothing to scroll to.
    // A day that hasn't been laid out has no top yet.
    if (monthOpen || top === undefined) return;
    // Each y is relative to its own parent, so the three add up: 100 + 200 + 300 - 8 scrolls to
    // 592, which leaves a gap of 8 above the day. Max keeps a day at the very top from giving -8.
    scrollRef.current?.scrollTo({ y: Math.max(0, calendar + list + top - 8), animated: true });
  };

  // The first argument changes with the selected day, the mode or the tags, and the second with
  // the sessions shown: what can move the cards under a finger.
  const isMisplacedTap = useSteadyTaps(
    `${selectedKey}${monthOpen}${props.tags.map(({ value }) => value).join()}`,
    visible.map(({ id }) => id),
  );
  // Wraps a callback so that a tap judged misplaced is dropped; the event serves that check and
  // goes no further.
  const steady = (act: (id: string) => void) => (id: string, event: GestureResponderEvent) => {
    if (!isMisplacedTap(id, event)) act(id);
  };

  const renderContent = () => {
    if (!inPeriod.length && !monthOpen && !isNarrowed)
      return <Notice {...props.emptyWeek} actionLabel="Về tuần này" onAction={props.onToday} />;
    // With 4 sessions in the period and none visible, the text counts those 4. With none in the
    // period, this notice appears only if the service has narrowed the list; otherwise an open
    // month goes on to its selected day.
    if (inPeriod.length ? !visible.length : isNarrowed)
      return (
        <Notice
          icon
          title="Không có buổi nào khớp bộ lọc"
          sub={inPeriod.length ? noMatchText(period, inPeriod.length) : 'Bỏ bớt bộ lọc, hoặc bấm Xoá lọc.'}
          actionLabel="Xoá lọc"
          onAction={props.onClearFilter}
        />
      );
    // unfilteredCount comes from inPeriod, so a day can tell that the filter hides sessions: 3
    // there against an empty list here.
    return (monthOpen ? [selectedKey] : stripDays).map((day) => (
      <CalendarDay
        key={day}
        day={day}
        isSelected={day === selectedKey}
        now={now}
        sessions={byDay[day] ?? []}
        unfilteredCount={inPeriod.filter(({ startAt }) => vnDayKey(startAt) === day).length}
        onOpen={steady(props.onOpenSession)}
        onRecord={steady(props.onRecordSession)}
        onLayout={(event) => void (tops.current[day] = event.nativeEvent.layout.y)}
      />
    ));
  };

  return (
    <View style={styles.calendar} onLayout={(event) => void (tops.current.calendar = event.nativeEvent.layout.y)}>
      <CalendarStripCard
        label={monthOpen ? monthLabel(selectedKey) : weekLabel(period.startKey)}
        monthOpen={monthOpen}
        days={stripDays}
        monthKey={selectedKey}
        selectedKey={selectedKey}
        todayKey={vnDayKey(now)}
        dots={dots}
        onToggleMonth={props.onToggleMonth}
        onToday={props.onToday}
        onPrev={() => props.onShiftWeek(-1)}
        onNext={() => props.onShiftWeek(1)}
        onSelect={selectDay}
      />
      <StatusChipRow
        counts={props.chipCounts}
        allCount={props.allCount}
        selected={props.selected}
        onSelectAll={props.onSelectAllStatuses}
        onToggle={props.onToggleStatus}
        filterCount={props.filterCount}
        onOpenFilter={props.onOpenFilter}
      />
      <RecruitFilterTags tags={props.tags} onRemove={props.onRemoveTag} onClear={props.onClearFilter} />
      <View style={styles.days} onLayout={(event) => void (tops.current.list = event.nativeEvent.layout.y)}>
        {renderContent()}
      </View>
      <Text size={12} color={RC.grey.g500} style={styles.footnote}>
        {props.footnote}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  calendar: { gap: 8, paddingHorizontal: 16 },
  days: { gap: 16, marginTop: 4 },
  footnote: { marginTop: 8, textAlign: 'center' },
});
