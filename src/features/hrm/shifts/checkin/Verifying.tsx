/*
 * Provides two layers that cover the screen during work: one with a turning ring and the pills of
 * the proofs held in the state, the other with a plain spinner. Both build on the same absolutely
 * placed style, whose `zIndex` lifts them above their siblings.
 */
import { useEffect } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import Animated, { Easing, useAnimatedStyle, useSharedValue, withRepeat, withTiming } from 'react-native-reanimated';
import { Text } from '@/components/hrm';
import { R } from '@/theme/R';
import { heldLayers, type CheckinState } from './checkinPhases';
import { ProofPills } from './ProofPills';

/** Shown while the proofs are being sent. */
export const Verifying = ({ state }: { state: CheckinState }) => (
  <View style={styles.layer}>
    {/* The request's loading overlay covers the middle of the screen. */}
    <View style={styles.half} />
    <View style={[styles.half, styles.below]}>
      <VerifySpinner />
      <Text weight="semibold" size={16} color="white">
        Đang xác thực 3 lớp...
      </Text>
      <ProofPills layers={heldLayers(state)} />
    </View>
  </View>
);

/** Covers the screen while a photo is taken or a request is in progress, so that nothing else can be started. */
export const BusyLayer = () => (
  <View style={[styles.layer, styles.centered]}>
    <ActivityIndicator size="large" color="white" />
    <Text weight="medium" size={15} color="white">
      Đang xử lý...
    </Text>
  </View>
);

/**
 * Linear, so that the ring doesn't slow down between two turns.
 */
const TURN = { duration: 1000, easing: Easing.linear };

function VerifySpinner() {
  const turns = useSharedValue(0);
  useEffect(() => {
    // Runs from 0 to 1 without end. The jump back can't be seen, because 360 degrees look like 0.
    turns.set(withRepeat(withTiming(1, TURN), -1));
  }, [turns]);
  // A value of 0.25 becomes "90deg".
  const turning = useAnimatedStyle(() => ({ transform: [{ rotate: `${turns.get() * 360}deg` }] }));
  return <Animated.View accessibilityLabel="Đang xác thực..." style={[styles.ring, turning]} />;
}

/**
 * The top border of `ring` differs in colour from the rest; without that the turning would be
 * invisible.
 */
const styles = StyleSheet.create({
  layer: {
    ...StyleSheet.absoluteFill,
    zIndex: 1,
    backgroundColor: R.colors.overlay07,
  },
  centered: { alignItems: 'center', justifyContent: 'center', gap: 16, padding: 24 },
  half: { height: '50%' },
  below: { alignItems: 'center', gap: 16, paddingTop: 56 },
  ring: {
    width: 72,
    height: 72,
    borderWidth: 5,
    borderRadius: 36,
    borderColor: R.colors.white03,
    borderTopColor: R.colors.primary,
  },
});
