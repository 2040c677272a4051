/*
 * Runs the order list against a mocked service and checks what is seen when requests succeed, fail
 * or hang. `show` renders the list and lets the first answer arrive; each test then prepares the
 * next answer before it triggers a request. Fake timers let the tests pass over delays without
 * waiting for them.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { getOrderList } from '@/services/apis/orderApi';
import { queryClient } from '@/services/query/queryClient';
import { useAuthStore } from '@/stores/useAuthStore';
import { answer, wait, wrapper } from '../../../../test/queryHooks';
import { redrawsDuring } from '../../../../test/redraws';
import { orderQueryKeys } from '../data/orderQueryKeys';
import { OrderPagerView } from './OrderPagerView';

jest.mock('@/services/apis/orderApi');
jest.mock('expo-router', () => ({ router: { push: jest.fn() }, useFocusEffect: jest.fn() }));

const list = jest.mocked(getOrderList);
/**
 * Orders of type 3 at numbered tables, so a row can be found by a text such as "Bàn A1". `total`
 * is written as a text with decimals.
 */
const orders = (count: number, total = 100_000) =>
  Array.from({ length: count }, (_, i) => ({
    id: i + 1,
    type: 3,
    status_id: 7,
    slot: i + 1,
    total_price: `${total}.00`,
    tables: [{ id: i, name: `A${i + 1}`, type: 1 }],
  }));
/**
 * Adds the pagination to a normal answer. By default it is the only page, so no further one is
 * requested.
 */
const page = async (rows: object[], current_page = 1, last_page = 1) => {
  const response = (await answer(rows)) as { data: object };
  return { ...response, data: { ...response.data, pagination: { current_page, last_page } } } as never;
};

// The query cache is shared between tests. Without clearing it, a test could start with the orders
// of the one before.
beforeEach(() => {
  jest.useFakeTimers();
  list.mockReset();
  queryClient.clear();
  useAuthStore.setState({ isAuthorized: true });
});
afterEach(() => {
  queryClient.clear();
  jest.useRealTimers();
});

const show = async () => {
  render(<OrderPagerView restaurant={{ id: 1 }} category="now" types={[3, 2]} />, { wrapper });
  await wait(100);
};

test('when one order changes, only its row rerenders', async () => {
  list.mockResolvedValue(await page(orders(5)));
  await show();
  // The types are joined into one text, and the statuses are those of the first filter.
  expect(list).toHaveBeenCalledWith({ restaurantId: 1, type: '3,2', status: '7,8,9,10,11,12,13', page: 1 });
  // A fresh array with equal contents apart from the third order's total: four of the five rows
  // must see no change.
  const changed = orders(5);
  changed[2]!.total_price = '250000.00';
  list.mockResolvedValue(await page(changed));
  const { OrderListRow } = await redrawsDuring(async () => {
    void queryClient.invalidateQueries({ queryKey: orderQueryKeys.all('orderListInfinite') });
    await jest.advanceTimersByTimeAsync(100);
  });
  // Counts the renders of all rows together, so a single one means that the other four were
  // skipped.
  expect(OrderListRow).toBe(1);
});

test('orders that can’t be loaded show an error, not an empty list or the orders of the last filter', async () => {
  // `Once` answers are used up in order: first the orders, then the failure for the new filter,
  // then an empty list for the retry.
  list.mockResolvedValueOnce(await page(orders(2)));
  await show();
  expect(screen.getByText('Bàn A1')).toBeTruthy();
  list.mockRejectedValueOnce({ message: 'x' });
  fireEvent.press(screen.getByText('Đã huỷ'));
  await wait(100);
  // The new filter has no data of its own yet, and the earlier filter's orders must not stand in
  // for it.
  expect(screen.queryByText('Bàn A1')).toBeNull();
  expect(screen.getByText('Chưa tải được danh sách đơn')).toBeTruthy();
  list.mockResolvedValueOnce(await page([]));
  fireEvent.press(screen.getByText('Thử lại'));
  await wait(100);
  expect(screen.getByText('Không có đơn đặt hàng nào')).toBeTruthy();
});

// Here the filter stays the same, so the cached orders remain available, unlike in the test above.
test('cached orders are shown again if refetching them fails or takes long', async () => {
  list.mockResolvedValueOnce(await page(orders(1)));
  await show();
  const renew = () => act(() => void queryClient.invalidateQueries({ queryKey: ['orderListInfinite'] }));
  list.mockRejectedValueOnce({ message: 'x' });
  renew();
  await wait(100);
  expect(screen.getByText(/Chưa làm mới được danh sách/)).toBeTruthy();
  expect(screen.getByText('Bàn A1')).toBeTruthy();

  // A promise that never settles imitates a request without an answer, so only the time limit can
  // remove the placeholders.
  list.mockReturnValueOnce(new Promise(() => {}));
  renew();
  await wait();
  expect(screen.getByLabelText('Đang tải')).toBeTruthy();
  await wait(3000);
  expect(screen.queryByLabelText('Đang tải')).toBeNull();
});
