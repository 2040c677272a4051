import { useState } from 'react';
import type { ProfileRestaurant } from '@/services/apis/userProfile';
import { useAuthStore } from '@/stores/useAuthStore';
import { readTimeParam } from '@/utils/timeParam';
import { useRouteParam } from '@/hooks/useRouteParam';

/** The restaurant and the day that a shift page shows. Until a day is picked, it is that of opening the page. */
export function useShiftPage() {
  const restaurants = useAuthStore((state) => state.restaurantList);
  const [chosen, setChosen] = useState<{ of: typeof restaurants; restaurant: ProfileRestaurant }>();
  const [openingDay] = useState(() => new Date());
  return {
    restaurants: restaurants ?? [],
    // After the profile was refetched, the page returns to the first restaurant.
    restaurant: chosen?.of === restaurants ? chosen?.restaurant : (restaurants?.[0] ?? chosen?.restaurant),
    choose: (restaurant: ProfileRestaurant) => setChosen({ of: restaurants, restaurant }),
    day: readTimeParam(useRouteParam('selectedDateInTime')) ?? openingDay,
  };
}
