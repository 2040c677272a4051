/*
 * Tests the day view as a whole, with the real hook and rules beneath it and with navigation,
 * screen focus and the shift's details mocked. `rows` holds five people, each in a different
 * situation, and `props` sets the clock, so that a test moves time or the day by rerendering with
 * other props. They check what redraws, what a choice in the chart filters, what changes after
 * midnight, and which state outlives a change of day.
 */
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { redrawsDuring } from '../../../../../test/redraws';
import { DAY, instant, scheduled, testShift } from '../../coverage/testShifts';
import type { Shift } from '../../shifts/shiftsApi';
import { TeamDayView } from './TeamDayView';

/**
 * Jest hoists `jest.mock` above the imports and lets a factory refer to outer variables if their
 * names begin with "mock". The arrow function in the factory reads this one only when called, by
 * which time it is set.
 */
const mockOpen = jest.fn<void, [string]>();
jest.mock('@/components/layout/navigation', () => ({ goHrm: (address: string) => mockOpen(address) }));
// The side panel is visible only while its screen is in front, so the tests need this to be true.
jest.mock('@/hooks/useScreenFocused', () => ({ useScreenFocused: () => true }));
// Rendered only in the side panel of a wide screen, where it would send requests.
jest.mock('../shift/ShiftAttendanceBody', () => ({ ShiftAttendanceBody: () => null }));

/**
 * One id serves as employee and shift id, which makes a row's test id predictable: "team-day-late"
 * for the first person.
 */
const person = (id: string, employeeName: string, shift: Shift) => {
  const entry = scheduled({ ...shift, id }, { employeeId: id, employeeName });
  return { ...entry.row, cells: [{ date: DAY, shifts: [entry.shift] }] };
};
/**
 * At 09:00, the first has missed the start, the second is at work, the third has finished, the
 * fourth isn't due yet. The fifth has a cancelled shift and counts as having none.
 */
const rows = [
  person('late', 'Trần Văn An', testShift('08:00-17:00')),
  person('here', 'Lê Thị Bình', testShift('08:00-17:00', { in: '07:55' })),
  person('done', 'Vũ Hà', testShift('06:00-08:00', { in: '05:55', out: '08:01' })),
  person('soon', 'Đỗ Chi', testShift('14:00-22:00')),
  person('free', 'Hồ Dung', testShift('08:00-17:00', {}, { state: 'cancelled' })),
];

type Props = ComponentProps<typeof TeamDayView>;
/**
 * By default the day shown is today, on a narrow screen and without a filter. Each call makes new
 * callbacks, as a rerendering parent may.
 */
const props = (time: string, more: Partial<Props> = {}): Props => ({
  rows,
  dateIso: DAY,
  todayIso: DAY,
  nowMs: Date.parse(instant(time)),
  onShiftDay: jest.fn(),
  onToday: jest.fn(),
  filter: 'all',
  onFilterChange: jest.fn(),
  wide: false,
  isLoading: false,
  isError: false,
  hasFailed: false,
  error: null,
  onRetry: jest.fn(),
  onPull: jest.fn(),
  refreshing: false,
  ...more,
});

/** Waits for all rows: a list renders the visible ones first. */
const everybody = () =>
  waitFor(() => {
    // Hồ Dung isn't awaited: without a valid shift he has no row, just a mention below the list.
    for (const name of ['Trần Văn An', 'Lê Thị Bình', 'Vũ Hà', 'Đỗ Chi']) expect(screen.getByText(name)).toBeTruthy();
  });

// From 09:00 to 09:01, the delay of the person due at 08:00 grows from 60 to 61 minutes, and no
// other row's text changes. The callbacks are new as well, so this also shows that they alone
// don't redraw a row.
test.each([false, true])('a minute later only the row whose text has changed rerenders (wide: %s)', async (wide) => {
  render(<TeamDayView {...props('09:00', { wide })} />);
  await everybody();
  const tick = await redrawsDuring(() => screen.rerender(<TeamDayView {...props('09:01', { wide })} />));
  // Each row has one avatar.
  expect(tick.HrmAvatarInitials).toBe(1);
  expect(screen.getByText('quá 1g01′')).toBeTruthy();
});

test('choosing a half hour filters the list, and another day shows everybody again', async () => {
  const { rerender } = render(<TeamDayView {...props('09:00')} />);
  await everybody();
  expect(screen.getByText('Có mặt 2 · Chưa vào ca 1 · Chưa tới giờ 1')).toBeTruthy();
  expect(screen.getByText('Không có ca ngày này: Dung')).toBeTruthy();
  const plot = screen.getByTestId('coverage-plot');
  // The test renderer computes no layout, so the plot must be told its width before a touch can be
  // turned into a half hour.
  fireEvent(plot, 'layout', { nativeEvent: { layout: { width: 160 } } });
  // The chart spans 06:00 to 22:00, so each half hour is 5 wide.
  fireEvent(plot, 'responderGrant', { nativeEvent: { locationX: 2 } });
  // Only Vũ Hà, in at 05:55, is there this early. Trần Văn An is due at 08:00 and drops out of the
  // list.
  expect(await screen.findByText('Lúc 06:00–06:30: 1 người có mặt')).toBeTruthy();
  await waitFor(() => expect(screen.queryByText('Trần Văn An')).toBeNull());
  expect(screen.getByText('Vũ Hà')).toBeTruthy();

  // Now the shown day is yesterday. Going through an empty day first proves that the chart's
  // selection is dropped and doesn't return with the old date. Of four people with a shift, two
  // came, and Lê Thị Bình never checked out.
  const before = props('09:00', { todayIso: '2024-05-02', nowMs: Date.parse(instant('+1 09:00')), filter: 'chua' });
  rerender(<TeamDayView {...before} dateIso="2024-04-30" rows={[]} />);
  expect(screen.getByText('Chưa có ca')).toBeTruthy();
  rerender(<TeamDayView {...before} />);
  await everybody();
  // That day has no "chua", so everybody is shown.
  expect(screen.getByText('Có mặt 2/4 · Vắng 2 · Đi muộn 0 · Thiếu chấm ra 1')).toBeTruthy();
  expect(screen.getByText('Trần Văn An')).toBeTruthy();

  fireEvent.press(screen.getByTestId('team-day-late'));
  expect(mockOpen).toHaveBeenCalledWith(
    `/(screens)/hrm/reports/shift/late?employeeId=late&date=${DAY}&fullName=Tr%E1%BA%A7n%20V%C4%83n%20An`,
  );
});

// The shown day stays the same while today is already the next one. At 02:00 the night shift is
// still running; at 06:00, its very end, the missing check-outs rise from one to two and the
// headline takes the form for a finished day.
test('after midnight, a person still on yesterday’s night shift isn’t missing a check-out yet', async () => {
  const night = [...rows, person('night', 'Ngô Yến', testShift('22:00-06:00', { in: '21:55' }))];
  const at = (time: string) => props(time, { rows: night, todayIso: '2024-05-02' });
  const { rerender } = render(<TeamDayView {...at('+1 02:00')} />);
  expect(await screen.findByText('Có mặt 3 · Vắng 2')).toBeTruthy();
  expect(screen.getAllByText('Đang làm')).toHaveLength(2);
  rerender(<TeamDayView {...at('+1 06:00')} />);
  expect(await screen.findByText('Có mặt 3/5 · Vắng 2 · Đi muộn 0 · Thiếu chấm ra 2')).toBeTruthy();
});

// The two states are treated differently on purpose: the open row belongs to one day, while the
// open list of shifts is a way of viewing any day. The middle render, with another date, is what
// resets the row.
test('another day closes the opened shift for good, but leaves the list of shifts in the chart open', async () => {
  const today = props('09:00', { wide: true });
  const { rerender } = render(<TeamDayView {...today} />);
  await everybody();
  fireEvent.press(screen.getByText('Xem'));
  // Matches the accessibility label of a table row, which exists only in the wide layout.
  fireEvent.press(screen.getByLabelText(/^Trần Văn An.*Mở chi tiết ca$/));
  expect(screen.getByText('Chi tiết ca')).toBeTruthy();
  rerender(<TeamDayView {...today} dateIso="2024-04-30" isLoading />);
  rerender(<TeamDayView {...today} />);
  await everybody();
  expect(screen.queryByText('Chi tiết ca')).toBeNull();
  expect(screen.getByText('Thu gọn')).toBeTruthy();
});
