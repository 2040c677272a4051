/*
 * Drives the correction form through its visible texts and placeholders, checking when it can be
 * sent and when the overtime warning appears.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import StaffCorrection from './StaffCorrection';

const press = (name: string | RegExp) => fireEvent.press(screen.getByText(name));
const type = (placeholder: string, text: string) =>
  fireEvent.changeText(screen.getByPlaceholderText(placeholder), text);
const choose = (from: string, to: string) => {
  press(from);
  press(to);
};
/**
 * Attempts a submit as well as checking, so it changes the screen. After a success the form is
 * gone, and a further call would throw because the button text is no longer found.
 */
const isSent = () => {
  press('Gửi đơn');
  return !!screen.queryByText('Đã gửi đơn!');
};

test('a correction is sent only when complete, and choosing another type removes only the evidence', () => {
  render(<StaffCorrection />);
  type('Mô tả lý do chỉnh công...', '  ');
  expect(isSent()).toBe(false);
  type('Mô tả lý do chỉnh công...', 'x');
  choose('Sửa giờ CI/CO', 'Công tác cả ngày');
  type('VD: Văn phòng chi nhánh Quận 7', 'Kho Thủ Đức');
  expect(isSent()).toBe(false);
  press('Bắt buộc đính kèm bằng chứng');
  type('VD: Văn phòng chi nhánh Quận 7', ' ');
  expect(isSent()).toBe(false);
  choose('Công tác cả ngày', 'Xác nhận có mặt');
  expect(isSent()).toBe(false);
  press('Bắt buộc đính kèm bằng chứng');
  expect(isSent()).toBe(true);
  expect(screen.getByText('Xác nhận có mặt · Ca 24/05/2026')).toBeTruthy();
});

// The sample shift ends at 14:00, so these cases sit on either side of the limit: exactly 60
// minutes over gives no warning, 61 does.
test.each([
  ['15:00', false],
  ['15:01', true],
])('a check-out at %s is overtime: %s', (checkOut, warns) => {
  render(<StaffCorrection checkOut={checkOut} />);
  expect(!!screen.queryByText(/vượt ngưỡng tăng ca/)).toBe(warns);
});
