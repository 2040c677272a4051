/*
 * Draws a row in the frame of a menu dish, with two still bars where the name and price go and a
 * pulsing block where the button goes.
 */
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withRepeat, withTiming } from 'react-native-reanimated';
import { R } from '@/theme/R';
import { tileStyles } from './tileStyles';

const { colors, values } = R;

/** The placeholder for a dish that is still loading. */
export function ProductItemSkeleton({ index }: { index: number }) {
  const opacity = useSharedValue(0.3);
  // The count of -1 repeats without end, and `true` plays each second run backwards. The opacity
  // thus goes from 0.3 to 0.7 in one second and back in the next, without a jump.
  useEffect(() => opacity.set(withRepeat(withTiming(0.7, { duration: 1000 }), -1, true)), [opacity]);
  const pulse = useAnimatedStyle(() => ({ opacity: opacity.get() }));
  return (
    <View style={[tileStyles.tile, index % 2 === 1 && tileStyles.odd]}>
      <View style={tileStyles.texts}>
        <View style={[styles.bar, styles.name]} />
        <View style={[styles.bar, styles.price]} />
      </View>
      <Animated.View style={[styles.button, pulse]} />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { borderRadius: values.borderRadiusMicro, backgroundColor: colors.darkBlue08 },
  name: { width: '70%', height: 16 },
  price: { width: '40%', height: 14 },
  button: { width: 60, height: 40, borderRadius: values.borderRadius, backgroundColor: colors.darkBlue16 },
});
