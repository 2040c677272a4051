/*
 * Tests the date sheet and the range field with the platform's dialog replaced by a mock. Each
 * call of the mock leaves a promise pending; a test reads the arguments of that call, settles the
 * promise through `end` with a day or null, and then checks what reached the callbacks.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { HrmDateRangeField, HrmDateTimePickerSheet } from '@/components/hrm';
import { pickDate } from '@/platform/pickDate';

jest.mock('@/platform/pickDate', () => ({ pickDate: jest.fn() }));

let answer: (picked: Date | null) => void;
const dialog = jest.mocked(pickDate);
/**
 * The async `act` lets the code that awaits the dialog, and the state it sets, finish before the
 * next check.
 */
const end = (picked: Date | null) => act(async () => answer(picked));
const day = (date: number) => new Date(2026, 2, date);

beforeEach(() => {
  dialog.mockReset();
  // A new call replaces `answer`, so `end` settles the dialog that was opened last.
  dialog.mockImplementation(() => new Promise((resolve) => (answer = resolve)));
});

test('a screen can ask for a day and then, in onConfirm, for a time', async () => {
  const calls: unknown[] = [];
  function Screen() {
    const [mode, setMode] = useState<'date' | 'time' | null>('date');
    return (
      <HrmDateTimePickerSheet
        visible={mode !== null}
        mode={mode ?? 'date'}
        value={day(1)}
        onClose={() => {
          calls.push('closed');
          setMode(null);
        }}
        onConfirm={(picked) => {
          calls.push(picked);
          // `onClose` has already asked for null, but this closure still sees 'date', and the
          // later `setMode` wins: the sheet stays visible and changes to a time.
          if (mode === 'date') setMode('time');
        }}
      />
    );
  }
  render(<Screen />);
  await end(day(5));
  expect(dialog.mock.calls.map(([{ mode }]) => mode)).toEqual(['date', 'time']);
  await end(null);
  expect(calls).toEqual(['closed', day(5), 'closed']);
  expect(dialog).toHaveBeenCalledTimes(2);
});

test('the end of a range can’t be before its start', async () => {
  const onChange = jest.fn();
  render(<HrmDateRangeField testID="leave" from={day(5)} to={null} minimumDate={day(1)} onChange={onChange} />);
  fireEvent.press(screen.getByTestId('leave-to'));
  // Without an end, the dialog starts at the 5th, and the range's start replaces the 1st as the
  // minimum.
  expect(dialog).toHaveBeenCalledWith(expect.objectContaining({ value: day(5), minimumDate: day(5) }));
  await end(day(7));
  expect(onChange).toHaveBeenLastCalledWith({ from: day(5), to: day(7) });
  fireEvent.press(screen.getByTestId('leave-from'));
  expect(dialog).toHaveBeenLastCalledWith(expect.objectContaining({ minimumDate: day(1) }));
  // The mocked `onChange` changes no props, so `to` is still null here and the 9th becomes both
  // ends.
  await end(day(9));
  expect(onChange).toHaveBeenLastCalledWith({ from: day(9), to: day(9) });
});
