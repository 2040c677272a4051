/*
 * Checks that opening the keyboard scrolls the list to the open dish only when the keyboard would
 * hide the focused field.
 */
import { renderHook } from '@testing-library/react-native';
import type { HostInstance, LayoutChangeEvent } from 'react-native';
import * as keyboard from '@/platform/keyboard';
import { useControlsInSight } from './useControlsInSight';

test.each([
  ['stays in place if its quantity is visible', 400, 0],
  ['scrolls if the keyboard covers its quantity', 430, 1],
])('when the keyboard opens, an open dish %s', (_, y, times) => {
  // The keyboard starts at 450 and the field is 36 high: from 400 it ends at 436 and is visible,
  // from 430 it ends at 466 and is covered.
  const metrics = { screenX: 0, screenY: 450, width: 360, height: 290 };
  const field = { measureInWindow: (done: (...place: number[]) => void) => done(61, y, 56, 36) };
  jest.spyOn(keyboard, 'keyboardMetrics').mockReturnValue(metrics);
  jest.spyOn(keyboard, 'focusedInput').mockReturnValue(field as HostInstance);
  const scrollToIndex = jest.fn();
  const { result } = renderHook(() => useControlsInSight({ current: { scrollToIndex } }, 3));
  // Focus must come first: `onLayout` ignores a new height unless the remembered field still has
  // the focus.
  result.current.onFocus();
  result.current.onLayout({ nativeEvent: { layout: { height: 280 } } } as LayoutChangeEvent);
  expect(scrollToIndex).toHaveBeenCalledTimes(times);
});
