import { useFocusEffect } from 'expo-router';
import { useEffect } from 'react';
import { makeMutable, useAnimatedScrollHandler, useSharedValue, withTiming } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

type Place = 0 | 1;
const SHOWN: Place = 0;
const HIDDEN: Place = 1;

const SHOW = { duration: 180 };
const HIDE = { duration: 220 };
/** How far a list must move between two scroll events to count as scrolled up or down. */
const THRESHOLD = 6;
/** A list scrolled no further than this always shows the bar. */
const TOP_ZONE = 24;

export const BAR_HEIGHT = 64;
export const BAR_TOP_SPACE = 8;

/** From 0 (shown) to 1 (hidden). The whole app shares one bar. */
export const tabBarHidden = makeMutable(0);
const target = makeMutable<Place>(SHOWN);

function slide(to: Place) {
  'worklet';
  target.set(to);
  tabBarHidden.set(withTiming(to, to === HIDDEN ? HIDE : SHOW));
}

export const revealTabBar = () => slide(SHOWN);
export const hideTabBar = () => slide(HIDDEN);

/** Where the bar belongs after a scroll from `lastY` to `y`; null leaves it where it is. */
export function placeAfterScroll(y: number, lastY: number): Place | null {
  'worklet';
  if (y <= TOP_ZONE) return SHOWN;
  if (y - lastY > THRESHOLD) return HIDDEN;
  if (y - lastY < -THRESHOLD) return SHOWN;
  return null;
}

/** The `onScroll` of a screen's main list, with `scrollEventThrottle` 16: scrolling down hides the bar. */
export function useTabBarAutoHide() {
  useFocusEffect(revealTabBar);

  const lastY = useSharedValue(0);
  return useAnimatedScrollHandler((event) => {
    const { y } = event.contentOffset;
    const place = placeAfterScroll(y, lastY.get());
    lastY.set(y);
    if (place !== null && place !== target.get()) slide(place);
  });
}

/** For full-screen overlays. */
export function useTabBarHiddenWhileMounted() {
  useEffect(() => {
    hideTabBar();
    return revealTabBar;
  }, []);
}

export const tabBarBottomPadding = (bottomInset: number) => Math.max(bottomInset - 13, 12);

/** The space that a screen under the bar must leave free at its bottom. */
export const useTabBarSpace = () => BAR_TOP_SPACE + BAR_HEIGHT + tabBarBottomPadding(useSafeAreaInsets().bottom);
