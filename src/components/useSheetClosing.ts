import type BottomSheet from '@gorhom/bottom-sheet';
import { router } from 'expo-router';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { Easing, useSharedValue, withDelay, withTiming } from 'react-native-reanimated';
import { useInFront } from '@/hooks/useInFront';

const easing = Easing.out(Easing.quad);
/** After this time a closing sheet counts as closed, even if its animation never ended. */
const CLOSED_AFTER = 500;
const BACK_AFTER = 100;

function leaveRoute() {
  if (router.canGoBack()) router.back();
  else router.replace('/');
}

/** Closes a sheet, then calls `onClose` once. Without `onClose`, the sheet goes back one route. */
export function useSheetClosing(onClose: (() => void) | undefined, backdropOpacity: number) {
  const sheet = useRef<BottomSheet>(null);
  const fade = useSharedValue(0);
  const closing = useRef<ReturnType<typeof setTimeout>>(undefined);
  const leaving = useRef<ReturnType<typeof setTimeout>>(undefined);

  // The sheet view calls the `onClose` that it had when closing began, which doesn't know a choice made in the same
  // moment. So the latest one is kept in a ref.
  const latestOnClose = useRef(onClose);
  useEffect(() => {
    latestOnClose.current = onClose;
  });
  const hasClosed = useRef(false);
  const { whenInFront } = useInFront();
  const handleClosed = () => {
    clearTimeout(closing.current);
    // On a slow phone, the sheet view reports its closing only after `CLOSED_AFTER` has run out.
    if (hasClosed.current) return;
    hasClosed.current = true;
    if (latestOnClose.current) return latestOnClose.current();
    // A notification may have opened another screen over the sheet: going back now would close that one instead.
    leaving.current = setTimeout(() => whenInFront(leaveRoute), BACK_AFTER);
  };
  const [isClosing, setIsClosing] = useState(false);
  const close = () => {
    setIsClosing(true);
    fade.set(withTiming(0, { duration: 220, easing }));
    sheet.current?.close();
    clearTimeout(closing.current);
    closing.current = setTimeout(handleClosed, CLOSED_AFTER);
  };

  const showBackdrop = useEffectEvent(() => {
    fade.set(withDelay(150, withTiming(backdropOpacity, { duration: 250, easing })));
  });
  useEffect(() => {
    showBackdrop();
    return () => {
      clearTimeout(closing.current);
      clearTimeout(leaving.current);
    };
  }, []);

  return { sheet, fade, isClosing, close, handleClosed };
}
