import { Pressable, StyleSheet } from 'react-native';
import { CText } from '@/components/CText';
import { StoredPhoto, useStoredPhotos } from '@/components/hrm';
import { ModalWindow } from '@/components/ModalWindow';
import { R } from '@/theme/R';
import type { PaymentProof } from '@/utils/orders/paymentRecords';
import { renewProofs } from '../data/usePaymentQueries';
import { ProofTile, type TileSize } from './ProofTile';

type Props = { proofs: PaymentProof[]; size?: TileSize; expand?: boolean };

/** The stored photos of a payment; the caller lays the tiles out. Their addresses run out, and a tap fetches new ones. */
export function PaymentProofImages({ proofs, size = { width: 56, height: 92 }, expand }: Props) {
  const photos = useStoredPhotos(renewProofs);
  return (
    <>
      {proofs.map(({ id, thumbnail, url }) => {
        const uri = thumbnail || url;
        if (photos.isBroken(uri) || photos.isBroken(url))
          return <ProofTile key={id} size={size} isBroken label="Không tải được ảnh. Thử lại" onPress={photos.retry} />;
        return (
          <ProofTile
            key={id}
            uri={uri}
            size={size}
            expand={expand}
            onPress={() => photos.view(url)}
            onError={() => photos.fail(uri)}
          />
        );
      })}
      <ProofPreviewModal {...photos.viewer} />
    </>
  );
}

type ProofPreviewModalProps = { uri?: string | null; onClose: () => void; onError?: () => void };

/** One photo over the whole screen, while there is a `uri`. */
export const ProofPreviewModal = ({ uri, onClose, onError }: ProofPreviewModalProps) => (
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

const styles = StyleSheet.create({
  window: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 8, backgroundColor: 'black' },
  photo: { width: '100%', height: '85%' },
});
