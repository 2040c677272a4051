import type { RawCustomer } from '@/utils/transform/transformCustomer';
import { API_LAMBDA_ENDPOINTS } from './endpoints';
import type { FnbAnswer } from './fnbEnvelope';
import { apiClient } from './httpClients';
import { limited } from './requestLimits';

/** An address that was saved with a customer. */
export type CustomerAddress = {
  id: number;
  name?: string | null;
  address?: string | null;
  latitude?: number | null;
  longitude?: number | null;
  province_id?: number | null;
};

export const searchCustomer = (params: { keyword: string }): FnbAnswer<RawCustomer[]> =>
  apiClient.get(API_LAMBDA_ENDPOINTS.searchCustomer(), { params, ...limited });

export const getUserAddressList = (params: { customerId: number }): FnbAnswer<CustomerAddress[]> =>
  apiClient.get(API_LAMBDA_ENDPOINTS.getUserAddressList(), { params, ...limited });
