/*
 * Checks `useAppState` against a mocked `AppState` whose listeners the test calls itself,
 * recording the order in which the handlers run.
 */
import { renderHook } from '@testing-library/react-native';
import { AppState, type AppStateStatus } from 'react-native';
import { useAppState } from './useAppState';

test('going to the background and coming back call their handlers once, even if these change at every render', () => {
  const listeners = new Set<(state: AppStateStatus) => void>();
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_type, listener) => {
    listeners.add(listener);
    return { remove: () => void listeners.delete(listener) } as never;
  });
  const calls: string[] = [];
  // The handlers are new functions at every render, and `go` rerenders after each state, so a hook
  // that called them again on a rerender would add extra entries.
  const { rerender, unmount } = renderHook(() =>
    useAppState({
      onChange: (previous, next) => calls.push(`${previous} > ${next}`),
      onGoForeground: () => calls.push('foreground'),
      onGoBackground: () => calls.push('background'),
    }),
  );
  const go = (state: AppStateStatus) => {
    listeners.forEach((listener) => listener(state));
    rerender(undefined);
  };
  // `onGoBackground` runs before `onChange`, and `onGoForeground` after it. Going from 'unknown'
  // to 'active' is a change but no return from the background, so 'foreground' appears once.
  (['inactive', 'background', 'active', 'unknown', 'active'] as const).forEach(go);
  expect(calls).toEqual([
    'active > inactive',
    'background',
    'inactive > background',
    'background > active',
    'foreground',
    'active > unknown',
    'unknown > active',
  ]);
  unmount();
  // Unmounting must remove the subscription, or the listener would outlive its component.
  expect(listeners.size).toBe(0);
});
