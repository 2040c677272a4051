import { StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import { FloatingBackPage } from '@/components/layout/FloatingBackPage';
import { LoadFailure } from '@/components/widgets/LoadFailure';
import { type JoinableQuery, joinQueries } from '@/services/query/joinQueries';

/** In place of money that isn't known: a 0 would be believed. `failure` says what couldn't be loaded. */
export function UnloadedPage({ query, failure }: { query: JoinableQuery; failure: string }) {
  const { isError, onRetry } = joinQueries(query);
  if (!isError) return <LoadingPage />;
  return (
    <FloatingBackPage>
      <LoadFailure title={failure} onRetry={onRetry} />
    </FloatingBackPage>
  );
}

export const LoadingPage = () => (
  <FloatingBackPage canGoBack={false}>
    <View style={styles.middle}>
      <CText>Đang tải...</CText>
    </View>
  </FloatingBackPage>
);

const styles = StyleSheet.create({ middle: { flex: 1, alignItems: 'center', justifyContent: 'center' } });
