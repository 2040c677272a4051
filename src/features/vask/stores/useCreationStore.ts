import { useState } from 'react';
import { joinQueries } from '@/services/query/joinQueries';
import { useMyProfileQuery } from '../../hrm/employees/useEmployeesQueries';
import { useMyStoresQuery } from './useMyStoresQuery';
import { useVaskCreateStores } from './useVaskCreateStores';

/** The store that a creation screen works on. One that is picked there stays there. */
export function useCreationStore() {
  const { stores, initial } = useVaskCreateStores();
  const [pickedId, setPickedId] = useState<string>();
  const picked = stores.find(({ id }) => id === pickedId);
  return {
    stores,
    store: picked ?? initial,
    isPicked: !!picked,
    pick: ({ id }: { id: string }) => setPickedId(id),
    /** Of the answers without which nobody can say that the account has no store. */
    state: joinQueries(useMyStoresQuery(), useMyProfileQuery()),
  };
}
export type CreationStore = ReturnType<typeof useCreationStore>;
