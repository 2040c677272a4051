import type { ReactNode } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { Sign, type SignOf } from './Sign';

type Props = {
  icon: SignOf;
  /** What the button does, for screen readers. */
  label: string;
  size?: number;
  color?: string;
  /** Colour of the square behind the icon. */
  bg?: string;
  /** For two buttons with a text between them, as in `MonthSwitch`. */
  narrow?: boolean;
  onPress?: () => void;
  /** Over its corner, such as a count. */
  children?: ReactNode;
};

/** A button with an icon and no text, such as those at the end of a header. */
export const IconButton = ({ icon, label, size = 22, color, bg, narrow, onPress, children }: Props) => (
  <Pressable
    accessibilityRole="button"
    accessibilityLabel={label}
    hitSlop={2}
    onPress={onPress}
    style={[styles.button, narrow && styles.narrow, { backgroundColor: bg }]}
  >
    <Sign icon={icon} size={size} color={color} />
    {children}
  </Pressable>
);

const styles = StyleSheet.create({
  button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center', borderRadius: 12 },
  narrow: { width: 32 },
});
