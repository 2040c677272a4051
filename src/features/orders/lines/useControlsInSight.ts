import { type RefObject, useRef } from 'react';
import type { HostInstance, LayoutChangeEvent } from 'react-native';
import { focusedInput, keyboardMetrics } from '@/platform/keyboard';

type List = {
  scrollToIndex: (place: { index: number; viewPosition: number; animated: boolean }) => unknown;
  /** Only a `RichListView` has it. */
  getWindowSize?: () => { height: number };
};

/**
 * Above the keyboard there is room for little more than one dish. While the open dish's quantity is typed, the list
 * scrolls to the dish's lower end, where its controls are, unless the field is visible anyway. Returns props for the list.
 */
export function useControlsInSight(list: RefObject<List | null>, openRow: number | null) {
  // The keyboard may also be open for a field outside the list, such as the search.
  const typingIn = useRef<HostInstance>(null);
  /** The list's new height, until it has scrolled. A `RichListView` itself learns its height a moment later. */
  const newHeight = useRef<number>(undefined);

  const showControls = () => {
    const height = newHeight.current;
    if (height === undefined || openRow === null || openRow < 0 || !list.current) return;
    if (Math.abs((list.current.getWindowSize?.().height ?? height) - height) > 1) return;
    newHeight.current = undefined;
    typingIn.current?.measureInWindow((_x, y, _width, fieldHeight) => {
      // A visible dish must stay in place: a hurried tap on its plus would hit another dish.
      if (y + fieldHeight > (keyboardMetrics()?.screenY ?? Infinity))
        void list.current?.scrollToIndex({ index: openRow, viewPosition: 1, animated: true });
    });
  };

  return {
    onFocus: () => void (typingIn.current = focusedInput()),
    onLayout: ({ nativeEvent }: LayoutChangeEvent) => {
      const isTyping = !!typingIn.current && typingIn.current === focusedInput();
      newHeight.current = isTyping ? nativeEvent.layout.height : undefined;
      showControls();
    },
    onCommitLayoutEffect: showControls,
  };
}
