/*
 * Renders the rows of an order's details and checks what they show and which callbacks they fire,
 * along with the plain helpers for guest counts and table names. The time test feeds a mocked date
 * picker with queued answers, and the order type test plays the picker screen by calling the
 * callback that the row leaves in a store. Stores and mocks are shared across the whole run, so
 * the promotion tests clear the recorded calls before they count them. Labels are matched by their
 * exact Vietnamese text, so a change of wording in a row has to be repeated here.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { router } from 'expo-router';
import { Alert } from 'react-native';
import { pickDate } from '@/platform/pickDate';
import { useCreateOrderStore } from '@/stores/useCreateOrderStore';
import { useOrderNavigationStore } from '@/stores/useOrderNavigationStore';
import { readGuestCount } from './guestCount';
import { OrderCustomer } from './OrderCustomer';
import { OrderTime } from './OrderTime';
import { OrderType } from './OrderType';
import { OrderVoucher } from './OrderVoucher';
import { ReservationGuest } from './ReservationGuest';
import { tableLine } from './tableLine';

// Jest hoists these mocks above the imports, so the rows already get the fake router when they
// load. The fake function has to be created inside the factory for the same reason.
jest.mock('expo-router', () => ({ router: { push: jest.fn() }, usePathname: () => '/create-order' }));
jest.mock('@/platform/pickDate', () => ({ pickDate: jest.fn() }));

/**
 * Collects the labels in render order, so comparing the result with an array also checks the order
 * of the buttons.
 */
const buttons = () => screen.queryAllByRole('button').map((button) => button.props.accessibilityLabel);
const change = 'Thay đổi khách hàng';
const call = 'Gọi khách hàng';
const remove = 'Bỏ khách hàng khỏi đơn';

// Being changed and being removed are independent rights. The call button shows for a customer
// with a phone number unless the customer can be changed but not removed.
test.each([
  ['neither changed nor removed', {}, [call]],
  ['changed', { editable: true }, [change]],
  ['removed', { removable: true }, [call, remove]],
  ['changed and removed', { editable: true, removable: true }, [change, call, remove]],
])('the buttons beside a customer who can be %s', (_, rights, expected) => {
  const onRemove = jest.fn();
  render(<OrderCustomer customer={{ id: 3, name: 'Lan', phone: '0911' }} onRemove={onRemove} {...rights} />);
  expect(buttons()).toEqual(expected);
  // This customer has neither an id nor a phone number. Only the call button disappears; the other
  // two still follow the rights alone.
  screen.rerender(<OrderCustomer customer={{ id: null, name: 'Khách lẻ' }} onRemove={onRemove} {...rights} />);
  expect(buttons()).toEqual(expected.filter((label) => label !== call));
});

test('the guest count accepts only numbers, and an empty field becomes 1 when it is left', () => {
  // An empty text counts as 0 so that the field can be cleared while typing, but a typed "0" is
  // refused because of its leading zero. "1.000" loses its separator and gives 1000, and "a" holds
  // no number at all.
  expect(['', '0', '12', '1.000', 'a'].map(readGuestCount)).toEqual([0, undefined, 12, 1000, undefined]);
  const onChange = jest.fn();
  render(<ReservationGuest numbOfGuest={0} editable onChange={onChange} />);
  fireEvent(screen.getByLabelText('Số lượng khách'), 'blur');
  expect(onChange).toHaveBeenCalledWith(1);
  onChange.mockClear();
  // Here the count is undefined rather than 0, and leaving the field must not invent a guest.
  screen.rerender(<ReservationGuest editable onChange={onChange} />);
  fireEvent(screen.getByLabelText('Số lượng khách'), 'blur');
  expect(onChange).not.toHaveBeenCalled();
});

test('a room after a table is named with “Phòng”, a table after a room with “Bàn”', () => {
  const [table, room, other] = [
    { id: 1, name: '1', type: 1 },
    { id: 2, name: 'VIP', type: 2 },
    { id: 3, name: 'B', type: 2 },
  ];
  // The first entry decides the kind, and only names of the other kind get a prefix: type 1 leads
  // to "Bàn", so the room of type 2 becomes "Phòng VIP".
  expect(tableLine([table!, room!])).toEqual(['Bàn', '1, Phòng VIP']);
  expect(tableLine([room!, table!])).toEqual(['Phòng', 'VIP, Bàn 1']);
  expect(tableLine([room!, other!])).toEqual(['Phòng', 'VIP, B']);
});

test('a time is picked in two dialogs, first the day; dismissing either changes nothing', async () => {
  const now = new Date('2026-03-31T23:45:00+07:00');
  // The clock stands still at 23:45 on 31 March, so the earliest time offered, 30 minutes later,
  // falls on the next day and in the next month.
  jest.useFakeTimers({ now });
  const onDateChange = jest.fn();
  render(<OrderTime orderType={0} editable onDateChange={onDateChange} />);
  // The async act waits for the promises of both dialogs, so that the assertions run after the row
  // has handled the answers.
  const press = () => act(async () => fireEvent.press(screen.getByText('Chọn thời gian đến lấy')));
  const day = new Date('2026-04-02T00:00:00+07:00');
  // The answers are used up in order. The first press gets null for the day and stops there; the
  // second gets a day and then null for the time. Two presses therefore open three dialogs.
  const open = jest.mocked(pickDate).mockResolvedValueOnce(null).mockResolvedValueOnce(day).mockResolvedValueOnce(null);
  await press();
  await press();
  expect(onDateChange).not.toHaveBeenCalled();
  const soonest = new Date('2026-04-01T00:15:00+07:00');
  // The time dialog starts on the picked day, 2 April, with the time of day of the earliest
  // moment, 00:15. The day dialog starts at that moment and allows nothing before it.
  expect(open.mock.calls.map(([options]) => options)).toEqual([
    { value: soonest, mode: 'date', minimumDate: soonest },
    { value: soonest, mode: 'date', minimumDate: soonest },
    { value: new Date('2026-04-02T00:15:00+07:00'), mode: 'time', minuteInterval: 5 },
  ]);

  open.mockResolvedValueOnce(day).mockResolvedValueOnce(new Date('2026-04-02T18:30:00+07:00'));
  await press();
  // The date passed on is the answer of the second dialog, which already contains the day.
  expect(onDateChange).toHaveBeenCalledWith(new Date('2026-04-02T18:30:00+07:00'));
  // The fake clock would otherwise stay in place for the tests below.
  jest.useRealTimers();
});

test('the picked order type goes to onChange, or without it to the new order', () => {
  // Stands in for the picker screen: it calls whichever callback the last press on the row stored.
  // The store is read at the moment of the call, so a press must come first.
  const pick = () => act(() => useOrderNavigationStore.getState().orderTypePickerCallback!(2));
  const onChange = jest.fn();
  // 9 is not a type that the component accepts, hence the cast. The row must still show a label
  // instead of failing.
  render(<OrderType orderType={9 as never} editable onChange={onChange} />);
  expect(screen.getByText('Lấy tại nhà hàng')).toBeTruthy();
  fireEvent.press(screen.getByRole('button'));
  pick();
  expect(onChange).toHaveBeenCalledWith(2);
  // The new order keeps its type 3, which shows that a pick handled by onChange doesn't reach the
  // store as well.
  expect(useCreateOrderStore.getState().orderType).toBe(3);
  screen.rerender(<OrderType orderType={3} editable />);
  fireEvent.press(screen.getByRole('button'));
  pick();
  // Without onChange the same pick changes the new order, whose list of details must then include
  // the reservation date.
  expect(useCreateOrderStore.getState().orderInfoList).toContain('reservationDate');
});

describe('promotions', () => {
  // The key doubles as the name, and a row that isn't applied isn't removable either.
  const row = (key: string, applied = true) => ({ key, name: key, rewardText: '', applied, removable: applied });
  const onRemove = jest.fn();
  const alert = jest.spyOn(Alert, 'alert').mockImplementation();
  // Clearing forgets recorded calls but keeps implementations, so Alert.alert stays silent while
  // the counts start at zero in each test.
  beforeEach(() => jest.clearAllMocks());

  test('a promotion is removed only after a question, and not while another is being removed', () => {
    const rows = [row('Giảm 10%'), row('Tặng món', false)];
    render(<OrderVoucher rows={rows} editable orderId={7} onRemove={onRemove} />);
    // A promotion that isn't applied is left out of the row.
    expect(screen.queryByText('Tặng món')).toBeNull();
    fireEvent.press(screen.getByLabelText('Gỡ ưu đãi Giảm 10%'));
    expect(alert.mock.calls[0]!.slice(0, 2)).toEqual(['Gỡ ưu đãi', 'Gỡ “Giảm 10%” khỏi đơn?']);
    expect(onRemove).not.toHaveBeenCalled();
    // The third argument of Alert.alert is its list of buttons. Calling the handler of "Gỡ"
    // confirms the question, and only then is the promotion passed to onRemove.
    alert.mock.calls[0]![2]!.find(({ text }) => text === 'Gỡ')!.onPress!();
    expect(onRemove).toHaveBeenCalledWith(rows[0]);
    screen.rerender(<OrderVoucher rows={rows} editable orderId={7} onRemove={onRemove} busy />);
    fireEvent.press(screen.getByLabelText('Gỡ ưu đãi Giảm 10%'));
    // The count includes the question asked earlier in this test, so 1 means that the press while
    // busy asked nothing.
    expect(alert).toHaveBeenCalledTimes(1);
  });

  // The last two columns are the expected numbers of alerts and of opened screens. A combo leads
  // to an alert instead of the screen, while a missing order or customer leads to neither.
  test.each([
    [
      'shows a message if the order has a combo',
      { editable: true, orderId: 7, hasCombo: true },
      'Chưa có ưu đãi nào',
      1,
      0,
    ],
    ['opens the promotions of a saved order', { editable: true, orderId: 7 }, 'Chưa có ưu đãi nào', 0, 1],
    ['does nothing without a saved order', { editable: true }, 'Chưa có ưu đãi nào', 0, 0],
    ['does nothing without a customer', { missingCustomer: true, orderId: 7 }, 'Chưa có ưu đãi nào', 0, 0],
  ])('“Thêm ưu đãi” %s', (_, props, text, alerts, opened) => {
    render(<OrderVoucher rows={null} {...props} />);
    expect(screen.getByText(text)).toBeTruthy();
    fireEvent.press(screen.getByText('Thêm ưu đãi'));
    expect(alert).toHaveBeenCalledTimes(alerts);
    expect(router.push).toHaveBeenCalledTimes(opened);
  });
});
