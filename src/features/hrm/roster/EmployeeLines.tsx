/*
 * Lays out the describing lines of a person in a roster row, without state or taps; callers add
 * their own pills through `children`, which wrap together with the name.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { HrmSecondaryBadge, HrmStatusPill, Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import type { SecondaryAppointment } from '@/utils/hrm/secondaryAppointments';
import { EMPLOYEE_STATUS_LABEL, EMPLOYEE_STATUS_TONE } from '../employees/employeeLabels';
import type { RosterRow } from '../shifts/rostersApi';

export type EmployeeLinesProps = {
  row: RosterRow;
  status?: string | null;
  orgUnitName?: string;
  locationName?: string;
  /** The person's appointments in other units. */
  secondary?: readonly SecondaryAppointment[];
  /** After the name and the status. */
  children?: ReactNode;
};

/** A person's name, status, job title, unit and location, as the rows of a roster day show them. */
export function EmployeeLines({ row, status, orgUnitName, locationName, secondary, children }: EmployeeLinesProps) {
  // Undefined for a status that has no label, and then the pill is left out instead of showing a
  // raw code.
  const label = EMPLOYEE_STATUS_LABEL[status ?? ''];
  // The last line drops a missing unit or location before joining, so no stray separator remains.
  // A null position is replaced by a placeholder, which means the line is never blank for that
  // reason.
  return (
    <>
      <View style={styles.line}>
        <Text weight="semibold" size={14} numberOfLines={2} style={hrmLayout.shrink}>
          {row.employeeName}
        </Text>
        {label && <HrmStatusPill label={label} tone={EMPLOYEE_STATUS_TONE[status ?? '']} />}
        {children}
      </View>
      <HrmSecondaryBadge items={secondary} />
      <Text size={12} color="on-surface-variant">
        {[row.position ?? 'Đang cập nhật', orgUnitName, locationName].filter(Boolean).join(' · ')}
      </Text>
    </>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 6, rowGap: 2 },
});
