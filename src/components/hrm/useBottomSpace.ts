import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useKeyboardStatus } from '@/components/useKeyboardStatus';

/** The space under a row of buttons at the screen's foot: clear of the system's bar, which the keyboard covers. */
export function useBottomSpace(least: number) {
  const { bottom } = useSafeAreaInsets();
  return useKeyboardStatus().isShow ? least : Math.max(bottom, least);
}
