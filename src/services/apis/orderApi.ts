import type { ProcessOrderGroup } from '@/utils/orders/kitchenRecords';
import type { OrderTypeId } from '@/utils/orders/orderConstants';
import type { OrderPayment, PaymentMethod } from '@/utils/orders/paymentRecords';
import type { Customer } from '@/utils/transform/transformCustomer';
import type { RawOrder } from '@/utils/transform/transformOrder';
import type { RawOrderDetail } from '@/utils/transform/transformOrderDetail';
import type { Receipt } from '@/utils/transform/transformReceipt';
import { API_LAMBDA_ENDPOINTS } from './endpoints';
import type { FnbAnswer } from './fnbEnvelope';
import { type FormField, multipart, toFormData } from './formFields';
import { apiClient } from './httpClients';
import { postWithPhotos, type ProofPhoto } from './paymentApi';
import { sensitive, defaultTimeout } from './requestLimits';

// One function for each order request. All resolve to the whole response. The names in the bodies are the service's,
// and their spelling differs from request to request. Undefined fields aren't sent; nulls are.

/** An order's id; a text where a screen has it from its route. */
type OrderId = number | string;
type OnlyOrder = { order_id: OrderId };

// Reading

type OrderListRequest = { restaurantId: number | string; type: string; status?: string; page: number };
export type OrderPagination = { current_page: number; last_page: number };

export const getOrderList = (
  params: OrderListRequest,
): Promise<Awaited<FnbAnswer<RawOrder[]>> & { data: { pagination?: OrderPagination } }> =>
  apiClient.get(API_LAMBDA_ENDPOINTS.fetchOrderList(), { params, ...defaultTimeout });

export const getOrderDetail = ({ id }: { id: OrderId }): FnbAnswer<RawOrderDetail> =>
  apiClient.get(API_LAMBDA_ENDPOINTS.fetchOrderDetail(), { params: { id }, ...defaultTimeout });

export const getOrderAudits = (params: OnlyOrder & { page: number; limit: number }): FnbAnswer<unknown[]> =>
  apiClient.get(API_LAMBDA_ENDPOINTS.getOrderAudits(), { params, ...defaultTimeout });

export type OrderBadgeRequest = { restaurant_id: number | string; type: string };

export const getOrderBadge = (params: OrderBadgeRequest): FnbAnswer<{ count?: number }> =>
  apiClient.get(API_LAMBDA_ENDPOINTS.fetchOrderBadge(), { params, ...defaultTimeout });

/** Besides the order's id, a "product[0][id]" and a "product[0][quantity]" for each line. */
export type CalculateOrderAmountRequest = OnlyOrder & Record<`product[${number}][${'id' | 'quantity'}]`, number>;

/** The amounts are in the body itself, not in its `data`. */
export const calculateOrderAmount = (params: CalculateOrderAmountRequest) =>
  apiClient.get(API_LAMBDA_ENDPOINTS.calculateOrderAmount(), { params, ...defaultTimeout });

export const getPaymentMethods = (): FnbAnswer<PaymentMethod[]> =>
  apiClient.get(API_LAMBDA_ENDPOINTS.getPaymentMethods(), defaultTimeout);

/** `status`: kitchen status ids joined by commas; `type` "1" groups by order. */
export const getProcessProductList = (params: { status: string; type: string }): FnbAnswer<ProcessOrderGroup[]> =>
  apiClient.get(API_LAMBDA_ENDPOINTS.fetchProcessProductList(), { params, ...defaultTimeout });

export type ReceiptDetail = Receipt & {
  code?: string | null;
  total_amount?: number | string | null;
  paid_at?: string | null;
  cashier?: { name?: string | null } | null;
  payments?: OrderPayment[] | null;
};

export const getReceiptDetail = (params: OnlyOrder): FnbAnswer<ReceiptDetail> =>
  apiClient.get(API_LAMBDA_ENDPOINTS.getReceiptDetail(), { params, ...defaultTimeout });

export type TransferReason = { code: string; name: string; is_free_text?: number | boolean };

export const getTransferReasons = (): FnbAnswer<TransferReason[]> =>
  apiClient.get(API_LAMBDA_ENDPOINTS.getTransferReasons(), { params: { channel: 'STAFF' }, ...defaultTimeout });

// Creating and changing orders

type OrderLineChoice = {
  quantity: number;
  note: string | null;
  /** The id of the chosen extra. */
  has_extra: number | null;
  /** Only sent if it isn't 0. */
  selling_unit_count?: number;
};

/** A dish in the cart; `id` is the product's. */
export type CartLine = OrderLineChoice & { id: number };

export type CreateOrderRequest = {
  type: OrderTypeId;
  restaurant_id: number | string;
  product: CartLine[];
  qr_code_data?: string;
  // At a table
  table?: number[];
  slot?: number;
  // At a set time
  date?: string;
  time?: string;
  // Delivery
  address_id?: number | null;
  address_name?: string | null;
  latitude?: number | null;
  longitude?: number | null;
  province_id?: number | null;
  address?: string | null;
  is_gift: 0 | 1;
  /** null for the walk-in customer. */
  customer_id: number | null;
  note: string | null;
};

/** The answer's `data` is the new order's id. */
export const createOrder = (body: CreateOrderRequest): FnbAnswer<number> =>
  apiClient.post(API_LAMBDA_ENDPOINTS.createOrder(), body, { ...defaultTimeout, ...sensitive });

export type OrderAmountPreview = {
  products:
    | {
        product_id: number;
        name: string;
        quantity: number;
        unit: string;
        discount_price: number | null;
        price: number;
      }[]
    | null;
  price_original: number;
  total_vat_export_fee: number;
  price_ship: number;
  total_price: number;
};

export const previewOrderAmount = (body: { product: CartLine[] }): FnbAnswer<OrderAmountPreview> =>
  apiClient.post(API_LAMBDA_ENDPOINTS.previewOrderAmount(), body, defaultTimeout);

export type UpdatedOrderLine = OrderLineChoice & {
  product_id: number;
  /** The reason for deleting a saved line. */
  reason_cancel: string | null;
} & (
    | { id: number; status: number; updated_at: string | null }
    // A line that the service doesn't know yet.
    | { id: null; status?: undefined; updated_at?: undefined }
  );

export type UpdateOrderRequest = OnlyOrder & {
  order_detail: UpdatedOrderLine[];
  date?: string;
  time?: string;
  slot?: number;
  table?: number[];
  /** The order's `update_at` as last received. */
  update_at: string | null;
};

export const updateOrder = (
  body: UpdateOrderRequest,
): FnbAnswer<{ order?: RawOrderDetail; orderDetailNotUpdate?: unknown }> =>
  apiClient.post(API_LAMBDA_ENDPOINTS.updateOrder(), body, defaultTimeout);

type UpdateOrderInfoRequest = OnlyOrder &
  (
    | { type: OrderTypeId }
    | { note: string | null }
    | {
        address?: string;
        addressId?: number;
        addressName?: string;
        latitude?: number;
        longitude?: number;
        provinceId?: number;
      }
  );

export const updateOrderInfo = (body: UpdateOrderInfoRequest): FnbAnswer =>
  apiClient.post(API_LAMBDA_ENDPOINTS.updateOrderInfo(), body, { ...defaultTimeout, ...sensitive });

export const updateOrderCustomer = ({
  order_id,
  customer,
}: OnlyOrder & { customer: Pick<Customer, 'id'> }): FnbAnswer =>
  apiClient.post(API_LAMBDA_ENDPOINTS.updateOrderCustomer(), { order_id, customer_id: customer.id }, defaultTimeout);

export const removeOrderCustomer = ({ order_id }: OnlyOrder): FnbAnswer =>
  apiClient.post(API_LAMBDA_ENDPOINTS.updateOrderCustomer(), { order_id, customer_id: null }, defaultTimeout);

export const updateOrderTables = (body: OnlyOrder & { table: number[] }): FnbAnswer =>
  apiClient.post(API_LAMBDA_ENDPOINTS.updateOrderTables(), body, defaultTimeout);

type UpdateOrderStatusRequest = OnlyOrder & { status_id: number; type?: number; reason?: string };

export const updateOrderStatus = ({ order_id, status_id, type, reason }: UpdateOrderStatusRequest): FnbAnswer =>
  apiClient.post(
    API_LAMBDA_ENDPOINTS.updateOrderStatus(),
    {
      order_id,
      status_id,
      type: type || 2,
      ...(reason && { reason }),
    },
    defaultTimeout,
  );

export const confirmOrderInfo = (body: OnlyOrder): FnbAnswer =>
  apiClient.post(API_LAMBDA_ENDPOINTS.confirmOrderInfo(), body, defaultTimeout);

// Money

export type DepositRequest = OnlyOrder & { amount: number; payment_method: number; proofs?: ProofPhoto[] };

export const confirmOrderDeposit = ({ proofs = [], ...request }: DepositRequest): FnbAnswer =>
  postWithPhotos(API_LAMBDA_ENDPOINTS.confirmOrderDeposit(), request, [proofs]);

const postForm = async (path: string, fields: readonly FormField[], settings?: typeof sensitive) =>
  apiClient.post(path, await toFormData(fields), { ...multipart, ...settings });

/** Fields: `payment_photo`, `order_id`. */
export const completeOrder = (fields: readonly FormField[]): FnbAnswer =>
  postForm(API_LAMBDA_ENDPOINTS.completeOrder(), fields);

/** Fields: `payment_photo`, `order_id`. */
export const confirmPayment = (fields: readonly FormField[]): FnbAnswer =>
  postForm(API_LAMBDA_ENDPOINTS.confirmPayment(), fields);

/** Fields: returned dishes, `invoice`, `invoice_info`, `invoice_info_photo`, `bill_splitting`, `order_id`. */
export const requestBill = (fields: readonly FormField[]): FnbAnswer =>
  postForm(API_LAMBDA_ENDPOINTS.requestBill(), fields, sensitive);

/** The fields of `requestBill`, and `confirm_return`. */
export const updateReturnedProduct = (
  fields: readonly FormField[],
): FnbAnswer<{ awaiting_return_confirmation?: boolean }> =>
  postForm(API_LAMBDA_ENDPOINTS.updateReturnedProduct(), fields, sensitive);

/** `qr_include_amount`: whether the QR code for the bank transfer contains the amount. */
export const printBill = (body: { order_id: string; qr_include_amount: 0 | 1 }): FnbAnswer =>
  apiClient.post(API_LAMBDA_ENDPOINTS.printBill(), body, defaultTimeout);

export const printReceipt = (body: { order_id: string }): FnbAnswer<{ receipt?: Receipt }> =>
  apiClient.post(API_LAMBDA_ENDPOINTS.printReceipt(), body, defaultTimeout);

// Promotions

/** The promotion engine's answer for an order; any field may be missing. */
export type EnginePromotions = {
  order_id?: number;
  stage?: string;
  reason?: string | null;
  reason_message?: string | null;
  promotions?: unknown[];
};
export type EnginePromotionRequest = { order_id: number } & ({ code: string } | { promotion_id: number });

export const getEnginePromotions = (params: { order_id: number }): FnbAnswer<EnginePromotions> =>
  apiClient.get(API_LAMBDA_ENDPOINTS.getEnginePromotions(), { params, ...defaultTimeout });

export const applyEnginePromotion = (body: EnginePromotionRequest): FnbAnswer<EnginePromotions> =>
  apiClient.post(API_LAMBDA_ENDPOINTS.applyEnginePromotion(), body, defaultTimeout);

export const removeEnginePromotion = (body: EnginePromotionRequest): FnbAnswer<EnginePromotions> =>
  apiClient.post(API_LAMBDA_ENDPOINTS.removeEnginePromotion(), body, defaultTimeout);

// Dishes in the kitchen

/** Sends the order's new dishes to kitchen and bar. */
export const requestProcessOrder = (body: OnlyOrder): FnbAnswer =>
  apiClient.post(API_LAMBDA_ENDPOINTS.requestProcess(), body, defaultTimeout);

type OrderDetailStatusRequest = { order_detail_id: number | string; status: number };

export const maskOrderProductServed = (body: OrderDetailStatusRequest): FnbAnswer =>
  apiClient.post(API_LAMBDA_ENDPOINTS.updateProcessProductStatus(), body, defaultTimeout);

/** For the kitchen, which changes the status of one line. */
export const updateProcessProductStatus = (body: OrderDetailStatusRequest): FnbAnswer =>
  apiClient.post(API_LAMBDA_ENDPOINTS.updateProcessProductStatusV2(), body, defaultTimeout);

export type ChangeListOrderDetailStatusRequest = {
  order_id: OrderId;
  /** Lines of that one order. */
  order_detail_ids: (number | string)[];
  status: number;
  type?: string;
};

/** `next_list`: the changed lines in their new status. */
export const changeListOrderDetailStatus = (
  body: ChangeListOrderDetailStatusRequest,
): FnbAnswer<{ next_list?: ProcessOrderGroup[] }> =>
  apiClient.post(API_LAMBDA_ENDPOINTS.changeListOrderDetailStatusV2(), { ...body, type: '1' }, defaultTimeout);

type SyncLocalDoneItemsRequest = {
  order_detail_ids: (number | string)[];
  restaurant_ids: number[];
  /** The day in UTC. */
  date: string;
};

/** `local_dones`: the lines that the service has accepted as done. */
export const syncLocalDoneItems = (
  body: SyncLocalDoneItemsRequest,
  signal?: AbortSignal,
): FnbAnswer<{ local_dones?: (number | string)[] }> =>
  apiClient.post(API_LAMBDA_ENDPOINTS.syncLocalDoneItems(), body, { signal, ...defaultTimeout });

export type CancelOrderDetailRequest = {
  order_detail_id: number | string;
  reason_cancel: string;
  // Not sent. Callers read here what the person saw when pressing.
  order_id?: number | string;
  current_status_id?: number;
};

export const cancelOrderDetail = ({ order_detail_id, reason_cancel }: CancelOrderDetailRequest): FnbAnswer =>
  apiClient.post(API_LAMBDA_ENDPOINTS.cancelOrderDetail(), { order_detail_id, reason_cancel }, defaultTimeout);

export type TransferOrderDetailRequest = {
  /** The same for every attempt at one move: the service carries it out only once. */
  request_id: string;
  from_order_id: number;
  to_order_id: number;
  reason_code: string;
  /** Only for a reason with free text. */
  reason_text?: string;
  items: { order_detail_id: number; quantity: number }[];
};
export type TransferOrderDetailResult = {
  transferred?: unknown[];
  kitchen_ticket?: unknown;
  promo_sync?: { from?: { ok?: boolean }; to?: { ok?: boolean } };
  from_order?: { code?: string };
  to_order?: { code?: string };
};

export const transferOrderDetail = (body: TransferOrderDetailRequest): FnbAnswer<TransferOrderDetailResult> =>
  apiClient.post(API_LAMBDA_ENDPOINTS.transferOrderDetail(), body, defaultTimeout);
