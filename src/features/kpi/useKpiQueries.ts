import type { FnbEnvelope } from '@/services/apis/fnbEnvelope';
import {
  getKpiProductGroupDashboard,
  getKpiProductGroupTracking,
  getKpiTracking,
  type KpiProductGroupTracking,
  type KpiTracking,
} from '@/services/apis/kpiApi';
import { useAppQuery } from '@/services/query/useAppQuery';

/** The maximum of product groups in an answer. There are no further pages. */
const MOST_GROUPS = 1000;
const LOADING = 'Đang tải dữ liệu KPI...';
const LOADING_GROUPS = 'Đang tải dữ liệu KPI nhóm sản phẩm...';

type Id = number | undefined;

/**
 * Sends nothing until every part of the key is known, except by `refetch`. While a slow answer is on its way, figures
 * of the last restaurant or month are not shown under the new one's name. Since sales go on, figures are fetched again
 * whenever a screen opens, with the known ones under the overlay, and when somebody comes back after five minutes.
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
