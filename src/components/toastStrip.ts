import { NavigationContext } from 'expo-router/react-navigation';
import { use, useEffect, useState } from 'react';
import type { LayoutChangeEvent } from 'react-native';

export type ToastStrip = { left: number; top: number; width: number; height: number };

const strips = new Set<{ isInFront: () => boolean; strip?: ToastStrip }>();
const listeners = new Set<() => void>();
const tell = () => listeners.forEach((listener) => listener());

/** Where toasts lie on the screen in front. */
export const toastStrip = {
  get: () => [...strips].findLast(({ isInFront }) => isInFront())?.strip,
  subscribe: (listener: () => void) => {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  },
};

/**
 * For what stands between the controls of a header: `<View onLayout={useToastStrip(top)}>` with the header's distance
 * from the screen's top. Toasts lie over it while the screen is in front, and over no control.
 */
export function useToastStrip(top: number) {
  const navigation = use(NavigationContext);
  const [place] = useState(() => ({
    isInFront: () => !!navigation?.isFocused(),
    strip: undefined as ToastStrip | undefined,
  }));
  useEffect(() => {
    strips.add(place);
    const stop = navigation?.addListener('focus', tell);
    return () => {
      stop?.();
      strips.delete(place);
    };
  }, [navigation, place]);
  return ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    place.strip = { left: layout.x, top: top + layout.y, width: layout.width, height: layout.height };
    tell();
  };
}
