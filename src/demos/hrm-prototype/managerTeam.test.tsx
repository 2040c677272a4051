/*
 * Runs through manager screens for shifts, overtime and compliance with fake timers, so that
 * delays are exact and a test can act in the middle of one. `press` takes the first match by
 * default, `wait` moves the clock, and `opened` reduces the calls of the mocked `push` to the
 * names of the screens. The calls are cleared before each test, as the mock is shared.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { router } from 'expo-router';
import { PEOPLE } from './protoPeople';
import ManagerComplianceException from './screens/ManagerComplianceException';
import ManagerMyRequests from './screens/ManagerMyRequests';
import ManagerNvDetail from './screens/ManagerNvDetail';
import ManagerOtActive from './screens/ManagerOtActive';
import ManagerOtCreateForStaff from './screens/ManagerOtCreateForStaff';
import ManagerShiftEdit from './screens/ManagerShiftEdit';
import ManagerShiftPicker from './screens/ManagerShiftPicker';

jest.mock('expo-router', () => ({ router: { push: jest.fn() } }));
const push = jest.mocked(router.push);

beforeEach(() => {
  jest.useFakeTimers();
  push.mockClear();
});
afterEach(() => jest.useRealTimers());

const press = (text: string, index = 0) => fireEvent.press(screen.getAllByText(text)[index]!);
const wait = (milliseconds: number) => act(() => jest.advanceTimersByTime(milliseconds));
/**
 * An address such as '/(screens)/hrm-proto/MANAGER-ROSTER' gives 'MANAGER-ROSTER'.
 */
const opened = () => push.mock.calls.map(([address]) => String(address).split('/').at(-1));

// Each row gives a name, the label of the confirming button, and the steps that lead up to it.
// Both tests below run for each row.
describe.each([
  [
    'a cancelled shift',
    'Xác nhận hủy ca',
    () => {
      render(<ManagerShiftEdit />);
      press('Hủy ca');
      fireEvent.changeText(screen.getByPlaceholderText(/^VD: Cửa hàng/), 'Mất nước cả ngày');
    },
  ],
  ['a new shift', 'Tạo ca làm việc', () => render(<ManagerShiftPicker />)],
])('%s', (_what, confirm, prepare) => {
  // The last one is the button: the sheet's title can have the same text.
  const confirmIt = () => press(confirm, screen.getAllByText(confirm).length - 1);

  test('opens the roster once, even if it is confirmed twice', () => {
    prepare();
    confirmIt();
    wait(600);
    confirmIt();
    wait(3000);
    expect(opened()).toEqual(['MANAGER-ROSTER']);
  });

  test('does not open the roster a second time after the screen was left', () => {
    prepare();
    confirmIt();
    // Leaves by the first button labelled 'Đóng' or 'Quay lại', whichever the screen has.
    fireEvent.press(screen.getAllByLabelText(/^(Đóng|Quay lại)$/)[0]!);
    wait(3000);
    expect(opened()).toEqual(['MANAGER-ROSTER']);

    // The call from above stays in the list, so one entry means that this round added none.
    confirmIt();
    screen.unmount();
    wait(3000);
    expect(opened()).toEqual(['MANAGER-ROSTER']);
  });
});

test('a shift that has begun can only be corrected', () => {
  // The shift has no history, so that heading is missing too.
  const shift = {
    id: 'SH-1',
    employee: { name: 'Lê An', position: 'NV phục vụ', employeeId: 'NV-1' },
    date: '21/05/2026',
    dayLabel: 'Thứ 4',
    template: { code: 'CS', label: 'Ca sáng', time: '07:00 – 12:00' },
    status: 'working',
    assignedAt: '17/05/2026 09:23',
    assignedBy: 'Lê Bình (Quản lý)',
  };
  render(<ManagerShiftEdit shift={shift} />);
  expect(screen.getByText('Đang làm')).toBeTruthy();
  expect(screen.getByText(/^NV đã chấm vào ca\./)).toBeTruthy();
  expect(screen.queryByText('Hủy ca')).toBeNull();
  expect(screen.queryByText('LỊCH SỬ')).toBeNull();
});

test('overtime that a manager requests for an employee goes from the form to the summary', () => {
  render(<ManagerOtCreateForStaff />);
  // The search ignores case: the name is typed in capitals and found in its usual form.
  fireEvent.changeText(screen.getByPlaceholderText('Tìm tên nhân viên...'), PEOPLE[33].name.toUpperCase());
  press(PEOPLE[33].name);
  press('Ca chiều · 14:00–22:00');
  press('Ngày nghỉ');
  fireEvent.changeText(screen.getByLabelText('Bắt đầu'), '22:00');
  fireEvent.changeText(screen.getByLabelText('Kết thúc'), '23:30');
  // 22:00 to 23:30 is 1.5 hours, and 200% goes with the day off chosen above.
  expect(screen.getByText('1.5h · Hệ số 200%')).toBeTruthy();
  expect(screen.getByText('+ Phụ cấp đêm')).toBeTruthy();
  // Nine characters are one short of the minimum of ten.
  fireEvent.changeText(screen.getByPlaceholderText(/^VD: Nhà hàng/), '123456789');
  expect(screen.getByText('Còn thiếu 1 ký tự')).toBeTruthy();
  press('Gửi đơn');
  // Longer than sending takes: had the press above sent the form, the summary would be shown by
  // now.
  wait(2000);
  // Ten spaces reach the minimum, so the next press does send.
  fireEvent.changeText(screen.getByPlaceholderText(/^VD: Nhà hàng/), ' '.repeat(10));
  press('Gửi đơn');
  expect(screen.getByText('Đang gửi...')).toBeTruthy();
  // Removed while the request is being sent: the summary then names nobody.
  fireEvent.press(screen.getByLabelText('Bỏ chọn nhân viên'));
  wait(1100);
  expect(screen.getByText('Đơn đã gửi thành công')).toBeTruthy();
  expect(screen.getByText('22:00 – 23:30')).toBeTruthy();
  expect(screen.queryByText(PEOPLE[33].name)).toBeNull();
});

test('running overtime grows every second, and ended overtime does not come back', () => {
  render(<ManagerOtActive />);
  expect(screen.getByText('9.5h')).toBeTruthy();
  expect(screen.getAllByText('Kết thúc thay')).toHaveLength(1);
  // A quarter of an hour: by then two employees are past the 4 hours.
  wait(900_000);
  expect(screen.getByText('2 nhân viên đã vượt giới hạn 4h/ngày')).toBeTruthy();
  press('Kết thúc thay');
  press('Xác nhận kết thúc');
  expect(screen.getByText(`Đã kết thúc OT cho ${PEOPLE[33].name}`)).toBeTruthy();
  // One more tick must not bring the ended entry back. The toast doesn't count as a match for the
  // name, since its text is longer.
  wait(1000);
  expect(screen.getByText('2 đang OT')).toBeTruthy();
  expect(screen.queryByText(PEOPLE[33].name)).toBeNull();
  screen.unmount();

  render(<ManagerOtActive running={[]} />);
  wait(1000);
  expect(screen.getByText('Không có OT đang diễn ra')).toBeTruthy();
  expect(screen.getByText('0.0h')).toBeTruthy();
});

test('a second escalation restarts the toast’s time, and only the latest one is marked as sent', () => {
  render(<ManagerComplianceException />);
  const escalate = (rule: string) => {
    press(rule);
    press('Escalate lên HR');
  };
  escalate('Vượt 4h OT/ngày');
  wait(1000);
  escalate('Vượt 40h OT/tháng');
  expect(screen.getAllByText('Đã gửi HR')).toHaveLength(1);
  // Now 3400 ms after the first toast and 2400 ms after the second. The toast is gone 2600 ms
  // after the second, so the time runs from the latest one.
  wait(2400);
  expect(screen.getByText('Đã escalate lên HR Admin')).toBeTruthy();
  wait(200);
  expect(screen.queryByText('Đã escalate lên HR Admin')).toBeNull();
});

test('a second toast is hidden by the first one’s timer', () => {
  render(<ManagerNvDetail />);
  fireEvent.press(screen.getByLabelText('Mở hồ sơ đầy đủ'));
  wait(1000);
  press('Lịch cá nhân');
  expect(screen.getByText('Đang mở lịch cá nhân NV...')).toBeTruthy();
  // Now 2200 ms after the first toast, but only 1200 ms after the second, which is hidden all the
  // same.
  wait(1200);
  expect(screen.queryByText('Đang mở lịch cá nhân NV...')).toBeNull();
});

test('an empty list of requests says that all are processed', () => {
  render(<ManagerMyRequests requests={[]} />);
  expect(screen.getByText('Tất cả đã xử lý')).toBeTruthy();
  expect(screen.getByText('Không có đơn nào')).toBeTruthy();
});
