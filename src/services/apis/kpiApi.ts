/*
 * Reads a restaurant's revenue figures for one month from the report service, for the whole
 * restaurant, for one product group or as a product group dashboard. The exported functions fix
 * the path and the type of the answer, and `read` sends the request.
 */
import type { MoneyValue } from '@/utils/orders/paymentRecords';
import type { FnbEnvelope } from './fnbEnvelope';
import { apiClient } from './httpClients';
import { defaultTimeout } from './requestLimits';

export type KpiTargetLevel = {
  level: number;
  /** The month's revenue at which the level is reached. */
  threshold: MoneyValue;
};

/** A month's revenue against its target levels, which come in any order. */
export type KpiFigures = {
  current_revenue: MoneyValue;
  target_levels?: KpiTargetLevel[] | null;
  /** May pass 100. */
  progress_percentage?: number | string | null;
  achieved_level?: number | null;
  next_level?: number | null;
  gap_to_next_level?: MoneyValue;
};

export type KpiTracking = KpiFigures & { remaining_days?: number | null };

export type KpiProductGroupTracking = KpiFigures & {
  product_group_id: number | string;
  product_group_name: string;
  month?: number | string;
};

/** `month` is 1 to 12. */
type Month = { year: number; month: number };

/**
 * Returns the body rather than the whole axios response, unlike the functions for orders. `name`
 * is the rest of the path, so 'tracking' becomes `/report/v1/admin/kpi/tracking`. A failed request
 * rejects with the error that `toApiError` made in the client.
 */
const read = async <Data>(name: string, params: object): Promise<FnbEnvelope<Data>> =>
  (await apiClient.get(`/report/v1/admin/kpi/${name}`, { params, ...defaultTimeout })).data;

export const getKpiTracking = (params: Month & { restaurant_id: number }) => read<KpiTracking>('tracking', params);

export const getKpiProductGroupTracking = (params: Month & { restaurant_id: number; product_group_id: number }) =>
  read<KpiProductGroupTracking>('product-group-tracking', params);

export const getKpiProductGroupDashboard = (params: Month & { restaurant_ids: string; limit: number }) =>
  read<KpiProductGroupTracking[]>('product-group-tracking/dashboard', params);
