import { useEffect, useEffectEvent, useRef, useState } from 'react';
import type { View } from 'react-native';
import { useKeyboardStatus } from '@/hooks/useKeyboardStatus';
import { isKeyboardVisible } from '@/platform/keyboard';

/** Measures how far the keyboard covers a sheet's container, so that the sheet can make room for it. */
export function useKeyboardRoom(makesAny: boolean) {
  const { isShow, coordinate } = useKeyboardStatus();
  const container = useRef<View>(null);
  const latest = useRef(coordinate);
  /** How far the open keyboard covers the container; undefined until first measured. */
  const [covered, setCovered] = useState<number>();
  const makesRoom = makesAny && !!coordinate?.height;
  const keyboardMargin = makesRoom ? (covered ?? 0) : 0;

  const measureKeyboard = () => {
    latest.current = coordinate;
    if (!makesRoom) return;
    container.current?.measureInWindow((_x, y, _width, height) => {
      if (latest.current === coordinate) setCovered(Math.max(0, y + height - coordinate.screenY));
    });
  };
  const handleKeyboard = useEffectEvent(measureKeyboard);
  useEffect(() => handleKeyboard(), [coordinate, makesAny]);

  return {
    container,
    measureKeyboard,
    keyboardMargin,
    isKeyboardUp: () => isShow || isKeyboardVisible(),
    // Moving the footer remounts it, so it stays where it is until the keyboard has been measured.
    isFooterPinned: !isShow || keyboardMargin > 0 || (makesRoom && covered === undefined),
  };
}
