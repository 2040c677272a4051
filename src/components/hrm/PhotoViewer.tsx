import { Pressable, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ModalWindow } from '@/components/ModalWindow';
import { StoredPhoto } from './StoredPhoto';
import { HrmIcon, HrmIconChip } from './HrmIcon';

type Props = {
  uri: string | null;
  onClose: () => void;
  /** Called if the photo can't be loaded: its address may have expired since the thumbnail was shown. */
  onError: () => void;
};

/** One photo over the whole screen, while there is a `uri`; a tap anywhere closes it. */
export function PhotoViewer({ uri, onClose, onError }: Props) {
  const { top } = useSafeAreaInsets();
  return (
    <ModalWindow
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      animationType="fade"
      visible={uri !== null}
      onRequestClose={onClose}
    >
      <Pressable accessibilityRole="button" accessibilityLabel="Đóng ảnh" style={styles.window} onPress={onClose}>
        <StoredPhoto source={uri} contentFit="contain" style={StyleSheet.absoluteFill} onError={onError} />
        <View style={[styles.close, { top: top + 16 }]}>
          <HrmIconChip round icon="close" color="#FFFFFF" background="rgba(255,255,255,0.25)" />
        </View>
      </Pressable>
    </ModalWindow>
  );
}

/** Marks a photo that opens in the viewer. */
export const ExpandBadge = () => (
  <View style={styles.expand}>
    <HrmIcon name="expand-outline" size={12} color="#FFFFFF" />
  </View>
);

const styles = StyleSheet.create({
  window: { flex: 1, backgroundColor: 'black' },
  close: { position: 'absolute', right: 16 },
  expand: {
    position: 'absolute',
    right: 4,
    bottom: 4,
    padding: 4,
    borderRadius: 6,
    backgroundColor: 'rgba(0,0,0,0.55)',
  },
});
