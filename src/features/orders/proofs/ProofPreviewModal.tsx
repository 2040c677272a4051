/*
 * Shows a photo on a black window that covers the screen and asks to be closed on a tap or on the
 * system's own close request. It holds no state: the window stays until the caller, told by
 * `onClose`, passes an empty `uri`.
 */
import { Pressable, StyleSheet } from 'react-native';
import { ModalWindow } from '@/components/ModalWindow';
import { CText } from '@/components/CText';
import { StoredPhoto } from '@/components/hrm';
import { R } from '@/theme/R';

type Props = { uri?: string | null; onClose: () => void; onError?: () => void };

/** One photo over the whole screen, while there is a `uri`. */
export const ProofPreviewModal = ({ uri, onClose, onError }: Props) => (
  <ModalWindow
    transparent
    statusBarTranslucent
    navigationBarTranslucent
    animationType="fade"
    visible={!!uri}
    onRequestClose={onClose}
  >
    <Pressable accessibilityRole="button" accessibilityLabel="Đóng ảnh" style={styles.window} onPress={onClose}>
      <StoredPhoto source={uri} contentFit="contain" style={styles.photo} onError={onError} />
      <CText color={R.colors.white()}>Đóng</CText>
    </Pressable>
  </ModalWindow>
);

/**
 * The photo takes 85% of the height, which leaves room for the closing label below it.
 */
const styles = StyleSheet.create({
  window: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 8, backgroundColor: 'black' },
  photo: { width: '100%', height: '85%' },
});
