import { type ErrorBoundaryProps, router } from 'expo-router';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { CButton } from '@/components/CButton';
import { CText } from '@/components/CText';
import { reportError } from '@/platform/crashReporter';
import { queryClient } from '@/services/query/queryClient';
import { R } from '@/theme/R';

type Props = ErrorBoundaryProps & { onBack?: () => void };

/** Shown instead of the whole app if something around the screens has failed. */
export function ErrorPage({ error, retry, onBack }: Props) {
  useEffect(() => reportError(error), [error]);
  const tryAgain = () => {
    // Drop the data that the failed screen has used: it is inactive now, and would make the screen fail again.
    queryClient.removeQueries({ type: 'inactive' });
    void retry();
  };
  return (
    <View style={styles.page}>
      <CText type="medium" size="x-large" accessibilityRole="header" style={styles.text}>
        Màn hình này gặp lỗi
      </CText>
      <CText lineHeight="medium" color={R.colors.slate600} style={styles.text}>
        Lỗi đã được báo cho bộ phận kỹ thuật. Bạn thử lại nhé; nếu vẫn lỗi, hãy tắt ứng dụng rồi mở lại.
      </CText>
      <CButton title="Thử lại" size="large" onPress={tryAgain} />
      {onBack && <CButton title="Quay lại" variant="ghost" size="large" onPress={onBack} />}
    </View>
  );
}

/** Shown instead of one screen: the tabs and the screens beneath keep working. */
export const ScreenErrorPage = (props: ErrorBoundaryProps) => (
  <ErrorPage {...props} onBack={router.canGoBack() ? () => router.back() : undefined} />
);

const styles = StyleSheet.create({
  page: { flex: 1, justifyContent: 'center', gap: R.values.padding, padding: 24, backgroundColor: R.colors.white() },
  text: { textAlign: 'center' },
});
