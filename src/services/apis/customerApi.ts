/*
 * Sends the customer, address and invoice requests through the main client, which adds the
 * session's token. The functions resolve to the whole HTTP answer, so callers unwrap the envelope
 * and check `isRefused`, because a refused change can arrive with a success status. The keyword
 * search and the calls with a body also take the `sensitive` options.
 */
import type { RawCustomer } from '@/utils/transform/transformCustomer';
import { API_LAMBDA_ENDPOINTS } from './endpoints';
import type { FnbAnswer } from './fnbEnvelope';
import { apiClient } from './httpClients';
import { sensitive, defaultTimeout } from './requestLimits';

/**
 * Coordinates may be missing or null, so compare with null rather than by truthiness: 0 is a valid
 * coordinate.
 */
export type CustomerAddress = {
  id: number;
  name?: string | null;
  address?: string | null;
  latitude?: number | null;
  longitude?: number | null;
  province_id?: number | null;
};

export const searchCustomer = (params: { keyword: string }): FnbAnswer<RawCustomer[]> =>
  apiClient.get(API_LAMBDA_ENDPOINTS.searchCustomer(), { params, ...defaultTimeout, ...sensitive });

/**
 * The query name is `customerId` here but `customer_id` for invoice profiles; `params` goes out
 * under the names as written.
 */
export const getUserAddressList = (params: { customerId: number }): FnbAnswer<CustomerAddress[]> =>
  apiClient.get(API_LAMBDA_ENDPOINTS.getUserAddressList(), { params, ...defaultTimeout });

/** The buyer on a VAT invoice. */
export type InvoiceDetails = Record<
  'company_name' | 'tax_code' | 'buyer_name' | 'address' | 'email' | 'phone',
  string | null
>;
/** Invoice details saved for a customer. */
export type InvoiceProfile = InvoiceDetails & { id: number; is_default?: number | string | null };

export type CreateCustomerRequest = {
  first_name: string;
  last_name: string;
  phone: string;
  /** "YYYY-MM-DD", or empty. */
  birthday: string;
  gender?: number;
  invoice_profile?: InvoiceDetails;
};
export const createCustomer = (body: CreateCustomerRequest): FnbAnswer<RawCustomer> =>
  apiClient.post(API_LAMBDA_ENDPOINTS.createCustomer(), body, { ...defaultTimeout, ...sensitive });

export const getInvoiceProfileList = (params: { customer_id: number }): FnbAnswer<InvoiceProfile[]> =>
  apiClient.get(API_LAMBDA_ENDPOINTS.getInvoiceProfileList(), { params, ...defaultTimeout });

/**
 * Builds on `InvoiceDetails` because `InvoiceProfile` types `is_default` as number, string or
 * null, which can't be combined with the boolean sent here.
 */
export type NewInvoiceProfile = InvoiceDetails & { customer_id: number; is_default: boolean };
export const createInvoiceProfile = (body: NewInvoiceProfile): FnbAnswer<InvoiceProfile> =>
  apiClient.post(API_LAMBDA_ENDPOINTS.createInvoiceProfile(), body, { ...defaultTimeout, ...sensitive });
export const updateInvoiceProfile = (body: NewInvoiceProfile & { id: number }): FnbAnswer<InvoiceProfile> =>
  apiClient.post(API_LAMBDA_ENDPOINTS.updateInvoiceProfile(), body, { ...defaultTimeout, ...sensitive });
