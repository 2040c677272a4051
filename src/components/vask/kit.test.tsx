/*
 * Exercises the kit through its public index: task rows, chips, the collapsible section, the
 * reminder hook, the outcome inputs and the evidence list. Elements are found by testID, label or
 * visible Vietnamese text, so a changed wording or ID fails here. The measurement tests play the
 * parent's part: they rerender with new `recordedValue` and `isPending` props in the order in
 * which a save and a colleague's change would bring them, and the result depends on that order.
 */
import { act, fireEvent, render, renderHook, screen, within } from '@testing-library/react-native';
import {
  CheckboxOutcomeInput,
  EvidenceViewer,
  MeasurementOutcomeInput,
  useNoResultReminder,
  VaskChipBar,
  VaskFilterChips,
  VaskMoreInfo,
  VaskTaskRow,
} from '@/components/vask';
import type { VaskEvidence } from '@/utils/vask/taskRecords';
import { vaskTask } from '../../../test/vaskTask';

const press = (id: string) => fireEvent.press(screen.getByTestId(id));

test('a task row isn’t a button by its role, and pressing a link in it doesn’t open the task', () => {
  // `open` belongs to the whole row and the other two to its actions. The final count of one call
  // to `open` also proves that neither action press before it, enabled or disabled, reached the
  // row.
  const [open, assign, back] = [jest.fn(), jest.fn(), jest.fn()];
  const actions = [
    { label: 'Giao', onPress: assign },
    { label: 'Trả lại', onPress: back, disabled: true },
  ];
  render(<VaskTaskRow task={vaskTask({ important: true })} onPress={open} actions={actions} testID="row" />);
  expect(screen.getByTestId('row').props.accessibilityRole).toBeUndefined();
  expect(screen.getByLabelText('Quan trọng')).toBe(screen.getByTestId('row-important'));
  // Ages end in "trước", as in "2 giờ trước", so this row must show none.
  expect(screen.queryByText(/trước$/)).toBeNull();
  press('row-action');
  expect([open, assign].map((done) => done.mock.calls.length)).toEqual([0, 1]);
  press('row-action-1');
  expect(back).not.toHaveBeenCalled();
  press('row');
  expect(open).toHaveBeenCalledTimes(1);
});

test('filter chips count up to 99, and an empty one disappears unless it is chosen', () => {
  // "late" and "mine" both have a count of 0 and `hideWhenEmpty`. They differ only in that "mine"
  // is the active key, which must keep it visible so that the user can see the filter in force.
  const items = [
    { key: 'all', label: 'Tất cả', count: 100 },
    { key: 'late', label: 'Quá hạn', count: 0, hideWhenEmpty: true },
    { key: 'mine', label: 'Của tôi', count: 0, hideWhenEmpty: true },
  ];
  const choose = jest.fn();
  render(<VaskFilterChips items={items} activeKey="mine" onChange={choose} testIDPrefix="f" />);
  expect(within(screen.getByTestId('f-all')).getByText('99+')).toBeTruthy();
  expect(screen.queryByTestId('f-late')).toBeNull();
  expect(screen.getByTestId('f-mine')).toBeSelected();
  // Pressing the chip that is already chosen still reports its key; the caller decides what that
  // means.
  press('f-mine');
  expect(choose).toHaveBeenCalledWith('mine');
});

test('link chips show the full number, and without chips there is no bar', () => {
  // A badge of 150 is above the limit at which filter chips switch to "99+", so it shows that link
  // chips don't share that limit.
  const chip = {
    key: 'a',
    label: 'Sổ kết ca',
    icon: 'solar:document-text-bold-duotone',
    badge: 150,
    onPress: jest.fn(),
  };
  render(<VaskChipBar chips={[chip]} />);
  expect(screen.getByText('150')).toBeTruthy();
  screen.rerender(<VaskChipBar chips={[]} />);
  expect(screen.toJSON()).toBeNull();
});

test('VaskMoreInfo also shows a count of 0, and after mounting opens only by a press on its header', () => {
  render(<VaskMoreInfo count={0} testID="more" />);
  expect(screen.getByText('Thông tin thêm · 0')).toBeTruthy();
  // The rerender keeps the mounted instance, so `defaultOpen` arrives too late to matter: it sets
  // the first state only.
  screen.rerender(<VaskMoreInfo defaultOpen testID="more" />);
  expect(screen.getByTestId('more')).toBeCollapsed();
  press('more');
  expect(screen.getByTestId('more')).toBeExpanded();
});

test('the reminder comes by itself after 15 minutes without a result', () => {
  // The clock starts at the moment of assignment, so the reminder is due at exactly 900,000 ms.
  // The first step stops at 899,000 ms, and the second lands on the limit, which already counts as
  // reached.
  jest.useFakeTimers({ now: Date.parse('2026-06-15T10:00:00+07:00') });
  const task = vaskTask({ assignedAt: '2026-06-15T10:00:00+07:00' });
  const { result, rerender } = renderHook(({ isMine }: { isMine: boolean }) => useNoResultReminder(task, { isMine }), {
    initialProps: { isMine: true },
  });
  act(() => jest.advanceTimersByTime(15 * 60_000 - 1000));
  expect(result.current).toBe(false);
  act(() => jest.advanceTimersByTime(1000));
  expect(result.current).toBe(true);
  rerender({ isMine: false });
  expect(result.current).toBe(false);
  // The hook passes a new subscribe function on each render, so it subscribes again each time.
  // Neither a time that has passed nor an undefined one may start another timer, and the old one
  // must be gone.
  expect(jest.getTimerCount()).toBe(0);
  // Fake timers would otherwise stay on for the tests below.
  jest.useRealTimers();
});

test('a measurement is judged only after it is recorded, then also while it is changed', () => {
  const record = jest.fn();
  render(
    <MeasurementOutcomeInput
      editable
      acceptableRange={{ min: 2, max: 8, unit: '°C' }}
      onRecord={record}
      testIDPrefix="m"
    />,
  );
  const type = (text: string) => fireEvent.changeText(screen.getByTestId('m-input'), text);
  // A decimal comma is refused with a message, whereas 12.5 with spaces around it is accepted. The
  // single recorded call further down proves that the refused text never reached `onRecord`.
  type('12,5');
  press('m-submit');
  expect(screen.getByText('Nhập một số')).toBeTruthy();
  type(' 12.5 ');
  // The pattern matches both verdicts, inside and outside the range: a valid number gets neither
  // until it has been recorded.
  expect(screen.queryByText(/vùng đạt$/i)).toBeNull();
  press('m-submit');
  expect(record.mock.calls).toEqual([[12.5]]);
  expect(screen.getByText('Ngoài vùng đạt')).toBeTruthy();
  // The upper limit belongs to the range: 8 passes with a `max` of 8. No second press is needed,
  // since the verdict now follows the typing.
  type('8');
  expect(screen.getByText('Trong vùng đạt')).toBeTruthy();
  type('');
  expect(screen.queryByText('Trong vùng đạt')).toBeNull();
});

test('a colleague’s measurement replaces the last recorded one, but not what is being typed', () => {
  const input = (recordedValue?: number) => (
    <MeasurementOutcomeInput
      editable
      acceptableRange={{ max: 8 }}
      recordedValue={recordedValue}
      onRecord={jest.fn()}
      testIDPrefix="m"
    />
  );
  const { rerender } = render(input());
  const field = () => screen.getByTestId('m-input');
  fireEvent.changeText(field(), '3');
  press('m-submit');
  // The parent hands back the user's own 3, which settles the entry. Only then is 12 a colleague's
  // number that may replace the text; the 5 further down comes while "1" is still unrecorded, so
  // it must not.
  rerender(input(3));
  rerender(input(12));
  expect(field().props.value).toBe('12');
  expect(screen.getByText('Ngoài vùng đạt')).toBeTruthy();
  fireEvent.changeText(field(), '1');
  rerender(input(5));
  expect(field().props.value).toBe('1');
});

test('a measurement that is refused stays in the field, so that the next press doesn’t record the earlier one', () => {
  const record = jest.fn();
  const input = (recordedValue: number, isPending = false) => (
    <MeasurementOutcomeInput
      editable
      recordedValue={recordedValue}
      isPending={isPending}
      onRecord={record}
      testIDPrefix="m"
    />
  );
  const { rerender } = render(input(5));
  fireEvent.changeText(screen.getByTestId('m-input'), '7');
  press('m-submit');
  // The parent shows 7 while the save is pending, then falls back to 5 with nothing pending: that
  // is how a refusal looks from here. If the field followed the props back to 5, the second press
  // would record 5 instead of 7.
  rerender(input(7, true));
  rerender(input(5));
  press('m-submit');
  expect(record.mock.calls).toEqual([[7], [7]]);
  // Once it has arrived, a colleague's number replaces it, even if that is the earlier one.
  rerender(input(7, true));
  // 7 without `isPending` is the sign that the save has arrived. The same return to 5 that meant a
  // refusal above now counts as a new number.
  rerender(input(7));
  rerender(input(5));
  expect(screen.getByTestId('m-input').props.value).toBe('5');
});

test('a locked checkbox item without a result says so', () => {
  render(<CheckboxOutcomeInput editable={false} onRecord={jest.fn()} testIDPrefix="c" />);
  expect(within(screen.getByTestId('c-locked')).getByText('Chưa ghi')).toBeTruthy();
});

test('shows photos, blocked evidence, measurements, and one mark for all late evidence', () => {
  const evidence = (id: string, changed: Partial<VaskEvidence>): VaskEvidence => ({
    id,
    checklistItemId: 'item-1',
    type: 'photo',
    submittedBy: { id: 'emp-lan', fullName: 'Lan' },
    actedAt: '2026-06-15T15:00:00+07:00',
    ...changed,
  });
  const items = [
    evidence('1', { url: 'https://photos/1', sendStatus: 'pending_sync', submittedLate: true }),
    evidence('2', { url: 'https://photos/2', urlBlocked: true, submittedLate: true }),
    evidence('3', { type: 'measurement', value: 0, urlBlocked: true }),
    evidence('4', { type: 'measurement' }),
    evidence('5', { type: 'video', url: 'https://videos/5', isCorrection: true, correctionReason: 'Ảnh mờ' }),
    evidence('6', {}),
  ];
  render(<EvidenceViewer items={items} unit="°C" />);
  expect(within(screen.getByTestId('EvidenceViewer#photo-1')).getByText('Chưa gửi')).toBeTruthy();
  expect(screen.queryByTestId('EvidenceViewer#photo-2')).toBeNull();
  // Items 2 and 3 are the blocked ones. The blocked measurement still shows its value below, while
  // the blocked photo isn't rendered at all.
  expect(screen.getAllByText('Bạn không có quyền xem bằng chứng này')).toHaveLength(2);
  // A value of 0 is a real reading and must not be treated as missing; the dash for a missing
  // value comes without the unit. Comparing `children` with a string also requires each line to be
  // one single text.
  expect(screen.getAllByText(/^Số đo: /).map((line) => line.props.children)).toEqual(['Số đo: 0 °C', 'Số đo: —']);
  // Items 1 and 2 are both late, yet the mark appears once for the list.
  expect(screen.getAllByText('Nộp muộn')).toHaveLength(1);
  expect(screen.getByText('Lý do: Ảnh mờ')).toBeTruthy();
  press('EvidenceViewer#photo-1');
  fireEvent.press(screen.getByLabelText('Đóng ảnh'));
  expect(screen.queryByLabelText('Đóng ảnh')).toBeNull();
  screen.rerender(<EvidenceViewer items={[]} />);
  expect(screen.getByText('Chưa có ảnh/video bằng chứng.')).toBeTruthy();
});
