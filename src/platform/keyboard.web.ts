import { type HostInstance, Keyboard } from 'react-native';
import type { KeyboardMetrics } from './keyboard';

// A browser says nothing about its keyboard, but the visible part of the page shrinks for it.
const SMALLEST_KEYBOARD = 120;

function measure(): KeyboardMetrics | null {
  const visible = window.visualViewport;
  if (!visible || visible.scale !== 1) return null;
  const height = window.innerHeight - visible.height;
  if (height < SMALLEST_KEYBOARD) return null;
  return { screenX: 0, screenY: visible.offsetTop + visible.height, width: visible.width, height };
}

// Measuring makes the browser lay out the page, and screens ask while they are being drawn: only a change measures.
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
// react-native-web gives the elements of its text fields the phone's measuring methods.
export const focusedInput = () =>
  document.activeElement?.matches('input, textarea') ? (document.activeElement as unknown as HostInstance) : null;

export function onKeyboardChange(callback: (metrics: KeyboardMetrics | null) => void) {
  callbacks.add(callback);
  return () => void callbacks.delete(callback);
}

// react-native-web takes every scrolling for a drag, also the one that brings a field into view.
export const dismissOnDrag = 'none' as const;
