import { useState } from 'react';
import type { PaymentProof } from '@/utils/orders/paymentRecords';
import { ProofPreviewModal } from './ProofPreviewModal';
import { ProofTile, type TileSize } from './ProofTile';

type Props = { proofs: PaymentProof[]; size?: TileSize };

/** The stored photos of a payment; the caller lays the tiles out. */
export function PaymentProofImages({ proofs, size = { width: 56, height: 92 } }: Props) {
  const [viewed, setViewed] = useState<string | null>(null);
  return (
    <>
      {proofs.map(({ id, thumbnail, url }) => (
        <ProofTile key={id} uri={thumbnail || url} size={size} onPress={() => setViewed(url)} />
      ))}
      <ProofPreviewModal uri={viewed} onClose={() => setViewed(null)} />
    </>
  );
}
