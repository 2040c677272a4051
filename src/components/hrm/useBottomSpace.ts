import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useKeyboardStatus } from '@/hooks/useKeyboardStatus';

/** The space below the buttons at a screen's bottom: clear of the system's bar, unless the keyboard covers that. */
export function useBottomSpace(least: number) {
  const { bottom } = useSafeAreaInsets();
  return useKeyboardStatus().isShow ? least : Math.max(bottom, least);
}
