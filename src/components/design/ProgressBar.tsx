/*
 * Draws a horizontal bar filled up to a percentage and reports the same number to screen readers.
 */
import { View } from 'react-native';
import { PT } from '@/theme/PT';

type Props = {
  /** In percent. */
  value?: number;
  color?: string;
  track?: string;
  height?: number;
};

export function ProgressBar({
  value = 0,
  color = PT.color.primary.main,
  track = PT.color.grey.g200,
  height = 8,
}: Props) {
  // Values outside the range are clamped: 130 fills the bar and -5 leaves it empty. Otherwise
  // screen readers would hear a number beyond the announced 0 to 100.
  const percent = Math.min(100, Math.max(0, value));
  // Half the height as radius gives round ends at any height.
  const shape = { height, borderRadius: height / 2 };
  return (
    <View
      accessibilityRole="progressbar"
      accessibilityValue={{ min: 0, max: 100, now: percent }}
      style={[shape, { overflow: 'hidden', backgroundColor: track }]}
    >
      <View style={[shape, { width: `${percent}%`, backgroundColor: color }]} />
    </View>
  );
}
