/*
 * Draws one labelled photo box that is always in one of four states: spinner, failure, empty, or
 * the photo with its viewer. The outer component adds the label and turns `loaded` into the
 * wording of the empty state, while `Photo` tests the states in a fixed order and returns at the
 * first match. `usePhotoViewing` links the two ways to fail: an image that can't be drawn is
 * reported by its address and then gets the same failure box as an address that couldn't be
 * fetched.
 */
import { ActivityIndicator, Pressable, StyleSheet, View } from 'react-native';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import { HRM_NEUTRAL_ICON, TONE_ICON_COLOR } from '@/theme/hrmTones';
import { HrmIcon } from './HrmIcon';
import { ExpandBadge, PhotoViewer } from './PhotoViewer';
import { StoredPhoto } from './StoredPhoto';
import { Text } from './Text';
import { usePhotoViewing } from './usePhotoViewing';

type Props = {
  label: string;
  uri?: string | null;
  /** The photo's address is being fetched. */
  loading?: boolean;
  isError?: boolean;
  onRetry?: () => void;
  /** Whether the photo's address has been requested at all. */
  loaded?: boolean;
};

/** A stored selfie of a check-in or check-out. */
export function HrmSelfieSlot({ label, loaded = true, ...photo }: Props) {
  return (
    <View style={styles.slot}>
      <Text weight="semibold" size={11} color="on-surface-variant" style={styles.label}>
        {label}
      </Text>
      <Photo {...photo} label={label} emptyText={loaded ? 'Không có ảnh' : 'Chưa tải ảnh'} />
    </View>
  );
}

/**
 * `loaded` matters only when there is no photo, so it arrives here already turned into a text.
 */
type PhotoProps = Omit<Props, 'loaded'> & { emptyText: string };

function Photo({ label, uri, loading, isError, onRetry, emptyText }: PhotoProps) {
  // Called before the early returns below, because React needs the same hooks in the same order on
  // each render.
  const photos = usePhotoViewing(onRetry);
  // Tested first, so that a new attempt shows the spinner even while an old error or address is
  // still passed in.
  if (loading)
    return (
      <View style={[styles.box, styles.grey]}>
        <ActivityIndicator color={TONE_ICON_COLOR.brand} />
        <Text size={12} color="on-surface-variant">
          Đang tải ảnh…
        </Text>
      </View>
    );
  // Asked for the current address, so a failure noted for one photo is not held against another.
  const isBroken = !!uri && photos.isBroken(uri);
  if (isError || isBroken)
    return (
      <Pressable accessibilityRole="button" style={[styles.box, styles.failed]} onPress={photos.retry}>
        <HrmIcon name="alert-circle-outline" size={22} color={TONE_ICON_COLOR.danger} />
        <Text weight="medium" size={12} color="error-strong" style={styles.centered}>
          Không tải được ảnh
        </Text>
        {(onRetry || isBroken) && (
          <Text size={11} color="error-strong" style={styles.centered}>
            Chạm để thử lại
          </Text>
        )}
      </Pressable>
    );
  // Must follow the error test: a failed fetch may leave no address, and would otherwise read as a
  // missing photo. Below this point `uri` is a non-empty string.
  if (!uri)
    return (
      <View style={[styles.box, styles.grey, styles.empty]}>
        <HrmIcon name="image-outline" size={22} color={HRM_NEUTRAL_ICON} />
        <Text size={12} color="on-surface-variant">
          {emptyText}
        </Text>
      </View>
    );
  return (
    <>
      <Pressable
        accessibilityRole="imagebutton"
        accessibilityLabel={`Xem ${label}`}
        style={[styles.box, styles.grey]}
        onPress={() => photos.view(uri)}
      >
        <StoredPhoto source={uri} contentFit="cover" style={StyleSheet.absoluteFill} onError={() => photos.fail(uri)} />
        <ExpandBadge />
      </Pressable>
      <PhotoViewer {...photos.viewer} />
    </>
  );
}

/**
 * The states share one height, so the layout doesn't jump when a photo arrives. `overflow` clips
 * the absolutely filled image to the rounded corners.
 */
const styles = StyleSheet.create({
  // Side by side two slots share the row.
  slot: { flex: 1, gap: 6 },
  label: { textTransform: 'uppercase', letterSpacing: 0.8 },
  box: { ...hrmLayout.center, height: 160, gap: 6, overflow: 'hidden', padding: 8, borderRadius: 12 },
  grey: { backgroundColor: hrmPalette['surface-container'] },
  failed: { backgroundColor: hrmPalette['error-container'] },
  empty: { borderWidth: 1, borderStyle: 'dashed', borderColor: hrmPalette['outline-variant'] },
  centered: { textAlign: 'center' },
});
