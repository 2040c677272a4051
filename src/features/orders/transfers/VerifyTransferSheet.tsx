/*
 * Brings together what a verifier needs to judge one transfer: photo, recorded amount, reading,
 * warnings and the form for the result. Permission and ownership are combined into one flag that
 * decides whether the form, the save button and corrections of the reading are available;
 * otherwise the sheet is there to read and close. The form's state and saving live in
 * useVerification, which also receives onClose. An open correction in the reading panel blocks
 * saving the result until it is finished.
 */
import Ionicons from '@expo/vector-icons/Ionicons';
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CButton } from '@/components/CButton';
import type { CommonBottomSheetRef } from '@/components/CommonBottomSheet';
import { CText } from '@/components/CText';
import { HrmSheet } from '@/components/hrm';
import { useAuthStore } from '@/stores/useAuthStore';
import { R } from '@/theme/R';
import { formatAmount, formatMoney } from '@/utils/money';
import type { OrderPayment } from '@/utils/orders/paymentRecords';
import { PAYMENT_PERMISSIONS } from '@/utils/permissions';
import { isOwnPayment, proofPhotographer, recordedTransferAmount } from '../payment/paymentRules';
import { transferStatusColors } from '../payment/transferColors';
import { formatTransferTime } from '../payment/transferTimes';
import { PaymentProofImages } from '../proofs/PaymentProofImages';
import { ProofTile } from '../proofs/ProofTile';
import { vnToday } from '../report-filter/reportDates';
import { methodLine } from './methodLine';
import { TransferReadingPanel } from './TransferReadingPanel';
import { useVerification } from './useVerification';
import { amountSplit } from './verification';
import { VerificationFields } from './VerificationFields';
import { WarningBox } from './WarningBox';

const { colors, values } = R;
/**
 * The colours of status 0, reused for the notice so that it matches the chip of a pending
 * transfer.
 */
const amber = transferStatusColors[0];

type Props = {
  /** The latest copy of the payment. Give each payment a sheet of its own, by a `key`. */
  payment: OrderPayment;
  /**
   * This and the two fields below reach Summary through the `place` rest object; a new prop added
   * to this type would be passed along too.
   */
  orderCode: string;
  tableName?: string | null;
  restaurantName?: string | null;
  onClose: () => void;
};

/** A second person compares a transfer with the bank account and records whether the money came. */
export function VerifyTransferSheet({ payment, onClose, ...place }: Props) {
  // Lets the close button in the footer ask the sheet itself to close, instead of calling onClose
  // directly.
  const sheet = useRef<CommonBottomSheetRef>(null);
  const userId = useAuthStore(({ user }) => user?.id);
  const isVerifier = useAuthStore(({ permissions }) => !!permissions?.includes(PAYMENT_PERMISSIONS.VERIFY_TRANSFER));
  const isOwn = isOwnPayment(payment, userId);
  // Whoever collected the payment can't verify it, even with the permission: this keeps the check
  // in the hands of a second person.
  const mayVerify = isVerifier && !isOwn;
  // Set by the reading panel, which reports false again when it is unmounted, so the save button
  // doesn't stay disabled if the reading disappears.
  const [isEditing, setIsEditing] = useState(false);
  const { form, isCorrection, change, save, isSaving } = useVerification(payment, onClose);

  // The save button needs a chosen result, no save in progress and no open correction. The notice
  // for the collector depends on ownership alone, so it also appears for someone who lacks the
  // permission; a user who is neither collector nor verifier sees no notice and no form.
  return (
    <HrmSheet
      ref={sheet}
      title="Xác nhận chuyển khoản"
      snapPoint={92}
      showCloseButton
      busy={isSaving}
      onClose={onClose}
      footer={
        mayVerify ? (
          <CButton
            title={isSaving ? 'Đang lưu...' : 'Lưu kết quả'}
            fullWidth
            disabled={!form.result || isSaving || isEditing}
            onPress={save}
          />
        ) : (
          <CButton title="Đóng" variant="secondary" fullWidth onPress={() => sheet.current?.close()} />
        )
      }
    >
      <View style={styles.content}>
        <Summary payment={payment} {...place} />
        <AmountSplit payment={payment} />
        {payment.transfer_info && (
          <TransferReadingPanel payment={payment} canEdit={mayVerify} onEditingChange={setIsEditing} />
        )}
        {!!payment.duplicate_order_codes?.length && (
          <WarningBox>
            {`Ảnh này giống hệt ảnh của đơn ${payment.duplicate_order_codes.join(', ')}. Khách có thể trả hai đơn bằng một lần chuyển; đối chiếu kỹ số tiền trên tài khoản.`}
          </WarningBox>
        )}
        {isOwn && <OwnPaymentNotice />}
        {mayVerify && <VerificationFields form={form} isCorrection={isCorrection} onChange={change} />}
      </View>
    </HrmSheet>
  );
}

/**
 * Used for the photo and for the placeholder tile, so the facts beside them don't shift when a
 * transfer has no photo.
 */
const PHOTO = { width: 96, height: 160 };

type SummaryProps = Pick<Props, 'payment' | 'orderCode' | 'tableName' | 'restaurantName'>;

function Summary({ payment, orderCode, tableName, restaurantName }: SummaryProps) {
  const userId = useAuthStore(({ user }) => user?.id);
  // Only the first photo is handed to the summary; without one an empty tile takes its place.
  const proof = payment.proofs?.[0];
  const photographer = proofPhotographer(payment, userId);
  // The table takes precedence over the restaurant: table "5" and order "A12" give "Bàn 5 · Đơn
  // A12". With neither, the part before the dot is empty.
  const place = tableName ? `Bàn ${tableName}` : (restaurantName ?? '');
  // The time of collection is formatted relative to the current day in Vietnam, worked out at each
  // render. The photographer gets a line only if proofPhotographer returns a name.
  return (
    <View style={styles.summary}>
      {proof ? <PaymentProofImages proofs={[proof]} size={PHOTO} expand /> : <ProofTile size={PHOTO} />}
      <View style={styles.facts}>
        <CText size="tiny" color={colors.slate600}>
          Số đã ghi
        </CText>
        <CText type="bold" size="x-large">
          {formatMoney({ num: recordedTransferAmount(payment), currency: 'đ' })}
        </CText>
        <Fact>{`${place} · Đơn ${orderCode}`}</Fact>
        <Fact>{`${methodLine(payment)} · thu lúc ${formatTransferTime(payment.created_at, vnToday())}`}</Fact>
        <Fact>{`Người thu tiền: ${payment.created_by_name ?? ''}`}</Fact>
        {photographer && <Fact>{`Người chụp ảnh: ${photographer}`}</Fact>}
      </View>
    </View>
  );
}

const Fact = ({ children }: { children: string }) => (
  <CText size="small" lineHeight="medium">
    {children}
  </CText>
);

function AmountSplit({ payment }: { payment: OrderPayment }) {
  // No parts means no box at all, rather than an empty grey one. The labels serve as React keys
  // and so must differ within a payment.
  const parts = amountSplit(payment);
  if (!parts.length) return null;
  return (
    <View style={styles.split}>
      {parts.map(({ label, amount }) => (
        <View key={label} style={styles.part}>
          <CText size="small" style={styles.shrink}>
            {label}
          </CText>
          <CText type="medium" size="small">
            {formatAmount(amount)}
          </CText>
        </View>
      ))}
    </View>
  );
}

/**
 * Explains to the collector why the form is missing and who can record the result instead.
 */
const OwnPaymentNotice = () => (
  <View style={styles.notice}>
    <Ionicons aria-hidden name="alert-circle-outline" size={20} color={amber.text} />
    <View style={styles.shrink}>
      <CText type="bold" size="small" lineHeight="medium" color={amber.text}>
        Bạn là người thu tiền của khoản này, cần người khác xác nhận.
      </CText>
      <CText size="small" lineHeight="medium" color={amber.text}>
        Khoản sẽ chờ một quản lý khác hay kế toán ghi kết quả.
      </CText>
    </View>
  </View>
);

/**
 * `shrink` lets long labels and the notice wrap beside their neighbours instead of pushing them
 * out of the row.
 */
const styles = StyleSheet.create({
  content: { gap: 12, padding: 16 },
  shrink: { flexShrink: 1 },
  summary: { flexDirection: 'row', gap: 12 },
  facts: { flex: 1, gap: 4 },
  split: { gap: 6, padding: 12, borderRadius: values.borderRadiusLarge, backgroundColor: colors.slate100 },
  part: { flexDirection: 'row', justifyContent: 'space-between', gap: 12 },
  notice: {
    flexDirection: 'row',
    gap: 8,
    padding: 12,
    borderRadius: values.borderRadiusLarge,
    backgroundColor: amber.background,
  },
});
