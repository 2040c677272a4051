/*
 * Checks that the start screen, when a link opens it over another screen, goes back to that
 * screen.
 */
import { act } from '@testing-library/react-native';
import { router } from 'expo-router';
import { renderRouter } from 'expo-router/testing-library';
import { StartScreen } from './StartScreen';

test.each(['/', '/khong-co'])('a link to %s keeps the running app on its current screen', (address) => {
  // The home route renders nothing, since only the path is compared.
  const app = renderRouter(
    { index: StartScreen, '+not-found': StartScreen, home: () => null },
    { initialUrl: '/home' },
  );
  act(() => router.navigate(address));
  act(() => jest.runOnlyPendingTimers());
  expect(app.getPathname()).toBe('/home');
});
