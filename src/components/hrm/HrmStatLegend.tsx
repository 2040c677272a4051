import { StyleSheet, View } from 'react-native';
import { TONE_CHIP_BG } from '@/theme/hrmTones';
import type { HrmLegendItem } from './HrmProgressBar';
import { Text } from './Text';

/** Explains the colours of day cells. */
export const HrmStatLegend = ({ items }: { items: readonly HrmLegendItem[] }) => (
  <View style={styles.legend}>
    {items.map(({ tone, label }) => (
      <View key={label} style={styles.item}>
        <View style={[styles.swatch, { backgroundColor: TONE_CHIP_BG[tone] }]} />
        <Text size={11} color="on-surface-variant">
          {label}
        </Text>
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  legend: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 12, rowGap: 4 },
  item: { flexDirection: 'row', alignItems: 'center', gap: 5 },
  swatch: { width: 10, height: 10, borderRadius: 3 },
});
