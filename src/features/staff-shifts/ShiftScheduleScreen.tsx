/*
 * Shows one day's schedule for the chosen restaurant. `useShiftPage` supplies the restaurant and
 * the day, the query fetches the groups, and these become the sections of the list. Unlike the
 * attendance history, the day button here has no upper limit, so coming days can be picked.
 */
import { SectionList, StyleSheet } from 'react-native';
import { Page } from '@/components/layout/Page';
import { RestaurantHeader } from '@/components/layout/RestaurantHeader';
import { toIsoDay } from '@/utils/calendarDays';
import { CalendarFilter } from './CalendarFilter';
import { ShiftData } from './ShiftData';
import { ShiftScheduleItem } from './ShiftScheduleItem';
import { ShiftScheduleSectionTitle } from './ShiftSectionTitles';
import { useShiftPage } from './useShiftPage';
import { useStaffShiftListQuery } from './useStaffShiftQueries';

/** A restaurant's shifts of a day, by department and employee. */
export function ShiftScheduleScreen() {
  const { restaurants, restaurant, choose, day } = useShiftPage();
  const date = toIsoDay(day);
  // Both ends are the same day. Without a restaurant the query gets no parameters.
  const query = useStaffShiftListQuery(restaurant && { startDate: date, endDate: date, restaurantId: restaurant.id });
  // `SectionList` reads its rows from `data`; the rest of the group is kept for the header. The
  // badge counts people, not shifts: three employees with five shifts give 3. Before the first
  // answer the list is empty.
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

const styles = StyleSheet.create({ list: { paddingBottom: 16 } });
