import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { HrmAvatarInitials, HrmIcon, HrmSecondaryBadge, HrmStatusPill, Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import { SHADOW_CARD } from '@/theme/hrmTones';
import type { SecondaryAppointment } from '@/utils/hrm/secondaryAppointments';
import { liveShiftOn } from '../../shifts/rosterCells';
import type { RosterRow } from '../../shifts/rostersApi';
import { sameProps } from '../sameProps';
import { WeekCell } from './WeekCell';
import { filledDays } from './weekCells';
import type { WeekTap } from './useWeekTaps';

type Props = {
  row: RosterRow;
  columns: readonly string[];
  todayIso: string;
  orgUnitName?: string;
  locationName?: string;
  /** In other units too. */
  secondary?: readonly SecondaryAppointment[];
  /** By column, the names of other managers' places. */
  foreign: readonly (string | undefined)[];
  onTap: WeekTap;
};

/** Somebody's week on a phone. */
export const WeekEmployeeCard = memo(function WeekEmployeeCard({
  row,
  columns,
  todayIso,
  orgUnitName,
  locationName,
  secondary,
  foreign,
  onTap,
}: Props) {
  const { employeeId, employeeName, position } = row;
  const missing = columns.length - filledDays(row, columns);
  return (
    <View style={styles.card}>
      <View style={styles.head}>
        <HrmAvatarInitials name={employeeName} size={28} />
        <View style={hrmLayout.fill}>
          <Text weight="semibold" size={13} numberOfLines={2}>
            {employeeName}
          </Text>
          <HrmSecondaryBadge items={secondary} />
          <Text size={11} color="on-surface-variant" numberOfLines={1}>
            {[position || 'Đang cập nhật', orgUnitName, locationName].filter(Boolean).join(' · ')}
          </Text>
        </View>
        {missing ? (
          <HrmStatusPill tone="warning" label={`Thiếu ${missing}`} />
        ) : (
          <HrmIcon name="checkmark-circle" size={20} color="success" />
        )}
      </View>
      <View style={styles.cells}>
        {columns.map((day, index) => {
          const shift = liveShiftOn(row, day);
          return (
            <WeekCell
              key={day}
              testID={`WeekGrid#${employeeId}-${day}`}
              shift={shift}
              isToday={day === todayIso}
              foreignLocationName={foreign[index]}
              onPress={(event) => onTap(employeeId, day, shift, event)}
            />
          );
        })}
      </View>
    </View>
  );
}, sameProps);

const styles = StyleSheet.create({
  card: {
    gap: 8,
    paddingVertical: 10,
    paddingHorizontal: 4,
    borderRadius: 12,
    backgroundColor: hrmPalette['surface-container-lowest'],
    ...SHADOW_CARD,
  },
  head: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 6 },
  cells: { flexDirection: 'row', gap: 2 },
});
