/*
 * Renders the controls of the roster and a line of figures from a single `screen` object. Taps
 * change that object's scope or period, and the new values come back as props. Picking a day goes
 * through the screen's `changeDate`, whereas week and view changes call the period directly. The
 * weekly view leaves out the day chips and the figures, since both belong to a single day.
 */
import { StyleSheet, View } from 'react-native';
import { HrmIcon, type HrmIconName, HrmSegmentedTabs, HrmWeekNavigator, Text } from '@/components/hrm';
import { hrmPalette } from '@/theme/hrmPalette';
import { weekDays } from '@/utils/calendarDays';
import type { RosterView } from '../shifts/rostersApi';
import { DayChip } from './DayChip';
import { weekLabel } from './rosterDayRules';
import type { RosterScreen } from './useRosterScreen';
import type { ScopeMode } from './useRosterScope';

export const VIEW_TABS: { key: RosterView; label: string }[] = [
  { key: 'daily', label: 'Ngày' },
  { key: 'weekly', label: 'Tuần' },
];
const SCOPE_TABS: { key: ScopeMode; label: string }[] = [
  { key: 'orgUnit', label: 'Theo đơn vị' },
  { key: 'location', label: 'Theo địa điểm' },
];

/** The controls above a phone's roster (unit or location, week, day, view), with the day's figures. */
export function RosterControls({ screen }: { screen: RosterScreen }) {
  const { scope, period, changeDate } = screen;
  // `weekStart` feeds both the navigator's label and the seven chips, so the two can't show
  // different weeks.
  const { weekStart, isWeekly } = period;
  return (
    <View style={styles.controls}>
      {scope.offersUnits && <HrmSegmentedTabs tabs={SCOPE_TABS} value={scope.mode} onChange={scope.setMode} />}
      <HrmWeekNavigator label={weekLabel(weekStart)} onPrev={period.previousWeek} onNext={period.nextWeek} />
      {!isWeekly && (
        <View style={styles.days}>
          {weekDays(weekStart).map((day) => (
            <DayChip
              key={day}
              date={day}
              selected={day === period.day}
              isToday={day === period.today}
              onPress={() => changeDate(day)}
            />
          ))}
        </View>
      )}
      <HrmSegmentedTabs tabs={VIEW_TABS} value={period.view} onChange={period.setView} />
      {!isWeekly && <Figures screen={screen} />}
    </View>
  );
}

/**
 * Drafts are counted from the planning and not from `figures`, so a pick shows up here without
 * being part of the day's figures.
 */
function Figures({ screen: { figures, planning } }: { screen: RosterScreen }) {
  const picked = planning.drafts.length;
  // Until there are figures, an empty row with the same style holds its minimum height of 28, so
  // that the content below moves little or not at all when they arrive.
  if (!figures) return <View style={styles.figures} />;
  const { people, working, emptySlots, warnings } = figures;
  // With 12 of 20 people working, the first figure reads 12/20. The number without a shift shows
  // even at 0, while picks and warnings appear only above 0.
  return (
    <View style={styles.figures}>
      <Figure icon="people-outline" value={`${working}/${people}`} label="NV làm" />
      <Figure icon="card-outline" value={emptySlots} label="chưa xếp" />
      {picked > 0 && <Figure value={picked} label="đang chọn" />}
      {warnings > 0 && <Figure icon="warning-outline" value={warnings} label="cảnh báo" isWarning />}
    </View>
  );
}

type FigureProps = { icon?: HrmIconName; value: string | number; label: string; isWarning?: boolean };

/**
 * One number with its label. A warning colours icon, number and label alike; otherwise the number
 * is set off from the label by a stronger colour.
 */
function Figure({ icon, value, label, isWarning = false }: FigureProps) {
  const color = isWarning ? 'warning-amber-strong' : 'on-surface-variant';
  return (
    <View style={styles.figure}>
      {icon && <HrmIcon name={icon} size={13} color={color} />}
      <Text size={12} color={color}>
        <Text weight="bold" color={isWarning ? color : 'on-surface'}>
          {value}
        </Text>
        {` ${label}`}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  controls: { paddingTop: 8, backgroundColor: hrmPalette['surface-container-lowest'] },
  days: { flexDirection: 'row', gap: 2, marginBottom: 8, paddingHorizontal: 12 },
  figures: {
    minHeight: 28,
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'center',
    columnGap: 14,
    rowGap: 2,
    paddingHorizontal: 12,
    paddingBottom: 10,
  },
  figure: { flexDirection: 'row', alignItems: 'center', gap: 4 },
});
