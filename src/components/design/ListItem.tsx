/*
 * Draws one row of a list: something at the left, a title with an optional subtitle, something at
 * the right and perhaps a chevron, then a dividing line. The titles take the width that the other
 * parts leave. The row reacts to presses and counts as a button only if it has `onPress`.
 */
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Divider } from './Divider';
import { Icon } from './Icon';
import { PT } from '@/theme/PT';
import { Text } from './Text';

type Props = {
  title: string;
  /**
   * Null and an empty string both mean no second line.
   */
  subtitle?: string | null;
  left?: ReactNode;
  right?: ReactNode;
  /** A row with `onPress` and without `right` always shows one. */
  chevron?: boolean;
  onPress?: () => void;
  /**
   * On by default; the last row of a list has to switch it off if no line should follow it.
   */
  divider?: boolean;
  /**
   * Lowers the minimum height from 56 to 44. A long subtitle can still make the row taller.
   */
  dense?: boolean;
  testID?: string;
};

export function ListItem({
  title,
  subtitle,
  left,
  right,
  chevron = false,
  onPress,
  divider = true,
  dense = false,
  testID,
}: Props) {
  // Without `onPress` the Pressable is neither accessible nor focusable, so that screen readers go
  // to the content inside it rather than to a row that does nothing.
  return (
    <>
      <Pressable
        testID={testID}
        accessibilityRole={onPress && 'button'}
        accessible={!!onPress}
        focusable={!!onPress}
        onPress={onPress}
        style={[styles.row, { minHeight: dense ? 44 : 56 }]}
      >
        {left}
        <View style={styles.titles}>
          <Text numberOfLines={1} style={styles.title}>
            {title}
          </Text>
          {!!subtitle && <Text style={styles.subtitle}>{subtitle}</Text>}
        </View>
        {right}
        {(chevron || (!!onPress && !right)) && (
          <Icon name="solar:alt-arrow-right-bold-duotone" size={18} color={PT.color.grey.g400} />
        )}
      </Pressable>
      {divider && <Divider style={styles.divider} />}
    </>
  );
}

/**
 * The divider's margin equals the row's horizontal padding, so the line begins where the content
 * does.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 16,
    paddingVertical: 8,
    backgroundColor: PT.color.bg.paper,
  },
  titles: { flex: 1, gap: 2 },
  title: { fontSize: 14, fontWeight: '600', color: PT.color.text.primary },
  subtitle: { fontSize: 12, color: PT.color.text.secondary },
  divider: { marginLeft: 16 },
});
