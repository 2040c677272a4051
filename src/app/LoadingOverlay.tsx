/*
 * Draws a dimmed backdrop with a spinner as long as one of the holds in the loading store reports
 * that its screen is in front.
 */
import { useNavigationState } from 'expo-router/react-navigation';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useLoadingStore } from '@/stores/useLoadingStore';
import { R } from '@/theme/R';

/** Covers the whole window and blocks all touches while the screen in front waits for a blocking operation. */
export function LoadingOverlay() {
  const holds = useLoadingStore((state) => state.holds);
  // The selector ignores the navigation state but runs again when that changes, so the overlay
  // also follows a change of screen that leaves the holds untouched. Without holds it gives false.
  const isShown = useNavigationState(() => holds.some(({ isInFront }) => isInFront()));
  if (!isShown) return null;
  return (
    <View
      style={styles.backdrop}
      testID="LoadingOverlay"
      accessibilityLabel="Đang xử lý"
      accessibilityRole="progressbar"
    >
      <View style={styles.box}>
        <ActivityIndicator size="large" color={R.colors.secondary} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  backdrop: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: R.colors.modalBG(),
  },
  box: { padding: 20, borderRadius: 10, backgroundColor: 'white' },
});
