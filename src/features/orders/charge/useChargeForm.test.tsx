/*
 * Runs the form hook without its sheet to check when a returned quantity of 0 switches the returns
 * off. The mocked `focusedInput` decides whether a field is still being typed in.
 */
import { act, renderHook } from '@testing-library/react-native';
import { focusedInput } from '@/platform/keyboard';
import { isolateEachTest, wrapper } from '../../../../test/queryHooks';
import type { ChargeOrder } from './billRequest';
import { useChargeForm } from './useChargeForm';

jest.mock('@/services/apis/orderApi');
jest.mock('@/platform/keyboard', () => ({ ...jest.requireActual('@/platform/keyboard'), focusedInput: jest.fn() }));
jest.mock('expo-router', () => ({ router: {}, useFocusEffect: () => {} }));

isolateEachTest();

const prawns = { id: 1, name: 'Tôm', quantity: 2.5, canDecimal: true, description: '', returned_quantity: '1.25' };
/**
 * Only the fields that the hook reads at the start are given. The earlier return of 1.25 makes
 * `isRefund` start as true.
 */
const order = { customer: { id: null }, receipt: null, dataCanRefund: [prawns] } as unknown as ChargeOrder;

test('the returned dishes stay open while “0,5” is being typed, and close when the field is left at 0', () => {
  const options = { orderId: '7', orderDetail: order, onClose: () => {}, onCloseThen: () => {} };
  const { result } = renderHook(() => useChargeForm(options), { wrapper });
  // Any object will do, as the hook only asks whether there is a focused field.
  jest.mocked(focusedInput).mockReturnValue({} as ReturnType<typeof focusedInput>);
  act(() => result.current.setRefund(1, 0));
  expect(result.current.isRefund).toBe(true);
  jest.mocked(focusedInput).mockReturnValue(null);
  // The same 0 again, now with no field focused, as when the field reports on being left.
  act(() => result.current.setRefund(1, 0));
  expect(result.current.isRefund).toBe(false);
});
