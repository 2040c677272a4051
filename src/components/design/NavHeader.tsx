/*
 * Draws the bar at the top of a screen: a slot at each end and the title with an optional subtitle
 * between them. The left slot holds the back arrow or the caller's own action, the right one only
 * the caller's. The variant sets background and border, and the colours of title, subtitle and
 * arrow follow from it.
 */
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Icon } from './Icon';
import { PT } from '@/theme/PT';
import { Text } from './Text';

type Props = {
  title?: string;
  subtitle?: string;
  /**
   * 'default' has the paper colour and a line below, 'colored' the primary colour. 'transparent'
   * adds neither, and its text stays dark, so it needs a light background behind it.
   */
  variant?: 'default' | 'colored' | 'transparent';
  /** Shown only without the back button. */
  leftAction?: ReactNode;
  rightAction?: ReactNode;
  showBack?: boolean;
  /**
   * The header doesn't navigate by itself: the arrow does just what the caller passes here.
   */
  onBack?: () => void;
};

export function NavHeader({
  title,
  subtitle,
  variant = 'default',
  leftAction,
  rightAction,
  showBack = false,
  onBack,
}: Props) {
  const isColored = variant === 'colored';
  // The back arrow uses this too, so it stays readable on the coloured bar.
  const titleColor = isColored ? '#FFFFFF' : PT.color.text.primary;
  return (
    <View style={[styles.bar, variant === 'default' && styles.paper, isColored && styles.colored]}>
      <View style={styles.slot}>
        {showBack ? (
          <Pressable
            accessibilityRole="button"
            accessibilityLabel="Quay lại"
            hitSlop={2}
            onPress={onBack}
            style={styles.back}
          >
            <Icon name="solar:alt-arrow-left-bold-duotone" size={24} color={titleColor} />
          </Pressable>
        ) : (
          leftAction
        )}
      </View>
      <View style={styles.titles}>
        <Text accessibilityRole="header" numberOfLines={1} style={[styles.title, { color: titleColor }]}>
          {title}
        </Text>
        {!!subtitle && (
          <Text
            numberOfLines={1}
            style={[styles.subtitle, { color: isColored ? 'rgba(255,255,255,0.8)' : PT.color.text.secondary }]}
          >
            {subtitle}
          </Text>
        )}
      </View>
      <View style={[styles.slot, styles.right]}>{rightAction}</View>
    </View>
  );
}

/**
 * Both slots are 56 wide and are there even when empty, which keeps the title in the middle of the
 * bar. The back button fills its slot exactly: 44 plus a padding of 6 on either side. With its
 * hitSlop of 2 it can be touched on 48 by 48.
 */
const styles = StyleSheet.create({
  bar: { height: 56, flexDirection: 'row', alignItems: 'center' },
  paper: { borderBottomWidth: 1, borderBottomColor: PT.color.divider, backgroundColor: PT.color.bg.paper },
  colored: { backgroundColor: PT.color.primary.main },
  slot: { width: 56, justifyContent: 'center', paddingHorizontal: 6 },
  // Room for an icon's badge.
  right: { alignItems: 'flex-end', paddingLeft: 0, paddingRight: 12 },
  back: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  titles: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  title: { fontSize: 16, fontWeight: '600' },
  subtitle: { fontSize: 12 },
});
