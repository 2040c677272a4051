/*
 * Loads an address in a web view below a bar with the title and a close button. Only http and
 * https pages are loaded, and the same test applies to the first address and to the later requests
 * that the web view asks about. A refused first address or a failed load replaces the page with a
 * message, and that state lasts until the viewer is mounted again.
 */
import { useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ModalWindow } from '@/components/ModalWindow';
import { HrmIcon, RoundIconButton } from '@/components/hrm';
import { NC, Text } from '@/components/vask';
import { WebView } from '@/platform/WebView';
import { hrmLayout } from '@/theme/hrmLayout';

type Props = { address: string; title: string; onClose: () => void };

const isWebPage = (address: string) => /^https?:\/\//i.test(address);
/** Addresses outside this list would open in other apps. With all of them in it, `isWebPage` decides. */
const ALL = ['*'];

/** Shows a web document on the whole screen. Mount it only while it is open. */
export function DocumentViewer({ address, title, onClose }: Props) {
  // The window also reaches under the translucent system bars, so the page needs this padding to
  // keep the bar and the document clear of them.
  const { top, bottom } = useSafeAreaInsets();
  // The address is tested once, on mounting. A new `address` on a mounted viewer would keep the
  // old answer, so another document needs a new mount.
  const [hasFailed, setHasFailed] = useState(!isWebPage(address));
  const fail = () => setHasFailed(true);
  return (
    <ModalWindow visible statusBarTranslucent navigationBarTranslucent animationType="slide" onRequestClose={onClose}>
      <View style={[styles.page, { paddingTop: top, paddingBottom: bottom }]}>
        <View style={styles.bar}>
          <RoundIconButton
            icon="close"
            label="Đóng"
            size={40}
            iconSize={22}
            onPress={onClose}
            testID="instruction-attachment-close"
          />
          <Text weight="semibold" size={15} color={NC.text.primary} numberOfLines={1} style={hrmLayout.fill}>
            {title}
          </Text>
        </View>
        {hasFailed ? (
          <View style={[hrmLayout.fill, hrmLayout.center, styles.failure]}>
            <HrmIcon name="cloud-offline-outline" size={40} color={NC.grey.g500} />
            <Text size={14} color={NC.text.secondary} style={hrmLayout.textCenter}>
              Không mở được đính kèm — kiểm tra kết nối rồi thử lại.
            </Text>
          </View>
        ) : (
          <WebView
            source={{ uri: address }}
            originWhitelist={ALL}
            onShouldStartLoadWithRequest={({ url }) => isWebPage(url)}
            javaScriptEnabled
            domStorageEnabled
            allowsInlineMediaPlayback
            startInLoadingState
            renderLoading={() => (
              <View style={[StyleSheet.absoluteFill, hrmLayout.center]}>
                <ActivityIndicator accessibilityLabel="Đang tải" size="large" color={NC.primary.main} />
              </View>
            )}
            onError={fail}
            onHttpError={fail}
          />
        )}
      </View>
    </ModalWindow>
  );
}

/**
 * `page` has to fill the window, so that the web view or the message can take the height left
 * below the bar.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: NC.bg.paper },
  bar: { ...hrmLayout.row, minHeight: 56, paddingHorizontal: 12, borderBottomWidth: 1, borderBottomColor: NC.divider },
  failure: { gap: 12, padding: 32 },
});
