/*
 * Draws a round button that shrinks a little while a finger is on it. Pressing in and out sets a
 * shared value that the animated style reads, so the movement needs no new React render. A
 * completed press gives a haptic knock and then calls `onPress`.
 */
import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import { Pressable, StyleSheet } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withSpring, withTiming } from 'react-native-reanimated';
import { knockHaptic } from '@/platform/haptics';
import { R } from '@/theme/R';

const QR_SIZE = 68;

export function QrFabButton({ onPress }: { onPress: () => void }) {
  // 1 is the size at rest; pressed, the disc is about 68 × 0.96 = 65 across. Only the drawing is
  // scaled, so the layout around it stays put.
  const pressScale = useSharedValue(1);
  const scaled = useAnimatedStyle(() => ({ transform: [{ scale: pressScale.get() }] }));
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel="Quét QR"
      onPressIn={() => pressScale.set(withTiming(0.96, { duration: 100 }))}
      onPressOut={() => pressScale.set(withSpring(1, { damping: 14, stiffness: 220 }))}
      onPress={() => {
        // Comes first, so the knock doesn't wait for the work of the handler.
        knockHaptic();
        onPress();
      }}
    >
      <Animated.View style={[styles.disc, scaled]}>
        <MaterialCommunityIcons name="qrcode-scan" size={28} color={R.colors.white()} />
      </Animated.View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  disc: {
    width: QR_SIZE,
    height: QR_SIZE,
    borderRadius: QR_SIZE / 2,
    backgroundColor: R.colors.primary,
    alignItems: 'center',
    justifyContent: 'center',
    boxShadow: `0 4px 12px ${R.colors.overlay02}`,
  },
});
