import { type HostInstance, Keyboard, type KeyboardMetrics, TextInput } from 'react-native';

export type { KeyboardMetrics };

export const isKeyboardVisible = () => Keyboard.isVisible();
export const keyboardMetrics = (): KeyboardMetrics | null => Keyboard.metrics() ?? null;
export const dismissKeyboard = () => Keyboard.dismiss();
export const focusedInput = (): HostInstance | null => TextInput.State.currentlyFocusedInput();

/** Calls back with the keyboard's frame when it has opened, and with null when it has closed. */
export function onKeyboardChange(callback: (metrics: KeyboardMetrics | null) => void) {
  const subscriptions = [
    Keyboard.addListener('keyboardDidShow', (event) => callback(event.endCoordinates)),
    Keyboard.addListener('keyboardDidHide', () => callback(null)),
  ];
  return () => subscriptions.forEach((subscription) => subscription.remove());
}

/** `keyboardDismissMode` of scrolling content that closes the keyboard when dragged. */
export const dismissOnDrag = 'on-drag' as const;
