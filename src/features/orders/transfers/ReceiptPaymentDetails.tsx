/*
 * Shows one transfer of an order: its status, its stored photos, the photos still being sent, what
 * was read from them and the result of the verification. New photos go from the picker to
 * useAddedProofs, which returns them as `photos` while they are on their way; the picker gets that
 * same list back together with the stored count. Verification itself happens elsewhere: this panel
 * just calls onVerify.
 */
import { StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import { MAX_PAYMENT_PROOFS } from '@/services/apis/paymentApi';
import { R } from '@/theme/R';
import { formatMoney, toMoneyNumber } from '@/utils/money';
import type { OrderPayment } from '@/utils/orders/paymentRecords';
import { receiptExtractionText } from '../payment/paymentRules';
import { TransferStatusChip } from '../payment/TransferStatusChip';
import { AddTile } from '../proofs/AddTile';
import { PaymentProofImages } from '../proofs/PaymentProofImages';
import { ProofDownscaleHost } from '../proofs/ProofDownscaleHost';
import { ProofTile } from '../proofs/ProofTile';
import { useProofPicker } from '../proofs/useProofPicker';
import { TransferExtractionStatus } from './TransferExtractionStatus';
import { useAddedProofs } from './useAddedProofs';
import { WarningBox } from './WarningBox';

const { colors, values } = R;
/**
 * Shared by stored photos, photos being sent and the add tile, so the row keeps its shape when a
 * photo moves from one group to the next.
 */
const TILE = { width: 56, height: 92 };

type Props = {
  payment: OrderPayment;
  /**
   * Handed to useAddedProofs along with the payment; nothing else here uses it.
   */
  orderId: string;
  /** Only for people who may verify transfers. */
  onVerify?: () => void;
};

/** The proof photos of a transfer on the receipt, and the result of its verification. */
export function ReceiptPaymentDetails({ payment, orderId, onVerify }: Props) {
  const stored = payment.proofs ?? [];
  // Decides three things: whether photos can be added, whether the hint about adding them appears,
  // and whether the link offers to verify or to change an existing result.
  const isPending = payment.verification_status === 0;
  const { photos, isBusy, addPhotos } = useAddedProofs(payment, orderId);
  // The picker sees the photos being sent and the number already stored, as both count towards the
  // limit. It is disabled during sending, so a second batch can't start before the first has
  // ended.
  const { canAdd, capture, isAdding } = useProofPicker({
    photos,
    onChange: addPhotos,
    existingCount: stored.length,
    disabled: isBusy,
  });
  // The summary appears beside the extraction chip, which needs a stored photo and a reading; the
  // warning is shown regardless of those two.
  const { summary, warning } = receiptExtractionText(payment);
  // Counts photos still being sent: 2 stored and 1 on its way make 3 to compare with the maximum.
  // This only adds a sentence to the hint; the tile itself depends on `canAdd`.
  const isFull = stored.length + photos.length >= MAX_PAYMENT_PROOFS;
  // Each of these gets a line only if it has a value. The amount is compared with null rather than
  // tested for truth, because 0 is a real result, money that never came, and must be shown. The
  // name of the verifier appears only next to the time.
  const { verified_amount, verification_note, verified_at, verified_by_name } = payment;

  return (
    <View style={styles.panel}>
      <ProofDownscaleHost />
      <View style={styles.head}>
        <TransferStatusChip status={payment.verification_status ?? 0} />
        <CText size="tiny" lineHeight="medium" style={styles.collector}>
          {`Người thu tiền: ${payment.created_by_name ?? ''}`}
        </CText>
      </View>
      <View style={styles.tiles}>
        <PaymentProofImages proofs={stored} size={TILE} />
        {photos.map(({ uri }) => (
          <ProofTile key={uri} uri={uri} size={TILE} label="Ảnh đang gửi" />
        ))}
        {isPending && canAdd && (
          <AddTile
            icon="camera-outline"
            label="Thêm ảnh"
            size={TILE}
            disabled={isBusy}
            isAdding={isAdding}
            onPress={capture}
          />
        )}
      </View>
      {stored.length > 0 && payment.transfer_info && (
        <View style={styles.head}>
          <TransferExtractionStatus info={payment.transfer_info} />
          {!!summary && <Line>{summary}</Line>}
        </View>
      )}
      {!!warning && <WarningBox>{warning}</WarningBox>}
      {isPending && (
        <CText size="tiny" lineHeight="medium" color={colors.slate600}>
          {`Thêm ảnh khi khách chuyển bổ sung. Ảnh đã chụp không xoá được.${isFull ? ' Đã đủ số ảnh tối đa.' : ''}`}
        </CText>
      )}
      {(verified_amount ?? null) !== null && (
        <Line>{`Số thực nhận: ${formatMoney({ num: toMoneyNumber(verified_amount), currency: 'đ' })}`}</Line>
      )}
      {!!verification_note && <Line>{`Lý do: ${verification_note}`}</Line>}
      {!!verified_at && <Line>{`${verified_by_name ?? ''} · ${verified_at}`}</Line>}
      {onVerify && (
        <CTouchable accessibilityRole="button" onPress={onVerify} style={styles.link}>
          <CText type="semiBold" size="small" color={colors.primaryStrong}>
            {isPending ? 'Xác nhận chuyển khoản' : 'Sửa kết quả'}
          </CText>
        </CTouchable>
      )}
    </View>
  );
}

/**
 * Takes a single string, so callers build their text with a template literal. The style lets it
 * shrink and wrap when it shares a row with the extraction chip.
 */
const Line = ({ children }: { children: string }) => (
  <CText size="tiny" lineHeight="medium" style={styles.line}>
    {children}
  </CText>
);

/**
 * The automatic left margin of `collector` pushes the name to the right edge of the head, and
 * `flexShrink` lets a long name wrap instead of overflowing.
 */
const styles = StyleSheet.create({
  panel: { gap: 8, padding: 12, borderRadius: values.borderRadiusLarge, backgroundColor: colors.slate100 },
  head: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  collector: { flexShrink: 1, marginLeft: 'auto' },
  tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  line: { flexShrink: 1 },
  link: { minHeight: 48, alignSelf: 'flex-start', justifyContent: 'center' },
});
