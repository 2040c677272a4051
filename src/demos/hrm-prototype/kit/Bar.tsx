import { StyleSheet, View } from 'react-native';
import { PT } from '@/theme/PT';

type Props = {
  /** From left to right. Shares are percentages; whatever exceeds 100 in total is cut off. */
  parts: readonly { share: number; color: string }[];
  height?: number;
  track?: string;
};

export const Bar = ({ parts, height = 8, track = PT.color.grey.g200 }: Props) => (
  <View style={[styles.track, { height, borderRadius: height / 2, backgroundColor: track }]}>
    {parts.map(({ share, color }, i) => (
      <View key={i} style={{ width: `${share}%`, backgroundColor: color }} />
    ))}
  </View>
);

const styles = StyleSheet.create({ track: { flexDirection: 'row', overflow: 'hidden' } });
