import { useEffect, useState } from 'react';
import type { VaskStore } from '@/utils/vask/operationRecords';
import { useMyProfileQuery } from '../../hrm/employees/useEmployeesQueries';
import { selectedStoreId } from './storeRules';
import { useMyStoresQuery } from './useMyStoresQuery';
import { useStoreMemory } from './useStoreMemory';
import { useStoreSheet, type VaskStoreChoice } from './useStoreSheet';

const none: VaskStore[] = [];

/** The store of a manager's screen. A choice carries over to other screens, unless their route names a store. */
export function useSelectedStore(routeStoreId?: string): VaskStoreChoice {
  const home = useMyProfileQuery().data?.primaryLocation?.location;
  const mine = useMyStoresQuery().data;
  const { userId, chosen, remembered, choose, remember } = useStoreMemory();
  const [picked, setPicked] = useState<string>();
  const locationId = selectedStoreId({ mine, chosen, remembered, route: routeStoreId, picked, home: home?.id });

  const isMine = mine?.some(({ id }) => id === locationId);
  useEffect(() => {
    if (locationId && isMine) remember(locationId);
    // eslint-disable-next-line react-hooks/exhaustive-deps -- `remember` is a new function in each render
  }, [locationId, isMine, userId]);

  const select = (id: string) => {
    if (routeStoreId) setPicked(id);
    choose(id);
    remember(id);
  };
  return useStoreSheet({ locationId, stores: mine ?? none, home, select });
}
