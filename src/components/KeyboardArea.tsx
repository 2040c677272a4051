/*
 * Measures how far the keyboard reaches into the view and pads the bottom by that much, after a
 * layout or a change of the keyboard's coordinates.
 */
import { type ReactNode, useEffect, useEffectEvent, useRef, useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { useKeyboardStatus } from '@/hooks/useKeyboardStatus';

type Props = { style?: StyleProp<ViewStyle>; children?: ReactNode };

/** Fills its screen, and keeps the content above the on-screen keyboard. */
export function KeyboardArea({ style, children }: Props) {
  const area = useRef<View>(null);
  const { coordinate } = useKeyboardStatus();
  const [covered, setCovered] = useState(0);

  const measure = () => {
    if (!coordinate) return;
    // An area from y 100 with height 700 ends at 800; a keyboard starting at 500 covers 300. A
    // keyboard below the area gives 0.
    area.current?.measureInWindow((_x, y, _width, height) => setCovered(Math.max(0, y + height - coordinate.screenY)));
  };
  const onKeyboard = useEffectEvent(measure);
  useEffect(() => onKeyboard(), [coordinate]);

  return (
    <View ref={area} onLayout={measure} style={[{ flex: 1, paddingBottom: coordinate ? covered : 0 }, style]}>
      {children}
    </View>
  );
}
