/*
 * Mirrors the keyboard's state into React state, starting from a direct reading.
 */
import { useEffect, useState } from 'react';
import { isKeyboardVisible, keyboardMetrics, type KeyboardMetrics, onKeyboardChange } from '@/platform/keyboard';

type KeyboardStatus = { isShow: boolean; coordinate: KeyboardMetrics | null };

/** Whether the on-screen keyboard is up, and its position and size. */
export function useKeyboardStatus(): KeyboardStatus {
  // Read at mount, so that a component appearing while the keyboard is up doesn't wait for the
  // next change.
  const [status, setStatus] = useState<KeyboardStatus>(() => ({
    isShow: isKeyboardVisible(),
    coordinate: keyboardMetrics(),
  }));
  useEffect(() => onKeyboardChange((coordinate) => setStatus({ isShow: coordinate !== null, coordinate })), []);
  return status;
}
