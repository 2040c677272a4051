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
  /** What stays visible below the field that is being typed into. */
  room?: number;
  /** What stands last, such as a failure: when it comes, the form scrolls there. */
  last?: unknown;
  /** Of the box around it, which fills its place unless told otherwise. */
  frameStyle?: StyleProp<ViewStyle>;
};

/** React Native's types keep the view of the whole content to themselves. */
type Scroll = ScrollView & { getInnerViewRef: () => HostInstance | null };

/** A form that may be longer than what the keyboard leaves of the screen: the field being typed into stays in sight. */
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
      // Within the content: on the screen it may be moving.
      input.measureLayout(content, (_x, top, _width, height) => {
        if (typingIn.current !== input) return;
        const least = top + height + room - frameHeight;
        // What comes late above the field must not push it under the keyboard. Otherwise nothing moves under a finger.
        if (hasGrown && least <= offset.current) return;
        // On a small screen the field itself matters more than the room below it.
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
