/*
 * Brings a photo from the camera or the gallery into the caller's list: it gets the photo, checks
 * its file size, scales it down and hands over the longer list. Both sources run through `add` and
 * share one busy state, which also tells the caller that a photo is under way.
 */
import { useEffect, useRef } from 'react';
import { Alert } from 'react-native';
import { type Photo, pickPhotos } from '@/platform/photos';
import { MAX_PAYMENT_PROOF_BYTES, MAX_PAYMENT_PROOFS, type ProofPhoto } from '@/services/apis/paymentApi';
import { useBusy } from '@/hooks/useBusy';
import { downscaleProof } from './downscaleProof';
import { PHOTO_QUALITY, takeOnePhoto } from './takeOnePhoto';

type Options = {
  photos: ProofPhoto[];
  onChange: (photos: ProofPhoto[]) => void;
  /** Photos that the payment has already stored. */
  existingCount?: number;
  disabled?: boolean;
};

/**
 * A changed address means a scaled copy, which is a JPEG whatever the original was. An unscaled
 * photo keeps its own name and type where it has them.
 */
async function toProof({ uri, width, height, fileName, mimeType }: Photo): Promise<ProofPhoto> {
  const scaled = await downscaleProof(uri, width, height);
  const name = `proof-${Date.now()}.jpg`;
  if (scaled !== uri) return { uri: scaled, name, type: 'image/jpeg' };
  return { uri, name: fileName || name, type: mimeType || 'image/jpeg' };
}

/** Adds photos to the caller's list, one at a time. */
export function useProofPicker({ photos, onChange, existingCount = 0, disabled = false }: Options) {
  const { isBusy, run } = useBusy();
  const canAdd = photos.length + existingCount < MAX_PAYMENT_PROOFS;

  // A photo may be removed while the next one is being taken.
  const latest = useRef({ photos, onChange });
  // Without a dependency list this runs after every render, so `latest` keeps up with the caller.
  useEffect(() => {
    latest.current = { photos, onChange };
  });

  const add = (source: () => Promise<Photo | null | undefined>, failure: string) => {
    if (disabled || !canAdd) return;
    run(async () => {
      try {
        const photo = await source();
        // Null or undefined means that no photo was taken or chosen, which isn't an error and
        // shows nothing.
        if (!photo) return;
        // Checks the original file, before scaling. A photo of unknown size passes.
        if (photo.fileSize && photo.fileSize > MAX_PAYMENT_PROOF_BYTES)
          return Alert.alert('Ảnh quá lớn', 'Mỗi ảnh tối đa 10 MB');
        const proof = await toProof(photo);
        // Reads the list only now: if [a, b] lost a during the scaling, the result is [b, new].
        latest.current.onChange([...latest.current.photos, proof]);
      } catch {
        Alert.alert('Lỗi', failure);
      }
    });
  };

  return {
    canAdd,
    /** From the tap until the photo stands in the list. */
    isAdding: isBusy,
    capture: () => add(() => takeOnePhoto('chụp ảnh minh chứng chuyển khoản'), 'Không thể chụp ảnh. Vui lòng thử lại.'),
    pick: () =>
      add(
        async () => (await pickPhotos({ quality: PHOTO_QUALITY, limit: 1 }))[0],
        'Không thể chọn ảnh. Vui lòng thử lại.',
      ),
  };
}
