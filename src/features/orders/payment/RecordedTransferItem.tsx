/*
 * Shows one recorded transfer on the bill, with its status, who recorded it and when on a small
 * second line. The amount is negated, since it is subtracted from what is due.
 */
import { StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import NumberFormat from '@/components/widgets/NumberFormat';
import { R } from '@/theme/R';
import type { OrderPayment } from '@/utils/orders/paymentRecords';
import { recordedTransferAmount, verificationLabels } from './paymentRules';
import { transferStatusColors } from './transferColors';
import { hhmm } from './transferTimes';

/** A recorded transfer as a row of the bill: it lowers what is due. */
export function RecordedTransferItem({ payment }: { payment: OrderPayment }) {
  // A payment without a status is treated as status 0, for both label and colour. Facts that are
  // missing are dropped, so no stray dots appear between the others.
  const status = payment.verification_status ?? 0;
  const facts = [verificationLabels[status], payment.created_by_name, hhmm(payment.created_at)];
  return (
    <View style={styles.row}>
      <View style={styles.texts}>
        <CText size="small">Đã ghi chuyển khoản</CText>
        <CText size="tiny" color={transferStatusColors[status]?.text}>
          {facts.filter(Boolean).join(' · ')}
        </CText>
      </View>
      <CText type="light" size="small" color={R.colors.red}>
        <NumberFormat isMoney value={-recordedTransferAmount(payment)} />
      </CText>
    </View>
  );
}

/**
 * The texts take the remaining width, so a long name doesn't push the amount out.
 */
const styles = StyleSheet.create({
  row: {
    width: '100%',
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: R.values.paddingSmall,
  },
  texts: { flex: 1 },
});
