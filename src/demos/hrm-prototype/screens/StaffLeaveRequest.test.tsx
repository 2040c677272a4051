/*
 * Drives the rendered leave form by its visible Vietnamese text and checks what the user then
 * sees. The cases cover a blocked request, an urgent one that must be confirmed, and a plain one
 * that goes straight through. The start and end dates passed as props decide which rules apply, so
 * changing a date changes the expected texts.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import StaffLeaveRequest from './StaffLeaveRequest';

/**
 * getByText throws unless exactly one element matches, so a press also asserts that its label is
 * on screen once.
 */
const press = (name: string | RegExp) => fireEvent.press(screen.getByText(name));
/** The last match, because the header names the chosen type too. */
const pressLast = (name: string) => fireEvent.press(screen.getAllByText(name).at(-1)!);
/**
 * The first press opens the sheet from the card showing the current type, and the second picks
 * from the sheet.
 */
const choose = (from: string, to: string) => {
  pressLast(from);
  pressLast(to);
};
const giveReason = (text: string) => fireEvent.changeText(screen.getByPlaceholderText('Nhập lý do nghỉ phép...'), text);
/**
 * queryAllByText returns an empty array instead of throwing, so this can also assert that a text
 * is absent.
 */
const isShown = (text: string | RegExp) => screen.queryAllByText(text).length > 0;

test('a leave request lists all its errors, such as approved overtime on the same day, and is not sent', () => {
  render(<StaffLeaveRequest />);
  expect(isShown('Theo lịch “Ca xoay T2–T7”')).toBe(true);
  // This type allows 1 day, while 27–28/05 with the half-day switch on counts as 1.5, so both the
  // balance and the length limit fail.
  choose('Phép năm', 'Con kết hôn');
  fireEvent.press(screen.getByRole('switch'));
  giveReason('x');
  press('Vui lòng đính kèm chứng từ');
  press('Gửi đơn xin nghỉ');
  // Reason and evidence are filled in by now, so these errors alone block sending. Their order
  // follows the checks in errorsOf.
  expect(screen.getAllByText(/^Không đủ|^Vượt|^Ngày 27/).map(({ props }) => props.children)).toEqual([
    'Không đủ số dư phép. Khả dụng: 1 ngày, yêu cầu: 1.5 ngày.',
    'Vượt giới hạn 1 ngày nghỉ liên tục cho Con kết hôn.',
    'Ngày 27/05/2026 có đơn tăng ca đã duyệt. Huỷ đơn OT trước khi xin nghỉ.',
  ]);
  expect(isShown('Tóm tắt đơn')).toBe(false);
});

test('a leave request at short notice asks for confirmation, and choosing a type removes the evidence', () => {
  // Saturday 30/05 counts, Sunday 31/05 is a rest day and Monday 01/06 a holiday, which leaves 1
  // day.
  render(<StaffLeaveRequest startDate="2026-05-30" endDate="2026-06-01" />);
  expect(isShown('Theo lịch “Ca xoay T2–T7” · trừ 1 ngày nghỉ cố định · trừ lễ Quốc tế Thiếu nhi')).toBe(true);
  choose('Phép năm', 'Kết hôn');
  press('Vui lòng đính kèm chứng từ');
  // A blank reason must not count. The valid one is typed only after the press, so the
  // confirmation stays closed.
  giveReason(' ');
  press('Gửi đơn xin nghỉ');
  giveReason('x');
  expect(isShown('Xác nhận nghỉ gấp')).toBe(false);
  // Picking the same type again still clears the evidence, so the next press does nothing until a
  // document is attached again.
  choose('Kết hôn', 'Kết hôn');
  press('Gửi đơn xin nghỉ');
  expect(isShown('Xác nhận nghỉ gấp')).toBe(false);
  press('Vui lòng đính kèm chứng từ');
  press('Gửi đơn xin nghỉ');
  press('Quay lại');
  press('Gửi đơn xin nghỉ');
  press('Xác nhận gửi');
  expect(isShown('1 ngày Kết hôn · 30/05/2026 — 01/06/2026')).toBe(true);
  expect(isShown('Đơn được đánh dấu “nghỉ gấp”')).toBe(true);
});

test('the summary says how much of the balance remains', () => {
  render(<StaffLeaveRequest startDate="2026-06-02" endDate="2026-06-03" />);
  fireEvent.press(screen.getByRole('switch'));
  press('Buổi chiều');
  expect(isShown('1.5 ngày Phép năm (nửa ngày chiều)\n02/06/2026 — 03/06/2026')).toBe(true);
  // Annual leave has 14 − 5 − 2 = 7 days available, and 7 − 1.5 leaves 5.5.
  expect(isShown('5.5 ngày')).toBe(true);
  giveReason('x');
  press('Gửi đơn xin nghỉ');
  expect(isShown('Đã gửi đơn thành công!')).toBe(true);
});
