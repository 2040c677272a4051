/*
 * Shows the fields read from the photos and lets a permitted user correct them. Displayed values
 * come from useReading, which prefers the server's latest answer until the payment brings a new
 * reading. Editing keeps two sets of texts, the draft and the texts it began with, and saving
 * sends the difference between them. The reading's status selects the content: fields when done, a
 * hint while waiting or processing, and a retry button after a failure. The parent is told when a
 * correction is open.
 */
import { useEffect, useState } from 'react';
import { Alert, StyleSheet, View } from 'react-native';
import { CButton } from '@/components/CButton';
import { CInput } from '@/components/CInput';
import { CText } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import { showToast } from '@/platform/toast';
import { errorMessage } from '@/services/apis/errorMessage';
import { R } from '@/theme/R';
import type { OrderPayment, TransferInfo } from '@/utils/orders/paymentRecords';
import { useBusy } from '@/hooks/useBusy';
import { useRetryExtractionMutation, useUpdateTransferInfoMutation } from '../data/usePaymentQueries';
import { photoAmountPrefix, transferInfoWarnings } from '../payment/paymentRules';
import {
  correctionOf,
  draftFrom,
  TRANSFER_FIELDS,
  type TransferDraft,
  typedAmount,
  writtenAmount,
} from './transferDraft';
import { TransferExtractionStatus } from './TransferExtractionStatus';
import { WarningBox } from './WarningBox';

const { colors, values } = R;
/**
 * Serves as the text of a field without a value and as the placeholder of its input.
 */
const NOT_SEEN = 'Không thấy trên ảnh';

type Props = {
  payment: OrderPayment;
  canEdit: boolean;
  /**
   * Should keep its identity between renders, as a state setter does: it is an effect dependency,
   * and a new function would make the effect report false and then true again.
   */
  onEditingChange: (isEditing: boolean) => void;
};

/** What the service has read from the photos of a transfer, to be compared with them and corrected. */
export function TransferReadingPanel({ payment, canEdit, onEditingChange }: Props) {
  const { info, setInfo } = useReading(payment);
  // Undefined means that no correction is open. It survives a change of status, so a correction
  // interrupted by another reading continues with its texts.
  const [draft, setDraft] = useState<TransferDraft>();
  /** The texts that the draft began with: another photo may be read while it is edited. */
  const [base, setBase] = useState<Partial<TransferDraft>>({});
  const update = useUpdateTransferInfoMutation();
  const retry = useRetryExtractionMutation();
  // Saving and reading again share this flag, which locks the inputs and both buttons while either
  // runs.
  const { isBusy, run } = useBusy();
  // A reading without a status, including the empty one of a payment that has none, is treated as
  // waiting.
  const status = info.status ?? 'queued';
  // The payment with the reading shown here, so that warnings and the amount follow a saved
  // correction at once, even while the `payment` prop is still the old one.
  const reading = { ...payment, transfer_info: info };

  // There is nothing to correct while the photos are being read again, or if that failed.
  const isEditing = !!draft && canEdit && status === 'done';
  // The cleanup reports false when editing stops and also when the panel is unmounted; otherwise
  // the parent would go on believing that a correction is open.
  useEffect(() => {
    if (!isEditing) return;
    onEditingChange(true);
    return () => onEditingChange(false);
  }, [isEditing, onEditingChange]);

  // Draft and base start out as the same object. Typing replaces the draft with a changed copy, so
  // the base keeps the original texts.
  const edit = () => {
    const texts = draftFrom(info);
    setDraft(texts);
    setBase(texts);
  };

  // Compares the draft with its starting texts, not with the latest reading, so a field read again
  // in the meantime isn't overwritten unless the user changed it. Without a valid result from
  // correctionOf nothing is sent and the draft stays open. After a failed request the fields it
  // contained lose their base text, while untouched fields keep theirs and stay out of the next
  // request.
  const save = async (edited: TransferDraft) => {
    const changes = correctionOf(edited, base);
    if (!changes) return Alert.alert('Lỗi', 'Nhập số tiền trên ảnh hợp lệ');
    try {
      const { data } = await update.mutateAsync({ payment_id: payment.id, ...changes });
      // If the answer holds no reading, the current one stays on screen.
      setInfo(data.data?.payment?.transfer_info ?? info);
      // Reached only on success; after an error the draft stays, so the user can try again without
      // retyping.
      setDraft(undefined);
      showToast({ type: 'success', icon: 'success', message: 'Đã lưu thông tin sửa' });
    } catch (error) {
      // The changes may have been saved: the next request contains these fields even if they are changed back.
      setBase({ ...base, ...Object.fromEntries(Object.keys(changes).map((field) => [field, undefined])) });
      Alert.alert('Lỗi', errorMessage(error, 'Không thể lưu thông tin sửa'));
    }
  };

  // Offered after a failed reading. It leaves the draft alone, so a correction that the failure
  // interrupted resumes once the status is done.
  const readAgain = async () => {
    try {
      const { data } = await retry.mutateAsync({ payment_id: payment.id });
      setInfo(data.data?.payment?.transfer_info ?? info);
    } catch (error) {
      Alert.alert('Lỗi', errorMessage(error, 'Không thể bóc tách lại'));
    }
  };

  // Amounts are stored in the draft as text and formatted for display; typedAmount gets the old
  // text along with the new to work out the next one. The failure hint strips closing full stops
  // from the reason before adding its own, so a reason of "Ảnh mờ..." reads "Ảnh mờ. Xem ảnh" and
  // so on.
  return (
    <View style={styles.panel}>
      <View style={styles.box}>
        <View style={styles.head}>
          <CText type="semiBold" size="small">
            Thông tin từ ảnh
          </CText>
          <TransferExtractionStatus info={info} />
          {!!info.edited_fields?.length && (
            <CText type="semiBold" size={11} color={colors.slate600} style={styles.edited}>
              Đã sửa
            </CText>
          )}
          {canEdit && status === 'done' && (
            <CTouchable
              accessibilityRole="button"
              accessibilityLabel={draft ? 'Xong' : 'Sửa'}
              disabled={isBusy}
              hitSlop={{ left: 8, right: 8 }}
              onPress={() => (draft ? run(() => save(draft)) : edit())}
              style={styles.editButton}
            >
              <CText type="semiBold" size="small" color={colors.primaryStrong}>
                {draft ? 'Xong' : 'Sửa'}
              </CText>
            </CTouchable>
          )}
        </View>
        {status === 'done' && (
          <>
            {TRANSFER_FIELDS.map(({ key, label }) => (
              <View key={key} style={styles.row}>
                <CText size="tiny" color={colors.slate600} style={styles.label}>
                  {label}
                </CText>
                {draft ? (
                  <CInput
                    accessibilityLabel={label}
                    placeholder={NOT_SEEN}
                    editable={!isBusy}
                    size="small"
                    keyboardType={key === 'amount' ? 'number-pad' : 'default'}
                    value={key === 'amount' ? writtenAmount(draft.amount) : draft[key]}
                    onChangeText={(text) =>
                      setDraft({ ...draft, [key]: key === 'amount' ? typedAmount(draft.amount, text) : text })
                    }
                    style={styles.input}
                  />
                ) : key === 'amount' ? (
                  <ReadAmount payment={reading} info={info} />
                ) : (
                  <ReadText text={info[key]} />
                )}
              </View>
            ))}
            <CText size="tiny" lineHeight="medium" color={colors.slate600}>
              {draft
                ? 'Sửa cho đúng với ảnh rồi bấm Xong.'
                : 'Thông tin bóc tách từ ảnh có thể sai. Thấy khác ảnh thì bấm Sửa.'}
            </CText>
          </>
        )}
        {status === 'queued' && <Hint>Ảnh đang chờ bóc tách. Vẫn ghi kết quả được ngay.</Hint>}
        {status === 'processing' && (
          <Hint>Đang bóc tách ảnh, thông tin sẽ hiện sau vài giây. Vẫn ghi kết quả được ngay.</Hint>
        )}
        {status === 'failed' && (
          <>
            <Hint>
              {`${(info.fail_reason || 'Không bóc tách được').replace(/[.。]+$/, '')}. Xem ảnh và đối chiếu tài khoản như bình thường.`}
            </Hint>
            <CButton title="Bóc tách lại" variant="outline" disabled={isBusy} onPress={() => run(readAgain)} />
          </>
        )}
      </View>
      {transferInfoWarnings(reading).map(({ type, message }) => (
        <WarningBox key={type}>{message}</WarningBox>
      ))}
    </View>
  );
}

/** The payment's reading or, after a correction, the service's answer to that, until a newer reading arrives. */
function useReading({ transfer_info }: OrderPayment) {
  // `from` remembers which reading of the payment `info` belongs to. A correction replaces `info`
  // alone, which is how it outlives renders with an unchanged payment.
  const [own, setOwn] = useState({ from: transfer_info, info: transfer_info });
  // Compared by reference: another object counts as newer even if its contents are equal, and the
  // saved answer is then dropped.
  const isNewer = own.from !== transfer_info;
  if (isNewer) setOwn({ from: transfer_info, info: transfer_info });
  // In the pass that finds a newer reading `own` is still the old state, so the new reading is
  // used directly. A missing one becomes an empty object, sparing callers a null check.
  return {
    info: (isNewer ? transfer_info : own.info) ?? {},
    // Keeps `from`, so the answer isn't mistaken for outdated at the next render.
    setInfo: (info: TransferInfo) => setOwn(({ from }) => ({ from, info })),
  };
}

const Hint = ({ children }: { children: string }) => (
  <CText size="small" lineHeight="medium">
    {children}
  </CText>
);

/**
 * The suffix and the colour apply only if there is text; an empty value gets the grey not-seen
 * text with nothing after it.
 */
const ReadText = ({ text, color, suffix = '' }: { text?: string | null; color?: string; suffix?: string }) => (
  <CText size="small" lineHeight="medium" color={text ? color : colors.slate500} style={styles.value}>
    {text ? text + suffix : NOT_SEEN}
  </CText>
);

function ReadAmount({ payment, info }: { payment: OrderPayment; info: TransferInfo }) {
  // With 2 of 3 photos read the amount is followed by "(đọc được 2 trong 3 ảnh)". Such a partial
  // amount isn't marked red on a mismatch, since the unread photo may hold the rest.
  const { partial, read, total } = photoAmountPrefix(payment);
  return (
    <ReadText
      text={writtenAmount(draftFrom(info).amount)}
      color={info.amount_mismatch && !partial ? colors.red : undefined}
      suffix={partial ? ` (đọc được ${read} trong ${total} ảnh)` : ''}
    />
  );
}

/**
 * The edit button is 48 high for easier pressing, but its vertical margins of -8 leave it 32 in
 * the layout, the minimum height of the head, so the row doesn't grow when it appears.
 */
const styles = StyleSheet.create({
  panel: { gap: 8 },
  box: { gap: 6, padding: 12, borderRadius: values.borderRadiusLarge, backgroundColor: colors.slate100 },
  head: { minHeight: 32, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  edited: { paddingHorizontal: 8, paddingVertical: 2, borderRadius: 999, backgroundColor: colors.slate200 },
  editButton: { height: 48, marginVertical: -8, marginLeft: 'auto', justifyContent: 'center' },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  label: { width: 104, flexShrink: 0 },
  value: { flex: 1 },
  input: {
    flex: 1,
    minWidth: 0,
    height: 44,
    paddingHorizontal: 10,
    borderWidth: 1,
    borderColor: colors.slate300,
    borderRadius: values.borderRadius,
    backgroundColor: colors.white(),
  },
});
