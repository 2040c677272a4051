/*
 * Shows a bottom sheet in which the guest's paid bill is photographed and sent. The outer
 * component turns the route's parameters into props and holds the sheet's ref. The content keeps
 * the photo and hands it to handleValidate on a press; after a success that calls onClose, which
 * closes the sheet through the ref.
 */
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { CButton } from '@/components/CButton';
import { CIcon } from '@/components/CIcon';
import { CommonBottomSheet, type CommonBottomSheetRef } from '@/components/CommonBottomSheet';
import { CText } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import { R } from '@/theme/R';
import { useRouteParam } from '@/hooks/useRouteParam';
import { RetakeablePhoto } from '../proofs/RetakeablePhoto';
import { useSinglePhoto } from '../proofs/useSinglePhoto';
import { useBillConfirmation } from './useBillConfirmation';

const { colors, images, values } = R;

export function CompleteOrderModal() {
  const orderId = useRouteParam('orderId');
  // Route parameters are text: only exactly 'true' confirms a payment. A missing or different
  // value makes the same photo complete the order instead.
  const isConfirmPayment = useRouteParam('isConfirmPayment') === 'true';
  const sheet = useRef<CommonBottomSheetRef>(null);
  return (
    <CommonBottomSheet ref={sheet} title="Xác nhận thanh toán" snapPoint={70}>
      <CompleteOrderModalContent
        orderId={orderId}
        isConfirmPayment={isConfirmPayment}
        onClose={() => sheet.current?.close()}
      />
    </CommonBottomSheet>
  );
}

type Props = { orderId: string; isConfirmPayment?: boolean; onClose: () => void };

/** Photographs the guest's paid bill and sends it with the order. */
export function CompleteOrderModalContent({ orderId, isConfirmPayment = false, onClose }: Props) {
  // The larger value wins: an inset of 34 gives a padding of 34, an inset of 0 still gives 16.
  const { bottom } = useSafeAreaInsets();
  // No photo exists until take has delivered one. The same take serves the first shot and each
  // retake.
  const { photo, take } = useSinglePhoto({ purpose: 'chụp ảnh bill', name: 'payment_photo' });
  // The button stays enabled without a photo, because handleValidate then shows an alert and sends
  // nothing.
  const { isBusy, handleValidate } = useBillConfirmation({ orderId, isConfirmPayment, onClose });
  return (
    <View style={[styles.content, { paddingBottom: Math.max(bottom, 16) }]}>
      <CText size="tiny" color={colors.red}>
        Chụp rõ, thấy đủ thông tin của bill.
      </CText>
      <CText size="small" color={colors.darkBlue64} style={styles.hint}>
        Chưa có hình xác nhận thanh toán của khách hàng. Vui lòng chạm vào bên dưới để chụp.
      </CText>
      <View style={styles.photoArea}>
        {photo ? (
          <RetakeablePhoto uri={photo.uri} style={styles.photo} onPress={take} />
        ) : (
          <CTouchable accessibilityRole="button" accessibilityLabel="Chụp ảnh bill" style={styles.pick} onPress={take}>
            <CIcon source={images.icPickImage} size={80} />
          </CTouchable>
        )}
      </View>
      <CButton title="Xác nhận đã thanh toán" fullWidth loading={isBusy} onPress={() => void handleValidate(photo)} />
    </View>
  );
}

const styles = StyleSheet.create({
  content: { flex: 1, gap: 12, padding: 16 },
  hint: { textAlign: 'center' },
  photoArea: { flex: 1, alignItems: 'center' },
  pick: { padding: values.padding },
  photo: { aspectRatio: 2 },
});
