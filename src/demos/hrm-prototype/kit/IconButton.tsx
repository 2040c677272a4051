import type { ReactNode } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { Sign, type SignOf } from './Sign';

type Props = {
  icon: SignOf;
  /** What it does, for those who can't see it. */
  label: string;
  size?: number;
  color?: string;
  /** Of the square under it. */
  bg?: string;
  /** For two with a text between them. */
  narrow?: boolean;
  onPress?: () => void;
  /** Over its corner, such as a count. */
  children?: ReactNode;
};

/** A sign to press, such as those at the end of a header. */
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
