import { StyleSheet, View } from 'react-native';
import { hrmPalette } from '@/theme/hrmPalette';
import { type HrmTone, TONE_CHIP_BG, TONE_ICON_COLOR, TONE_TEXT } from '@/theme/hrmTones';
import { HrmIcon, type HrmIconName } from './HrmIcon';
import { Text } from './Text';

export type HrmPillTone = Exclude<HrmTone, 'brand' | 'purple'>;

const WHITE = '#ffffff';
const INK = hrmPalette['on-surface'];

/** `onSolid` is the text on the solid fill: white can't be read on the light ones. */
const LOOK: Record<HrmPillTone, { text: string; solid: string; onSolid: string; border: string; dot: string }> = {
  success: plain('success', WHITE),
  warning: plain('warning', INK),
  danger: plain('danger', WHITE),
  info: plain('info', WHITE),
  neutral: {
    text: hrmPalette['on-surface-variant'],
    solid: hrmPalette['surface-container-highest'],
    onSolid: INK,
    border: hrmPalette['outline-variant'],
    dot: hrmPalette.outline,
  },
};

function plain(tone: Exclude<HrmPillTone, 'neutral'>, onSolid: string) {
  const solid = {
    success: hrmPalette.success,
    warning: hrmPalette['warning-amber'],
    danger: hrmPalette.error,
    info: hrmPalette.info,
  }[tone];
  return { text: TONE_TEXT[tone], solid, onSolid, border: solid, dot: solid };
}

type Props = {
  label: string;
  tone?: HrmPillTone;
  variant?: 'soft' | 'solid' | 'outline';
  dot?: boolean;
  icon?: HrmIconName;
  size?: 'sm' | 'md';
};

export function HrmStatusPill({ label, tone = 'neutral', variant = 'soft', dot = false, icon, size = 'sm' }: Props) {
  const look = LOOK[tone];
  const isSolid = variant === 'solid';
  const fill = { soft: TONE_CHIP_BG[tone], solid: look.solid, outline: undefined }[variant];
  return (
    <View style={styles.place}>
      <View
        style={[
          styles.pill,
          size === 'md' && styles.medium,
          { backgroundColor: fill },
          variant === 'outline' && { borderWidth: 1, borderColor: look.border },
        ]}
      >
        {dot && <View style={[styles.dot, { backgroundColor: isSolid ? look.onSolid : look.dot }]} />}
        {icon && (
          <View style={styles.icon}>
            <HrmIcon
              name={icon}
              size={size === 'sm' ? 11 : 13}
              color={isSolid ? look.onSolid : TONE_ICON_COLOR[tone]}
            />
          </View>
        )}
        <Text
          weight="medium"
          size={size === 'sm' ? 11 : 12}
          color={isSolid ? look.onSolid : look.text}
          style={styles.label}
        >
          {label}
        </Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  // As wide as its text in a column, and where the row wants it in a row.
  place: { flexDirection: 'row', alignItems: 'center' },
  pill: {
    flexShrink: 1,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 8,
    paddingVertical: 2,
    borderRadius: 999,
  },
  medium: { paddingHorizontal: 10, paddingVertical: 4 },
  dot: { width: 6, height: 6, marginRight: 4, borderRadius: 3 },
  icon: { marginRight: 3 },
  label: { flexShrink: 1 },
});
