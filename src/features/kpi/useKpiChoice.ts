import { router } from 'expo-router';
import { useEffect, useState } from 'react';
import type { ProfileRestaurant } from '@/services/apis/userProfile';
import { useAuthStore } from '@/stores/useAuthStore';
import { KPI_PERMISSIONS } from '@/utils/permissions';
import { type KpiMonthOption, monthOptions } from './kpiRules';

/**
 * Whether the person may see KPIs. Without the permission they are taken to their account; until the permissions are
 * known, nothing shows.
 */
export function useKpiAccess(): boolean {
  const permissions = useAuthStore((state) => state.permissions);
  const mayView = !!permissions?.includes(KPI_PERMISSIONS.VIEW_KPI);
  const mustLeave = !!permissions && !mayView;
  useEffect(() => {
    // Not `replace`: it would open the tabs a second time.
    if (mustLeave) router.dismissTo('/(tabs)/account');
  }, [mustLeave]);
  return mayView;
}

/** The restaurant and the month whose figures a KPI screen shows. */
export function useKpiChoice() {
  const restaurants = useAuthStore((state) => state.restaurantList);
  const [chosenId, chooseId] = useState<number>();
  const restaurant = restaurants?.find(({ id }) => id === chosenId) ?? restaurants?.[0];
  const [months] = useState(() => monthOptions(new Date()));
  const [month, chooseMonth] = useState<KpiMonthOption>(months[0]!);
  return {
    restaurants,
    restaurant,
    chooseRestaurant: ({ id }: ProfileRestaurant) => chooseId(id),
    months,
    month,
    chooseMonth,
  };
}
export type KpiChoice = ReturnType<typeof useKpiChoice>;

/** The restaurant and the month whose figures a page shows. */
export type KpiPageProps = {
  /** Undefined if the person has no restaurant. */
  restaurantId: number | undefined;
  restaurantList: ProfileRestaurant[] | null;
  selectedYear: number;
  selectedMonth: number;
};

export const pagePropsOf = ({ restaurant, restaurants, month }: KpiChoice): KpiPageProps => ({
  restaurantId: Number(restaurant?.id) || undefined,
  restaurantList: restaurants,
  selectedYear: month.year,
  selectedMonth: month.month,
});
