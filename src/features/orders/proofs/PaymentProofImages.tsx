/*
 * Draws a tile for each stored photo and opens the full picture in one shared preview.
 * `usePhotoViewing` links the two: tiles report failed addresses to it and ask it to open a photo,
 * and it supplies the preview's props.
 */
import { usePhotoViewing } from '@/components/hrm';
import type { PaymentProof } from '@/utils/orders/paymentRecords';
import { invalidateProofs } from '../data/usePaymentQueries';
import { ProofPreviewModal } from './ProofPreviewModal';
import { ProofTile, type TileSize } from './ProofTile';

type Props = { proofs: PaymentProof[]; size?: TileSize; expand?: boolean };

/** The stored photos of a payment; the caller arranges them. If an address has expired, a tap fetches a new one. */
export function PaymentProofImages({ proofs, size = { width: 56, height: 92 }, expand }: Props) {
  const photos = usePhotoViewing(invalidateProofs);
  return (
    <>
      {proofs.map(({ id, thumbnail, url }) => {
        const uri = thumbnail || url;
        // Either address can fail alone: a thumbnail may load although the full photo doesn't. In
        // both cases the tap has to retry instead of opening the preview.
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
