/*
 * Draws a small rounded label whose colours follow from a tone and a variant. The tone gives a set
 * of colours through lookOf, and the variant decides which of them become fill, border and
 * content. The pill keeps no state.
 */
import { StyleSheet, View } from 'react-native';
import { hrmPalette } from '@/theme/hrmPalette';
import { type HrmTone, TONE_CHIP_BG, TONE_ICON_COLOR, TONE_SOLID, TONE_TEXT } from '@/theme/hrmTones';
import { HrmIcon, type HrmIconName } from './HrmIcon';
import { Text } from './Text';

/** Neutral pills have softer colours than other neutral elements. */
const QUIET = {
  text: hrmPalette['on-surface-variant'],
  solid: hrmPalette['surface-container-highest'],
  border: hrmPalette['outline-variant'],
  dot: hrmPalette.outline,
};

/**
 * Gives the colours of a tone. Neutral takes the fixed QUIET set; another tone uses its solid
 * colour for fill, border and dot alike.
 */
function lookOf(tone: HrmTone) {
  const solid = TONE_SOLID[tone];
  return tone === 'neutral' ? QUIET : { text: TONE_TEXT[tone], solid, border: solid, dot: solid };
}

type Props = {
  label: string;
  tone?: HrmTone;
  variant?: 'soft' | 'solid' | 'outline';
  dot?: boolean;
  icon?: HrmIconName;
  size?: 'sm' | 'md';
};

export function HrmStatusPill({ label, tone = 'neutral', variant = 'soft', dot = false, icon, size = 'sm' }: Props) {
  const look = lookOf(tone);
  // On a solid pill the dot, the icon and the label all switch to onSolid. With its usual colour
  // the dot of a tone such as success would vanish, since it equals the fill.
  const isSolid = variant === 'solid';
  // White can't be read on the light fills.
  const onSolid = tone === 'neutral' || tone === 'warning' ? hrmPalette['on-surface'] : '#ffffff';
  // The soft fill comes from TONE_CHIP_BG for neutral too, so QUIET changes the text and dot of a
  // soft pill but not its background. An outline pill has no fill and shows what is behind it.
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
        {dot && <View style={[styles.dot, { backgroundColor: isSolid ? onSolid : look.dot }]} />}
        {icon && (
          <View style={styles.icon}>
            <HrmIcon name={icon} size={size === 'sm' ? 11 : 13} color={isSolid ? onSolid : TONE_ICON_COLOR[tone]} />
          </View>
        )}
        <Text weight="medium" size={size === 'sm' ? 11 : 12} color={isSolid ? onSolid : look.text} style={styles.label}>
          {label}
        </Text>
      </View>
    </View>
  );
}

/**
 * Both pill and label may shrink, so a long label wraps inside the available width instead of
 * running past it.
 */
const styles = StyleSheet.create({
  // In a column, as wide as its text instead of stretched. A row still decides where the pill stands.
  place: { maxWidth: '100%', flexDirection: 'row', alignItems: 'center' },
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
