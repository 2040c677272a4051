import { NavigationContext } from 'expo-router/react-navigation';
import { use, useEffect, useEffectEvent } from 'react';
import { BackHandler } from 'react-native';

/** The system's back button, while the calling screen is in front. `onBack` says whether it took the press. */
export function useBackButton(onBack: () => boolean): void {
  const navigation = use(NavigationContext);
  const handle = useEffectEvent(() => (navigation?.isFocused() ?? true) && onBack());
  useEffect(() => {
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => handle());
    return () => subscription.remove();
  }, []);
}
