import { View } from 'react-native';
import { HrmAvatarInitials, HrmSecondaryBadge, Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import type { SecondaryAppointment } from '@/utils/hrm/secondaryAppointments';
import type { RosterRow } from '../../shifts/rostersApi';

export type WeekPersonProps = {
  row: RosterRow;
  orgUnitName?: string;
  locationName?: string;
  /** The person's appointments in other units. */
  secondary?: readonly SecondaryAppointment[];
};

/** The employee whose week is shown. Put it into a view that is laid out as a row. */
export const WeekPerson = ({ row, orgUnitName, locationName, secondary }: WeekPersonProps) => (
  <>
    <HrmAvatarInitials name={row.employeeName} size={28} />
    <View style={hrmLayout.fill}>
      <Text weight="semibold" size={13} numberOfLines={2}>
        {row.employeeName}
      </Text>
      <HrmSecondaryBadge items={secondary} />
      <Text size={11} color="on-surface-variant" numberOfLines={1}>
        {[row.position || 'Đang cập nhật', orgUnitName, locationName].filter(Boolean).join(' · ')}
      </Text>
    </View>
  </>
);
