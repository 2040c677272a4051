import { useFocusEffect } from 'expo-router';
import { useCallback, useEffect, useRef } from 'react';
import { useAppState } from './useAppState';

/**
 * Tells a screen that stays for long, such as a tab, whenever it comes to the front again: the person returns to it
 * or, while it is in front, to the app. Its first appearance doesn't count: queries fetch by themselves then.
 */
export function useComesToFront(onFront: () => void): void {
  const newest = useRef(onFront);
  useEffect(() => void (newest.current = onFront));
  const isInFront = useRef(false);
  const hasAppeared = useRef(false);
  useFocusEffect(
    useCallback(() => {
      isInFront.current = true;
      if (hasAppeared.current) newest.current();
      hasAppeared.current = true;
      return () => void (isInFront.current = false);
    }, []),
  );
  useAppState({ onGoForeground: () => isInFront.current && newest.current() });
}
