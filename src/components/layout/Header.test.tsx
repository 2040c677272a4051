/*
 * Checks when the header offers its back button, by rendering one header again and again with
 * other props against a mocked router.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { router } from 'expo-router';
import { CText } from '@/components/CText';
import { Header } from './Header';

jest.mock('expo-router', () => ({ router: { canGoBack: jest.fn(() => true), back: jest.fn() } }));
jest.mock('react-native-safe-area-context', () => ({ useSafeAreaInsets: () => ({ top: 24 }) }));

const back = () => screen.queryByLabelText('Quay lại');

test('shows a back button if there is a title, a screen to go back to and no leftComponent', () => {
  // The router could go back here, but without a title or component the header leaves out its
  // whole row.
  render(<Header />);
  expect(back()).toBeNull();
  screen.rerender(<Header title="Đơn hàng" />);
  fireEvent.press(back()!);
  expect(router.back).toHaveBeenCalledTimes(1);
  screen.rerender(<Header title="Đơn hàng" canGoBack={false} />);
  expect(back()).toBeNull();
  screen.rerender(<Header title="Đơn hàng" leftComponent={<CText>Menu</CText>} />);
  expect(back()).toBeNull();
  // From here on only the router's answer differs: the same props showed the button above.
  jest.mocked(router.canGoBack).mockReturnValue(false);
  screen.rerender(<Header title="Đơn hàng" />);
  expect(back()).toBeNull();
});
