/*
 * Checks what the request functions hand to axios, and what happens to a payment's photo
 * afterwards. The calls run through the real `apiClient`, but its adapter is replaced, so nothing
 * reaches the network: each request is kept in `sent`, and `answer` makes the body that comes
 * back. Both are shared by the tests, so `sent` is only good for the latest request.
 */
import type { InternalAxiosRequestConfig } from 'axios';
import { deleteFile } from '@/platform/files';
import * as authApi from './authApi';
import { apiClient } from './httpClients';
import * as api from './orderApi';
import * as paymentApi from './paymentApi';
import * as productApi from './productApi';

// Node's `FormData` takes `File` objects, as a browser's does.
jest.mock('@/platform/files', () => ({
  deleteFile: jest.fn(),
  filePart: async (uri: string, type: string, name: string) => new File([uri], name, { type }),
}));

let sent: InternalAxiosRequestConfig | undefined;
let answer: () => object = () => ({});
beforeAll(() => {
  // The adapter runs after axios has serialised the body, so `sent.data` is JSON text or a form.
  // It stores the request before calling `answer`: if that throws, the request fails but can still
  // be checked.
  apiClient.defaults.adapter = async (config) => {
    sent = config;
    return { data: answer(), status: 200, statusText: '', headers: {}, config };
  };
});
afterEach(() => (answer = () => ({})));

// Bodies are compared as text, so the order of the fields counts, and a field left out differs
// from one that is null.
test.each<[string, () => Promise<unknown>, string]>([
  [
    'an order status without a type gets type 2, and an empty reason is left out',
    () => api.updateOrderStatus({ order_id: '12', status_id: 7, reason: '' }),
    '{"order_id":"12","status_id":7,"type":2}',
  ],
  [
    'an order status of type 0 gets type 2, and its reason is included',
    () => api.updateOrderStatus({ order_id: 12, status_id: 6, type: 0, reason: 'Hết bàn' }),
    '{"order_id":12,"status_id":6,"type":2,"reason":"Hết bàn"}',
  ],
  [
    'a customer is sent as an id',
    () => api.updateOrderCustomer({ order_id: '12', customer: { id: 3 } }),
    '{"order_id":"12","customer_id":3}',
  ],
  [
    'removing the customer sends null',
    () => api.removeOrderCustomer({ order_id: '12' }),
    '{"order_id":"12","customer_id":null}',
  ],
  [
    'a kitchen status always has type 1',
    () => api.changeListOrderDetailStatus({ order_id: 1, order_detail_ids: [2], status: 3, type: '2' }),
    '{"order_id":1,"order_detail_ids":[2],"status":3,"type":"1"}',
  ],
  [
    'a cancelled dish is sent without its current status',
    () => api.cancelOrderDetail({ order_detail_id: 5, reason_cancel: 'Hết món', current_status_id: 3 }),
    '{"order_detail_id":5,"reason_cancel":"Hết món"}',
  ],
  [
    'a deposit without photos has no field for them',
    () => api.confirmOrderDeposit({ order_id: '1', amount: 0, payment_method: 1, proofs: [] }),
    '{"order_id":"1","amount":0,"payment_method":1}',
  ],
])('the request body: %s', async (_, call, body) => {
  await call();
  expect(sent!.data).toBe(body);
});

test('the request for one order contains only its id', async () => {
  // The cast lets `page` past the type check, to show that only `id` is picked for the query.
  await api.getOrderDetail({ id: '12', page: 1 } as { id: string });
  expect([sent!.url, sent!.params]).toEqual(['/fnb/v1/staff/order/getOrderList', { id: '12' }]);
});

test('a deposit with photos is sent as a form', async () => {
  const photo = { uri: 'file:///a.jpg', name: 'a.jpg', type: 'image/jpeg' };
  await api.confirmOrderDeposit({ order_id: '1', amount: 5000, payment_method: 2, proofs: [photo, photo] });
  // The deposit passes its photos as one group, hence `proof_0_0` and `proof_0_1`: first the
  // group, then the photo's place in it.
  expect([...(sent!.data as FormData).entries()].map(([name, value]) => [name, typeof value])).toEqual([
    ['payload', 'string'],
    ['proof_0_0', 'object'],
    ['proof_0_1', 'object'],
  ]);
});

test.each<[string, typeof answer, number]>([
  ['is deleted from the phone once it has arrived', () => ({ success: true }), 1],
  ['stays for the next try if it is refused', () => ({ success: false }), 0],
  [
    'stays for the next try if no answer comes',
    () => {
      throw new Error('Network Error');
    },
    0,
  ],
])('the photo of a payment %s', async (_, given, deleted) => {
  answer = given;
  // The mock counts calls across the cases; without this, the one deletion of the first case would
  // be counted again in the next.
  jest.mocked(deleteFile).mockClear();
  const photo = { uri: 'file:///a.jpg', name: 'a.jpg', type: 'image/jpeg' };
  // A rejection is ignored here, because only the number of deletions matters.
  await paymentApi.addProof({ payment_id: 1, proofs: [photo] }).catch(() => {});
  expect(deleteFile).toHaveBeenCalledTimes(deleted);
});

test('every request has a time limit, except the one for the menu download', async () => {
  const {
    getMenuDownloadLink: _,
    paymentRequest: __,
    postWithPhotos: ___,
    ...requests
  } = { ...api, ...paymentApi, ...productApi, ...authApi };
  // Fits every request: it is a record and a list of form fields at once.
  const anything = Object.assign([], { customer: { id: 1 }, proofs: [] }) as never;
  for (const [name, request] of Object.entries(requests)) {
    if (typeof request !== 'function') continue;
    // Without this, a function that sends nothing would be judged by the request before it. Now
    // reading `sent` throws and the test fails.
    sent = undefined;
    await (request as (given: never) => Promise<unknown>)(anything).catch(() => {});
    // In milliseconds. `completeOrder`, for example, sends a form and so gets 120,000, while
    // `createOrder` sends JSON and gets 30,000.
    const limit = name === 'signOut' ? 10_000 : sent!.data instanceof FormData ? 120_000 : 30_000;
    // The name is compared too, so that a failure shows which function it was.
    expect([name, sent!.timeout]).toEqual([name, limit]);
  }
});
