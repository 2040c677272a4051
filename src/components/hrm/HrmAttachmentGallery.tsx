/*
 * Shows the files of a record in one of four states, tested in this order: loading, failed, empty,
 * and the files themselves. Images become square thumbnails that open in one shared viewer, while
 * other files become rows that are opened by their URL. `usePhotoViewing` links the thumbnails,
 * their retry tiles and the viewer.
 */
import { ActivityIndicator, Linking, Pressable, StyleSheet, View } from 'react-native';
import { showToast } from '@/platform/toast';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import { TONE_ICON_COLOR } from '@/theme/hrmTones';
import { type EvidenceFile, isImageEvidence } from '@/utils/hrm/hrmEnvelope';
import { HrmIcon } from './HrmIcon';
import { ExpandBadge, PhotoViewer } from './PhotoViewer';
import { PressableView } from './PressableView';
import { StoredPhoto } from './StoredPhoto';
import { Text } from './Text';
import { usePhotoViewing } from './usePhotoViewing';

type Props = { items?: readonly EvidenceFile[]; loading?: boolean; isError?: boolean; onRetry?: () => void };

/** The files that are stored with a record. */
export function HrmAttachmentGallery({ items = [], loading = false, isError = false, onRetry }: Props) {
  // Called before the early returns, because React needs the same hooks in the same order on every
  // render, also while loading or after an error.
  const photos = usePhotoViewing(onRetry);
  // Loading is tested first, so the spinner wins over the error row if both flags are set.
  if (loading)
    return (
      <View style={styles.line}>
        <ActivityIndicator size="small" color={TONE_ICON_COLOR.brand} />
        <Text size={11} color="on-surface-variant">
          Đang tải tệp đính kèm…
        </Text>
      </View>
    );
  // Without `onRetry` the message stays, but loses the words that invite a tap, as there would be
  // nothing to call.
  if (isError)
    return (
      <PressableView style={[styles.line, styles.failed]} onPress={onRetry}>
        <HrmIcon name="alert-circle-outline" size={16} color={TONE_ICON_COLOR.danger} />
        <Text weight="medium" size={11} color="error-strong" style={hrmLayout.shrink}>
          {`Không tải được tệp đính kèm${onRetry ? ' — chạm để thử lại' : ''}`}
        </Text>
      </PressableView>
    );
  // Reached only when the files are neither loading nor failed, so an empty list can be reported
  // as a record without attachments. Omitted `items` count as empty too.
  if (!items.length)
    return (
      <View style={styles.line}>
        <HrmIcon name="attach" size={14} />
        <Text size={11} color="on-surface-variant">
          Không có tài liệu đính kèm
        </Text>
      </View>
    );

  // The two filters are opposites, so an item lands in exactly one group and keeps its order
  // there. The numbers read out for thumbnails count images only: in photo, PDF, photo, the last
  // one is number 2.
  const images = items.filter(isImageEvidence);
  const files = items.filter((item) => !isImageEvidence(item));
  // A thumbnail that fails to load is replaced by a retry tile of the same size, so the grid
  // doesn't shift. Failures are recorded and looked up by `viewUrl`, while the React keys come
  // from `s3Key`.
  return (
    <View style={styles.gallery}>
      {images.length > 0 && (
        <View style={hrmLayout.wrap}>
          {images.map(({ s3Key, viewUrl }, i) =>
            photos.isBroken(viewUrl) ? (
              <Pressable
                key={s3Key}
                accessibilityRole="button"
                accessibilityLabel={`Không tải được ảnh đính kèm ${i + 1}. Thử lại`}
                style={[styles.thumbnail, hrmLayout.center, styles.failed]}
                onPress={photos.retry}
              >
                <HrmIcon name="refresh" color={TONE_ICON_COLOR.danger} />
                <Text weight="medium" size={11} color="error-strong">
                  Thử lại
                </Text>
              </Pressable>
            ) : (
              <Pressable
                key={s3Key}
                accessibilityRole="imagebutton"
                accessibilityLabel={`Xem ảnh đính kèm ${i + 1}`}
                onPress={() => photos.view(viewUrl)}
              >
                <StoredPhoto
                  source={viewUrl}
                  contentFit="cover"
                  style={styles.thumbnail}
                  onError={() => photos.fail(viewUrl)}
                />
                <ExpandBadge />
              </Pressable>
            ),
          )}
        </View>
      )}
      {files.map(({ s3Key, filename, viewUrl }) => (
        <PressableView
          key={s3Key}
          style={styles.line}
          pressedStyle={hrmLayout.pressedLight}
          onPress={() => openFile(viewUrl)}
        >
          <HrmIcon name="document-text-outline" size={16} />
          <Text size={12} numberOfLines={1} style={hrmLayout.fill}>
            {filename}
          </Text>
          <HrmIcon name="open-outline" size={14} />
        </PressableView>
      ))}
      <PhotoViewer {...photos.viewer} />
    </View>
  );
}

/**
 * `openURL` returns a promise that rejects when the URL can't be opened. The catch turns that into
 * a toast instead of an unhandled rejection.
 */
const openFile = (url: string) =>
  void Linking.openURL(url).catch(() => showToast({ type: 'danger', message: 'Không mở được tệp đính kèm' }));

const styles = StyleSheet.create({
  gallery: { gap: 8 },
  line: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 12,
    paddingVertical: 8,
    borderRadius: 10,
    backgroundColor: hrmPalette['surface-container'],
  },
  failed: { backgroundColor: hrmPalette['error-container'] },
  thumbnail: { width: 80, height: 80, borderRadius: 10, backgroundColor: hrmPalette['surface-container'] },
});
