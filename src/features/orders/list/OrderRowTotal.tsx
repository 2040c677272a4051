import { StyleSheet } from 'react-native';
import { CText } from '@/components/CText';
import NumberFormat from '@/components/widgets/NumberFormat';
import { R } from '@/theme/R';

/** The last characters are smaller: "125." is large, "000 đ" small. */
const TAIL = 5;

export const OrderRowTotal = ({ finalBill = 0 }: { finalBill?: number }) =>
  finalBill > 0 ? (
    <NumberFormat
      isMoney
      value={finalBill}
      renderText={(text) => (
        <CText type="medium" size="large" color={R.colors.primary} style={styles.total}>
          {text.slice(0, -TAIL)}
          <CText type="light" size="medium" color={R.colors.primary}>
            {text.slice(-TAIL)}
          </CText>
        </CText>
      )}
    />
  ) : null;

// The amount never shrinks: with digits cut off, it would be wrong.
const styles = StyleSheet.create({ total: { flexShrink: 0 } });
