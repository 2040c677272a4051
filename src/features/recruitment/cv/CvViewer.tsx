/*
 * Shows one picture in a full-screen window around a WebView, with scripts and caching off. The
 * address is checked before the WebView exists and again for each load it asks about. A refusal or
 * a loading error replaces the picture with a message.
 */
import { useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { ModalWindow } from '@/components/ModalWindow';
import { HrmHeader, Text, useBottomSpace } from '@/components/hrm';
import { WebView } from '@/platform/WebView';
import { RC } from '../kit/recruitLook';
import { isSafeAddress } from './cvFiles';

type Props = { /** Null while it is closed. */ url: string | null; onClose: () => void };

/** Shows a picture on the whole screen and leaves no copy on the phone. */
export const CvViewer = ({ url, onClose }: Props) => (
  <ModalWindow
    statusBarTranslucent
    navigationBarTranslucent
    animationType="slide"
    visible={url !== null}
    onRequestClose={onClose}
  >
    <HrmHeader title="CV ứng viên" onBack={onClose} />
    {url !== null && <Picture key={url} url={url} />}
  </ModalWindow>
);

/**
 * Keyed by its address in CvViewer, so another picture starts with fresh state.
 */
function Picture({ url }: { url: string }) {
  const paddingBottom = useBottomSpace(0);
  // An address that doesn't pass starts out as failed, so the WebView is never mounted and
  // requests nothing.
  const [hasFailed, setHasFailed] = useState(!isSafeAddress(url));
  // Nothing sets this back; closing the window unmounts the picture and clears it.
  const fail = () => setHasFailed(true);
  if (hasFailed)
    return (
      <View style={[styles.fill, styles.center]}>
        <Text accessibilityLiveRegion="polite" size={14} color={RC.grey.g600} style={styles.text}>
          Chưa mở được CV, đóng rồi thử lại sau.
        </Text>
      </View>
    );
  // HTTP errors need their own handler, as onError doesn't fire for a response such as 404.
  return (
    <View style={[styles.fill, { paddingBottom }]}>
      <WebView
        testID="cv-picture"
        source={{ uri: url }}
        javaScriptEnabled={false}
        incognito
        // On Android the default would turn the cache on again, despite `incognito`.
        cacheEnabled={false}
        // Any other address would open in another app before the check below.
        originWhitelist={['*']}
        onShouldStartLoadWithRequest={({ url: next }) => {
          const isSafe = isSafeAddress(next);
          // Returning false only stops the load; the message has to be set separately.
          if (!isSafe) fail();
          return isSafe;
        }}
        startInLoadingState
        renderLoading={() => (
          <View style={[StyleSheet.absoluteFill, styles.center]}>
            <ActivityIndicator accessibilityLabel="Đang tải" size="large" color={RC.primary.main} />
          </View>
        )}
        onError={fail}
        onHttpError={fail}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  center: { alignItems: 'center', justifyContent: 'center', backgroundColor: RC.bg.paper },
  text: { padding: 24, textAlign: 'center' },
});
