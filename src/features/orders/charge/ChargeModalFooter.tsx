/*
 * Draws the sheet's single button, which starts the form's check and sending and shows the loading
 * state meanwhile. Its caption tells a change of returns from a first bill request.
 */
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { CButton } from '@/components/CButton';
import { R } from '@/theme/R';
import { useChargeModal } from './ChargeModalContent';

export function ChargeModalFooter() {
  const { isUpdateRefund, isBusy, handleValidate } = useChargeModal();
  // The padding is at least 16: an inset of 34 gives 34, an inset of 0 gives 16.
  const { bottom } = useSafeAreaInsets();
  return (
    <View style={[styles.footer, { paddingBottom: Math.max(bottom, 16) }]}>
      <CButton
        title={isUpdateRefund ? 'Cập nhật trả hàng' : 'Yêu cầu trả hàng và tính tiền'}
        fullWidth
        loading={isBusy}
        onPress={() => void handleValidate()}
      />
    </View>
  );
}

const styles = StyleSheet.create({ footer: { paddingHorizontal: R.values.padding, paddingTop: 12 } });
