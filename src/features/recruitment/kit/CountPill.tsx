/*
 * Draws a rounded button with a label and a count in a badge. `look` picks the colours of
 * background, text and badge together, while `isChosen` only tells screen readers about the
 * selection, so a caller has to keep the two in step.
 */
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View, type AccessibilityRole } from 'react-native';
import { Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { RC, RECRUIT_OUTLINE } from './recruitLook';

const NAVY_TINT = 'rgba(30,72,143,0.08)';

/**
 * `ink` colours both the label and the number. The badge of three looks is translucent, so it
 * shades the background beneath it.
 */
const looks = {
  chosen: { background: RC.primary.main, ink: RC.primary.contrast, badge: 'rgba(255,255,255,0.24)' },
  warn: { background: RC.status.pendingBg, ink: RC.status.pending, badge: 'rgba(183,110,0,0.12)' },
  grey: { background: RC.grey.g200, ink: RC.grey.g600, badge: NAVY_TINT },
  outlined: { background: RC.bg.paper, ink: RC.text.primary, badge: NAVY_TINT },
};

type Props = {
  label: string;
  count: number;
  look: keyof typeof looks;
  /**
   * Doesn't change the colours: a pill with the look "warn" can be chosen and still look the same.
   */
  isChosen: boolean;
  /** Before the label. */
  leading?: ReactNode;
  /**
   * For pills that act as something other than a plain button, such as a tab.
   */
  role?: AccessibilityRole;
  accessibilityLabel?: string;
  testID?: string;
  onPress: () => void;
};

/** A choice, with the number of interviews it stands for. */
export function CountPill({ label, count, look, isChosen, leading, role = 'button', onPress, ...names }: Props) {
  // `names` holds just `accessibilityLabel` and `testID`, which go to the `Pressable` unchanged.
  const { background, ink, badge } = looks[look];
  return (
    <Pressable
      {...names}
      accessibilityRole={role}
      aria-selected={isChosen}
      hitSlop={{ top: 8, bottom: 8 }}
      onPress={onPress}
      style={[
        styles.pill,
        { backgroundColor: background, borderColor: look === 'outlined' ? RECRUIT_OUTLINE : background },
      ]}
    >
      {leading}
      <Text weight="bold" size={13} narrowSize={12} color={ink} numberOfLines={1} style={hrmLayout.shrink}>
        {label}
      </Text>
      <View style={[styles.badge, { backgroundColor: badge }]}>
        <Text weight="bold" size={11} color={ink}>
          {count}
        </Text>
      </View>
    </Pressable>
  );
}

/**
 * The border is there in each look, in the background's colour unless outlined, so a change of
 * look doesn't shift the size. The slop of 8 above and below makes the 34 high pill 50 high to the
 * touch.
 */
const styles = StyleSheet.create({
  pill: {
    minHeight: 34,
    maxWidth: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingLeft: 12,
    paddingRight: 7,
    borderWidth: 1,
    borderRadius: 17,
  },
  badge: { ...hrmLayout.center, minWidth: 20, height: 20, paddingHorizontal: 5, borderRadius: 10 },
});
