/*
 * Picks the store of a screen from the day's shifts and hands it to `useStoreSheet`. Shift stores
 * lead the list and the profile's stores follow, while "my stores" add no ids: they only supply
 * the records for ids that are already there.
 */
import { useState } from 'react';
import { addDays } from '@/utils/calendarDays';
import type { VaskStore } from '@/utils/vask/operationRecords';
import { ictDayOf } from '@/utils/vietnamTime';
import { useMyProfileQuery } from '../../hrm/employees/useEmployeesQueries';
import type { Shift } from '../../hrm/shifts/shiftsApi';
import { todayShiftStores } from './todayShiftStores';
import { useMyStoresQuery } from './useMyStoresQuery';
import { useStoreSheet, type VaskStoreChoice } from './useStoreSheet';
import { useVaskStores } from './useVaskStores';

/**
 * The store where the person works today, as of `cameAt`, when their shifts were fetched. They can pick another of
 * their stores; that lasts until the screen closes.
 */
export function useShiftDayStore(shifts: readonly Shift[] = [], cameAt = 0): VaskStoreChoice {
  const home = useMyProfileQuery().data?.primaryLocation?.location;
  const mine = useMyStoresQuery().data;
  const profileStores = useVaskStores();
  const [picked, setPicked] = useState<string>();
  const day = ictDayOf(cameAt);
  const today = todayShiftStores(shifts, cameAt, day, addDays(day, -1));

  // The set keeps the first place of a repeated id: shifts in B and a profile with A and B give B,
  // A.
  const ids = [...new Set([...today.ids, ...profileStores.map(({ id }) => id)])];
  const stores = ids.map((id): VaskStore => {
    const { code = '', name } = profileStores.find((store) => store.id === id) ?? {};
    return mine?.find((store) => store.id === id) ?? { id, code, name: name || 'Cửa hàng', primary: id === home?.id };
  });
  // A pick whose id has left the list gives way to the shift store.
  const locationId = picked && ids.includes(picked) ? picked : (today.defaultId ?? home?.id);
  return useStoreSheet({ locationId, stores, home, select: setPicked });
}
