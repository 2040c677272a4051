import { Image } from 'expo-image';
import { useState } from 'react';
import { ActivityIndicator, Pressable, StyleSheet, View } from 'react-native';
import { hrmPalette } from '@/theme/hrmPalette';
import { HRM_NEUTRAL_ICON, TONE_ICON_COLOR } from '@/theme/hrmTones';
import { HrmIcon } from './HrmIcon';
import { ExpandBadge, PhotoViewer } from './PhotoViewer';
import { Text } from './Text';

type Props = {
  label: string;
  uri?: string | null;
  /** The photo's address is being fetched. */
  loading?: boolean;
  isError?: boolean;
  onRetry?: () => void;
  /** Whether the address has been asked for at all. */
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

type PhotoProps = Omit<Props, 'loaded'> & { emptyText: string };

function Photo({ label, uri, loading, isError, onRetry, emptyText }: PhotoProps) {
  const [viewed, setViewed] = useState<string | null>(null);
  /** The address whose photo couldn't be drawn. */
  const [broken, setBroken] = useState<string | null>(null);
  if (loading)
    return (
      <View style={[styles.box, styles.grey]}>
        <ActivityIndicator color={TONE_ICON_COLOR.brand} />
        <Text size={12} color="on-surface-variant">
          Đang tải ảnh…
        </Text>
      </View>
    );
  if (isError || (uri && uri === broken)) {
    const retry = () => {
      setBroken(null);
      onRetry?.();
    };
    return (
      <Pressable accessibilityRole="button" style={[styles.box, styles.failed]} onPress={retry}>
        <HrmIcon name="alert-circle-outline" size={22} color={TONE_ICON_COLOR.danger} />
        <Text weight="medium" size={12} color="error-strong" style={styles.centered}>
          Không tải được ảnh
        </Text>
        {onRetry && (
          <Text size={11} color="error-strong" style={styles.centered}>
            Chạm để thử lại
          </Text>
        )}
      </Pressable>
    );
  }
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
        onPress={() => setViewed(uri)}
      >
        <Image source={uri} contentFit="cover" style={StyleSheet.absoluteFill} onError={() => setBroken(uri)} />
        <ExpandBadge />
      </Pressable>
      <PhotoViewer uri={viewed} onClose={() => setViewed(null)} />
    </>
  );
}

const styles = StyleSheet.create({
  // Side by side two slots share the row.
  slot: { flex: 1, gap: 6 },
  label: { textTransform: 'uppercase', letterSpacing: 0.8 },
  box: {
    height: 160,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    overflow: 'hidden',
    padding: 8,
    borderRadius: 12,
  },
  grey: { backgroundColor: hrmPalette['surface-container'] },
  failed: { backgroundColor: hrmPalette['error-container'] },
  empty: { borderWidth: 1, borderStyle: 'dashed', borderColor: hrmPalette['outline-variant'] },
  centered: { textAlign: 'center' },
});
