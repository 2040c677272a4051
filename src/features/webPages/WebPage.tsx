import { type ComponentProps, useRef, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { HrmScreenState } from '@/components/hrm';
import { Header, Page } from '@/components/layout';
import { WebView } from '@/platform/WebView';
import { R } from '@/theme/R';

const { colors } = R;

type Props = Pick<ComponentProps<typeof WebView>, 'userAgent' | 'sharedCookiesEnabled' | 'originWhitelist'> & {
  title: string;
  address: string;
  /** The colour behind the spinner. */
  background?: string;
  errorTitle?: string;
  /** Show an error for an HTTP error. Otherwise the server's own page is shown: it may ask the person to sign in. */
  failsOnHttpError?: boolean;
};

/** A page that is hosted elsewhere. If it can't be loaded, the person can try again. */
export function WebPage({
  title,
  address,
  background = colors.slate50,
  errorTitle,
  failsOnHttpError,
  ...webView
}: Props) {
  const view = useRef<WebView>(null);
  const [hasFailed, setHasFailed] = useState(false);
  const fail = () => setHasFailed(true);
  const retry = () => {
    setHasFailed(false);
    view.current?.reload();
  };
  return (
    <Page>
      <Header title={title} isWhite />
      <View style={styles.fill}>
        <WebView
          {...webView}
          ref={view}
          testID="WebPage"
          source={{ uri: address }}
          javaScriptEnabled
          domStorageEnabled
          startInLoadingState
          renderLoading={() => (
            <View style={[styles.cover, styles.center, { backgroundColor: background }]}>
              <ActivityIndicator accessibilityLabel="Đang tải" size="large" color={colors.primary} />
            </View>
          )}
          onError={fail}
          onHttpError={failsOnHttpError ? fail : undefined}
        />
        {hasFailed && (
          <View style={styles.cover}>
            <HrmScreenState
              isError
              errorTitle={errorTitle}
              errorText="Kiểm tra kết nối mạng rồi thử lại."
              onRetry={retry}
            />
          </View>
        )}
      </View>
    </Page>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  cover: { ...StyleSheet.absoluteFill },
  center: { alignItems: 'center', justifyContent: 'center' },
});
