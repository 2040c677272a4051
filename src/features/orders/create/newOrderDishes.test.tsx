/*
 * Checks how the dish pager and the total bar react when the order in the shared store changes:
 * what is redrawn, when a price is requested and which total is shown. The price mutation is
 * mocked, so `price` decides each answer, and fake timers control the wait before a request. Each
 * test calls `fill` before `open`, so the dishes are there at the first render.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useCreateOrderStore } from '@/stores/useCreateOrderStore';
import { redrawsDuring } from '../../../../test/redraws';
import type { PickerProduct } from '../data/localProducts';
import { usePreviewOrderAmountMutation } from '../data/useOrderQueries';
import { newOrderLine } from '../productPicker/pickerLines';
import { OrderProductPagerView } from './OrderProductPagerView';
import { TotalBar } from './TotalBar';

jest.mock('expo-router', () => ({
  router: { push: jest.fn() },
  useLocalSearchParams: () => ({}),
  useFocusEffect: jest.fn(),
}));
jest.mock('../data/useOrderQueries', () => ({ usePreviewOrderAmountMutation: jest.fn() }));

const price = jest.fn();
/**
 * The ids are set after the spread to replace those from `newOrderLine`, so a test can look up a
 * line by name: `New_2` is the dish "Món 2".
 */
const fill = (count: number) => {
  const lines = Array.from({ length: count }, (_, i) => ({
    ...newOrderLine({ id: i + 1, name: `Món ${i + 1}`, price: 10000 } as PickerProduct),
    id: `New_${i + 1}`,
  }));
  useCreateOrderStore.getState().setOrderProducts(Object.fromEntries(lines.map((line) => [line.id, line])));
};

beforeEach(() => {
  jest.useFakeTimers();
  price.mockReset().mockResolvedValue({ data: { data: { total_price: 400000, products: [] } } });
  jest.mocked(usePreviewOrderAmountMutation).mockReturnValue({ mutateAsync: price, isPending: false } as never);
});
const open = () =>
  render(
    <>
      <OrderProductPagerView />
      <TotalBar />
    </>,
  );

test('in an order of 40 dishes, a quantity tap rerenders only that dish and the total', async () => {
  fill(40);
  open();
  fireEvent.press(screen.getByText('Món 2'));
  const { OrderProductInfo, TotalBar: total } = await redrawsDuring(() =>
    fireEvent.press(screen.getByLabelText('Tăng')),
  );
  expect(useCreateOrderStore.getState().orderProducts.New_2!.quantity).toBe(2);
  expect({ OrderProductInfo, total }).toEqual({ OrderProductInfo: 1, total: 1 });
});

test('several quick taps lead to one price request; an order without dishes asks for no price', async () => {
  fill(1);
  open();
  fireEvent.press(screen.getByText('Món 1'));
  for (let taps = 0; taps < 3; taps++) fireEvent.press(screen.getByLabelText('Tăng'));
  // Stops 1 ms short of the 400 ms wait, so the next step of 1 ms is what triggers the request.
  await act(() => jest.advanceTimersByTimeAsync(399));
  expect(price).not.toHaveBeenCalled();
  await act(() => jest.advanceTimersByTimeAsync(1));
  // The quantity starts at 1 and three taps make it 4. One entry in `calls` shows that the taps
  // shared a request.
  expect(price.mock.calls).toEqual([[{ product: [{ id: 1, quantity: 4, note: '', has_extra: null }] }]]);
  expect(screen.getByText('400.000 đ')).toBeTruthy();

  fireEvent.press(screen.getByLabelText('Huỷ món'));
  await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(price).toHaveBeenCalledTimes(1);
  expect(screen.queryByText('400.000 đ')).toBeNull();
});

test('if the new price can’t be fetched, the last total stays until the next change', async () => {
  fill(1);
  price.mockResolvedValueOnce({ data: { data: { total_price: '10000.00', products: [] } } });
  open();
  const change = async (count: number) => {
    // `fill` builds new line objects, so even `change(1)` on an order of one dish counts as a
    // change and restarts the wait.
    act(() => fill(count));
    await act(() => jest.advanceTimersByTimeAsync(400));
  };
  await change(1);
  expect(screen.getByText('10.000 đ')).toBeTruthy();
  // Applies to one call only: the request for two dishes fails, and the one for three gets the
  // default 400000 again.
  price.mockRejectedValueOnce(new Error('Mất kết nối'));
  await change(2);
  expect(screen.getByText('10.000 đ')).toBeTruthy();
  await change(3);
  expect(screen.getByText('400.000 đ')).toBeTruthy();
});
