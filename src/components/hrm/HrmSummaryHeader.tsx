/*
 * Draws one card split into equal columns, one per stat, with the figure and its unit above the
 * label and an optional caption. The columns are pressable one by one: a stat with an onPress
 * becomes a button, while its neighbour may stay a plain view.
 */
import { StyleSheet, View } from 'react-native';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import { type HrmTone, TONE_TEXT } from '@/theme/hrmTones';
import { PressableView } from './PressableView';
import { Text } from './Text';

/** The labels must differ: they are the keys. */
type Stat = {
  label: string;
  value: string | number;
  /**
   * An empty unit or caption is left out, but a value of 0 is shown.
   */
  unit?: string;
  caption?: string;
  tone?: HrmTone;
  onPress?: () => void;
};

/** @public */
export const HrmSummaryHeader = ({ stats }: { stats: Stat[] }) => (
  <View style={styles.card}>
    {stats.map(({ label, value, unit, caption, tone = 'neutral', onPress }, index) => (
      <PressableView
        key={label}
        onPress={onPress}
        style={[styles.stat, index > 0 && styles.divider]}
        pressedStyle={hrmLayout.pressed}
      >
        <View style={styles.figure}>
          <Text weight="bold" size={20} color={TONE_TEXT[tone]}>
            {value}
          </Text>
          {!!unit && (
            <Text weight="medium" size={12} color={TONE_TEXT[tone]}>
              {unit}
            </Text>
          )}
        </View>
        <Text size={11} color="on-surface-variant" style={hrmLayout.textCenter}>
          {label}
        </Text>
        {!!caption && (
          <Text size={10} color="on-surface-variant" style={hrmLayout.textCenter}>
            {caption}
          </Text>
        )}
      </PressableView>
    ))}
  </View>
);

/**
 * The padding must follow the spread card to replace its own. The divider is a left border from
 * the second column on, so three stats have two lines and none at the outer edges.
 */
const styles = StyleSheet.create({
  card: { ...hrmLayout.card, padding: 4, flexDirection: 'row' },
  stat: { flex: 1, alignItems: 'center', gap: 2, paddingHorizontal: 8, paddingVertical: 12 },
  divider: { borderLeftWidth: 1, borderLeftColor: hrmPalette['outline-variant'] },
  figure: { flexDirection: 'row', alignItems: 'baseline', gap: 2 },
});
