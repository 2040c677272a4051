/*
 * Draws a card with an optional heading above its children. The heading appears as soon as there
 * is a title, an icon or something for its right end; with none of them, the children start at the
 * top edge.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { hrmPalette } from '@/theme/hrmPalette';
import { type HrmTone, SHADOW_CARD, TONE_ICON_COLOR } from '@/theme/hrmTones';
import { HrmIcon, type HrmIconName } from './HrmIcon';
import { Text } from './Text';

type Props = {
  title?: string;
  icon?: HrmIconName;
  /**
   * Has an effect only together with `icon`.
   */
  iconTone?: HrmTone;
  /** At the right end of the heading. */
  right?: ReactNode;
  /**
   * False drops the shadow and changes nothing else.
   */
  elevated?: boolean;
  /** Rows, which bring their own spacing. */
  children?: ReactNode;
};

/**
 * The heading's text is rendered even without a title, because its `flex: 1` fills the row and
 * pushes `right` to the end. It has the role of a header only with a title, so screen readers
 * aren't given an empty heading.
 */
export const HrmSectionCard = ({ title, icon, iconTone = 'neutral', right, elevated = true, children }: Props) => (
  <View style={[styles.card, elevated && SHADOW_CARD]}>
    {(!!title || !!icon || !!right) && (
      <View style={styles.head}>
        {icon && <HrmIcon name={icon} size={13} color={TONE_ICON_COLOR[iconTone]} />}
        <Text
          accessibilityRole={title ? 'header' : undefined}
          weight="semibold"
          size={11}
          color="on-surface-variant"
          numberOfLines={1}
          style={styles.title}
        >
          {title}
        </Text>
        {right}
      </View>
    )}
    {children}
  </View>
);

const styles = StyleSheet.create({
  card: {
    marginHorizontal: 16,
    marginBottom: 12,
    borderRadius: 12,
    // Cuts off a pressed row at the rounded corners.
    overflow: 'hidden',
    backgroundColor: hrmPalette['surface-container-lowest'],
  },
  head: { flexDirection: 'row', alignItems: 'center', gap: 6, paddingHorizontal: 16, paddingTop: 12, paddingBottom: 4 },
  title: { flex: 1, textTransform: 'uppercase', letterSpacing: 0.4 },
});
