/*
 * Checks the border of the input's box before, during and after focus, and which container styles
 * take effect.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { VMAuthInput } from './VMAuthInput';

test('the border colour shows the focus, and containerStyle can’t override it', () => {
  render(<VMAuthInput testID="phone" containerStyle={{ height: 20, borderColor: 'red', marginTop: 9 }} />);
  const input = screen.getByTestId('phone');
  // The box is two parents above the input. Its own height and border colour win over 20 and red,
  // while marginTop passes, as the box sets none.
  expect(input.parent?.parent).toHaveStyle({ height: 48, borderColor: '#B3B5BC', marginTop: 9 });
  fireEvent(input, 'focus');
  expect(input.parent?.parent).toHaveStyle({ borderColor: '#00A0AC' });
  fireEvent(input, 'blur');
  expect(input.parent?.parent).toHaveStyle({ borderColor: '#B3B5BC' });
});
