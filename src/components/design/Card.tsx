/*
 * Draws a rounded surface on the paper colour, set off by a shadow, a border or nothing, depending
 * on the variant. The same look goes to a pressable or to a plain view.
 */
import type { ReactNode } from 'react';
import { Pressable, type StyleProp, View, type ViewStyle } from 'react-native';
import { PShadow, PT } from '@/theme/PT';

const PADDING = { none: 0, sm: 8, md: 16, lg: 24 };

type Props = {
  children?: ReactNode;
  variant?: 'elevated' | 'outlined' | 'flat';
  padding?: keyof typeof PADDING;
  radius?: keyof typeof PT.radius;
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

export function Card({ children, variant = 'elevated', padding = 'md', radius = 'lg', onPress, style, testID }: Props) {
  // Later entries win, so the caller's `style` can override the padding, the radius and the
  // variant's look.
  const look: StyleProp<ViewStyle> = [
    { padding: PADDING[padding], borderRadius: PT.radius[radius], backgroundColor: PT.color.bg.paper },
    // Without padding, rows reach the edges: cut them off at the rounded corners.
    padding === 'none' && { overflow: 'hidden' },
    variant === 'elevated' && PShadow.card,
    variant === 'outlined' && { borderWidth: 1, borderColor: PT.color.divider },
    style,
  ];
  // Only a card with `onPress` becomes a button; otherwise screen readers would announce one that
  // does nothing.
  return onPress ? (
    <Pressable testID={testID} accessibilityRole="button" onPress={onPress} style={look}>
      {children}
    </Pressable>
  ) : (
    <View testID={testID} style={look}>
      {children}
    </View>
  );
}
