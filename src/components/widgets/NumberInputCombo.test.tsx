/*
 * Drives the stepper through presses, typing and blur, and compares what it reports with what its
 * field shows. Most tests use a small parent that passes each reported number back as `value`; one
 * leaves that out to control the value by rerendering.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { type ComponentProps, useState } from 'react';
import NumberInputCombo from './NumberInputCombo';

// Jest hoists this above the imports, so the component already reads the mocked locale, with its
// decimal comma.
jest.mock('@/platform/device', () => ({ getLocale: () => 'vi_VN' }));

const reported = jest.fn();
beforeEach(() => reported.mockClear());

type Props = Partial<ComponentProps<typeof NumberInputCombo>>;

/**
 * The state comes after the spread props and wins over them, while `initValue` can be overridden.
 */
function Stepper({ value: first = 1, ...props }: Props) {
  const [value, setValue] = useState(first);
  const onValueChange = (next: number) => {
    reported(next);
    setValue(next);
  };
  return <NumberInputCombo initValue={1} {...props} value={value} onValueChange={onValueChange} />;
}

/**
 * Looks the field up afresh each time, since the component can replace its input after a blur.
 */
const field = () => screen.getByLabelText('Số lượng');
const shown = () => field().props.value;
const type = (text: string) => fireEvent.changeText(field(), text);
const press = (label: string) => fireEvent.press(screen.getByLabelText(label));
const last = () => reported.mock.lastCall?.[0];

// In floating point 1.2 - 1 is 0.19999999999999996, so the exact 0.2 shows that the result is
// rounded. The next press would give -0.8 and stops at 0.
test('minus and plus change decimal numbers without rounding errors', () => {
  render(<Stepper value={1.2} min={0} canDecimal />);
  press('Giảm');
  expect(last()).toBe(0.2);
  expect(shown()).toBe('0,2');
  press('Giảm');
  expect(last()).toBe(0);
  type('2,01');
  expect(last()).toBe(2.01);
  press('Tăng');
  expect(last()).toBe(3.01);
});

test('a press or entry beyond a bound reports the bound', () => {
  render(<Stepper />);
  press('Giảm');
  // The default minimum is the step, 1. The press computes 0 and still reports 1, although the
  // value doesn't change.
  expect(reported.mock.calls).toEqual([[1]]);
  type('1000');
  expect(last()).toBe(999);
  expect(shown()).toBe('999');
  press('Tăng');
  expect(last()).toBe(999);
});

test('a decimal number is typed digit by digit', () => {
  render(<Stepper value={1.5} min={0} canDecimal />);
  // Each pair is the whole text entered and the text then shown. A dot becomes the local comma; a
  // third decimal and a second comma are dropped.
  const steps = [
    ['1.', '1,'],
    ['1,0', '1,0'],
    ['1,05', '1,05'],
    ['1,055', '1,05'],
    ['1,05,', '1,05'],
  ];
  for (const [typed, text] of steps) {
    type(typed!);
    expect(shown()).toBe(text);
  }
  expect(last()).toBe(1.05);
});

// In the first case the number stays 2, so the field has to refill without a change of `value`.
test.each([
  ['it shows the initial value again', 2, 2, '2'],
  ['the initial value replaces the last number', 5, 2, '2'],
])('when an emptied field is left, %s', (_, value, initValue, text) => {
  render(<Stepper value={value} initValue={initValue} />);
  fireEvent(field(), 'focus');
  type('');
  expect(shown()).toBe('');
  expect(reported).not.toHaveBeenCalled();
  fireEvent(field(), 'blur');
  expect(last()).toBe(initValue);
  expect(shown()).toBe(text);
});

// This parent ignores the reports. Going back to 5 proves that the emptied text was discarded at
// 6, not merely hidden.
test('a new value from the caller replaces an unfinished text', () => {
  render(<NumberInputCombo value={5} initValue={1} onValueChange={reported} />);
  type('');
  screen.rerender(<NumberInputCombo value={6} initValue={1} onValueChange={reported} />);
  expect(shown()).toBe('6');
  screen.rerender(<NumberInputCombo value={5} initValue={1} onValueChange={reported} />);
  expect(shown()).toBe('5');
});

test('disabled, it ignores presses and can’t be edited', () => {
  render(<Stepper disabled />);
  press('Tăng');
  act(() => {});
  expect(reported).not.toHaveBeenCalled();
  expect(field().props.editable).toBe(false);
});
