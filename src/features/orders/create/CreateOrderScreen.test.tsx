/*
 * Runs the create-order screen in an in-memory router, with the order API and the toasts mocked,
 * and checks how an order starts, is left, is sent and is found again after a lost answer. Each
 * test calls open first: it resets the alert spy, mounts the routes, passes through the product
 * picker and puts one dish into the store. The stores are shared by all tests, so open also sets
 * leftovers of an earlier order on purpose.
 */
import { act, fireEvent, waitFor } from '@testing-library/react-native';
import { router, Stack } from 'expo-router';
import { renderRouter, screen } from 'expo-router/testing-library';
import { Alert, Text } from 'react-native';
import { showToast } from '@/platform/toast';
import * as api from '@/services/apis/orderApi';
import { queryClient } from '@/services/query/queryClient';
import { useAuthStore } from '@/stores/useAuthStore';
import { useCreateOrderStore } from '@/stores/useCreateOrderStore';
import { useOrderPendingStore } from '@/stores/useOrderPendingStore';
import type { OrderTypeId } from '@/utils/orders/orderConstants';
import { toRouteParam } from '@/utils/routeParams';
import { wrapper } from '../../../../test/queryHooks';
import type { PickerProduct } from '../data/localProducts';
import { newOrderLine } from '../productPicker/pickerLines';
import { CreateOrderScreen } from './CreateOrderScreen';

jest.mock('@/services/apis/orderApi');
jest.mock('@/platform/toast');

let app: ReturnType<typeof renderRouter>;
const order = () => useCreateOrderStore.getState();
/**
 * Answers the latest alert by its button's text. A missing button throws and fails the test; 'Ở
 * lại' has no onPress, so that answering with it changes nothing.
 */
const answerLeaving = async (button: string) => {
  const buttons = jest.mocked(Alert.alert).mock.calls.at(-1)![2]!;
  await act(async () => buttons.find(({ text }) => text === button)!.onPress?.());
};
/**
 * Waits instead of checking at once: after a confirmation the screen leaves in a timeout, which
 * may run after act has ended.
 */
const isAt = (path: string) => waitFor(() => expect(app.getPathname()).toBe(path));

/** Opens the form at table 04, with a dish in it. */
async function open() {
  // The spy outlives a test. Without the reset, alerts of earlier tests would break the check that
  // none was shown.
  jest.spyOn(Alert, 'alert').mockReset();
  useAuthStore.setState({ isAuthorized: true, restaurantList: [{ id: 1, name: 'Velm' }] as never });
  // Left by an earlier order.
  useOrderPendingStore.setState({ pendingTables: [], pendingCustomer: { id: 9, name: 'Khách cũ' } });
  // The neighbouring routes are plain texts, since only the path reached matters here.
  const detail = () => <Text>Chi tiết đơn</Text>;
  app = renderRouter(
    {
      _layout: () => <Stack />,
      index: () => <Text>Sơ đồ bàn</Text>,
      '(screens)/create-order': CreateOrderScreen,
      '(screens)/order-detail/[id]': detail,
      '(screens)/product-picker': () => <Text>Thực đơn của nhà hàng</Text>,
    },
    { wrapper },
  );
  const tables = toRouteParam([{ id: 4, name: '04', type: 1 }]);
  const restaurant = toRouteParam({ id: 1, name: 'Velm' });
  // Pushed on top of the index route, so that going back from the form has somewhere to lead.
  await act(async () => router.push(`/create-order?orderType=3&tables=${tables}&restaurant=${restaurant}`));
  // The restaurant in the route makes the form open the picker as it mounts. The test must wait
  // for that and go back before it can use the form.
  await isAt('/product-picker');
  await act(async () => router.back());
  await isAt('/create-order');
  const dish = newOrderLine({ id: 5, name: 'Lẩu', price: 100000 } as PickerProduct);
  // The picker is a stub that picks nothing, so the dish goes straight into the store, under its
  // line's id.
  await act(async () => order().setOrderProducts({ [dish.id]: dish }));
}

// The query client is shared by the tests: an answer cached in one could otherwise serve the next.
afterEach(() => queryClient.clear());

test('a new order starts with the route’s parameters, without the choices left by an earlier order', async () => {
  await open();
  // A null customer shows that the pending 'Khách cũ' wasn't taken over.
  expect(order()).toMatchObject({ customer: null, restaurant: { id: 1 }, tables: [{ id: 4 }], orderType: 3 });
  // It was an empty list before the screen mounted, so null proves that the clearing ran.
  expect(useOrderPendingStore.getState().pendingTables).toBeNull();
});

test('leaving an order with dishes discards them only after a confirmation', async () => {
  await open();
  await act(async () => router.back());
  await answerLeaving('Ở lại');
  await isAt('/create-order');
  expect(Object.keys(order().orderProducts)).toHaveLength(1);
  await act(async () => router.back());
  await answerLeaving('Huỷ tạo đơn');
  await isAt('/');
  expect(order().orderProducts).toEqual({});
});

test('the form can’t be left while its order is being sent; then the order’s detail replaces it', async () => {
  await open();
  act(() => order().setNumbOfGuest(2));
  let answer = (_: unknown) => {};
  // The request stays pending until the test calls answer, so the back press below falls into the
  // time of sending.
  jest.mocked(api.createOrder).mockReturnValue(new Promise((resolve) => (answer = resolve)) as never);
  await act(async () => fireEvent.press(screen.getByRole('button', { name: 'Tạo đơn hàng' })));
  await act(async () => router.back());
  // The form holds a dish, so a question would be expected here; while sending, the screen stays
  // without asking.
  expect(Alert.alert).not.toHaveBeenCalled();
  await isAt('/create-order');
  await act(async () => answer({ data: { data: 77 } }));
  await isAt('/order-detail/77');
  // Going back leads to the index, not to the form, which shows that the detail took the form's
  // place in the stack.
  await act(async () => router.back());
  await isAt('/');
});

test('an order that reached the service late is opened by the next press, not created a second time', async () => {
  await open();
  act(() => order().setNumbOfGuest(2));
  const press = () => act(async () => fireEvent.press(screen.getByRole('button', { name: 'Tạo đơn hàng' })));
  const list = (...orders: object[]) => ({ data: { data: orders }, headers: {} }) as never;
  // The reset also drops the calls counted in the test before, on which the final count of one
  // depends.
  jest.mocked(api.createOrder).mockReset().mockRejectedValue({ message: 'Không có mạng' });
  // The first look-up succeeds and finds no order, so the person is told that none was created.
  jest.mocked(api.getOrderList).mockResolvedValueOnce(list());
  await press();
  expect(showToast).toHaveBeenCalledWith(expect.objectContaining({ message: 'Đơn chưa được tạo' }));
  // Order 79: a colleague has seated other guests at this table since.
  const late = { id: 78, type: 3, customer_id: null, tables: [{ id: 4 }], created_at: new Date().toISOString() };
  // The second look-up returns two orders at the same table that differ only in id. Their details
  // must decide.
  jest.mocked(api.getOrderList).mockResolvedValueOnce(list({ ...late, id: 79 }, late));
  jest.mocked(api.getOrderDetail).mockImplementation(async ({ id }) => {
    // The form holds one piece of product 5: order 78 matches with a quantity of 1, order 79 with
    // 3 doesn't.
    const quantity = id === 78 ? 1 : 3;
    return {
      data: { data: { id, slot: 2, tables: late.tables, order_details: [{ product_id: 5, quantity }] } },
    } as never;
  });
  await press();
  await isAt('/order-detail/78');
  // The one call is from the first press. The second press opened what it had found and sent
  // nothing.
  expect(api.createOrder).toHaveBeenCalledTimes(1);
});

/**
 * Texts without a time zone are read as local time; toISOString below converts them to UTC for the
 * answer.
 */
const [friday, saturday] = [new Date('2030-05-03T18:00'), new Date('2030-05-04T18:00')];
// Each row gives the order type, the fields of the first attempt and those entered again. In the
// first row both attempts have the note, which the found order lacks; in the second the found
// order is for Friday, the new entry for Saturday.
test.each([
  ['an order without the note', 3, { note: 'Dị ứng đậu phộng' }, { note: 'Dị ứng đậu phộng' }],
  ['a reservation for another day', 2, { reservationDate: friday }, { reservationDate: saturday }],
])(
  '%s is opened for an order entered again only after a question: what was typed would be lost',
  async (_, type, before, now) => {
    const press = () => act(async () => fireEvent.press(screen.getByRole('button', { name: 'Tạo đơn hàng' })));
    const enter = async (fields: object) => {
      await open();
      act(() => useCreateOrderStore.setState({ orderType: type as OrderTypeId, numbOfGuest: 2, ...fields }));
    };
    await enter(before);
    jest.mocked(api.createOrder).mockReset().mockRejectedValue({ message: 'Không có mạng' });
    // The look-up fails as well, so whether the first order exists stays unknown.
    jest.mocked(api.getOrderList).mockRejectedValueOnce({ message: 'Không có mạng' });
    await press();
    // The form is closed and opened anew: the unanswered attempt has to be remembered outside the
    // screen for the question to appear.
    screen.unmount();
    await enter(now);
    const times = { created_at: new Date().toISOString(), booking_time: friday.toISOString() };
    const first = { id: 78, type, customer_id: null, tables: [{ id: 4 }], ...times };
    jest.mocked(api.getOrderList).mockResolvedValueOnce({ data: { data: [first] }, headers: {} } as never);
    const data = { ...first, slot: 2, order_details: [{ product_id: 5, quantity: 1 }] };
    jest.mocked(api.getOrderDetail).mockResolvedValueOnce({ data: { data } } as never);
    await press();
    // Opening the form again has reset the spy, so this alert comes from the second press.
    expect(jest.mocked(Alert.alert).mock.lastCall?.[0]).toBe('Đã có đơn với đúng các món này');
  },
);
