import { unwrapData } from '@/services/apis/httpClients';
import { getAreaList, getTableDetail, getTableList, type TableArea, type TableDetail } from '@/services/apis/tableApi';
import type { Renewal } from '@/services/query/renewal';
import { useAppQuery } from '@/services/query/useAppQuery';
import { useAuthStore } from '@/stores/useAuthStore';
import type { PickedTable } from '@/utils/transform/transformTable';
import { orderQueryKeys } from './orderQueryKeys';

type Id = number | string | null | undefined;

const useIsAuthorized = () => useAuthStore((state) => state.isAuthorized);

// Colleagues seat guests all the time: every screen fetches again, and shows the cached tables until then.
const alwaysAsked = { staleTime: 0, refetchOnMount: 'always' } as const;

const records = <T>(value: unknown): T[] =>
  Array.isArray(value) ? value.filter((each) => !!each && typeof each === 'object') : [];

/** The areas of a restaurant's table map. */
export function useAreaListQuery({ restaurant_id, ...renewal }: { restaurant_id: Id } & Renewal, enabled = true) {
  const isAuthorized = useIsAuthorized();
  return useAppQuery(
    orderQueryKeys.areaList(restaurant_id),
    async () => records<TableArea>(unwrapData(await getAreaList({ restaurant_id: restaurant_id! }))),
    { ...alwaysAsked, ...renewal, enabled: enabled && !!restaurant_id && isAuthorized },
  );
}

/** The tables and rooms of an area, each with the order on it. */
export function useTableListQuery({ table_area_id, ...renewal }: { table_area_id: Id } & Renewal, enabled = true) {
  const isAuthorized = useIsAuthorized();
  return useAppQuery(
    orderQueryKeys.tableList(table_area_id),
    async () => records<PickedTable>((await getTableList({ table_area_id: table_area_id! })).data?.data?.tableList),
    { ...alwaysAsked, ...renewal, enabled: enabled && !!table_area_id && isAuthorized },
  );
}

/** Fetches a table, never from the cache: outdated data could lead to a second order for an occupied table. */
export const fetchTableDetail = async (tableId: number): Promise<TableDetail> =>
  unwrapData(await getTableDetail(tableId));

/** @public */
export const useTableDetailQuery = (tableId: number | null | undefined, enabled = true) =>
  useAppQuery(
    orderQueryKeys.tableDetail(tableId),
    async () => {
      if (!tableId) throw new Error('Table ID is required');
      return fetchTableDetail(tableId);
    },
    { enabled: enabled && !!tableId },
  );
