/*
 * Checks with fake timers that a choice in EnvPicker reaches the store first and that the
 * navigation back follows later, exactly once.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { router } from 'expo-router';
import { useEnvStore } from '@/stores/useEnvStore';
import { EnvPicker } from './EnvPicker';

// canGoBack must return true here, or the picker would skip the back call that the test counts.
jest.mock('expo-router', () => ({ router: { canGoBack: () => true, back: jest.fn() } }));

test('choosing an environment applies it at once, and goes back after the sheet has closed', async () => {
  jest.useFakeTimers();
  render(<EnvPicker />);
  expect(screen.getByRole('menuitem', { selected: true })).toHaveTextContent('Development');
  await act(async () => fireEvent.press(screen.getByText('Production')));
  expect(useEnvStore.getState().env).toBe('PRODUCTION');
  // Stays below the picker's own delay of 200 ms, which starts when the sheet reports its closing.
  act(() => jest.advanceTimersByTime(150));
  expect(router.back).not.toHaveBeenCalled();
  act(() => jest.advanceTimersByTime(1000));
  expect(router.back).toHaveBeenCalledTimes(1);
});
