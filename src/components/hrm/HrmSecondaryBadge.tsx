/*
 * Shows a small badge with the text that `formatSecondaryBadge` makes from the appointments and
 * the viewer's units. That function alone decides whether there is a badge, as an empty result
 * renders nothing.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { hrmPalette } from '@/theme/hrmPalette';
import { formatSecondaryBadge } from '@/utils/hrm/secondaryAppointments';
import { HrmIcon } from './HrmIcon';
import { Text } from './Text';

type Props = {
  /**
   * Taken from the formatter's first parameter, so the two types can't drift apart.
   */
  items: Parameters<typeof formatSecondaryBadge>[0];
  viewerOrgUnitIds?: readonly string[];
  /**
   * Applied after the badge's own style, so it can override it.
   */
  style?: StyleProp<ViewStyle>;
};

/** Says that an employee has an appointment in another unit, too. Renders nothing for all others. */
export function HrmSecondaryBadge({ items, viewerOrgUnitIds, style }: Props) {
  const text = formatSecondaryBadge(items, viewerOrgUnitIds);
  if (!text) return null;
  return (
    <View style={[styles.badge, style]}>
      <HrmIcon name="git-branch-outline" size={11} />
      <Text weight="medium" size={11} color="on-surface-variant" numberOfLines={1} style={styles.text}>
        {text}
      </Text>
    </View>
  );
}

/**
 * `maxWidth` and the shrinking text work together: a long text is cut to one line inside the
 * parent's width instead of pushing past it.
 */
const styles = StyleSheet.create({
  badge: {
    alignSelf: 'flex-start',
    maxWidth: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingHorizontal: 6,
    paddingVertical: 2,
    borderRadius: 6,
    backgroundColor: hrmPalette['surface-container'],
  },
  text: { flexShrink: 1 },
});
