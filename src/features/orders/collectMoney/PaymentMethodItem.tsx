import { StyleSheet } from 'react-native';
import { CText } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import { R } from '@/theme/R';
import type { PaymentMethod } from '@/utils/orders/paymentRecords';

type Props = { paymentMethod: PaymentMethod; onTap: () => void };

export const PaymentMethodItem = ({ paymentMethod, onTap }: Props) => (
  <CTouchable accessibilityRole="button" style={styles.tile} onPress={onTap}>
    <CText type="medium" size="small" numberOfLines={2} style={styles.name}>
      {paymentMethod.name}
    </CText>
  </CTouchable>
);

const styles = StyleSheet.create({
  tile: {
    flex: 1,
    minHeight: 48,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 8,
    paddingVertical: 6,
    borderWidth: 1,
    borderColor: R.colors.primary,
    borderRadius: R.values.borderRadiusLarge,
    backgroundColor: R.colors.primary20,
  },
  name: { textAlign: 'center' },
});
