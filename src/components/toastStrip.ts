import { NavigationContext } from 'expo-router/react-navigation';
import { type RefObject, use, useEffect, useRef } from 'react';
import type { LayoutChangeEvent } from 'react-native';

type ToastStrip = { left: number; top: number; width: number; height: number };

const marked = new Set<{ isInFront: () => boolean; strip: RefObject<ToastStrip | undefined> }>();
const listeners = new Set<() => void>();
const tell = () => listeners.forEach((listener) => listener());

/** The place for toasts on the screen in front; undefined if that screen has marked none. */
export const toastStrip = {
  get: () => [...marked].findLast(({ isInFront }) => isInFront())?.strip.current,
  subscribe: (listener: () => void) => {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  },
};

/**
 * Marks the space between the controls of a header: `<View onLayout={useToastStrip(top)}>`, with the header's distance
 * from the top of the screen. While the screen is in front, toasts appear there and cover no control.
 */
export function useToastStrip(top: number) {
  const navigation = use(NavigationContext);
  const strip = useRef<ToastStrip>(undefined);
  useEffect(() => {
    if (!navigation) return;
    const place = { isInFront: () => navigation.isFocused(), strip };
    marked.add(place);
    const stop = navigation.addListener('focus', tell);
    return () => {
      stop();
      marked.delete(place);
    };
  }, [navigation]);
  return ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    strip.current = { left: layout.x, top: top + layout.y, width: layout.width, height: layout.height };
    tell();
  };
}
