import { fireEvent, render, screen } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { DecisionReasonModal } from './DecisionReasonModal';

type Props = Partial<ComponentProps<typeof DecisionReasonModal>>;

const onSubmit = jest.fn();
const modal = (props: Props) => <DecisionReasonModal visible onSubmit={onSubmit} onClose={() => {}} {...props} />;
const input = () => screen.getByTestId('DecisionReasonModal#input');
const type = (text: string) => fireEvent.changeText(input(), text);
const confirm = () => fireEvent.press(screen.getByTestId('DecisionReasonModal#confirm'));

beforeEach(() => onSubmit.mockClear());

const missing = (count: number, min = 10) => `Cần nhập thêm ${count} ký tự (tối thiểu ${min})`;

test.each<[string, Props, string, string, string | null]>([
  ['an optional reason may be left out', {}, '', '0/1000 ký tự', ''],
  ['an optional reason is not half a reason', {}, 'Bận', missing(7), null],
  ['blanks are no reason, so an optional one is empty', {}, '   ', missing(10), ''],
  ['a required reason is needed', { requireReason: true }, '', '0/1000 ký tự', null],
  ['blanks around it do not count', { requireReason: true }, '  123456789  ', missing(1), null],
  ['blanks around it are not sent', { requireReason: true }, ' 0123456789 ', '10/1000 ký tự', '0123456789'],
  ['the caller sets the limits', { minLength: 20, maxLength: 30 }, '0123456789', missing(10, 20), null],
  ['a longer text is cut', { maxLength: 12 }, '0123456789abcdef', '12/12 ký tự', '0123456789ab'],
  ['nothing is sent twice', { submitting: true }, '0123456789', '10/1000 ký tự', null],
])('%s', (_rule, props, text, line, sent) => {
  render(modal(props));
  type(text);
  expect(screen.getByText(line)).toBeTruthy();
  confirm();
  expect(onSubmit.mock.calls).toEqual(sent === null ? [] : [[sent]]);
});

test('a quick reason replaces the text and stays chosen until it is changed', () => {
  render(modal({ quickReasons: ['Thiếu người trong ca'] }));
  type('Khác');
  fireEvent.press(screen.getByText('Thiếu người trong ca'));
  expect(input().props.value).toBe('Thiếu người trong ca');
  expect(screen.getByRole('radio', { checked: true })).toBeTruthy();
  type('Thiếu người trong ca tối');
  expect(screen.queryByRole('radio', { checked: true })).toBeNull();
});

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
