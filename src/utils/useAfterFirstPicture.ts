import { NavigationContext } from 'expo-router/react-navigation';
import { startTransition, use, useEffect, useState } from 'react';

/**
 * False in a screen's first picture, true right after: what takes long to draw comes then, and a tap shows at once. A
 * tab that was built ahead stays at its first picture until it is opened.
 */
export function useAfterFirstPicture(): boolean {
  const [isAfter, setIsAfter] = useState(false);
  const navigation = use(NavigationContext);
  useEffect(() => {
    const goOn = () => startTransition(() => setIsAfter(true));
    if (!navigation || navigation.isFocused()) return goOn();
    return navigation.addListener('focus', goOn);
  }, [navigation]);
  return isAfter;
}
