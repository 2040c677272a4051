/*
 * Renders the overtime form with given times or a given date and checks the hours shown, the
 * errors listed and the way to a sent request.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import StaffOtRequest from './StaffOtRequest';

const press = (name: string) => fireEvent.press(screen.getByText(name));
const type = (placeholder: string, text: string) =>
  fireEvent.changeText(screen.getByPlaceholderText(placeholder), text);
/**
 * Collects error texts in screen order by how they begin. The quote after Loại and the colon after
 * khứ keep out the caption and the warning note that start alike. An error with another opening
 * goes unnoticed until it is added here.
 */
const errors = () =>
  screen.queryAllByText(/^Loại "|^Giờ kết thúc phải|^Vượt|^Đăng ký quá khứ:/).map(({ props }) => props.children);

const EARLY = 'Loại "Sau ca": giờ bắt đầu OT phải >= 14:00 (kết thúc Ca sáng).';
const LATE = 'Loại "Trước ca": giờ kết thúc OT phải <= 06:00 (bắt đầu Ca sáng).';

// 45 minutes is 0.75 h, shown as 0.8. With 2h used of 4, another 2 fit exactly and 2.5 don't.
test.each([
  ['14:00', '16:00', '2 giờ dự kiến', []],
  ['14:00', '14:45', '0.8 giờ dự kiến', []],
  ['14:00', '16:30', '2.5 giờ dự kiến', ['Vượt giới hạn 4h/ngày. Đã dùng: 2h, đăng ký: 2.5h.']],
  ['13:00', '16:00', '3 giờ dự kiến', [EARLY, 'Vượt giới hạn 4h/ngày. Đã dùng: 2h, đăng ký: 3h.']],
  ['22:00', '01:00', null, ['Giờ kết thúc phải lớn hơn giờ bắt đầu.']],
])('overtime from %s to %s shows its hours and errors', (startTime, endTime, hours, wanted) => {
  render(<StaffOtRequest startTime={startTime} endTime={endTime} />);
  expect(screen.queryByText(/giờ dự kiến/)?.props.children ?? null).toBe(hours);
  expect(errors()).toEqual(wanted);
});

test('overtime on a past day needs a second reason', () => {
  render(<StaffOtRequest date="2026-05-25" />);
  type('Mô tả lý do cần tăng ca...', 'x');
  type('Lý do đăng ký OT cho ngày đã qua...', ' ');
  press('Gửi đơn tăng ca');
  expect(errors()).toEqual(['Đăng ký quá khứ: bắt buộc nhập lý do bổ sung.']);
  type('Lý do đăng ký OT cho ngày đã qua...', 'x');
  press('Trước ca');
  expect(errors()).toEqual([LATE]);
  press('Ngày không ca');
  press('Gửi đơn tăng ca');
  expect(screen.getByText('2h Ngày không ca · 25/05/2026')).toBeTruthy();
});
