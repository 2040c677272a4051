import { useEffect, useEffectEvent } from 'react';
import { BackHandler } from 'react-native';
import { useInFront } from './useInFront';

/** Handles the system's back button while the screen is in front. `onBack` returns whether it handled the press. */
export function useBackButton(onBack: () => boolean): void {
  const { isInFront } = useInFront();
  const handle = useEffectEvent(() => isInFront() && onBack());
  useEffect(() => {
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => handle());
    return () => subscription.remove();
  }, []);
}
