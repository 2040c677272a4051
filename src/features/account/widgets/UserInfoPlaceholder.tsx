/*
 * Draws a grey bar with a lighter gradient that sweeps across it from left to right, again and
 * again. One shared value drives the movement through an animated style, so React does not render
 * for each frame.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withRepeat, withTiming } from 'react-native-reanimated';
import { R } from '@/theme/R';

const { slate200, slate100 } = R.colors;
const SWEEP_MS = 1000;

/** Shown until the person's name and role are loaded. @public */
export default function UserInfoPlaceholder() {
  // The value is the light's offset in bar widths: -1 is just left of the bar, 0 covers it and 1
  // is just right of it.
  const sweep = useSharedValue(-1);
  useEffect(() => {
    // The count of -1 repeats without end. Each round restarts at -1, and the jump back is not
    // seen because the bar clips the light at both ends.
    sweep.set(withRepeat(withTiming(1, { duration: SWEEP_MS }), -1));
  }, [sweep]);
  // The light is as wide as the bar, so -1 becomes left -100% and 0.5 becomes left 50%, half out
  // of view.
  const slid = useAnimatedStyle(() => ({ left: `${sweep.get() * 100}%` }));
  return (
    <View style={styles.bar} accessibilityLabel="Đang tải">
      <Animated.View style={[styles.light, slid]}>
        <LinearGradient
          colors={[slate200, slate100, slate200]}
          start={{ x: 0, y: 0 }}
          end={{ x: 1, y: 0 }}
          style={styles.fill}
        />
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { width: 160, height: 16, marginTop: 8, borderRadius: 2, overflow: 'hidden', backgroundColor: slate200 },
  light: { position: 'absolute', top: 0, bottom: 0, width: '100%' },
  fill: { flex: 1 },
});
