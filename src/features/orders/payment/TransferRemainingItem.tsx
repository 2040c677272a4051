/*
 * Shows the amount still to be collected, with a hint that the cashier takes it on the POS. At 0
 * or below the row stays and only the hint goes.
 */
import { StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import NumberFormat from '@/components/widgets/NumberFormat';
import { R } from '@/theme/R';

/** What is still due after the recorded transfers, as a row of the bill. */
export const TransferRemainingItem = ({ amount }: { amount: number }) => (
  <View style={styles.item}>
    <View style={styles.row}>
      <CText size="small">Còn phải thu</CText>
      <CText type="bold" size="small">
        <NumberFormat isMoney value={amount} />
      </CText>
    </View>
    {amount > 0 && (
      <CText size="tiny" color={R.colors.darkBlue64}>
        Thu ngân thu nốt phần còn lại trên POS.
      </CText>
    )}
  </View>
);

/**
 * The minimum height matches the rows of recorded transfers, even without the hint.
 */
const styles = StyleSheet.create({
  item: { width: '100%', minHeight: 48, justifyContent: 'center' },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: R.values.paddingSmall },
});
