/*
 * Shows one picture over a dark backdrop that fills the window. It keeps no state of its own: a
 * uri opens it, and the parent has to clear that uri in onClose, or it stays open. The picture
 * lies inside the one Pressable, so it needs no handler of its own.
 */
import { Image } from 'expo-image';
import { Pressable, StyleSheet } from 'react-native';
import { ModalWindow } from '@/components/ModalWindow';
import { Text } from '@/components/hrm';
import { OPS_TEXT } from '../../components';

/**
 * The uri doubles as the open flag. The tap and the close request of the system both end in
 * onClose.
 */
type Props = { uri?: string; onClose: () => void };

/** Shows the whole picture. A tap anywhere closes it. */
export const PictureZoom = ({ uri, onClose }: Props) => (
  <ModalWindow
    transparent
    statusBarTranslucent
    navigationBarTranslucent
    animationType="fade"
    visible={!!uri}
    onRequestClose={onClose}
  >
    <Pressable
      testID="ReviewDetailScreen#zoomClose"
      accessibilityRole="button"
      accessibilityLabel="Đóng ảnh"
      onPress={onClose}
      style={styles.backdrop}
    >
      <Image source={uri} contentFit="contain" style={styles.picture} />
      <Text {...OPS_TEXT.title} color="#FFFFFF">
        Chạm để đóng
      </Text>
    </Pressable>
  </ModalWindow>
);

/**
 * The picture takes three quarters of the height, which leaves room for the hint below it.
 */
const styles = StyleSheet.create({
  backdrop: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 16, backgroundColor: 'rgba(0,0,0,0.9)' },
  picture: { width: '100%', height: '75%' },
});
