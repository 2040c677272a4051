/*
 * Draws an on/off switch that leaves its state to the caller. A press reports the opposite of
 * `value`, and the knob moves only once the caller passes the new value back.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { PShadow, PT } from '@/theme/PT';

type Props = {
  value: boolean;
  onValueChange?: (value: boolean) => void;
  /**
   * The track's colour while it is on; off is grey whatever is given here.
   */
  color?: string;
  disabled?: boolean;
  /** What it switches: screen readers don't connect it with the text beside it. */
  accessibilityLabel?: string;
  testID?: string;
};

export const Switch = ({
  value,
  onValueChange,
  color = PT.color.primary.main,
  disabled = false,
  accessibilityLabel,
  testID,
}: Props) => (
  <Pressable
    testID={testID}
    accessibilityRole="switch"
    accessibilityLabel={accessibilityLabel}
    aria-checked={value}
    disabled={disabled}
    hitSlop={10}
    onPress={() => onValueChange?.(!value)}
    style={[
      styles.track,
      { alignItems: value ? 'flex-end' : 'flex-start', backgroundColor: value ? color : PT.color.grey.g300 },
      disabled && styles.disabled,
    ]}
  >
    <View style={styles.knob} />
  </Pressable>
);

/**
 * The measures depend on each other: inside the padding of 3 the track is 28 - 6 = 22 high, just
 * the knob's size, and the knob travels 46 - 6 - 22 = 18. With the hitSlop of 10 the touch area is
 * 48 high.
 */
const styles = StyleSheet.create({
  track: { width: 46, height: 28, padding: 3, borderRadius: 14 },
  disabled: { opacity: 0.48 },
  knob: { width: 22, height: 22, borderRadius: 11, backgroundColor: '#FFFFFF', ...PShadow.z1 },
});
