/*
 * Checks that an outline button, whether loading or disabled, swallows presses while keeping its
 * border and medium height.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { CButton } from '@/components/CButton';

test.each([{ loading: true }, { disabled: true }])('a button with %p ignores taps and keeps its border', (state) => {
  const onPress = jest.fn();
  render(<CButton testID="button" title="Gửi" variant="outline" onPress={onPress} {...state} />);
  const button = screen.getByTestId('button');
  fireEvent.press(button);
  expect(onPress).not.toHaveBeenCalled();
  expect(button).toHaveStyle({ borderColor: '#F9660C', backgroundColor: '#ECECEE', opacity: 0.6, height: 48 });
  // While loading, the spinner replaces the title, so the query gives null; a merely disabled
  // button still shows it.
  expect(screen.queryByText('Gửi')).toEqual(state.loading ? null : expect.anything());
});
