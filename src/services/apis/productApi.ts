/*
 * Requests the menu's download link, the search key words, the units and the product list through
 * `apiClient`. The best sellers come from the same request as the product list, with one more
 * parameter.
 */
import { API_LAMBDA_ENDPOINTS } from './endpoints';
import type { FnbAnswer } from './fnbEnvelope';
import { apiClient } from './httpClients';
import { defaultTimeout } from './requestLimits';

type ProductListParams = Record<string, string | number | null | undefined>;

/** Where the whole menu can be downloaded, and when it last changed. */
export const getMenuDownloadLink = (): FnbAnswer<{ link?: string; updated_at?: string }> =>
  apiClient.get(API_LAMBDA_ENDPOINTS.fetchMenuDownloadLink());

/** Key words for the product search. */
export const getProductFilterList = (): FnbAnswer<string[]> =>
  apiClient.get(API_LAMBDA_ENDPOINTS.fetchProductFilterList(), defaultTimeout);

export const getProductUnitList = (): FnbAnswer =>
  apiClient.get(API_LAMBDA_ENDPOINTS.fetchProductUnitList(), defaultTimeout);

/**
 * Filters go into the query. `getBestSellerProductList` sets `isBestSeller` after the spread, so
 * it overrides a value from the caller.
 */
export const getProductList = (params?: ProductListParams): FnbAnswer =>
  apiClient.get(API_LAMBDA_ENDPOINTS.fetchProductList(), { params, ...defaultTimeout });

/** @public */
export const getBestSellerProductList = (params?: ProductListParams): FnbAnswer =>
  getProductList({ ...params, isBestSeller: 1 });
