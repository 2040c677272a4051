/*
 * Draws a wrapping row of colour samples with their names. HrmStatLegend turns tones into chip
 * background colours and hands them to ColorLegend, which takes plain colours and so can also
 * explain colours that belong to no tone.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { hrmLayout } from '@/theme/hrmLayout';
import { type HrmTone, TONE_CHIP_BG } from '@/theme/hrmTones';
import { Text } from './Text';

export type HrmLegendItem = { tone: HrmTone; label: string };

/** Explains the colours of day cells. */
export const HrmStatLegend = ({ items }: { items: readonly HrmLegendItem[] }) => (
  <ColorLegend items={items.map(({ tone, label }) => ({ label, color: TONE_CHIP_BG[tone] }))} />
);

type ColorLegendProps = {
  /**
   * The labels must differ, because they are the keys; two items may share a colour.
   */
  items: readonly { label: string; color: string }[];
  /** For bars: shows the colours as dots instead of squares. */
  dots?: boolean;
  style?: StyleProp<ViewStyle>;
};

export const ColorLegend = ({ items, dots = false, style }: ColorLegendProps) => (
  <View style={[styles.legend, style]}>
    {items.map(({ label, color }) => (
      <View key={label} style={[hrmLayout.row, { gap: dots ? 6 : 5 }]}>
        <View style={[dots ? hrmLayout.dot : styles.swatch, { backgroundColor: color }]} />
        <Text size={dots ? 12 : 11} color="on-surface-variant">
          {label}
        </Text>
      </View>
    ))}
  </View>
);

/**
 * A dot takes its shape from hrmLayout instead of swatch. The item's colour is applied after
 * either shape.
 */
const styles = StyleSheet.create({
  legend: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 12, rowGap: 4 },
  swatch: { width: 10, height: 10, borderRadius: 3 },
});
