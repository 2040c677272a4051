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

const placeOf = (view: Pick<HostInstance, 'measureInWindow'>) =>
  new Promise<{ top: number; height: number }>((resolve) =>
    view.measureInWindow((_x, top, _width, height) => resolve({ top, height })),
  );

/** A form that may be longer than what the keyboard leaves of the screen: the field being typed into stays in sight. */
export function FormScrollView({ room = 8, last, frameStyle = { flex: 1 }, children, ...rest }: Props) {
  const frame = useRef<View>(null);
  const scroll = useRef<Scroll>(null);
  const typingIn = useRef<HostInstance>(null);

  useEffect(() => {
    if (last) scroll.current?.scrollToEnd();
  }, [last]);

  const showFocusedInput = async () => {
    const input = typingIn.current;
    if (!input || !isKeyboardVisible()) return;
    const content = scroll.current?.getInnerViewRef();
    if (!frame.current || !content) return;
    // Where the content stands tells how far it is scrolled: the system may have moved it without a word yet.
    const [form, whole, field] = await Promise.all([frame.current, content, input].map(placeOf));
    if (typingIn.current !== input) return;
    const above = field!.top - form!.top;
    const below = above + field!.height + room - form!.height;
    // On a small screen the field itself matters more than the room below it.
    const shift = above < 0 ? above : Math.min(Math.max(0, below), above);
    if (shift) scroll.current?.scrollTo({ y: Math.max(0, form!.top - whole!.top + shift), animated: true });
  };

  return (
    <View
      ref={frame}
      style={frameStyle}
      onLayout={() => void showFocusedInput()}
      onFocus={() => {
        typingIn.current = focusedInput();
        void showFocusedInput();
      }}
      onBlur={() => (typingIn.current = null)}
    >
      <ScrollView ref={scroll} keyboardShouldPersistTaps="handled" showsVerticalScrollIndicator={false} {...rest}>
        {children}
      </ScrollView>
    </View>
  );
}
