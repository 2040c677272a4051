import { Pressable, type PressableProps, type StyleProp, View, type ViewStyle } from 'react-native';

type Props = Omit<PressableProps, 'style' | 'children'> & {
  children?: React.ReactNode;
  style?: StyleProp<ViewStyle>;
  /** Added to `style` while pressed. */
  pressedStyle?: ViewStyle;
};

/** A button if it has an `onPress`, otherwise a plain view. */
export const PressableView = ({ onPress, style, pressedStyle, testID, children, ...rest }: Props) =>
  onPress ? (
    <Pressable
      accessibilityRole="button"
      {...rest}
      testID={testID}
      onPress={onPress}
      style={({ pressed }) => [style, pressed && pressedStyle]}
    >
      {children}
    </Pressable>
  ) : (
    <View testID={testID} style={style}>
      {children}
    </View>
  );
