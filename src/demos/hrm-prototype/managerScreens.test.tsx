/*
 * Renders manager screens and works them as a user would: presses texts, fills fields, and checks
 * what is then on the screen. `press`, `see` and `miss` find things by their whole text.
 * Navigation ends in a mocked `push`, whose calls are compared with the expected addresses, and
 * timers are fake, so delayed steps run when a test advances them.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { router } from 'expo-router';
import ManagerApprovalBulkResult from './screens/ManagerApprovalBulkResult';
import ManagerApprovalDetail from './screens/ManagerApprovalDetail';
import ManagerApprovalInbox from './screens/ManagerApprovalInbox';
import ManagerCopyWeek from './screens/ManagerCopyWeek';
import ManagerCorrectionCreate from './screens/ManagerCorrectionCreate';
import ManagerNotifications from './screens/ManagerNotifications';

jest.mock('expo-router', () => ({ router: { push: jest.fn() } }));
const push = jest.mocked(router.push);

beforeEach(() => jest.useFakeTimers());
// `push` is one mock for all tests here, so its calls must be cleared, or the next test would see
// them.
afterEach(() => {
  jest.useRealTimers();
  push.mockClear();
});

/** Of several matches, presses the last one by default: it is on top. */
const press = (text: string, place = -1) => fireEvent.press(screen.getAllByText(text).at(place)!);
/**
 * `getAllByText` throws if nothing matches, and unlike `getByText` allows several matches.
 */
const see = (text: string) => expect(screen.getAllByText(text)).toBeTruthy();
const miss = (text: string) => expect(screen.queryByText(text)).toBeNull();

test('the inbox counts all requests, and offers those of the active filter for selection', () => {
  render(<ManagerApprovalInbox />);
  press('Đổi ca', 0);
  see('7 đơn chờ');
  press('Chọn nhiều');
  see('Đã chọn 0');
  press('Lê Văn Tùng');
  press('Duyệt 1 đơn');
  expect(push.mock.calls).toEqual([['/(screens)/hrm-proto/MANAGER-APPROVAL-BULK-RESULT']]);
  see('Chọn nhiều');
  miss('Hồ Bích Ngọc');
});

test('an inbox without late requests has no chip for them', () => {
  render(<ManagerApprovalInbox requests={[]} />);
  see('Không có đơn nào');
  miss('Quá hạn');
});

// The first reason has 13 characters but only 8 without the outer spaces, and is refused; the
// second has 10 and is accepted. The screen is unmounted before its timer ends, and `push` must
// still be called.
test('a rejection needs a reason, and opens the inbox even if the screen was left', () => {
  render(<ManagerApprovalDetail />);
  press('Từ chối');
  const field = screen.getByPlaceholderText('VD: Vượt hạn mức phép năm còn lại');
  fireEvent.changeText(field, '   chín chữ  ');
  press('Xác nhận từ chối');
  miss('Đã từ chối đơn');
  fireEvent.changeText(field, 'mười chữ ạ');
  press('Xác nhận từ chối');
  see('Đã từ chối đơn');
  screen.unmount();
  act(() => jest.advanceTimersByTime(1200));
  expect(push.mock.calls).toEqual([['/(screens)/hrm-proto/MANAGER-APPROVAL-INBOX']]);
});

test('notices that were read are unread again on the next visit', () => {
  render(<ManagerNotifications />);
  see('3 chưa đọc');
  press('Nguyễn Thị Mai gửi đơn nghỉ phép');
  see('2 chưa đọc');
  screen.unmount();
  render(<ManagerNotifications />);
  see('3 chưa đọc');
});

test('a bulk approval without failures says so', () => {
  render(
    <ManagerApprovalBulkResult
      result={{ total: 7, successCount: 7, failCount: 0, processedAt: '09:15' }}
      failed={[]}
    />,
  );
  see('Tất cả đã duyệt thành công');
  miss('ĐƠN THẤT BẠI');
});

// At first the 3 shifts in conflict are left out, which gives 29 of 32; after the choice to
// overwrite, they count too.
test('overwriting conflicts copies every shift of the week', () => {
  render(<ManagerCopyWeek />);
  press('Tuần sau nữa');
  press('Xem trước phiên sao chép');
  see('Sao chép 29 ca');
  press('Ghi đè lịch cũ');
  press('Sao chép 32 ca');
  see('32 ca đã được tạo cho tuần 02 – 08/06/2026');
  miss('Vị trí bỏ qua (xung đột)');
});

// The 301 characters are refused as a whole, so the field keeps the earlier text. The type's label
// is pressed twice: first to open the choice, then to pick the type already active, which is
// enough to remove the evidence.
test('choosing a correction type removes only the evidence, and a reason that gets too long is not accepted', () => {
  render(<ManagerCorrectionCreate />);
  fireEvent(screen.getByPlaceholderText('Tìm theo tên, chức danh...'), 'focus');
  press('Đặng Văn Khoa');
  press('Vắng mặt');
  see('Xác nhận có mặt');
  const reason = () => screen.getByPlaceholderText('Mô tả lý do chỉnh công (tối thiểu 10 ký tự)...');
  fireEvent.changeText(reason(), 'Máy quét hỏng');
  fireEvent.changeText(reason(), 'x'.repeat(301));
  press('Bắt buộc đính kèm bằng chứng');
  see('bang-chung-khoa.jpg');
  press('Xác nhận có mặt');
  press('Xác nhận có mặt');
  miss('bang-chung-khoa.jpg');
  expect(reason().props.value).toBe('Máy quét hỏng');
  press('Gửi đơn');
  miss('Đã gửi đơn!');
});
