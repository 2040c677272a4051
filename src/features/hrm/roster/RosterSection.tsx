/*
 * Draws two kinds of heading for roster lists: a section heading with an icon tile, a title, a
 * count and sometimes a button, and a slimmer line with a group's name and count. Both are
 * stateless: texts, counts and the press handler come from the caller, and a count is printed as
 * given, without being compared with any list. Uppercase comes from the styles, so callers pass
 * ordinary text.
 */
import { StyleSheet, View } from 'react-native';
import { CTouchable } from '@/components/CTouchable';
import { HrmIcon, type HrmIconName, Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';

type HeaderProps = {
  title: string;
  count: number;
  icon: HrmIconName;
  /**
   * Colours the icon's tile and nothing else: 'brand' paints it primary, while 'neutral' leaves
   * the outline colour of the base style.
   */
  tone: 'brand' | 'neutral';
  /**
   * Without an action no button is drawn, and the count ends the line.
   */
  action?: { label: string; onPress: () => void };
};

/** The heading of each of a roster day's two lists: people without a shift, and people who work. */
export const SectionHeader = ({ title, count, icon, tone, action }: HeaderProps) => (
  <View style={styles.header}>
    <View style={[styles.icon, tone === 'brand' && styles.brand]}>
      <HrmIcon name={icon} size={14} color="on-primary" />
    </View>
    <Text accessibilityRole="header" weight="bold" size={13} numberOfLines={1} style={styles.title}>
      {title}
    </Text>
    <View style={styles.count}>
      <Text weight="semibold" size={12}>
        {count}
      </Text>
    </View>
    {action && (
      <CTouchable accessibilityRole="button" style={styles.action} onPress={action.onPress}>
        <Text weight="semibold" size={13} color="primary">
          {action.label}
        </Text>
      </CTouchable>
    )}
  </View>
);

/**
 * The name takes all the free width and is cut after one line, which keeps the count at the right
 * edge.
 */
export const OrgUnitGroupHeader = ({ name, count }: { name: string; count: number }) => (
  <View style={[hrmLayout.row, styles.group]}>
    <HrmIcon name="git-branch-outline" size={13} />
    <Text weight="semibold" size={12} color="on-surface-variant" numberOfLines={1} style={styles.groupName}>
      {name}
    </Text>
    <Text size={12} color="on-surface-variant">
      {count}
    </Text>
  </View>
);

/**
 * `title` may shrink but does not grow, so the count follows right behind a short title, and a
 * long one is cut before it pushes the button out. The button reaches the right edge through its
 * auto margin.
 */
const styles = StyleSheet.create({
  header: { minHeight: 48, flexDirection: 'row', alignItems: 'center', gap: 8 },
  icon: { ...hrmLayout.center, width: 24, height: 24, borderRadius: 8, backgroundColor: hrmPalette.outline },
  brand: { backgroundColor: hrmPalette.primary },
  title: { flexShrink: 1, textTransform: 'uppercase' },
  count: {
    minWidth: 24,
    alignItems: 'center',
    paddingHorizontal: 6,
    borderRadius: 999,
    backgroundColor: hrmPalette['surface-container-high'],
  },
  action: { minHeight: 48, justifyContent: 'center', marginLeft: 'auto', paddingLeft: 12 },
  group: { marginTop: 4, marginBottom: 6 },
  groupName: { flex: 1, textTransform: 'uppercase' },
});
