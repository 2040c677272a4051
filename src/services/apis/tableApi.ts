/*
 * Reads a restaurant's table map step by step. The id of an area from the first request selects
 * the tables in the second, and the third returns a single table with its current order.
 */
import type { PickedTable } from '@/utils/transform/transformTable';
import { API_LAMBDA_ENDPOINTS } from './endpoints';
import type { FnbAnswer } from './fnbEnvelope';
import { apiClient } from './httpClients';
import { defaultTimeout } from './requestLimits';

/** One tab of a restaurant's table map. */
export type TableArea = { id: number | string; name: string };

/** A table or room by its id, with the order on it. */
export type TableDetail = PickedTable & { current_order?: { id?: number | null } | null };

export const getAreaList = (params: { restaurant_id: number | string }): FnbAnswer<TableArea[]> =>
  apiClient.get(API_LAMBDA_ENDPOINTS.fetchAreaList(), { params, ...defaultTimeout });

/**
 * Unlike the areas, the tables come wrapped in an object, whose `tableList` may be missing.
 */
export const getTableList = (params: { table_area_id: number | string }): FnbAnswer<{ tableList?: PickedTable[] }> =>
  apiClient.get(API_LAMBDA_ENDPOINTS.fetchTableList(), { params, ...defaultTimeout });

export const getTableDetail = (tableId: number | string): FnbAnswer<TableDetail> =>
  apiClient.get(API_LAMBDA_ENDPOINTS.getTableDetail(tableId), defaultTimeout);
