import { useState } from 'react';
import type { ProfileRestaurant } from '@/services/apis/userProfile';
import { useAuthStore } from '@/stores/useAuthStore';
import { readTimeParam } from '@/utils/timeParam';
import { useRouteParam } from '@/utils/useRouteParam';

/** The restaurant and the day that a shift page shows: that of its opening until the date picker has answered. */
export function useShiftPage() {
  const restaurants = useAuthStore((state) => state.restaurantList);
  const [chosen, setChosen] = useState<{ of: typeof restaurants; restaurant: ProfileRestaurant }>();
  const [openingDay] = useState(() => new Date());
  return {
    restaurants: restaurants ?? [],
    // With a newly loaded profile the page returns to the first one.
    restaurant: chosen?.of === restaurants ? chosen?.restaurant : (restaurants?.[0] ?? chosen?.restaurant),
    choose: (restaurant: ProfileRestaurant) => setChosen({ of: restaurants, restaurant }),
    day: readTimeParam(useRouteParam('selectedDateInTime')) ?? openingDay,
  };
}
