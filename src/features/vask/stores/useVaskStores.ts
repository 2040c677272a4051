/*
 * Flattens the profile's main and secondary locations into one list, which is empty while there is
 * no profile data.
 */
import { useMyProfileQuery } from '../../hrm/employees/useEmployeesQueries';
import { toProfileStore, type VaskProfileStore } from './storeRules';

/** The stores of the HRM profile, the main one first. */
export function useVaskStores(): VaskProfileStore[] {
  const { primaryLocation, secondaryLocations } = useMyProfileQuery().data ?? {};
  const found = [primaryLocation, ...(secondaryLocations ?? [])].flatMap((each) => each?.location ?? []);
  // Keeps the first of each id: A, B, A becomes A, B.
  return found.filter(({ id }, index) => found.findIndex((each) => each.id === id) === index).map(toProfileStore);
}
