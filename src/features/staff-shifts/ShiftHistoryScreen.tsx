/*
 * Ties the restaurant, the day and the tab to one attendance query. A change of one of them
 * changes the query's parameters, and the answer flows through `ShiftData` into the list.
 */
import { useState } from 'react';
import { Page } from '@/components/layout/Page';
import { RestaurantHeader } from '@/components/layout/RestaurantHeader';
import { ShiftType } from '@/services/apis/staffShiftApi';
import { toIsoDay } from '@/utils/calendarDays';
import { ShiftData } from './ShiftData';
import { ShiftHistoryFilter } from './ShiftHistoryFilter';
import { ShiftHistoryTabPage } from './ShiftHistoryTabPage';
import { useShiftPage } from './useShiftPage';
import { useStaffShiftHistoryQuery } from './useStaffShiftQueries';

/** Who has come to work in a restaurant on a day, and who hasn't. */
export function ShiftHistoryScreen() {
  const { restaurants, restaurant, choose, day } = useShiftPage();
  const [status, setStatus] = useState(ShiftType.checkedIn);
  const date = toIsoDay(day);
  // Without a restaurant the query gets no parameters. The same date as start and end asks for a
  // single day. The tab is part of the request, so the two tabs are fetched separately.
  const query = useStaffShiftHistoryQuery(restaurant && { date, endDate: date, restaurant_id: restaurant.id, status });
  return (
    <Page>
      <RestaurantHeader title="Lịch sử chấm công" restaurants={restaurants} restaurant={restaurant} onSelect={choose} />
      <ShiftHistoryFilter selectedDate={day} shiftType={status} onChangeTab={setStatus} />
      <ShiftData query={query} failure="Chưa tải được lịch sử chấm công">
        <ShiftHistoryTabPage historySectionList={query.data ?? []} />
      </ShiftData>
    </Page>
  );
}
