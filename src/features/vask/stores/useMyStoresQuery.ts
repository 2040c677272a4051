import { useHrmListQuery } from '@/services/hrm/hrmRequest';
import { getMyStores } from '../data/operationsApi';
import { myStoresKey } from '../vaskKeys';

/** "My stores": those that the task service lists. */
export const useMyStoresQuery = () => useHrmListQuery(myStoresKey, getMyStores);
