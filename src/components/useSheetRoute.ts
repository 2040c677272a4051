import { useRef } from 'react';
import { useInFront } from '@/hooks/useInFront';
import type { CommonBottomSheetRef } from './CommonBottomSheet';
import { useBackOnce } from '@/hooks/useBackOnce';

/**
 * For a sheet that is a route of its own: `<CommonBottomSheet ref={sheet} onClose={onClose}>`. When it closes, the app
 * goes back one route, then runs what `closeThen` was given, unless another screen is in front.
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
    // Another screen is in front. Go back when the person returns: the closed sheet would catch every touch.
    else whenInFront(backOnce);
  };
  return { sheet, onClose, closeThen };
}
