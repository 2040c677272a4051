import { useState } from 'react';
import { joinQueries } from '@/services/query/joinQueries';
import { useMyProfileQuery } from '../../hrm/employees/useEmployeesQueries';
import { useMyStoresQuery } from './useMyStoresQuery';
import { useVaskCreateStores } from './useVaskCreateStores';

/** The store for which a creation screen makes tasks. Picking another one there doesn't affect other screens. */
export function useCreationStore() {
  const { stores, initial } = useVaskCreateStores();
  const [pickedId, setPickedId] = useState<string>();
  const picked = stores.find(({ id }) => id === pickedId);
  return {
    stores,
    store: picked ?? initial,
    isPicked: !!picked,
    pick: ({ id }: { id: string }) => setPickedId(id),
    /** Until both queries have an answer, nobody can say that the account has no store. */
    state: joinQueries(useMyStoresQuery(), useMyProfileQuery()),
  };
}
export type CreationStore = ReturnType<typeof useCreationStore>;
