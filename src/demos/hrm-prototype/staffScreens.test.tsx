/*
 * Tests three staff screens through the texts a user sees. Fake timers make the delays run only
 * when `wait` advances them, so the tests can check the state just before and just after a timer
 * fires.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import StaffMyRequests from './screens/StaffMyRequests';
import StaffProfile from './screens/StaffProfile';
import StaffSettings from './screens/StaffSettings';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

/**
 * `getByText` throws unless exactly one element matches, so a press also proves that its label is
 * there once.
 */
const press = (text: string) => fireEvent.press(screen.getByText(text));
/**
 * Uses the query that returns an empty list instead of throwing, so absent and repeated texts are
 * both fine.
 */
const isShown = (text: string) => screen.queryAllByText(text).length > 0;
/**
 * `act` makes React apply the state changes of the timers before the next check.
 */
const wait = (ms: number) => act(() => jest.advanceTimersByTime(ms));

test('own requests: completed ones are listed only under "Tất cả", and an approved one can have two actions', () => {
  // The third request uses "constructor" because plain objects inherit a property of that name, so
  // a simple lookup would find something that is no real entry.
  const request = { date: '28/05/2026', submitDate: '25/05', approver: '' };
  render(
    <StaffMyRequests
      requests={[
        { ...request, id: 1, domain: 'ot', status: 'completed', detail: 'done' },
        { ...request, id: 2, domain: 'leave', status: 'approved', detail: 'both', otReady: true },
        { ...request, id: 3, domain: 'constructor', status: 'constructor', detail: 'odd' },
      ]}
    />,
  );
  expect([isShown('done'), isShown('odd')]).toEqual([true, true]);
  expect([isShown('Yêu cầu hủy'), isShown('Bắt đầu tăng ca')]).toEqual([true, true]);
  press('Đang làm');
  expect(isShown('Không có đơn nào')).toBe(true);
  expect(screen.getAllByText(/^\d$/).map(({ props }) => props.children)).toEqual([3, 0, 1, 0, 0]);
});

test('profile: cancelling keeps what was typed, and the first save’s timer also ends a second editing', () => {
  render(<StaffProfile />);
  press('Chỉnh sửa');
  fireEvent.changeText(screen.getByLabelText('Số điện thoại'), '');
  fireEvent.changeText(screen.getByLabelText('Email'), '');
  fireEvent.changeText(screen.getByLabelText('Địa chỉ thường trú'), 'Huế');
  press('Lưu thay đổi');
  wait(1000);
  press('Huỷ');
  expect([' · ', 'Huế...', 'Đã lưu thành công! Đang đồng bộ...'].map(isShown)).toEqual([true, true, true]);
  press('Chỉnh sửa');
  press('Lưu thay đổi');
  wait(1000);
  expect(['Đã lưu thành công! Đang đồng bộ...', 'Lưu thay đổi'].map(isShown)).toEqual([false, false]);
});

test('settings: the timer of an earlier press also ends the loading of a later one', () => {
  render(<StaffSettings />);
  press('Cập nhật');
  wait(1500);
  press('Đang tải...');
  wait(700);
  press('Cập nhật');
  // The presses are at 0, 1500 and 2200 ms. The second one's timer fires at 3500 ms, which is 1300
  // ms after the third press.
  wait(1299);
  expect(isShown('Đang tải...')).toBe(true);
  wait(1);
  expect(isShown('Cập nhật')).toBe(true);
});
