import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useLoadingStore } from '@/stores/useLoadingStore';
import { R } from '@/theme/R';

/** Blocks the screen under it with a spinner while `loading` is set or something is in progress. @public */
export function Loading({ loading }: { loading?: boolean }) {
  const isLoading = useLoadingStore((state) => state.isLoading);
  if (!(loading ?? isLoading)) return null;
  return (
    <View style={[StyleSheet.absoluteFill, styles.layer]}>
      <ActivityIndicator size="large" color={R.colors.primary} accessibilityLabel="Đang tải" />
    </View>
  );
}

const styles = StyleSheet.create({
  layer: { zIndex: 10, alignItems: 'center', justifyContent: 'center', backgroundColor: R.colors.modalBG() },
});
