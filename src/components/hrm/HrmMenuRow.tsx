/*
 * Shows a menu row with an icon, a title and something at its right end, and optionally a detail
 * area below. The row keeps no state: `expanded` comes from the caller and decides both the
 * chevron's direction and whether the children are mounted. The divider belongs to the outer view,
 * so it lies below the opened children and not between them and their row.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { hrmLayout } from '@/theme/hrmLayout';
import { HRM_NEUTRAL_ICON, type HrmTone } from '@/theme/hrmTones';
import { HrmIcon, HrmIconChip, type HrmIconName } from './HrmIcon';
import { PressableView } from './PressableView';
import { Text } from './Text';

type Props = {
  leadingIcon: HrmIconName;
  leadingTone?: HrmTone;
  /** A background colour for a white icon, instead of the tone. */
  leadingIconBg?: string;
  title: string;
  /**
   * Null and an empty text both leave the line out, so the title is centred alone.
   */
  subtitle?: string | null;
  /** Takes the place of the chevron. */
  trailing?: ReactNode;
  /** The row opens the children under it; the caller flips `expanded` in `onPress`. */
  expandable?: boolean;
  /**
   * Has an effect only with `expandable`. Otherwise the children stay hidden and screen readers
   * are told of no expanded state.
   */
  expanded?: boolean;
  /**
   * Without it, a row that isn't expandable has no chevron either, as nothing would happen at a
   * press.
   */
  onPress?: () => void;
  /** No divider under the last row of a card. */
  last?: boolean;
  testID?: string;
  children?: ReactNode;
};

export function HrmMenuRow({
  leadingIcon,
  leadingTone = 'info',
  leadingIconBg,
  title,
  subtitle,
  trailing,
  expandable = false,
  expanded = false,
  onPress,
  last = false,
  testID,
  children,
}: Props) {
  // A row that leads elsewhere points forward; an expandable one points down while closed and up
  // while open. The result completes the icon's name, such as `chevron-down`. It is used only if
  // `trailing` is null or undefined: `false` also takes the chevron's place, and leaves the end
  // empty.
  const direction = !expandable ? 'forward' : expanded ? 'up' : 'down';
  return (
    <View style={!last && hrmLayout.divided}>
      <PressableView
        testID={testID}
        aria-expanded={expandable ? expanded : undefined}
        onPress={onPress}
        style={styles.row}
        pressedStyle={hrmLayout.pressedLight}
      >
        <HrmIconChip
          icon={leadingIcon}
          tone={leadingTone}
          iconSize={20}
          {...(leadingIconBg && { color: '#fff', background: leadingIconBg })}
        />
        <View style={hrmLayout.texts}>
          <Text weight="semibold" size={14} narrowSize={13} numberOfLines={2}>
            {title}
          </Text>
          {!!subtitle && (
            <Text size={12} color="on-surface-variant" numberOfLines={1}>
              {subtitle}
            </Text>
          )}
        </View>
        {trailing ??
          ((expandable || !!onPress) && <HrmIcon name={`chevron-${direction}`} size={16} color={HRM_NEUTRAL_ICON} />)}
      </PressableView>
      {expandable && expanded && !!children && <View style={styles.detail}>{children}</View>}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 16, paddingVertical: 12 },
  detail: { paddingBottom: 4 },
});
