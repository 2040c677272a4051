import { type HostInstance, Keyboard } from 'react-native';
import type { KeyboardMetrics } from './keyboard';

// A browser doesn't report its keyboard, but the visible part of the page shrinks by at least this many pixels.
const SMALLEST_KEYBOARD = 120;

function measure(): KeyboardMetrics | null {
  const visible = window.visualViewport;
  if (!visible || visible.scale !== 1) return null;
  const height = window.innerHeight - visible.height;
  if (height < SMALLEST_KEYBOARD) return null;
  return { screenX: 0, screenY: visible.offsetTop + visible.height, width: visible.width, height };
}

// Measuring forces the browser to lay out the page, and screens read the result while rendering. So measure only when
// the visible part changes.
let metrics: KeyboardMetrics | null = null;
const callbacks = new Set<(metrics: KeyboardMetrics | null) => void>();
window.visualViewport?.addEventListener('resize', () => {
  const last = metrics;
  metrics = measure();
  if (metrics?.screenY !== last?.screenY) callbacks.forEach((callback) => callback(metrics));
});

export const keyboardMetrics = () => metrics;
export const isKeyboardVisible = () => keyboardMetrics() !== null;
export const dismissKeyboard = () => Keyboard.dismiss();
// The cast is safe: react-native-web adds the native measuring methods to the elements of its text fields.
export const focusedInput = () =>
  document.activeElement?.matches('input, textarea') ? (document.activeElement as unknown as HostInstance) : null;

export function onKeyboardChange(callback: (metrics: KeyboardMetrics | null) => void) {
  callbacks.add(callback);
  return () => void callbacks.delete(callback);
}

// Never on drag: react-native-web takes all scrolling for a drag, even when it only brings a field into view.
export const dismissOnDrag = 'none' as const;
