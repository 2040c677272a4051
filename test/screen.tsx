/*
 * Provides a navigation object whose focus the test controls. Everything drawn inside one `Screen`
 * shares the flag and the two sets of listeners, which `leave` and `comeBack` change and call.
 */
import { act } from '@testing-library/react-native';
import { NavigationContext } from 'expo-router/react-navigation';
import type { PropsWithChildren } from 'react';

type Turn = 'focus' | 'blur';

/** A screen around hooks or components. The test can leave it for another screen and come back. */
export function createScreen(isFocused = true) {
  const listeners = { focus: new Set<() => void>(), blur: new Set<() => void>() };
  const addListener = (turn: Turn, listener: () => void) => {
    listeners[turn].add(listener);
    return () => void listeners[turn].delete(listener);
  };
  const turn = (to: Turn) => {
    // The flag changes before the listeners run, so one that asks `isFocused()` gets the new
    // answer.
    isFocused = to === 'focus';
    act(() => listeners[to].forEach((tell) => tell()));
  };
  const navigation = { isFocused: () => isFocused, addListener } as never;
  return {
    Screen: ({ children }: PropsWithChildren) => <NavigationContext value={navigation}>{children}</NavigationContext>,
    leave: () => turn('blur'),
    comeBack: () => turn('focus'),
  };
}
