/*
 * Checks what BillOrder shows if an order can't be loaded. A failure without a refusing code
 * offers a retry that can still bring up the order, while a 404 or an empty id is reported as a
 * missing order. Only the API module and the focus hook are mocked here, so the real query hook
 * runs inside the wrapper.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { getOrderDetail } from '@/services/apis/orderApi';
import { useAuthStore } from '@/stores/useAuthStore';
import { answer, isolateEachTest, wait, wrapper } from '../../../../test/queryHooks';
import { BillOrder } from './BillOrder';

jest.mock('@/services/apis/orderApi');
jest.mock('expo-router', () => ({ useFocusEffect: () => {} }));

isolateEachTest();
beforeEach(() => {
  useAuthStore.setState({ isAuthorized: true });
});

const show = async (orderId: string) => {
  render(<BillOrder orderId={orderId}>{({ code }) => <Text>{`Đơn ${code}`}</Text>}</BillOrder>, { wrapper });
  await wait(1);
};

test('an order that can’t be loaded isn’t reported as missing', async () => {
  jest.mocked(getOrderDetail).mockRejectedValueOnce({ message: 'x' });
  await show('7');
  expect(screen.getByText('Chưa tải được đơn hàng')).toBeTruthy();
  jest.mocked(getOrderDetail).mockReturnValueOnce(answer({ id: 7, code: 'VNH7', type: 3 }));
  fireEvent.press(screen.getByText('Thử lại'));
  await wait(1);
  expect(screen.getByText('Đơn VNH7')).toBeTruthy();
});

test.each(['8', ''])('an order with the unknown id %j is reported as missing', async (orderId) => {
  jest.mocked(getOrderDetail).mockRejectedValue({ error_code: 404, message: 'x' });
  await show(orderId);
  expect(screen.getByText('Không tìm thấy đơn hàng')).toBeTruthy();
  // An empty id sends no request. The query then has neither an order nor an error, which also
  // ends in the message for a missing order.
  expect(getOrderDetail).toHaveBeenCalledTimes(orderId ? 1 : 0);
});
