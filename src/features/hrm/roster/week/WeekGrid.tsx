import { StyleSheet, View } from 'react-native';
import { Text } from '@/components/hrm';
import { hrmPalette } from '@/theme/hrmPalette';
import type { SecondaryBadges } from '@/utils/hrm/secondaryAppointments';
import { useGrowingLimit } from '@/utils/useGrowingLimit';
import { useIctToday } from '@/utils/useIctToday';
import { vnWeekday } from '@/utils/vietnamTime';
import type { RosterRow } from '../../shifts/rostersApi';
import { foreignNames, useWeekTaps, type WeekActions } from './useWeekTaps';
import { WeekEmployeeCard } from './WeekEmployeeCard';

type Props = WeekActions & {
  rows: readonly RosterRow[];
  /** One column for each day. */
  columns: readonly string[];
  /** Of the system's bar below. */
  insetsBottom: number;
  orgUnitNameById?: ReadonlyMap<string, string>;
  showRowOrgUnitLabel: boolean;
  locationNameById?: ReadonlyMap<string, string>;
  showRowLocationLabel: boolean;
  secondaryBadges?: SecondaryBadges;
};

/** The roster's week on a phone: a card for each employee, with a cell for each day. It scrolls with its screen. */
export function WeekGrid({
  rows,
  columns,
  insetsBottom,
  orgUnitNameById,
  showRowOrgUnitLabel,
  locationNameById,
  showRowLocationLabel,
  secondaryBadges,
  ...actions
}: Props) {
  const todayIso = useIctToday();
  const drawn = rows.slice(0, useGrowingLimit(rows.length));
  const tap = useWeekTaps(drawn, columns, actions);
  return (
    <View style={[styles.content, { paddingBottom: 120 + insetsBottom }]}>
      <View style={styles.days}>
        {columns.map((day) => (
          <WeekColumnHeader key={day} date={day} isToday={day === todayIso} />
        ))}
      </View>
      {drawn.map((row) => (
        <WeekEmployeeCard
          key={row.employeeId}
          row={row}
          columns={columns}
          todayIso={todayIso}
          orgUnitName={showRowOrgUnitLabel ? orgUnitNameById?.get(row.orgUnitId ?? '') : undefined}
          locationName={showRowLocationLabel ? locationNameById?.get(row.locationId ?? '') : undefined}
          secondary={secondaryBadges?.get(row.employeeId)}
          foreign={foreignNames(row, columns, actions.foreignLocationNameOf)}
          onTap={tap}
        />
      ))}
    </View>
  );
}

const WeekColumnHeader = ({ date, isToday }: { date: string; isToday: boolean }) => (
  <View style={styles.day}>
    <Text weight="medium" size={11} color="on-surface-variant" style={styles.weekday}>
      {vnWeekday(date)}
    </Text>
    <View style={[styles.number, isToday && styles.today]}>
      <Text weight="semibold" size={13} color={isToday ? 'on-primary' : 'on-surface'}>
        {date.slice(8, 10)}
      </Text>
    </View>
  </View>
);

const styles = StyleSheet.create({
  content: { gap: 8, paddingHorizontal: 12, paddingTop: 12 },
  days: { flexDirection: 'row', gap: 2, paddingHorizontal: 4 },
  day: { flex: 1, alignItems: 'center', gap: 2 },
  weekday: { textTransform: 'uppercase' },
  number: { width: 26, height: 26, alignItems: 'center', justifyContent: 'center', borderRadius: 13 },
  today: { backgroundColor: hrmPalette.primary },
});
