/*
 * Sends bills, deposits and customers through the app's own API functions, then checks the answers
 * and the orders stored in the back end. Tests also change that store directly, to reach a state
 * without the steps that lead there. Each test starts from a reset with the waiter signed in, so
 * one that needs more rights has to sign in again.
 */
import type { FormField } from '@/services/apis/formFields';
import { createCustomer, createInvoiceProfile, getInvoiceProfileList } from '@/services/apis/customerApi';
import * as api from '@/services/apis/orderApi';
import { resetBackEnd, signInAs, startBackEnd, stopBackEnd } from '../test/backEnd';
import { restaurantNow } from './data/people';
import { order } from './data/orders';

jest.mock('@/platform/files', () => ({
  // Makes the upload from the text of the address, so no photo has to exist on disk.
  filePart: async (uri: string, type: string, name: string) => new File([uri], name, { type }),
}));

const [waiter, cashier, manager] = [1, 2, 4];
const served = 101;
const photo = { uri: 'bill', name: 'bill.jpg', type: 'image/jpeg' };
/**
 * Looks the line up at each call, so an assertion sees the current quantity even if the back end
 * has replaced the object.
 */
const bottles = () => order(served)!.lines.find(({ product_id }) => product_id === 36)!;
/**
 * The bill asks for an invoice, so without `invoice_info` among the extra fields it is refused.
 */
const bill = (...more: FormField[]): FormField[] => [
  ['invoice', '1'],
  ['bill_splitting', '0'],
  ['order_id', `${served}`],
  ...more,
];
/**
 * The list travels as flat form fields, with index and property in the name.
 */
const returning = (quantity: number): FormField[] => [
  ['order_detail_list[0][id]', `${bottles().id}`],
  ['order_detail_list[0][quantity]', `${quantity}`],
];

beforeAll(startBackEnd);
afterAll(stopBackEnd);
beforeEach(async () => {
  await resetBackEnd();
  await signInAs(waiter);
});

test('changing a bill’s returns keeps its copy of the invoice profile and its photo', async () => {
  await expect(api.requestBill(bill())).rejects.toMatchObject({ message: 'Vui lòng nhập thông tin xuất hoá đơn' });
  await expect(api.requestBill(bill(['invoice_info', '{"profile_id":3}']))).rejects.toMatchObject({ error_code: 400 });
  await api.requestBill(bill(['invoice_info', '{"profile_id":2}'], ['invoice_info_photo', photo], ...returning(2)));
  const { order_payment } = order(served)!;
  expect(order_payment).toMatchObject({
    invoice_info: { customer_id: 1, customer_invoice_profile_id: 2, tax_code: '0312345678' },
    invoice_info_photo: expect.stringMatching(/^http/),
  });
  expect(bottles().returned_quantity).toBe(2);

  // Set in the store directly, which skips the steps between requesting a bill and confirming its
  // returns.
  order(served)!.status_id = 9;
  await signInAs(manager);
  // Sends no profile, photo or list of returns. The first two must survive, while the missing list
  // takes the returned bottles from 2 back to 0.
  await api.updateReturnedProduct(bill(['confirm_return', '1']));
  expect(order(served)!.order_payment).toEqual(order_payment);
  expect(bottles().returned_quantity).toBe(0);
});

test('the photo that completes a delivery needs the field order_id and a paid order', async () => {
  // The value is the same in both calls, so only the field's name can explain the different
  // refusals.
  const withPhoto = (name: string): FormField[] => [
    ['payment_photo', photo],
    [name, '109'],
  ];
  await expect(api.completeOrder(withPhoto('orderId'))).rejects.toMatchObject({ error_code: 400 });
  await expect(api.completeOrder(withPhoto('order_id'))).rejects.toMatchObject({
    message: 'Đơn hàng chưa được thanh toán',
  });
});

test('confirming a deposit needs the right to do so, and a photo only if transfers are reconciled', async () => {
  const waiting = 251;
  // The half shows that the amount is stored without rounding.
  const deposit = { order_id: waiting, amount: 62_500.5, payment_method: 2 };
  expect(order(waiting)!.status_id).toBe(11);
  await expect(api.confirmOrderDeposit(deposit)).rejects.toMatchObject({ error_code: 403 });
  await signInAs(cashier);
  await expect(api.confirmOrderDeposit(deposit)).rejects.toMatchObject({
    message: 'Thiếu ảnh minh chứng chuyển khoản',
  });
  restaurantNow().configuration.enable_transfer_reconciliation = 0;
  // The same deposit as before, still without a photo: the refusals above must have left the order
  // waiting.
  await api.confirmOrderDeposit(deposit);
  expect(order(waiting)).toMatchObject({
    status_id: 13,
    payments: [{ is_deposit: 1, received_amount: 62_500.5, total_amount: 62_500.5 }],
  });
});

test('a new customer can bring an invoice profile, and a new default profile replaces the old one', async () => {
  const details = { company_name: 'CÔNG TY ABC', tax_code: '0301234567', address: '12 Tôn Đản', buyer_name: null };
  const invoice_profile = { ...details, email: null, phone: null };
  const guest = { first_name: 'An', last_name: 'Trần', phone: '0909000111', birthday: '', invoice_profile };
  const { data } = await createCustomer(guest);
  const customer_id = data.data!.id!;
  await expect(createCustomer(guest)).rejects.toMatchObject({ message: 'Số điện thoại đã được đăng ký' });
  // Sent as true, but listed as 1. The profile that came with the customer must drop to 0, so that
  // just one is the default.
  await createInvoiceProfile({ ...invoice_profile, customer_id, is_default: true, tax_code: '0301234567-001' });
  const { data: profiles } = await getInvoiceProfileList({ customer_id });
  expect(profiles.data).toMatchObject([
    { tax_code: '0301234567', is_default: 0 },
    { tax_code: '0301234567-001', is_default: 1 },
  ]);
});
