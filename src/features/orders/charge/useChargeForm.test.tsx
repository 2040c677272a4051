import { act, renderHook } from '@testing-library/react-native';
import { Alert } from 'react-native';
import { focusedInput } from '@/platform/keyboard';
import * as customerApi from '@/services/apis/customerApi';
import * as orderApi from '@/services/apis/orderApi';
import { answer, isolateEachTest, wait, wrapper } from '../../../../test/queryHooks';
import type { ChargeOrder } from './billRequest';
import { useChargeForm } from './useChargeForm';

jest.mock('@/services/apis/orderApi');
jest.mock('@/services/apis/customerApi');
jest.mock('@/platform/toast');
jest.mock('@/platform/keyboard', () => ({ ...jest.requireActual('@/platform/keyboard'), focusedInput: jest.fn() }));
jest.mock('expo-router', () => ({ router: {}, useFocusEffect: () => {} }));

isolateEachTest();

const prawns = { id: 1, name: 'Tôm', quantity: 2.5, canDecimal: true, description: '', returned_quantity: '1.25' };
const order = { customer: { id: null }, receipt: null, dataCanRefund: [prawns] } as unknown as ChargeOrder;

test('the returned dishes stay open while “0,5” is being typed, and close when the field is left at 0', () => {
  const options = { orderId: '7', orderDetail: order, onClose: () => {}, onCloseThen: () => {} };
  const { result } = renderHook(() => useChargeForm(options), { wrapper });
  jest.mocked(focusedInput).mockReturnValue({} as ReturnType<typeof focusedInput>);
  act(() => result.current.setRefund(1, 0));
  expect(result.current.isRefund).toBe(true);
  jest.mocked(focusedInput).mockReturnValue(null);
  act(() => result.current.setRefund(1, 0));
  expect(result.current.isRefund).toBe(false);
});

test('a company chosen after a lost answer stays chosen when the earlier request turns out to have arrived', async () => {
  const company = (id: number) => ({ id, company_name: `Công ty ${id}`, tax_code: `030000000${id}` });
  const customer = { id: 5, full_name: 'Lan', phone: '0900000000' };
  let held: object | null = null;
  let isCut = false;
  jest.spyOn(Alert, 'alert').mockImplementation(() => {});
  jest.mocked(customerApi.getInvoiceProfileList).mockImplementation(() => answer([company(1), company(2)]));
  jest
    .mocked(orderApi.getOrderDetail)
    .mockImplementation(() =>
      isCut
        ? Promise.reject({ message: 'Mất mạng' })
        : answer({ id: 7, type: 3, status_id: held ? 8 : 7, customer, order_payment: held }),
    );
  jest.mocked(orderApi.requestBill).mockImplementationOnce(() => {
    const { id, ...details } = company(1);
    held = { invoice: 1, invoice_info: { customer_id: 5, customer_invoice_profile_id: id, ...details } };
    isCut = true;
    return Promise.reject({ message: 'Mất mạng' });
  });
  const opened = { customer: { id: 5, name: 'Lan' }, receipt: null, dataCanRefund: [] } as unknown as ChargeOrder;
  const options = { orderId: '7', orderDetail: opened, onClose: () => {}, onCloseThen: () => {} };
  const { result } = renderHook(() => useChargeForm(options), { wrapper });
  act(() => result.current.setIsVATInvoice(true));
  await wait();
  const press = async () => {
    void result.current.handleValidate();
    await wait(100);
  };
  expect(result.current.invoice.selectedProfileId).toBe(1);
  await press();
  isCut = false;
  act(() => result.current.invoice.select(2));
  await press();
  expect(Alert.alert).toHaveBeenCalledTimes(2);
  expect(result.current.invoice.selectedProfileId).toBe(2);
});
