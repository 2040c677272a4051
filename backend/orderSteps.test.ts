/*
 * Checks that the client offers no step that the service then refuses. For many combinations of
 * status, payment, dish status, permission and restaurant settings it builds an order, asks the
 * client's own logic which rows it would show, and sends the request behind each row. Refusals are
 * gathered in a list instead of ending the run, so one failure shows them all.
 */
import type { OrderStep } from '@/features/orders/detail/actions/actionStep';
import { orderActionFacts } from '@/features/orders/detail/actions/orderActionFacts';
import { orderActionRows } from '@/features/orders/detail/actions/orderActionRows';
import * as api from '@/services/apis/orderApi';
import { transformOrderDetail } from '@/utils/transform/transformOrderDetail';
import { resetBackEnd, signInAs, startBackEnd, stopBackEnd } from '../test/backEnd';
import { newLines, newOrder, orders } from './data/orders';
import { people, restaurant } from './data/people';
import { orderFull } from './orderAnswers';

jest.mock('@/platform/files', () => ({}));

beforeAll(startBackEnd);
afterAll(stopBackEnd);
beforeEach(resetBackEnd);

const ORDER = 5000;
const act = 'staff.order.create';
const cancel = 'staff.order.advanced.cancel_order';
/**
 * The last entry is read from the people's data once, when the module loads.
 */
const rights = [[act], [cancel], [act, cancel], people.value[3]!.permission];
const flags = [
  {},
  { prepaid_mode_enabled: 1, enable_auto_print_bill: 1 },
  { require_receipt_picture_when_complete_order_for_delivery_and_take_away_service: 1 },
];
/**
 * Keyed by order type; type 3 shares the row of type 2.
 */
const statuses = { 0: [1, 2, 3, 11, 12, 13], 1: [1, 2, 3, 4, 11, 12, 13], 2: [1, 2, 7, 8, 9, 10, 11, 12, 13] };
const receipt = { id: 1, code: 'HD1', status: 1, printed_receipt_count: 0, paid_at: '' };

/** The request that a button sends after all questions; undefined if it opens a notice or a screen instead. */
const requestOf = (step: OrderStep | null): (OrderStep & { kind: 'request' }) | undefined =>
  step?.kind === 'question' ? requestOf(step.then) : step?.kind === 'request' ? step : undefined;

/**
 * The service takes the id as text. Apart from 'status' and 'confirmInfo', a request ends up in
 * requestProcessOrder.
 */
const send = (step: OrderStep & { kind: 'request' }) => {
  const order_id = String(ORDER);
  if (step.request === 'status') return api.updateOrderStatus({ order_id, status_id: step.statusId });
  return step.request === 'confirmInfo' ? api.confirmOrderInfo({ order_id }) : api.requestProcessOrder({ order_id });
};

test.each([0, 1, 2, 3] as const)('the service accepts every step offered for orders of type %i', async (type) => {
  // This is the shared object in `people.value`, so assigning its permission below changes the
  // stored person without a new sign-in.
  const waiter = people.value[0]!;
  await signInAs(waiter.id);
  const refused: string[] = [];
  let sent = 0;
  // Status 10 is only tried as paid. Type 0 gives 6 statuses × 2 × 3 dish statuses × 4 rights × 3
  // settings = 432 orders.
  for (const status_id of statuses[type === 3 ? 2 : type])
    for (const isPaid of status_id === 10 ? [true] : [false, true])
      for (const dishStatus of [1, 3, 5])
        for (const permission of rights)
          for (const configuration of flags) {
            waiter.permission = permission;
            // A function, because a request may change the stored order: the client's view and
            // each request get an order of their own, with its own copy of the receipt.
            const make = () =>
              newOrder({
                id: ORDER,
                type,
                status_id,
                receipt: isPaid ? { ...receipt } : null,
                payment_photo: isPaid ? 'data:' : null,
                booking_time: '2030-01-02 18:30:00',
                table_ids: type >= 2 ? [4] : [],
                lines: newLines({ product_id: 19, status: dishStatus }),
              });
            const order = transformOrderDetail({
              ...orderFull(make()),
              restaurant: { ...restaurant, configuration: { ...restaurant.configuration, ...configuration } },
            });
            for (const { label, step } of orderActionRows(orderActionFacts(order, permission), false) ?? []) {
              const request = requestOf(step);
              if (!request) continue;
              // The fresh order replaces all stored ones, so an earlier step can't influence this
              // one.
              orders.value = [make()];
              sent++;
              await send(request).catch(({ message }: { message: string }) =>
                refused.push(
                  `${status_id} ${isPaid ? 'paid ' : ''}${dishStatus} ${permission.length}: ${label}: ${message}`,
                ),
              );
            }
          }
  expect(refused).toEqual([]);
  // Without this, the test would also pass if no rows were offered at all.
  expect(sent).toBeGreaterThan(100);
});
