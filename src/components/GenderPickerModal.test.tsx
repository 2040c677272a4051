/*
 * Checks that pressing the row already selected still reports that gender, and that the sheet
 * closes a moment later, not during the press.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { GenderPickerModal } from './GenderPickerModal';

// The row closes the sheet from a 50 ms timer, so the test must control the clock.
beforeEach(() => jest.useFakeTimers());

test('choosing the gender that is already selected reports it again and closes the sheet', () => {
  const choice = { selectedGenderId: 2, onSelectGender: jest.fn(), onClose: jest.fn() };
  render(<GenderPickerModal visible={false} {...choice} />);
  expect(screen.toJSON()).toBeNull();
  screen.rerender(<GenderPickerModal visible {...choice} />);
  expect(screen.getByRole('menuitem', { selected: true })).toHaveTextContent('Nữ');
  fireEvent.press(screen.getByText('Nữ'));
  expect(choice.onSelectGender).toHaveBeenCalledWith({ id: 2, name: 'Nữ' });
  expect(choice.onClose).not.toHaveBeenCalled();
  // 100 ms takes the clock past that timer.
  act(() => jest.advanceTimersByTime(100));
  expect(choice.onClose).toHaveBeenCalledTimes(1);
});
