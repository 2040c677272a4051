/*
 * Checks how a text field layers its styles and props: focus styling on top of the caller's, and
 * the caller's props over the presets.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { CInput } from '@/components/CInput';

test('focusStyle applies from focus to blur, and the caller’s onFocus and onBlur are called', () => {
  const onFocus = jest.fn();
  const onBlur = jest.fn();
  render(
    <CInput
      testID="input"
      style={{ borderColor: 'gray' }}
      focusStyle={{ borderColor: 'red' }}
      {...{ onFocus, onBlur }}
    />,
  );
  const input = screen.getByTestId('input');
  fireEvent(input, 'focus');
  expect(input).toHaveStyle({ borderColor: 'red' });
  fireEvent(input, 'blur');
  // Blur drops `focusStyle`, so the caller's own style shows again.
  expect(input).toHaveStyle({ borderColor: 'gray' });
  expect([onFocus.mock.calls.length, onBlur.mock.calls.length]).toEqual([1, 1]);
});

test('a single-line input is as high as its text, and props override the presets', () => {
  render(<CInput testID="input" autoCapitalize="characters" />);
  // Medium text is 16 high and the field's default line factor is 1.3, which gives 20.8.
  expect(screen.getByTestId('input')).toHaveStyle({ height: 20.8 });
  expect(screen.getByTestId('input')).toHaveProp('autoCapitalize', 'characters');
  // A multiline field gets no fixed height, so it can grow with its text.
  screen.rerender(<CInput testID="input" multiline />);
  expect(screen.getByTestId('input')).not.toHaveStyle({ height: 20.8 });
});
