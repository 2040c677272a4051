/*
 * Draws a coloured box with an icon, an optional bold title and a text. The tone picks one entry
 * of a table, and that entry's single foreground colour is used for the icon, title and text
 * alike.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icon } from '@/components/design';
import { Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { AMBER, OC, OPS_TEXT, RED, TEAL } from './opsLooks';

/**
 * Each entry has to give `color`, `bg` and `icon`, since the component reads all three. A key
 * added here becomes a valid `tone` by itself.
 */
const TONES = {
  info: { color: OC.info.dark, bg: OC.info.lighter, icon: 'solar:info-circle-bold-duotone' },
  warning: { ...AMBER, icon: 'solar:danger-triangle-bold-duotone' },
  danger: { ...RED, icon: 'solar:shield-warning-bold-duotone' },
  success: { ...TEAL, icon: 'solar:check-circle-bold-duotone' },
};

type Props = {
  tone?: keyof typeof TONES;
  /**
   * Replaces the tone's icon; an empty string keeps the tone's own.
   */
  icon?: string;
  title?: string;
  /** The note's text. */
  children?: ReactNode;
};

export function OpsNote({ tone = 'info', icon, title, children }: Props) {
  const { color, bg, icon: ownIcon } = TONES[tone];
  return (
    <View style={[styles.box, { backgroundColor: bg }]}>
      <Icon name={icon || ownIcon} size={18} color={color} />
      <View style={hrmLayout.fill}>
        {!!title && (
          <Text weight="bold" {...OPS_TEXT.small} color={color}>
            {title}
          </Text>
        )}
        <Text {...OPS_TEXT.small} color={color}>
          {children}
        </Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { flexDirection: 'row', gap: 8, marginHorizontal: 16, marginVertical: 6, padding: 12, borderRadius: 12 },
});
