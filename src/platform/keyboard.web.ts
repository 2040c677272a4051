import { type HostInstance, Keyboard } from 'react-native';
import type { KeyboardMetrics } from './keyboard';

// A browser says nothing about its keyboard, but the visible part of the page shrinks for it.
const SMALLEST_KEYBOARD = 120;

export function keyboardMetrics(): KeyboardMetrics | null {
  const visible = window.visualViewport;
  if (!visible || visible.scale !== 1) return null;
  const height = window.innerHeight - visible.height;
  if (height < SMALLEST_KEYBOARD) return null;
  return { screenX: 0, screenY: visible.offsetTop + visible.height, width: visible.width, height };
}

export const isKeyboardVisible = () => keyboardMetrics() !== null;
export const dismissKeyboard = () => Keyboard.dismiss();
// react-native-web gives the elements of its text fields the phone's measuring methods.
export const focusedInput = () =>
  document.activeElement?.matches('input, textarea') ? (document.activeElement as unknown as HostInstance) : null;

export function onKeyboardChange(callback: (metrics: KeyboardMetrics | null) => void) {
  const visible = window.visualViewport;
  // Not asked yet: the answer makes the browser lay out the page, and a screen that opens isn't finished.
  let last: number | null | undefined = null;
  const check = () => {
    const metrics = keyboardMetrics();
    if (metrics?.screenY === last) return;
    last = metrics?.screenY;
    callback(metrics);
  };
  visible?.addEventListener('resize', check);
  return () => visible?.removeEventListener('resize', check);
}

// react-native-web takes every scrolling for a drag, also the one that brings a field into view.
export const dismissOnDrag = 'none' as const;
