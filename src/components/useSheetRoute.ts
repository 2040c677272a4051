import { useRef } from 'react';
import { useInFront } from '@/utils/useInFront';
import type { CommonBottomSheetRef } from './CommonBottomSheet';
import { useBackOnce } from './useBackOnce';

/**
 * For a sheet that is a route of its own: `<CommonBottomSheet ref={sheet} onClose={onClose}>`. However it closes, it
 * then goes back one route; what `closeThen` was given follows that step.
 */
export function useSheetRoute() {
  const sheet = useRef<CommonBottomSheetRef>(null);
  const next = useRef<() => void>(undefined);
  const backOnce = useBackOnce();
  const { whenInFront } = useInFront();
  const closeThen = (then?: () => void): void => {
    next.current = then;
    sheet.current?.close();
  };
  const onClose = (): void => {
    const then = next.current;
    next.current = undefined;
    if (backOnce()) then?.();
    // Another screen lies over it. Left there, the closed sheet would take every touch once the person comes back.
    else whenInFront(backOnce);
  };
  return { sheet, onClose, closeThen };
}
