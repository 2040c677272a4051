import type { FnbEnvelope } from '@/services/apis/fnbEnvelope';
import {
  getKpiProductGroupDashboard,
  getKpiProductGroupTracking,
  getKpiTracking,
  type KpiProductGroupTracking,
  type KpiTracking,
} from '@/services/apis/kpiApi';
import { useAppQuery } from '@/services/query/useAppQuery';

/** The most product groups that one answer holds: there are no pages. */
const MOST_GROUPS = 1000;
const LOADING = 'Đang tải dữ liệu KPI...';
const LOADING_GROUPS = 'Đang tải dữ liệu KPI nhóm sản phẩm...';

type Id = number | undefined;

/**
 * Asks for nothing until every part of the key is known, unless by hand. One restaurant's figures never stand under
 * another's name, nor a month's under another, while a slow answer is on its way. Sales go on: what is known from before
 * shows under the overlay whenever a screen opens, and whoever comes back after five minutes has it fetched again.
 */
function useKpiQuery<Data>(
  key: readonly [name: string, ...parts: Id[]],
  enabled: boolean,
  loadingText: string,
  fetch: () => Promise<FnbEnvelope<Data>>,
) {
  return useAppQuery<Data | null>(key, async () => (await fetch())?.data ?? null, {
    enabled: enabled && key.every(Boolean),
    keepData: false,
    refetchOnMount: 'always',
    refetchOnFocus: true,
    showLoading: true,
    loadingText,
  });
}

export const useKpiTrackingQuery = (restaurantId: Id, year: number, month: number, enabled = true) =>
  useKpiQuery<KpiTracking>(['kpiTracking', restaurantId, year, month], enabled, LOADING, async () => {
    if (!restaurantId) throw new Error('Restaurant ID is required');
    return getKpiTracking({ restaurant_id: restaurantId, year, month });
  });

/** @public */
export const useKpiProductGroupTrackingQuery = (
  restaurantId: Id,
  productGroupId: Id,
  year: number,
  month: number,
  enabled = true,
) =>
  useKpiQuery<KpiProductGroupTracking>(
    ['kpiProductGroupTracking', restaurantId, productGroupId, year, month],
    enabled,
    LOADING_GROUPS,
    async () => {
      if (!restaurantId || !productGroupId) throw new Error('Restaurant ID and Product Group ID are required');
      return getKpiProductGroupTracking({ restaurant_id: restaurantId, product_group_id: productGroupId, year, month });
    },
  );

export const useKpiProductGroupDashboardQuery = (restaurantId: Id, year: number, month: number, enabled = true) =>
  useKpiQuery<KpiProductGroupTracking[]>(
    ['kpiProductGroupDashboard', restaurantId, year, month],
    enabled,
    LOADING_GROUPS,
    async () => {
      if (!restaurantId) throw new Error('Restaurant ID is required');
      return getKpiProductGroupDashboard({ restaurant_ids: String(restaurantId), year, month, limit: MOST_GROUPS });
    },
  );
