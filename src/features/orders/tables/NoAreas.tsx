import { ActivityIndicator, StyleSheet } from 'react-native';
import { CText } from '@/components/CText';
import { LoadFailure } from '@/components/widgets/LoadFailure';
import { R } from '@/theme/R';

type Props = { areas: { isError: boolean; isSuccess: boolean; isFetching: boolean; refetch: () => unknown } };

/** Shown instead of a table map without areas: they are loading, couldn't be loaded, or there are none. */
export function NoAreas({ areas }: Props) {
  if (areas.isError)
    return (
      <LoadFailure title="Chưa tải được sơ đồ bàn" isRetrying={areas.isFetching} onRetry={() => void areas.refetch()} />
    );
  if (!areas.isSuccess) return <ActivityIndicator size="large" color={R.colors.primary} style={styles.spinner} />;
  return (
    <CText color={R.colors.darkBlue64} style={styles.empty}>
      Nhà hàng chưa có sơ đồ bàn
    </CText>
  );
}

const styles = StyleSheet.create({
  spinner: { flex: 1 },
  empty: { marginTop: 48, textAlign: 'center' },
});
