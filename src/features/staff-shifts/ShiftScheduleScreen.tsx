import { SectionList, StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import { Page } from '@/components/layout/Page';
import { RestaurantHeader } from '@/components/layout/RestaurantHeader';
import { R } from '@/theme/R';
import { formatClock, toIsoDay } from '@/utils/calendarDays';
import { CalendarFilter } from './CalendarFilter';
import { ShiftData } from './ShiftData';
import { ShiftScheduleSectionTitle } from './ShiftSectionTitles';
import type { ShiftGroupByStaff } from './staffShiftParsers';
import { useShiftPage } from './useShiftPage';
import { useStaffShiftListQuery } from './useStaffShiftQueries';

const { colors, values } = R;

/** Who works when in a restaurant on a day, by department. */
export function ShiftScheduleScreen() {
  const { restaurants, restaurant, choose, day } = useShiftPage();
  const date = toIsoDay(day);
  const query = useStaffShiftListQuery(restaurant && { startDate: date, endDate: date, restaurantId: restaurant.id });
  const sections = (query.data?.grouped ?? []).map((group) => ({ ...group, data: group.groupByStaff }));
  return (
    <Page>
      <RestaurantHeader title="Lịch làm việc" restaurants={restaurants} restaurant={restaurant} onSelect={choose} />
      <CalendarFilter selectedDate={day} />
      <ShiftData query={query} failure="Chưa tải được lịch làm việc">
        <SectionList
          contentContainerStyle={styles.list}
          sections={sections}
          keyExtractor={({ staff }) => String(staff.id)}
          renderSectionHeader={({ section: { department, groupByStaff } }) => (
            <ShiftScheduleSectionTitle title={department.name} badge={groupByStaff.length} />
          )}
          renderItem={({ item }) => <ShiftScheduleItem shiftGroupByStaff={item} />}
        />
      </ShiftData>
    </Page>
  );
}

/** The card has room for so many. */
const SHOWN = 2;

/** One person's shifts of the day, the earliest first. */
export const ShiftScheduleItem = ({
  shiftGroupByStaff: { staff, shifts },
}: {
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
  list: { paddingBottom: 16 },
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
