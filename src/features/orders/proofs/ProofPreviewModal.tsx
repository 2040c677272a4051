import { Image } from 'expo-image';
import { Modal, Pressable, StyleSheet } from 'react-native';
import { CText } from '@/components/CText';
import { R } from '@/theme/R';

/** One photo over the whole screen, while there is a `uri`. */
export const ProofPreviewModal = ({ uri, onClose }: { uri?: string | null; onClose: () => void }) => (
  <Modal
    transparent
    statusBarTranslucent
    navigationBarTranslucent
    animationType="fade"
    visible={!!uri}
    onRequestClose={onClose}
  >
    <Pressable accessibilityRole="button" accessibilityLabel="Đóng ảnh" style={styles.window} onPress={onClose}>
      <Image source={uri} contentFit="contain" style={styles.photo} />
      <CText color={R.colors.white()}>Đóng</CText>
    </Pressable>
  </Modal>
);

const styles = StyleSheet.create({
  window: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 8, backgroundColor: 'black' },
  photo: { width: '100%', height: '85%' },
});
