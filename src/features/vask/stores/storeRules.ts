import type { VaskStore } from '@/utils/vask/operationRecords';
import type { WorkLocation } from '../../hrm/employees/employeesApi';

type Id = string | null | undefined;

/** A store of the HRM profile, as the creation screens show it. */
export type VaskProfileStore = {
  id: string;
  name: string;
  code: string;
  address: string;
  location: { latitude: number; longitude: number };
};

export const toProfileStore = ({
  id,
  name,
  code,
  address,
  latitude,
  longitude,
}: Pick<WorkLocation, 'id' | 'name'> & Partial<WorkLocation>): VaskProfileStore => ({
  id,
  name,
  code: code ?? '',
  address: address ?? '',
  location: { latitude: latitude ?? 0, longitude: longitude ?? 0 },
});

const holds = (stores: readonly { id: string }[], id: Id): id is string => stores.some((store) => store.id === id);

const mainOf = (stores: readonly VaskStore[]) => (stores.find(({ primary }) => primary) ?? stores[0])?.id;

/** What is known about the store that the person wants to work on. */
type Wishes = {
  /** "My stores". Undefined until they have loaded; until then any choice counts as valid. */
  mine: readonly VaskStore[] | undefined;
  /** Chosen in this sign-in. */
  chosen: Id;
  /** The last store that this person worked on, also before this sign-in. */
  remembered: Id;
};

/** The store of a manager's screen. A store that the route names, or that was picked there, comes before the others. */
export function selectedStoreId({
  mine,
  chosen,
  remembered,
  route,
  picked,
  home,
}: Wishes & { route: Id; picked: Id; home: Id }): string | undefined {
  if (route) return mine && holds(mine, picked) ? picked : route;
  if (!mine) return chosen || remembered || home || undefined;
  return [chosen, remembered].find((id) => holds(mine, id)) ?? mainOf(mine) ?? home ?? undefined;
}

/** The stores that a creation screen offers, and the preselected one. An empty "my stores" counts as not loaded. */
export function storesToCreateIn({
  mine,
  chosen,
  remembered,
  profileStores,
}: Wishes & { profileStores: readonly VaskProfileStore[] }): {
  stores: readonly VaskProfileStore[];
  initial?: VaskProfileStore;
} {
  const find = (stores: readonly VaskProfileStore[], wanted: Id) => stores.find(({ id }) => id === wanted);
  if (!mine?.length)
    return { stores: profileStores, initial: find(profileStores, chosen || remembered) ?? profileStores[0] };
  const stores = mine.map((store) => find(profileStores, store.id) ?? toProfileStore(store));
  return { stores, initial: find(stores, [chosen, remembered].find((id) => holds(mine, id)) ?? mainOf(mine)) };
}
