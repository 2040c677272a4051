import { NavigationContext } from 'expo-router/react-navigation';
import { use, useEffect, useEffectEvent } from 'react';
import { AppState } from 'react-native';

/**
 * Calls `onFront` when the person comes back to the screen or, while it is in front, to the app, but not when the
 * screen opens. To refetch a query then, give it `refetchOnFocus` instead.
 */
export function useOnRefocus(onFront: () => void, isWanted = true): void {
  const navigation = use(NavigationContext);
  const tell = useEffectEvent(onFront);
  useEffect(() => {
    if (!isWanted) return;
    let [isBehind, isAppAway] = [false, false];
    const stops = [
      navigation?.addListener('blur', () => void (isBehind = true)),
      navigation?.addListener('focus', () => {
        if (isBehind) tell();
        isBehind = false;
      }),
    ];
    const app = AppState.addEventListener('change', (state) => {
      const isBack = isAppAway && state === 'active';
      isAppAway = state !== 'active';
      if (isBack && (navigation?.isFocused() ?? true)) tell();
    });
    return () => {
      stops.forEach((stop) => stop?.());
      app.remove();
    };
  }, [navigation, isWanted]);
}
