/*
 * Checks that a button with a `confirm` question runs its action only through the dialog's second
 * button.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { Alert } from 'react-native';
import { HrmActionBar } from '@/components/hrm';

test('an action that asks first doesn’t run before it is confirmed', () => {
  // The mock shows no dialog, so the test takes the buttons from the recorded call and presses
  // them by hand.
  const alert = jest.spyOn(Alert, 'alert').mockImplementation(() => {});
  const cancel = jest.fn();
  const confirm = { title: 'Huỷ đơn?', message: 'Không thể hoàn tác.' };
  render(<HrmActionBar primary={{ label: 'Huỷ đơn', tone: 'danger', onPress: cancel, confirm }} />);
  fireEvent.press(screen.getByText('Huỷ đơn'));
  expect(cancel).not.toHaveBeenCalled();
  const [title, message, buttons] = alert.mock.lastCall!;
  expect([title, message, ...buttons!.map(({ text }) => text)]).toEqual([
    'Huỷ đơn?',
    'Không thể hoàn tác.',
    'Huỷ',
    'Đồng ý',
  ]);
  // The cancel button carries no `onPress`, hence the optional call.
  buttons![0]!.onPress?.();
  expect(cancel).not.toHaveBeenCalled();
  buttons![1]!.onPress!();
  expect(cancel).toHaveBeenCalledTimes(1);
});
