/*
 * Draws a small coloured chip whose label and colours all come from extractionStatus, so the
 * receipt and the reading panel describe the same state alike.
 */
import { StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import type { TransferInfo } from '@/utils/orders/paymentRecords';
import { extractionStatus } from '../payment/paymentRules';

/** How far the service has got with reading the photos of a transfer. */
export function TransferExtractionStatus({ info }: { info?: TransferInfo | null }) {
  // A missing or null reading is passed on as it is; extractionStatus chooses the label for it.
  const { label, background, text } = extractionStatus(info);
  return (
    <View style={[styles.chip, { backgroundColor: background }]}>
      <CText type="semiBold" size={11} color={text}>
        {label}
      </CText>
    </View>
  );
}

const styles = StyleSheet.create({
  chip: { paddingHorizontal: 8, paddingVertical: 2, borderRadius: 999 },
});
