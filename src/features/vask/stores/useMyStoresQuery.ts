import { useHrmListQuery, type HrmReadOptions } from '@/services/hrm/hrmRequest';
import { getMyStores } from '../data/operationsApi';
import { myStoresKey } from '../vaskKeys';

/** "My stores": those that the task service lists. */
export const useMyStoresQuery = (options?: HrmReadOptions) => useHrmListQuery(myStoresKey, getMyStores, options);
