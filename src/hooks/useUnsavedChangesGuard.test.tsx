/*
 * Runs the guard inside a real stack of two screens, with a mock in place of the question, and
 * reads the path to see whether the form was left.
 */
import { act } from '@testing-library/react-native';
import { router, Stack, useNavigation } from 'expo-router';
import { CommonActions } from 'expo-router/react-navigation';
import { renderRouter } from 'expo-router/testing-library';
import { Text } from 'react-native';
import { useUnsavedChangesGuard } from './useUnsavedChangesGuard';

const ask = jest.fn();
let app: ReturnType<typeof renderRouter>;
let navigation: { dispatch: (action: object) => void };

beforeEach(async () => {
  // Also forgets earlier calls, so that `calls[0]` belongs to the current test.
  ask.mockReset();
  app = renderRouter({
    _layout: () => <Stack />,
    index: () => <Text>Trước</Text>,
    form: function Form() {
      useUnsavedChangesGuard(true, ask);
      navigation = useNavigation();
      return <Text>Đơn</Text>;
    },
  });
  // Pushed on top of 'index', so that going back has a screen to return to.
  await act(async () => router.push('/form'));
});

test('going back calls ask first, and leaves the screen once ask’s callback is called', async () => {
  await act(async () => router.back());
  expect(app.getPathname()).toBe('/form');
  // The first argument of `ask` is the function that dispatches the stopped action again.
  await act(async () => ask.mock.calls[0][0]());
  expect(app.getPathname()).toBe('/');
});

test('a reset of the navigation, as after a sign-out, leaves without asking', async () => {
  // The guard stops this action as well, but sees the type 'RESET' and dispatches it again at
  // once.
  await act(async () => navigation.dispatch(CommonActions.reset({ index: 0, routes: [{ name: 'index' }] })));
  expect(ask).not.toHaveBeenCalled();
  expect(app.getPathname()).toBe('/');
});
