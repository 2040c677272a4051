/*
 * Drives the cancel dialog through its visible texts, as a user would, and checks when it reports
 * a reason and when it only shows a message. The mocks are shared by the tests and cleared before
 * each one, so call counts start from zero.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { showToast } from '@/platform/toast';
import { ProcessProductCancelReasonModal } from './ProcessProductCancelReasonModal';

jest.mock('@/platform/toast', () => ({ showToast: jest.fn() }));

const onClose = jest.fn();
const onConfirm = jest.fn();
const dialog = (visible = true) => (
  <ProcessProductCancelReasonModal visible={visible} productName="Lẩu Thái" onClose={onClose} onConfirm={onConfirm} />
);
const press = (text: string) => fireEvent.press(screen.getByText(text));
const confirm = () => press('Xác nhận');
const field = () => screen.getByPlaceholderText('Nhập nguyên nhân');

beforeEach(() => jest.clearAllMocks());

test('a dish isn’t cancelled without a reason, and a typed reason is sent unchanged', () => {
  render(dialog());
  confirm();
  press('Nguyên nhân khác');
  // Spaces alone count as no text, so this confirmation gets the second message, while the one
  // before any choice got the first.
  fireEvent.changeText(field(), '  ');
  confirm();
  expect(jest.mocked(showToast).mock.calls.map(([{ message }]) => message)).toEqual([
    'Vui lòng chọn lí do',
    'Vui lòng nhập lý do khác',
  ]);
  expect(onClose).not.toHaveBeenCalled();
  // The surrounding spaces must arrive in `onConfirm` as typed: blanks matter for the check, but
  // the text isn't trimmed.
  fireEvent.changeText(field(), ' rơi đĩa ');
  confirm();
  expect(onConfirm.mock.calls).toEqual([[' rơi đĩa ']]);
  expect(onClose).toHaveBeenCalledTimes(1);
});

test('choosing another reason clears the typed text, and reopening the dialog clears the choice', () => {
  const { rerender } = render(dialog());
  press('Nguyên nhân khác');
  fireEvent.changeText(field(), 'rơi đĩa');
  press('Khách đổi ý');
  press('Nguyên nhân khác');
  expect(field().props.value).toBe('');
  press('Khách đổi ý');
  // Hides and shows the same mounted component, so a kept choice would survive here unless the
  // dialog resets it. The confirmation below then finds nothing selected.
  rerender(dialog(false));
  rerender(dialog());
  confirm();
  expect(onConfirm).not.toHaveBeenCalled();
});
