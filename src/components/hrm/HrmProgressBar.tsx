/*
 * Draws a bar filled by one value or by several segments, optionally with labels above and a
 * legend below. Both forms become a list of segments, and each gets a width in percent of `max`.
 * Without labels and legend the bare track is returned, so that it adds no gaps to the caller's
 * layout.
 */
import { StyleSheet, View } from 'react-native';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import { type HrmTone, TONE_SOLID } from '@/theme/hrmTones';
import { ColorLegend, type HrmLegendItem } from './HrmStatLegend';
import { Text } from './Text';

export type HrmProgressSegment = { value: number; tone: HrmTone };

type Props = {
  /**
   * The amount that fills the whole track, in the same unit as the values. With 0 or less the bar
   * stays empty.
   */
  max: number;
  value?: number;
  tone?: HrmTone;
  /** Several fills side by side, in place of `value` and `tone`. */
  segments?: readonly HrmProgressSegment[];
  /** At the left above the bar. */
  valueLabel?: string;
  /** At the right above the bar. */
  maxLabel?: string;
  legend?: readonly HrmLegendItem[];
};

export function HrmProgressBar({ max, value = 0, tone = 'brand', segments, valueLabel, maxLabel, legend = [] }: Props) {
  // Percent of the track, kept from 0 to 100: with a `max` of 8, 2 gives 25, 10 gives 100 and -1
  // gives 0. The check of `max` avoids a division by zero. Each segment is limited on its own, so
  // together they may exceed the track, which cuts off the rest.
  const share = (amount: number) => (max > 0 ? Math.min(100, Math.max(0, (amount / max) * 100)) : 0);
  // An empty `segments` still wins over `value` and gives an empty track.
  const bar = (
    <View style={styles.track}>
      {(segments ?? [{ value, tone }]).map((segment, i) => (
        <View key={i} style={{ width: `${share(segment.value)}%`, backgroundColor: TONE_SOLID[segment.tone] }} />
      ))}
    </View>
  );
  // One label is enough for the row. If only `maxLabel` is given, the empty text at the left still
  // takes up the free space and keeps it at the right.
  const hasLabels = !!valueLabel || !!maxLabel;
  if (!hasLabels && !legend.length) return bar;
  return (
    <View style={styles.stack}>
      {hasLabels && (
        <View style={styles.labels}>
          <Text weight="medium" size={13} narrowSize={12} style={hrmLayout.fill}>
            {valueLabel}
          </Text>
          {!!maxLabel && (
            <Text size={12} color="on-surface-variant" style={styles.maxLabel}>
              {maxLabel}
            </Text>
          )}
        </View>
      )}
      {bar}
      {legend.length > 0 && (
        <ColorLegend dots items={legend.map((item) => ({ label: item.label, color: TONE_SOLID[item.tone] }))} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  track: {
    height: 10,
    flexDirection: 'row',
    overflow: 'hidden',
    borderRadius: 5,
    backgroundColor: hrmPalette['surface-variant'],
  },
  stack: { gap: 6 },
  labels: { flexDirection: 'row', alignItems: 'baseline', justifyContent: 'space-between', gap: 8 },
  maxLabel: { flexShrink: 0, maxWidth: '60%' },
});
