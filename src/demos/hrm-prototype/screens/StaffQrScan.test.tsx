/*
 * Drives the scan screen by its visible texts under fake timers, covering a cancelled verification
 * and a full split-shift round from check-in to check-out.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import StaffQrScan from './StaffQrScan';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const press = (name: string | RegExp) => fireEvent.press(screen.getByText(name));
/**
 * Wrapped in act so that state updates fired by the timer are rendered before the next assertion.
 */
const wait = (time: number) => act(() => jest.advanceTimersByTime(time));
const verify = () => {
  press('Mô phỏng quét QR chấm công');
  press(/^Bắt đầu xác thực/);
};

test('choosing another shift during the verification cancels the check-in', () => {
  render(<StaffQrScan />);
  verify();
  wait(1000);
  press('Ca gãy (US-03)');
  wait(5000);
  expect(screen.getByText('Đưa mã QR vào khung để quét')).toBeTruthy();
  expect(screen.queryByText(/thành công/)).toBeNull();
});

test('the first scan of a split shift checks in to its next part, and the second one checks out of it', () => {
  render(<StaffQrScan />);
  press('Ca gãy (US-03)');
  press('Mô phỏng quét QR chấm công');
  expect(screen.getByText('Check In — Phần 2 (12:00–16:00)')).toBeTruthy();
  press('Bắt đầu xác thực Check In');
  // One millisecond short of the 1500 ms verification, so the wait(1) below pins the exact
  // boundary.
  wait(1499);
  expect(screen.queryByText(/thành công/)).toBeNull();
  wait(1);
  expect(screen.getByText('Phần 2 bắt đầu lúc 12:00 — nhớ quét QR lại')).toBeTruthy();
  press('Tiếp tục (demo CI→CO)');
  verify();
  wait(1500);
  expect(screen.getByText('Check Out thành công!')).toBeTruthy();
  expect(screen.queryByText(/nhớ quét QR lại/)).toBeNull();
});
