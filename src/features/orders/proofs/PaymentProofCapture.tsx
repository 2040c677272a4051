/*
 * Shows the new photos of a payment as tiles that can be removed, next to tiles that add more. The
 * caller owns the list, and both adding and removing go through `onChange`; `useProofPicker`
 * supplies the limit, the busy state and the ways to get a photo. `ProofDownscaleHost` is mounted
 * here because the picker's scaling needs a host on screen.
 */
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import { SteadyRows } from '@/components/SteadyRows';
import type { ProofPhoto } from '@/services/apis/paymentApi';
import { R } from '@/theme/R';
import { AddTile } from './AddTile';
import { ProofDownscaleHost } from './ProofDownscaleHost';
import { ProofTile } from './ProofTile';
import { useProofPicker } from './useProofPicker';

type Props = {
  /**
   * A photo is known by its address, which is both its tile's key and what removal filters by.
   * Addresses must therefore be unique: two equal ones would be removed together.
   */
  photos: ProofPhoto[];
  onChange: (photos: ProofPhoto[]) => void;
  /**
   * Photos stored earlier aren't drawn here, but they count towards the limit and satisfy the
   * requirement: with 2 stored and 3 new ones, a limit of five is reached.
   */
  existingCount?: number;
  /**
   * Takes away the remove buttons and ignores attempts to add, for example while the photos are
   * being sent.
   */
  disabled?: boolean;
  /** A deposit may also be proven by a photo that the guest has sent. */
  variant?: 'transfer' | 'deposit';
  /**
   * Replaces the variant's standard hint; an empty string doesn't, because of the `||`.
   */
  hint?: string;
  /**
   * If false, an empty list shows neither the red border nor the reminder, though the first tile
   * stays wide.
   */
  showRequired?: boolean;
  /** Called when a photo is being added. The function that it returns is called at the end, even without a photo. */
  onAdding?: () => () => void;
};

const hints = {
  transfer: 'Chụp rõ số tiền và nội dung chuyển khoản trên điện thoại của khách.',
  deposit: 'Ảnh do khách gửi, hay ảnh chụp màn hình của khách nếu khách ở quán',
};
const tile = { width: 64, height: 104 };

/** Takes and shows the photos that will prove one payment. */
export function PaymentProofCapture({
  photos,
  onChange,
  existingCount = 0,
  disabled = false,
  variant = 'transfer',
  hint,
  showRequired = true,
  onAdding,
}: Props) {
  const { canAdd, capture, pick, isAdding } = useProofPicker({ photos, onChange, existingCount, disabled });
  // The function that `onAdding` returns serves as the effect's cleanup, so it runs when adding
  // ends and also on unmount. Pass a stable `onAdding`: a new one on each render would end the
  // report and start it again midway.
  useEffect(() => (isAdding ? onAdding?.() : undefined), [isAdding, onAdding]);
  const isMissing = showRequired && photos.length + existingCount === 0;
  const isFirst = photos.length + existingCount === 0;
  const isDeposit = variant === 'deposit';
  // For a deposit only the camera tile gets `isAdding`, so a single spinner shows even if the
  // photo comes from the gallery.
  const adding = { disabled, isAdding };
  return (
    <View style={styles.block}>
      <ProofDownscaleHost />
      <CText type="medium" size={isDeposit ? 'small' : 'medium'}>
        Ảnh màn hình chuyển khoản
      </CText>
      <CText size="tiny" color={R.colors.darkBlue64}>
        {hint || hints[variant]}
      </CText>
      <View style={styles.tiles}>
        <SteadyRows>
          {photos.map(({ uri }, i) => (
            <ProofTile
              key={uri}
              uri={uri}
              size={tile}
              label={`Ảnh minh chứng ${i + 1}`}
              onRemove={disabled ? undefined : () => onChange(photos.filter((photo) => photo.uri !== uri))}
            />
          ))}
        </SteadyRows>
        {canAdd && isDeposit && (
          <>
            <AddTile icon="camera-outline" label="Chụp" size={tile} onPress={capture} {...adding} />
            <AddTile icon="images-outline" label="Chọn ảnh" size={tile} onPress={pick} disabled={disabled} />
          </>
        )}
        {canAdd && !isDeposit && (
          <AddTile
            icon="camera-outline"
            label={isFirst ? 'Chụp ảnh' : 'Chụp thêm'}
            size={isFirst ? { width: '100%', height: 84 } : tile}
            radius={8}
            danger={isMissing}
            onPress={capture}
            {...adding}
          />
        )}
      </View>
      {isMissing && (
        <CText size="tiny" color={R.colors.red}>
          Chụp ảnh minh chứng cho khoản này
        </CText>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { gap: 8 },
  tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
});
