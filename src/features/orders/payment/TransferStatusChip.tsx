import { StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import type { TransferVerificationStatus } from '@/utils/orders/paymentRecords';
import { verificationLabels } from './paymentRules';
import { transferResultColors, transferStatusColors } from './transferColors';

type Props = {
  status: TransferVerificationStatus;
  small?: boolean;
  /** Use the colours of `transferResultColors`. */
  result?: boolean;
};

/** Whether a second person has found the money of a transfer. */
export function TransferStatusChip({ status, small = false, result = false }: Props) {
  const colors = (result ? transferResultColors : transferStatusColors)[status];
  // A status that this version doesn't know.
  if (!colors) return null;
  return (
    <View style={[styles.chip, small && styles.small, { backgroundColor: colors.background }]}>
      <CText type="semiBold" size={small ? 11 : 12} color={colors.text}>
        {verificationLabels[status]}
      </CText>
    </View>
  );
}

const styles = StyleSheet.create({
  chip: { alignSelf: 'flex-start', paddingHorizontal: 10, paddingVertical: 4, borderRadius: 999 },
  small: { paddingHorizontal: 8, paddingVertical: 2 },
});
