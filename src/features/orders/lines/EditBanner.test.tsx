/*
 * Renders a whole dish line, already open, and checks what its controls report to the handlers,
 * the router and the alert. The router and the alert are mocked, while the auth store and the
 * order edit store are the real ones, filled by each test's setup. Tests change the edit session
 * through `hold` and the line's props through `open`, because some results depend on how the two
 * differ.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { router } from 'expo-router';
import { Alert } from 'react-native';
import { useAuthStore } from '@/stores/useAuthStore';
import { useOrderEditStore } from '@/stores/useOrderEditStore';
import { toRouteParam } from '@/utils/routeParams';
import type { OrderProduct } from '@/utils/transform/transformOrderProduct';
import { OrderProductItem } from './OrderProductItem';

jest.mock('expo-router', () => ({
  router: { push: jest.fn() },
  // Has to be the id of the edit session that `beforeEach` creates. It also comes back as
  // `orderId` in the expected routes.
  useLocalSearchParams: () => ({ id: '7' }),
  // Stands in for the navigation focus: the effect runs after mounting, and again when the
  // callback is a new function.
  useFocusEffect: (effect: () => void) => jest.requireActual('react').useEffect(effect, [effect]),
}));

/**
 * A saved dish with two extras, none of them chosen. `more` is spread last, so it overrides the
 * defaults; the cast allows fields to be left out.
 */
const line = (more: object = {}) =>
  ({
    id: 12,
    statusId: 1,
    name: 'Lẩu',
    quantity: 2,
    note: 'ít cay',
    productExtras: [
      { id: 1, name: 'Cay' },
      { id: 2, name: 'Không cay' },
    ],
    productExtra: null,
    product: { name: 'Lẩu', price: 45000, unitName: 'Nồi' },
    ...more,
  }) as unknown as OrderProduct;
const handlers = { onUpdateData: jest.fn(), onDelete: jest.fn(), onSaveNote: jest.fn() };
const open = (orderProduct: OrderProduct) =>
  render(
    <OrderProductItem orderProduct={orderProduct} index={0} editable forceEdit canDelete expanded {...handlers} />,
  );

const { updateEditOrderSession, createEditOrderSession } = useOrderEditStore.getState();
/**
 * The session keeps its lines by id, so a held line belongs to the opened one only if both have
 * the same id, here 12.
 */
const hold = (lines: OrderProduct[]) =>
  updateEditOrderSession({
    type: 'editOrderProducts',
    orderProducts: Object.fromEntries(lines.map((each) => [each.id, each])),
  });

beforeEach(() => {
  // Clears the recorded calls but keeps the mock implementations, so `router.push` and the
  // handlers start each test with no calls.
  jest.clearAllMocks();
  jest.spyOn(Alert, 'alert').mockImplementation();
  createEditOrderSession({ id: 7 });
  useAuthStore.setState({
    permissions: ['staff.order.common.cancel_new_order_detail', 'staff.order.common.cancel_processed_order_detail'],
  });
});

test('a tap on an extra selects it, a second tap removes it, and the quantity stays', () => {
  open(line());
  fireEvent.press(screen.getByRole('radio', { name: 'Cay' }));
  // The line has no piece count, yet the handler gets all three values with each change, not just
  // the extra.
  const values = { quantity: 2, sellingUnitCount: undefined };
  expect(handlers.onUpdateData).toHaveBeenLastCalledWith(12, { ...values, productExtra: { id: 1, name: 'Cay' } });
  // The mocked handler doesn't change the line, so the second tap needs a line that is opened with
  // the extra already selected.
  screen.unmount();
  open(line({ productExtra: { id: 1, name: 'Cay' } }));
  fireEvent.press(screen.getByRole('radio', { name: 'Cay' }));
  expect(handlers.onUpdateData).toHaveBeenLastCalledWith(12, { ...values, productExtra: null });
});

test('focusing and leaving the quantity field changes nothing', () => {
  open(line());
  fireEvent(screen.getByLabelText('Số lượng'), 'focus');
  fireEvent(screen.getByLabelText('Số lượng'), 'blur');
  expect(handlers.onUpdateData).not.toHaveBeenCalled();
});

// Each row has a title, a line and the expected route. Without a route, the dish must go straight
// to `onDelete`. Ids and numbers are strings in the routes, as route params are text.
test.each([
  ['a new dish removes it at once', line({ id: 'New_1', statusId: undefined }), undefined],
  [
    'a saved dish asks for the reason',
    line(),
    {
      pathname: '/(modals)/cancel-product-reason-modal',
      params: { orderId: '7', orderProductId: '12', statusId: '1' },
    },
  ],
  [
    'a served dish shows a warning',
    line({ statusId: 5 }),
    {
      pathname: '/(modals)/cancel-order-detail-warning-modal',
      params: {
        orderId: '7',
        orderProductId: '12',
        statusId: '5',
        statusName: 'Đã phục vụ',
        productName: toRouteParam('Lẩu'),
        quantity: '2',
        price: '45000',
      },
    },
  ],
])('cancelling %s', (_, given, route) => {
  open(given);
  fireEvent.press(screen.getByLabelText('Huỷ món'));
  if (route) expect(router.push).toHaveBeenCalledWith(route);
  else expect(handlers.onDelete.mock.calls[0][0]).toEqual({ orderProductId: 'New_1' });
  // Checks the other path as well: a dish that opens a modal must not be deleted yet.
  expect(handlers.onDelete).toHaveBeenCalledTimes(route ? 0 : 1);
});

test('a saved dish can’t be cancelled while there are unsaved changes, nor without the permission', () => {
  hold([{ ...line(), edited: true }]);
  open(line());
  fireEvent.press(screen.getByLabelText('Huỷ món'));
  expect(Alert.alert).toHaveBeenCalledWith('Cần lưu thay đổi', expect.any(String), [{ text: 'Đã hiểu' }]);
  expect(router.push).not.toHaveBeenCalled();
  screen.unmount();
  // Status 2 isn't covered by the two permissions from `beforeEach`, so the button is missing
  // altogether instead of showing an alert.
  open(line({ statusId: 2 }));
  expect(screen.queryByLabelText('Huỷ món')).toBeNull();
});

test('only a change of the edit session’s note is saved, not the older note that it already had', () => {
  hold([line({ note: 'cũ' })]);
  open(line({ note: 'mới' }));
  expect(handlers.onSaveNote).not.toHaveBeenCalled();
  // `act` lets the store's change rerender the line and run its effects before the next check.
  act(() => hold([line({ note: 'mới nhất' })]));
  expect(handlers.onSaveNote).toHaveBeenCalledWith(expect.objectContaining({ id: 12, note: 'mới nhất' }));
});
