/*
 * Runs the client's order API against the test service: placing, validating, cooking, editing,
 * pricing, moving and cancelling. Each test starts from reset data with the waiter signed in, and
 * signs in as somebody else where other rights are needed. Results are mostly read back through
 * `detail`, which sends the answer through the app's own transform, so the service's format and
 * the transform are tested together.
 */
import { apiClient } from '@/services/apis/httpClients';
import * as api from '@/services/apis/orderApi';
import { amountRequest, buildOrderUpdate } from '@/features/orders/detail/orderEdits';
import { transformOrderDetail } from '@/utils/transform/transformOrderDetail';
import type { OrderProduct } from '@/utils/transform/transformOrderProduct';
import { resetBackEnd, signInAs, startBackEnd, stopBackEnd } from '../test/backEnd';
import { sentPushes } from './push';

jest.mock('@/platform/files', () => ({
  filePart: async (uri: string, type: string, name: string) => new File([uri], name, { type }),
}));

/**
 * Ids of people in the test data, used both to sign in and to check who gets a push.
 */
const [waiter, cook, manager] = [1, 3, 4];
/**
 * The outer `data` is the body of the response, the inner one its payload. The `!` only satisfies
 * the types: a missing payload would come out as undefined.
 */
const content = async <T>(answer: Promise<{ data: { data?: T } }>) => (await answer).data.data!;
const detail = async (id: number) => transformOrderDetail(await content(api.getOrderDetail({ id })));
/**
 * Flattens the groups into single lines and copies the order's id onto each, so that a test can
 * pick out the lines of its own order.
 */
const kitchenLines = async (status: number) =>
  (await content(api.getProcessProductList({ status: `${status}`, type: '1' }))).flatMap((group) =>
    group.order_details!.map((line) => ({ ...line, order_id: group.order_id! })),
  );

/**
 * Two of dish 19 cost 258000, which the tests of amounts below rely on.
 */
const cart: api.CartLine[] = [{ id: 19, quantity: 2, note: '', has_extra: null }];
/**
 * Leaves out table, slot, date and address, since which of them a request may have depends on its
 * type.
 */
const always = { restaurant_id: 1, product: cart, is_gift: 0, customer_id: null, note: null } as const;
const atTable: api.CreateOrderRequest = { type: 3, ...always, table: [4], slot: 2 };
const atTime = { date: '2030-01-02', time: '18:30:00' };

beforeAll(startBackEnd);
afterAll(stopBackEnd);
beforeEach(async () => {
  await resetBackEnd();
  await signInAs(waiter);
});

test('every type of order can be placed, shown and counted', async () => {
  const before = (await content(api.getOrderBadge({ restaurant_id: 1, type: '0,1' }))).count!;
  // One request for each type. The second has neither dishes nor a table and must be accepted all
  // the same.
  const placed: api.CreateOrderRequest[] = [
    atTable,
    { type: 2, ...always, product: [], table: [], slot: 8, ...atTime },
    { type: 0, ...always, ...atTime },
    { type: 1, ...always, ...atTime, customer_id: 2, address: '1 Lê Lợi' },
  ];
  // createOrder answers with the new order's id, which `detail` then loads.
  for (const request of placed) {
    const order = await detail(await content(api.createOrder(request)));
    expect(order.orderType).toBe(request.type);
    expect(order.status).not.toBeNull();
  }
  // The badge is asked for types 0 and 1 only, so four new orders raise it by two.
  expect((await content(api.getOrderBadge({ restaurant_id: 1, type: '0,1' }))).count).toBe(before + 2);
  const { data } = await api.getOrderList({ restaurantId: 1, type: '3,2', page: 1 });
  expect(data.data!.every(({ type }) => type! >= 2)).toBe(true);
  expect(data.pagination!.last_page).toBeGreaterThanOrEqual(1);
});

// Each body is wrong in one respect. Names differ between requests: createOrder wants address_id
// where updateOrderInfo wants addressId, so a name that is right for one is refused by the other.
test.each<[string, string, object]>([
  ['createOrder', 'a missing customer_id', { ...atTable, customer_id: undefined }],
  ['createOrder', 'a table for takeaway', { type: 0, ...always, ...atTime, table: [1] }],
  [
    'createOrder',
    'addressId instead of address_id',
    { type: 1, ...always, ...atTime, customer_id: 2, address: 'x', addressId: 1 },
  ],
  ['updateOrder', 'updated_at instead of update_at', { order_id: '101', order_detail: [], updated_at: '' }],
  [
    'updateOrder',
    'a new line with a status',
    {
      order_id: '101',
      update_at: '',
      order_detail: [
        { id: null, product_id: 1, quantity: 1, note: null, has_extra: null, reason_cancel: null, status: 1 },
      ],
    },
  ],
  ['updateOrderInfo', 'address_id instead of addressId', { order_id: '101', address: 'x', address_id: 1 }],
  ['updateCustomerInfo', 'a missing customer_id', { order_id: '101' }],
  ['updateTable', 'tables instead of table', { order_id: '101', tables: [1] }],
  ['updateOrderStatus', 'a type other than 2', { order_id: '101', status_id: 8, type: 3 }],
  [
    'changeListOrderDetailStatus',
    'a type other than 1',
    { order_id: 101, order_detail_ids: [1], status: 3, type: '2' },
  ],
  [
    'cancelOrderDetail',
    'the unknown field current_status_id',
    { order_detail_id: 1, reason_cancel: 'x', current_status_id: 2 },
  ],
])('%s refuses %s', async (name, _, body) => {
  // Posts through the bare client, because the types of the API functions wouldn't let these
  // bodies through.
  await expect(apiClient.post(`/fnb/v1/staff/order/${name}`, body)).rejects.toMatchObject({
    error_code: 400,
    message: expect.stringContaining('Yêu cầu không hợp lệ'),
  });
});

/**
 * Builds a code in the form that the service accepts: the text in base64, followed by four more
 * characters.
 */
const tableCode = (text: string) => `${Buffer.from(text).toString('base64')}ab1z`;

// Each change is laid over a valid order at a table. The last column is the expected refusal, or
// undefined if the order must be accepted.
test.each<[string, object, string | undefined]>([
  ['for a scanned table is accepted', { qr_code_data: tableCode('4%1%04%1700000000') }, undefined],
  ['with an unreadable table code is refused', { qr_code_data: 'bàn 4' }, 'Mã QR của bàn không hợp lệ'],
  [
    'for a restaurant where the waiter doesn’t work is refused',
    { restaurant_id: 2 },
    'Bạn không làm việc ở nhà hàng này',
  ],
  ['for a table of another restaurant is refused', { table: [12] }, 'Không tìm thấy bàn'],
  ['for a table that doesn’t exist is refused', { table: [99] }, 'Không tìm thấy bàn'],
  ['with a dish of another restaurant is refused', { product: [{ ...cart[0], id: 41 }] }, 'Nhà hàng không bán món này'],
  [
    'for a fish by the piece is accepted',
    { product: [{ ...cart[0], id: 12, quantity: 0, selling_unit_count: 1 }] },
    undefined,
  ],
])('an order %s', async (_, change, refusal) => {
  // The request is already under way here; the branches below only differ in what they expect of
  // it.
  const sent = content(api.createOrder({ ...atTable, ...change }));
  if (refusal) await expect(sent).rejects.toMatchObject({ message: refusal });
  else expect((await detail(await sent)).restaurant?.id).toBe(1);
});

// The list takes restaurantId and the badge restaurant_id. Each is sent the other's name here and
// must answer with 400, so the two can't be unified on the client alone.
test('the order list and the badge want different names for the restaurant’s id', async () => {
  const get = (name: string, params: object) => apiClient.get(`/fnb/v1/staff/order/${name}`, { params });
  await expect(get('getOrderList', { restaurant_id: 1, type: '3', page: 1 })).rejects.toMatchObject({
    error_code: 400,
  });
  await expect(get('countNewOrder', { restaurantId: 1, type: '3' })).rejects.toMatchObject({ error_code: 400 });
});

test('new dishes reach the kitchen, which cooks them, and the waiter serves them', async () => {
  const id = await content(api.createOrder(atTable));
  // After this request the new line is found in the kitchen's list with status 2.
  await api.requestProcessOrder({ order_id: `${id}` });
  // The list can hold lines of other orders too, hence the filter.
  const [waiting] = (await kitchenLines(2)).filter(({ order_id }) => order_id === id);
  // The kitchen's list gives quantities as text, unlike the transformed order, where they are
  // numbers.
  expect(waiting).toMatchObject({ quantity: '2', status: 2 });
  // The newest push is the last element. It must go to the cook alone.
  expect(sentPushes.value.at(-1)).toMatchObject({
    to: [cook],
    push: { sound: 'new_request_process.mp3', additionalData: { target_type: 8, target_id: id } },
  });

  await signInAs(cook);
  const change = { order_id: id, order_detail_ids: [waiting!.id] };
  const answer = await api.changeListOrderDetailStatus({ ...change, status: 3 });
  // The answer already contains the line in its new status, under `next_list`.
  expect(answer.data.data!.next_list![0]!.order_details).toMatchObject([{ id: waiting!.id, status: 3 }]);
  expect(sentPushes.value.at(-1)!.push.additionalData).toEqual({
    target_type: 9,
    target_id: id,
    order_detail_status: 3,
    order_detail_id: waiting!.id,
  });
  // Repeating a change that has been made doesn't reject: the request resolves with `success`
  // false, so callers have to look at that field.
  expect((await api.changeListOrderDetailStatus({ ...change, status: 3 })).data.success).toBe(false);
  const sync = { order_detail_ids: [waiting!.id], restaurant_ids: [1], date: '2030-01-01' };
  expect((await content(api.syncLocalDoneItems(sync))).local_dones).toEqual([waiting!.id]);
  await api.maskOrderProductServed({ order_detail_id: waiting!.id, status: 5 });
  expect((await detail(id)).orderProducts[0]!.statusId).toBe(5);

  const cancel = { order_detail_id: waiting!.id, reason_cancel: 'Khách đổi món' };
  // A line can still be cancelled at status 5. The second attempt resolves with `success` false,
  // as a repeated status change does.
  expect((await api.cancelOrderDetail(cancel)).data.success).toBe(true);
  expect((await api.cancelOrderDetail(cancel)).data.success).toBe(false);
});

test('editing an order returns it, and skips lines that have changed since', async () => {
  // Loaded first because the edit has to send back the times at which the order and its lines were
  // last changed.
  const order = await detail(101);
  const [first, second] = order.orderProducts;
  // By default a line carries the time that was just read, which marks it as current. Passing an
  // older time imitates an edit based on outdated data.
  const line = (of: typeof first, updated_at = of!.updatedAt): api.UpdatedOrderLine => ({
    id: of!.id as number,
    product_id: of!.productId,
    quantity: 9,
    note: null,
    has_extra: null,
    reason_cancel: null,
    status: of!.statusId,
    updated_at,
  });
  // A null id marks a new line. It has no status, because the service refuses a new line with one.
  const added = { id: null, product_id: 28, quantity: 1, note: '', has_extra: null, reason_cancel: null } as const;
  const answer = await content(
    api.updateOrder({
      order_id: '101',
      order_detail: [line(first), line(second, '2020-01-01 00:00:00'), added],
      update_at: order.updateAt,
    }),
  );
  // The first line becomes 9, the outdated second keeps its quantity although 9 was sent for it
  // too, and the new line comes last with 1.
  const after = transformOrderDetail(answer.order).orderProducts;
  expect(after.map(({ quantity }) => quantity)).toEqual([
    9,
    ...order.orderProducts.slice(1).map(({ quantity }) => quantity),
    1,
  ]);
  // Skipped lines are reported by id, while the rest of the edit is still carried out.
  expect(answer.orderDetailNotUpdate).toEqual([second!.id]);
});

test('the amounts of a cart and of an edited order are calculated', async () => {
  expect(await content(api.previewOrderAmount({ product: cart }))).toMatchObject({ total_price: 258000 });
  // The products are sent as flat keys with indexes, and the amounts come directly in the body,
  // without the inner `data` that `content` would unwrap.
  const { data } = await api.calculateOrderAmount({
    order_id: '101',
    'product[0][id]': 19,
    'product[0][quantity]': 2,
    'product[1][id]': 12,
    'product[1][quantity]': 0.5,
  });
  // Two of dish 19 make 258000 and half a unit of dish 12 makes 345000, together 603000.
  expect(data).toMatchObject({ priceOriginal: 258000 + 345000, totalPrice: 603000 });
  // An order without any products in the request costs 0; the service doesn't fall back on the
  // stored lines.
  expect((await api.calculateOrderAmount({ order_id: '101' })).data.totalPrice).toBe(0);
});

test('a combo’s price covers its dishes, and their quantities follow the combo’s', async () => {
  // Keeps the combo, product 39, and the lines that have a parent. The tests below rely on the
  // combo coming first.
  const lines = async () => (await detail(102)).orderProducts.filter((line) => line.productId === 39 || line.parentId);
  // Prices the lines as they are stored now, plus any extra ones, using the same request that the
  // app builds.
  const priced = async (more: OrderProduct[] = []) =>
    (await api.calculateOrderAmount(amountRequest('102', [...(await lines()), ...more]))).data.priceOriginal;
  const [combo, ...parts] = await lines();
  // Two combos cost 2 × 649000 = 1298000. The dishes add nothing to that, and nor does another
  // line of a dish with quantity 0.
  expect(await priced([{ ...parts[0]!, quantity: 0 }])).toBe(2 * 649_000);

  // An editing session in which only the combo's quantity has been changed, to 3. The dishes
  // aren't mentioned.
  const session = { id: 102, orderProducts: { [combo!.id]: { ...combo!, quantity: 3, edited: true } } };
  await api.updateOrder(buildOrderUpdate('102', await detail(102), session).update!);
  // Three combos, followed by their dishes. One combo holds 1, 1 and 2 of them, so the last dish
  // goes to 6.
  expect((await lines()).map(({ quantity }) => quantity)).toEqual([3, 3, 3, 6]);
  expect(await priced()).toBe(3 * 649_000);
});

test('a combo is only as far as its slowest dish', async () => {
  // Both helpers load the order anew on each call, since the combo's status changes as its dishes
  // advance.
  const combo = async () => (await detail(102)).orderProducts.find(({ productId }) => productId === 39)!;
  const parts = async () => (await detail(102)).orderProducts.filter(({ parentId }) => parentId);
  expect((await combo()).statusId).toBe(2);
  for (const [place, { id }] of (await parts()).entries()) {
    // Takes the dish through status 3 to 4. The combo itself is never sent a status.
    for (const status of [3, 4]) await api.maskOrderProductServed({ order_detail_id: id, status });
    // `place` is 0 for the first dish only. With that dish at 4 and the others still behind, the
    // combo has to stay at 2.
    if (!place) expect((await combo()).statusId).toBe(2);
  }
  expect((await combo()).statusId).toBe(4);
});

test('a new order type clears the tables or address that such orders don’t have', async () => {
  // Type 3 has no delivery, so both the address and the shipping price must go.
  await api.updateOrderInfo({ order_id: 108, type: 3 });
  expect(await detail(108)).toMatchObject({ orderType: 3, shippingAddress: null, bill: { priceShip: 0 } });
  // Going to type 0 and back shows that the tables were really removed, not just hidden while the
  // order had the other type.
  await api.updateOrderInfo({ order_id: 106, type: 0 });
  await api.updateOrderInfo({ order_id: 106, type: 3 });
  expect((await detail(106)).tables).toEqual([]);
});

test('an order whose guests have arrived can only be cancelled with the right to do so', async () => {
  // A function, so that the same request can be sent first as the waiter and then as the manager.
  const cancel = () => api.updateOrderStatus({ order_id: 101, status_id: 6 });
  await expect(cancel()).rejects.toMatchObject({ message: 'Bạn không có quyền huỷ đơn hàng này' });
  await signInAs(manager);
  await cancel();
  expect((await detail(101)).statusId).toBe(6);
});

test('a repeated request to move dishes moves them once', async () => {
  await signInAs(manager);
  const source = (await detail(102)).orderProducts.find(({ productId }) => productId === 28)!;
  // The same `request_id` is sent twice, which is how the service can recognise the repetition.
  const request: api.TransferOrderDetailRequest = {
    request_id: '3f2504e0-4f89-41d3-9a0c-0305e82c3301',
    from_order_id: 102,
    to_order_id: 101,
    reason_code: 'GUEST_MOVED',
    items: [{ order_detail_id: source.id as number, quantity: 1 }],
  };
  await api.transferOrderDetail(request);
  // The repetition isn't an error: it answers with one moved line, as if it were the first
  // request.
  const result = await content(api.transferOrderDetail(request));
  expect(result.transferred).toHaveLength(1);
  const [from, to] = [await detail(102), await detail(101)];
  const left = from.orderProducts.find(({ id }) => id === source.id)!;
  // One less, not two, although the request was sent twice.
  expect(left.quantity).toBe(source.quantity - 1);
  // The time must change as well: an edit based on the old quantity is then outdated and gets
  // skipped.
  expect(left.updatedAt).not.toBe(source.updatedAt);
  expect(to.orderProducts.filter(({ productId }) => productId === 28)).toMatchObject([{ quantity: 1 }]);
  // The move is recorded on both orders, once on each.
  expect([from.transferredOut.length, to.transferredIn.length]).toEqual([1, 1]);
});
