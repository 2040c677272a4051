/*
 * Draws one figure as a small card with an icon, a label, a unit and an optional bar. It formats
 * nothing: callers pass finished text, including the dash for an unknown figure.
 */
import { StyleSheet, View } from 'react-native';
import { HrmIcon, type HrmIconName, Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import { type HrmTone, TONE_CHIP_BG, TONE_ICON_COLOR } from '@/theme/hrmTones';

/**
 * `share` is clamped when drawn, so 130 fills the track and -5 leaves it empty. With 0 an empty
 * track is shown; only undefined removes it.
 */
type Props = {
  icon: HrmIconName;
  tone: HrmTone;
  label: string;
  value: string;
  unit: string;
  /** In percent, for a bar under the figure. */
  share?: number;
};

/** Shares its row equally with its neighbours. */
export const KpiTile = ({ icon, tone, label, value, unit, share }: Props) => (
  <View style={styles.tile}>
    <View style={styles.head}>
      <HrmIcon name={icon} size={13} color={TONE_ICON_COLOR[tone]} />
      <Text weight="semibold" size={10} color="on-surface-variant" numberOfLines={2} style={styles.label}>
        {label}
      </Text>
    </View>
    <Text weight="bold" size={20} narrowSize={18} numberOfLines={1} adjustsFontSizeToFit>
      {value}
    </Text>
    <Text size={11} color="on-surface-variant" numberOfLines={1}>
      {unit}
    </Text>
    {share !== undefined && (
      <View style={styles.track}>
        <View
          style={[styles.bar, { width: `${Math.min(100, Math.max(0, share))}%`, backgroundColor: TONE_CHIP_BG[tone] }]}
        />
      </View>
    )}
  </View>
);

/**
 * The head's `minHeight` keeps the figures of neighbouring tiles level when one label takes two
 * lines and another takes one.
 */
const styles = StyleSheet.create({
  tile: { ...hrmLayout.cardFace, flex: 1, padding: 10 },
  head: { minHeight: 28, flexDirection: 'row', alignItems: 'center', gap: 4 },
  label: { flexShrink: 1 },
  track: { height: 4, marginTop: 6, borderRadius: 2, backgroundColor: hrmPalette['surface-container-low'] },
  bar: { height: 4, borderRadius: 2 },
});
