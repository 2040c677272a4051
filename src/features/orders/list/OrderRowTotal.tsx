import { StyleSheet } from 'react-native';
import { CText } from '@/components/CText';
import NumberFormat from '@/components/widgets/NumberFormat';
import { R } from '@/theme/R';

/** "125." large and "000 đ" small behind it. */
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

// An amount that is cut off is a wrong one.
const styles = StyleSheet.create({ total: { flexShrink: 0 } });
