/*
 * Checks the modal from the outside: what it says about a typed reason, and what it passes to
 * `onSubmit`, if anything. The helpers below type into the field and press the confirm button by
 * their test IDs. Further tests cover the quick reasons and what is left in the field when the
 * modal opens again.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { DecisionReasonModal } from './DecisionReasonModal';

type Props = Partial<ComponentProps<typeof DecisionReasonModal>>;

const onSubmit = jest.fn();
/**
 * The case's props are spread last, so they can override the defaults before them, `visible`
 * included.
 */
const modal = (props: Props) => <DecisionReasonModal visible onSubmit={onSubmit} onClose={() => {}} {...props} />;
const input = () => screen.getByTestId('DecisionReasonModal#input');
const type = (text: string) => fireEvent.changeText(input(), text);
const confirm = () => fireEvent.press(screen.getByTestId('DecisionReasonModal#confirm'));

// The mock is shared by the tests, and the table compares its whole list of calls.
beforeEach(() => onSubmit.mockClear());

/**
 * The message that asks for more characters. It counts the trimmed text: 'Bận' has 3, so 10 - 3 =
 * 7 are missing.
 */
const missing = (count: number, min = 10) => `Cần nhập thêm ${count} ký tự (tối thiểu ${min})`;

// The columns are the rule, the props, the typed text, the line expected under the field and the
// reason sent. Null means that `onSubmit` isn't called, whereas '' means that it is called with an
// empty text. With spaces only, the line asks for 10 characters and yet the optional reason can be
// sent.
test.each<[string, Props, string, string, string | null]>([
  ['an optional reason may be left out', {}, '', '0/1000 ký tự', ''],
  ['an optional reason that is too short is not sent', {}, 'Bận', missing(7), null],
  ['an optional reason of spaces only is sent as an empty text', {}, '   ', missing(10), ''],
  ['a required reason can’t be left out', { requireReason: true }, '', '0/1000 ký tự', null],
  ['spaces around a reason don’t count towards its length', { requireReason: true }, '  123456789  ', missing(1), null],
  ['spaces around a reason are not sent', { requireReason: true }, ' 0123456789 ', '10/1000 ký tự', '0123456789'],
  [
    'a reason shorter than the caller’s minimum is not sent',
    { minLength: 20, maxLength: 30 },
    '0123456789',
    missing(10, 20),
    null,
  ],
  [
    'a reason longer than the caller’s maximum is cut',
    { maxLength: 12 },
    '0123456789abcdef',
    '12/12 ký tự',
    '0123456789ab',
  ],
  ['a decision that is being sent can’t be sent again', { submitting: true }, '0123456789', '10/1000 ký tự', null],
])('%s', (_rule, props, text, line, sent) => {
  render(modal(props));
  // changeText hands over the whole text whatever the input's maxLength is, so the case with a
  // maximum of 12 tests the modal's own cutting.
  type(text);
  expect(screen.getByText(line)).toBeTruthy();
  confirm();
  expect(onSubmit.mock.calls).toEqual(sent === null ? [] : [[sent]]);
});

// The chip is chosen by comparing texts, so one more word in the field is enough to clear it.
test('a quick reason replaces the text and stays chosen until it is changed', () => {
  render(modal({ quickReasons: ['Thiếu người trong ca'] }));
  type('Khác');
  fireEvent.press(screen.getByText('Thiếu người trong ca'));
  expect(input().props.value).toBe('Thiếu người trong ca');
  expect(screen.getByRole('radio', { checked: true })).toBeTruthy();
  type('Thiếu người trong ca tối');
  expect(screen.queryByRole('radio', { checked: true })).toBeNull();
});

// Hiding the modal must drop the typed text, and `initialReason` must count at each opening. Its
// 20 characters are more than the minimum, so it can be confirmed without typing.
test('opened again, the field is empty or has the initialReason', () => {
  render(modal({}));
  type('0123456789');
  screen.rerender(modal({ visible: false }));
  expect(screen.toJSON()).toBeNull();
  screen.rerender(modal({}));
  expect(input().props.value).toBe('');
  screen.rerender(modal({ visible: false }));
  screen.rerender(modal({ initialReason: 'Thiếu người trong ca' }));
  confirm();
  expect(onSubmit).toHaveBeenCalledWith('Thiếu người trong ca');
});
