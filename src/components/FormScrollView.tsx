import { useEffect, useRef } from 'react';
import {
  type HostInstance,
  ScrollView,
  type ScrollViewProps,
  type StyleProp,
  View,
  type ViewStyle,
} from 'react-native';
import { focusedInput, isKeyboardVisible } from '@/platform/keyboard';

type Props = ScrollViewProps & {
  /** Space to keep visible below the focused field. */
  room?: number;
  /** What the form shows at its end, such as an error. When it appears or changes, the form scrolls there. */
  last?: unknown;
  /** Style of the view around the scroll view. By default it fills the available space. */
  frameStyle?: StyleProp<ViewStyle>;
};

/** React Native's types lack this method. It returns the view around the whole content. */
type Scroll = ScrollView & { getInnerViewRef: () => HostInstance | null };

/** Scrolls a form so that the focused field stays visible above the keyboard. */
export function FormScrollView({ room = 8, last, frameStyle = { flex: 1 }, children, ...rest }: Props) {
  const frame = useRef<View>(null);
  const scroll = useRef<Scroll>(null);
  const offset = useRef(0);
  const typingIn = useRef<HostInstance>(null);

  useEffect(() => {
    if (last) scroll.current?.scrollToEnd();
  }, [last]);

  const showFocusedInput = (hasGrown = false) => {
    const input = typingIn.current;
    if (!input || !isKeyboardVisible()) return;
    const content = scroll.current?.getInnerViewRef();
    if (!content) return;
    frame.current?.measure((_frameX, _frameY, _frameWidth, frameHeight) =>
      // Measured within the content, because the content itself may be moving on the screen.
      input.measureLayout(content, (_x, top, _width, height) => {
        if (typingIn.current !== input) return;
        const least = top + height + room - frameHeight;
        // When content has grown, scroll only if the field is now hidden: otherwise nothing may move under a finger.
        if (hasGrown && least <= offset.current) return;
        // If the field and the space below it don't both fit on a small screen, show the field.
        scroll.current?.scrollTo({ y: Math.max(0, Math.min(Math.max(offset.current, least), top)), animated: true });
      }),
    );
  };

  return (
    <View
      ref={frame}
      style={frameStyle}
      onLayout={() => showFocusedInput()}
      onFocus={() => {
        typingIn.current = focusedInput();
        showFocusedInput();
      }}
      onBlur={() => (typingIn.current = null)}
    >
      <ScrollView
        ref={scroll}
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
        scrollEventThrottle={16}
        {...rest}
        onContentSizeChange={() => showFocusedInput(true)}
        onScroll={(event) => (offset.current = event.nativeEvent.contentOffset.y)}
      >
        {children}
      </ScrollView>
    </View>
  );
}
