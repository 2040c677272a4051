/*
 * Draws a centred message with a button that calls onRetry. It loads nothing and keeps no state:
 * the parent decides when it appears, and it goes away once the parent has groups to show or no
 * error any more.
 */
import { StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import { R } from '@/theme/R';
import { KitchenButton } from '../lines/KitchenButton';

/** A queue that couldn't be loaded must not look like one without orders. */
export const QueueFailure = ({ onRetry }: { onRetry: () => void }) => (
  <View style={styles.box}>
    <CText type="medium" size={24} style={styles.text}>
      Chưa tải được danh sách món
    </CText>
    <CText size={20} lineHeight="medium" color={R.colors.slate600} style={styles.text}>
      Kiểm tra kết nối mạng rồi thử lại.
    </CText>
    <KitchenButton title="Thử lại" color={R.colors.primaryStrong} onPress={onRetry} />
  </View>
);

const styles = StyleSheet.create({
  box: { alignItems: 'center', gap: 16, paddingTop: 48, paddingHorizontal: 24 },
  text: { textAlign: 'center' },
});
