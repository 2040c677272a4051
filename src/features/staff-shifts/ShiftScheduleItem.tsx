/*
 * Shows an employee's name with the first shifts of the day. The shifts are sorted before they are
 * cut: starts of 17:00, 08:00 and 12:00 give the rows 08:00 and 12:00.
 */
import { StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import { R } from '@/theme/R';
import { formatClock } from '@/utils/calendarDays';
import type { ShiftGroupByStaff } from './staffShiftParsers';

const { colors, values } = R;

/** More shifts don't fit on the card. */
const SHOWN = 2;

/** One person's shifts of the day, the earliest first. */
export const ShiftScheduleItem = ({
  shiftGroupByStaff: { staff, shifts },
}: {
  /**
   * The list is copied before sorting, because `sort` would reorder the caller's own array. A
   * shift without a name still gets its row, with nothing before the colon.
   */
  shiftGroupByStaff: ShiftGroupByStaff;
}) => (
  <View style={styles.card}>
    <CText type="medium">{staff.name}</CText>
    {[...shifts]
      .sort((one, other) => one.shiftStartTime.getTime() - other.shiftStartTime.getTime())
      .slice(0, SHOWN)
      .map(({ id, shift, shiftStartTime, shiftEndTime }) => (
        <CText key={id} size="small" lineHeight="medium" color={colors.slate600}>
          {`${shift?.name ?? ''}: ${formatClock(shiftStartTime)} - ${formatClock(shiftEndTime)}`}
        </CText>
      ))}
  </View>
);

const styles = StyleSheet.create({
  card: {
    gap: 4,
    marginHorizontal: values.padding,
    marginTop: 8,
    padding: values.padding,
    borderRadius: values.borderRadiusLarge,
    borderWidth: 1,
    borderColor: colors.slate200,
    backgroundColor: colors.white(),
  },
});
