/*
 * Renders the screen for collecting money against mocked services and checks what the person sees,
 * what is sent and what happens when an answer gets lost. A test changes `order` to play the part
 * of a colleague or the server, and sets `isCut` to make fetching the order fail. The mock reads
 * both at each call, so a change shows with the next fetch, be it from a refetch or a press.
 * Messages are read from the spied alert, and calls of `send` show how often money was submitted.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Alert } from 'react-native';
import * as orderApi from '@/services/apis/orderApi';
import * as paymentApi from '@/services/apis/paymentApi';
import { queryClient } from '@/services/query/queryClient';
import { useUnansweredStore } from '@/services/query/unansweredStore';
import { useAuthStore } from '@/stores/useAuthStore';
import type { OrderPayment } from '@/utils/orders/paymentRecords';
import { ORDER_PERMISSIONS } from '@/utils/permissions';
import { answer, isolateEachTest, wait, wrapper } from '../../../../test/queryHooks';
import { redrawsDuring } from '../../../../test/redraws';
import { isHeldBack } from '../../../../test/touch';
import type { UnansweredPayment } from '../payment/unansweredPayments';
import { CollectMoneyScreenNew } from './CollectMoneyScreenNew';

jest.mock('@/services/apis/orderApi');
// Only the sending is replaced; the rest of the module stays real.
jest.mock('@/services/apis/paymentApi', () => ({
  ...jest.requireActual('@/services/apis/paymentApi'),
  collectMoney: jest.fn(),
}));
jest.mock('expo-localization', () => ({ getLocales: () => [{ languageTag: 'vi-VN' }] }));
jest.mock('@/hooks/useUnsavedChangesGuard');
/**
 * Jest moves `jest.mock` above the other statements and lets a factory use outer variables only if
 * their names start with "mock". The arrow function around the call below reads it late, when it
 * has been set.
 */
const mockBack = jest.fn();
jest.mock('expo-router', () => ({
  useLocalSearchParams: () => ({ orderId: '7' }),
  // There is no navigator here, so the focus effect runs as an ordinary effect.
  useFocusEffect: (effect: () => void) => jest.requireActual('react').useEffect(effect, [effect]),
  router: { back: () => mockBack() },
}));

isolateEachTest();

const me = 1;
/**
 * Has neither an error code nor a response, unlike the refusals below, which carry a status. That
 * difference separates "nobody knows whether it was recorded" from "it was not recorded".
 */
const noAnswer = { error_code: undefined, message: 'Đã xảy ra lỗi. Vui lòng thử lại!' };
const photo = { uri: 'proof', name: 'proof.jpg', type: 'image/jpeg' };
/**
 * Matches the signed-in user and the full amount due of 300,000, so it can be recognised as the
 * payment whose answer got lost.
 */
const mine: OrderPayment = { id: 5, created_by: me, received_amount: 300_000, receipt_id: null };

/** The order as the service has it. */
let order: { remaining_amount: number; payments: OrderPayment[]; deposits?: OrderPayment[] };
let isCut = false;
const send = jest.mocked(paymentApi.collectMoney);
/**
 * The alert does nothing, so a test that needs one of its buttons has to call that button's
 * `onPress` itself.
 */
const alert = jest.spyOn(Alert, 'alert').mockImplementation(() => {});
const told = () => alert.mock.calls.map(([title, text]) => `${title}: ${text}`);

beforeEach(() => {
  order = { remaining_amount: 300_000, payments: [] };
  isCut = false;
  useUnansweredStore.setState({ all: [] });
  jest.mocked(orderApi.getOrderDetail).mockImplementation(() => {
    if (isCut) return Promise.reject(noAnswer);
    const configuration = { enable_staff_collect_money: 1, enable_transfer_reconciliation: 1 };
    // `order` is spread last, into a new object for each fetch, so its current fields are the ones
    // that count.
    return answer({ id: 7, code: 'VNH7', type: 3, status_id: 9, restaurant: { id: 1, configuration }, ...order });
  });
  // Only the transfer requires proof, so tests that pay in cash need no photo.
  const methods = [
    { id: 1, name: 'Tiền mặt' },
    { id: 2, name: 'Chuyển khoản', require_proof: 1 },
  ];
  jest.mocked(orderApi.getPaymentMethods).mockImplementation(() => answer(methods));
  useAuthStore.setState({
    user: { id: me },
    isAuthorized: true,
    permissions: [ORDER_PERMISSIONS.COLLECT_MONEY_STAFF],
  });
});

async function open() {
  // The caller gets `unmount`, to leave the screen and open it again within one test.
  const { unmount } = render(<CollectMoneyScreenNew />, { wrapper });
  await wait();
  return unmount;
}
async function press(text: string) {
  fireEvent.press(screen.getByText(text));
  await wait(1);
}
const collect = () => press('Thu tiền');
const amountBox = () => screen.getByLabelText('Nhập số tiền').props.value;

test('a cash key rerenders amount, lines and balance, but no photo and no method tile', async () => {
  await open();
  // Puts a photo section on the screen first; otherwise there would be none that could rerender.
  await press('Chuyển khoản');
  expect(screen.getByText('Chụp ảnh')).toBeTruthy();
  const redraws = await redrawsDuring(() => fireEvent.press(screen.getByText('500K')));
  expect(amountBox()).toBe('500.000');
  expect(redraws).toMatchObject({ PaymentInputSection: 1, PaymentSummarySection: 1 });
  // The name is part of the compared pair, so a failure tells which component was redrawn.
  for (const name of ['PaymentProofCapture', 'AddTile', 'PaymentMethodItem', 'CashKeyboard'])
    expect([name, redraws[name]]).toEqual([name, undefined]);
});

test('a refetched order keeps the entered lines; if the amount due has changed, the person is told', async () => {
  await open();
  await press('500K');
  // The amount due is still 300,000 here, so the refetch must leave the entered 500,000 alone.
  await act(() => queryClient.invalidateQueries());
  expect(amountBox()).toBe('500.000');
  order.remaining_amount = 250_000;
  await act(() => queryClient.invalidateQueries());
  expect(amountBox()).toBe('250.000');
  expect(told()).toEqual([expect.stringContaining('từ 300.000 đ thành 250.000 đ')]);
  // Nothing has been entered since, so nobody is told.
  order.remaining_amount = 200_000;
  await act(() => queryClient.invalidateQueries());
  expect(amountBox()).toBe('200.000');
  expect(told()).toHaveLength(1);
});

test('deposits paid by transfer are listed with the result of their verification, cash deposits aren’t', async () => {
  const cash = { id: 4, is_deposit: 1, received_amount: 100_000, receipt_id: null };
  const transfer: OrderPayment = { ...cash, id: 6, verification_status: 3 };
  order = { remaining_amount: 100_000, payments: [cash, transfer], deposits: [cash, transfer] };
  await open();
  // Both deposits of 100,000 count towards the deducted sum, although only the transferred one is
  // listed.
  expect(screen.getByText('-200.000')).toBeTruthy();
  expect(screen.getAllByText('Đã ghi chuyển khoản')).toHaveLength(1);
  expect(screen.getByText('Không thấy tiền')).toBeTruthy();
});

test('what a colleague has recorded while the money was counted isn’t collected again', async () => {
  await open();
  // The order fetched at opening is a minute old by the time the button is pressed.
  await wait(60_000);
  order.remaining_amount = 200_000;
  await collect();
  expect(told()).toEqual(['Thông báo: Số tiền cần thu vừa thay đổi. Kiểm tra lại trước khi thu.']);
  expect([amountBox(), send.mock.calls.length]).toEqual(['200.000', 0]);
});

test('a refusal after a colleague’s payment also tells that the entered amount was replaced', async () => {
  await open();
  await press('500K');
  order.remaining_amount = 200_000;
  send.mockRejectedValueOnce({ error_code: 409, response: { status: 409, data: { message: 'Vừa thay đổi' } } });
  await collect();
  expect(amountBox()).toBe('200.000');
  // The second message names the amounts due before and after, not the 500,000 that was entered.
  expect(told()).toEqual(['Lỗi: Vừa thay đổi', expect.stringContaining('từ 300.000 đ thành 200.000 đ')]);
});

test('once a colleague has recorded everything, the default amount isn’t collected as cash', async () => {
  await open();
  order.remaining_amount = 0;
  await act(() => queryClient.invalidateQueries());
  // After a change of the amount the button is held back for a moment; the press has to come later
  // to count.
  await wait(1000);
  await collect();
  expect(told()).toEqual(['Lỗi: Vui lòng chọn ít nhất một hình thức thanh toán']);
  expect([amountBox(), send.mock.calls.length]).toEqual(['', 0]);
});

test('a person who has photographed a transfer of the whole amount is told if less is due now', async () => {
  useAuthStore.setState({ permissions: [ORDER_PERMISSIONS.RECORD_TRANSFER] });
  await open();
  // Calls the prop of the photo section directly, so no camera or picker is involved.
  await act(async () => screen.UNSAFE_getByProps({ methodId: 2 }).props.onChange(2, [photo]));
  order.remaining_amount = 200_000;
  await act(() => queryClient.invalidateQueries());
  expect(told()).toEqual([expect.stringContaining('từ 300.000 đ thành 200.000 đ')]);
});

test('a tap that was meant for the former amount doesn’t collect the new one', async () => {
  await open();
  const isButtonHeldBack = () => isHeldBack(screen.getByText('Thu tiền'));
  expect(isButtonHeldBack()).toBe(false);
  order.remaining_amount = 200_000;
  await act(() => queryClient.invalidateQueries());
  // The new amount is visible at once, while the button still ignores taps.
  expect([amountBox(), isButtonHeldBack()]).toEqual(['200.000', true]);
  await wait(1000);
  expect(isButtonHeldBack()).toBe(false);
});

test.each([
  ['the order can’t be fetched', true],
  ['the order has changed', false],
])('if earlier money is in doubt because %s, a message says that the new one wasn’t sent', async (_, isOffline) => {
  const notSent = /^Chưa rõ kết quả: .* Khoản vừa nhập chưa được gửi\.$/;
  await open();
  send.mockImplementation(() => {
    // Only in the first case does the connection stay broken, so the later lookup fails; in the
    // second the lookup succeeds and finds another amount due.
    isCut = isOffline;
    return Promise.reject(noAnswer);
  });
  await collect();
  // A second press with unchanged input repeats the same payment, so it must not be reported as a
  // new one that wasn't sent.
  await collect();
  expect(told().filter((text) => notSent.test(text))).toEqual([]);
  await press('500K');
  await wait(60_000);
  order.remaining_amount = 200_000;
  await collect();
  expect(told()).toContainEqual(expect.stringMatching(notSent));
});

test('money whose answer got lost is recorded once: further presses look it up first', async () => {
  const ofOtherTable: UnansweredPayment = {
    kind: 'payment',
    orderId: '8',
    by: String(me),
    request: {},
    known: [],
    taken: [],
    at: 0,
  };
  // A payment in doubt at another order, which must still be there at the end.
  useUnansweredStore.setState({ all: [ofOtherTable] });
  await open();
  // The server records the money, then both the answer and the connection are lost: the order
  // already contains the payment, but the screen can't see it yet.
  send.mockImplementation(() => {
    order = { remaining_amount: 0, payments: [mine] };
    isCut = true;
    return Promise.reject(noAnswer);
  });
  await collect();
  await collect();
  expect(told()).toEqual([expect.stringMatching(/^Chưa rõ/), expect.stringMatching(/^Chưa rõ/)]);
  isCut = false;
  // Now the lookup finds payment 5 in the order, so the press ends in success without a second
  // call of `send`.
  await collect();
  expect(told().at(-1)).toBe('Thành công: Thu tiền thành công');
  expect(send).toHaveBeenCalledTimes(1);
  expect(useUnansweredStore.getState().all).toEqual([ofOtherTable]);
  // Presses the first button of the last message, which must lead back by one screen.
  alert.mock.lastCall![2]![0]!.onPress!();
  expect(mockBack).toHaveBeenCalledTimes(1);
});

test.each([
  ['before the screen is opened again', true],
  ['between opening the screen again and the next press', false],
])('a payment whose answer got lost is found if it arrives %s', async (_, isEarly) => {
  const leave = await open();
  send.mockImplementation(() => {
    isCut = true;
    return Promise.reject(noAnswer);
  });
  await collect();
  // The screen's own state is gone after this; what is known of the unanswered payment has to
  // outlive it.
  leave();
  await wait(1000);
  isCut = false;
  const arrive = () => (order = { remaining_amount: 0, payments: [mine] });
  if (isEarly) arrive();
  await open();
  if (isEarly) return void expect(screen.getByText(/^Khoản 300.000 đ gửi lúc .* đã được ghi\.$/)).toBeTruthy();
  expect(screen.getByText(/^Khoản 300.000 đ gửi lúc .* chưa thấy trong đơn/)).toBeTruthy();
  // The screen has just said that the payment is missing, so the next press must look again
  // instead of sending it a second time.
  arrive();
  await collect();
  expect(told().at(-1)).toBe('Thành công: Thu tiền thành công');
  expect(send).toHaveBeenCalledTimes(1);
});

test('photos that may already be stored are not sent with a second transfer', async () => {
  await open();
  await press('Chuyển khoản');
  const capture = screen.UNSAFE_getByProps({ methodId: 2 });
  await act(async () => capture.props.onChange(2, [photo]));
  // Some money has been recorded, but nobody can tell whose.
  send.mockImplementation(() => {
    // The amount due falls from 300,000 to 100,000, but no payment is listed that would explain
    // it.
    order = { remaining_amount: 100_000, payments: [] };
    return Promise.reject(noAnswer);
  });
  await collect();
  expect(told()[0]).toMatch(/^Chưa rõ kết quả: .*đã thay đổi/);
  await press('Chuyển khoản');
  // The prompt for a photo is back, so the earlier one is no longer attached.
  expect(screen.getByText('Chụp ảnh minh chứng cho khoản này')).toBeTruthy();
});

test('a payment missing from the cached order isn’t taken for one whose answer got lost', async () => {
  // Opens and leaves the screen once, so that an order without the payment is in the cache.
  (await open())();
  await wait(1000);
  // Recorded just before the connection broke; the cached order doesn't contain it.
  order.payments = [mine];
  isCut = true;
  await open();
  await collect();
  // The order can't be fetched, so the press ends with that error and nothing is sent.
  expect(told()).toEqual([`Lỗi: ${noAnswer.message}`]);
  isCut = false;
  // By now payment 5 has been fetched, before anything is sent. It can't be the result of this
  // attempt, which must therefore be reported as failed.
  send.mockRejectedValue(noAnswer);
  await collect();
  expect(told().at(-1)).toBe(`Lỗi: ${noAnswer.message}`);
  expect(send).toHaveBeenCalledTimes(1);
});

test('the button works again at once after a refusal, and never after a success', async () => {
  await open();
  send.mockRejectedValueOnce({ error_code: 400, response: { status: 400, data: { message: 'Ca đã đóng' } } });
  await collect();
  expect(told()).toEqual(['Lỗi: Ca đã đóng']);
  // The rest arrives as text, '50000', and has to be shown as 50.000 đ.
  send.mockReturnValue(answer({ partial: true, remaining_amount: '50000' }));
  await collect();
  expect(told().at(-1)).toBe('Thành công: Đã thu 300.000 đ bằng tiền mặt. Còn phải thu 50.000 đ, thu ngân thu nốt.');
  await wait(5000);
  await collect();
  // The refused attempt and the successful one; the press after the success adds none.
  expect(send).toHaveBeenCalledTimes(2);
});
