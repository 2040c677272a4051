import type { BottomSheetScrollViewMethods } from '@gorhom/bottom-sheet';
import { useEffect, useEffectEvent, useRef } from 'react';
import type { HostInstance, NativeScrollEvent, NativeSyntheticEvent, View } from 'react-native';
import { focusedInput } from '@/platform/keyboard';

type Surroundings = {
  isKeyboardUp: () => boolean;
  keyboardMargin: number;
  /** Height of the part of the body that lies under the footer. */
  covered: number;
  /** Space to keep visible below the field. */
  room: number;
};

/** Keeps the focused field visible while the keyboard, the sheet or its content moves. */
export function useInputInSight({ isKeyboardUp, keyboardMargin, covered, room }: Surroundings) {
  const body = useRef<View>(null);
  const scroll = useRef<BottomSheetScrollViewMethods>(null);
  const offset = useRef(0);
  const typingIn = useRef<HostInstance>(null);

  const show = () => {
    const input = typingIn.current;
    if (!input || !isKeyboardUp()) return;
    body.current?.measureInWindow((_bodyX, bodyTop, _bodyWidth, bodyHeight) =>
      input.measureInWindow((_x, top, _width, height) => {
        if (typingIn.current !== input) return;
        const bodyBottom = bodyTop + bodyHeight - covered;
        const shift = top < bodyTop ? top - bodyTop : Math.max(0, top + height - (bodyBottom - room));
        if (shift) scroll.current?.scrollTo({ y: Math.max(0, offset.current + shift), animated: true });
      }),
    );
  };
  const handleMargin = useEffectEvent(show);
  useEffect(() => handleMargin(), [keyboardMargin]);

  return {
    show,
    /** Props for the view around the scroll view. */
    body: {
      ref: body,
      onLayout: show,
      onFocus: () => void (typingIn.current = focusedInput()),
      onBlur: () => void (typingIn.current = null),
    },
    scroll: {
      ref: scroll,
      onLayout: show,
      onContentSizeChange: show,
      onScroll: (event: NativeSyntheticEvent<NativeScrollEvent>) =>
        void (offset.current = event.nativeEvent.contentOffset.y),
    },
  };
}
