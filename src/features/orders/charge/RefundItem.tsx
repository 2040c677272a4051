/*
 * Shows one refundable dish with its name, an optional description and a number field. The
 * quantity belongs to the parent, which gets each change through `onChange`.
 */
import { StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import NumberInputCombo from '@/components/widgets/NumberInputCombo';
import { R } from '@/theme/R';
import type { RefundableItem } from '@/utils/transform/transformOrderDetail';

/**
 * `quantity` is the total, not an addition: if 2 of 6 were returned earlier, 3 means one more. It
 * may go back down to 0, but not above the ordered quantity.
 */
type Props = { item: RefundableItem; quantity: number; onChange: (quantity: number) => void };

/** A dish with the total quantity that the guests return, including earlier returns. */
export const RefundItem = ({ item, quantity, onChange }: Props) => (
  <View style={styles.row}>
    <View style={styles.texts}>
      <CText numberOfLines={2}>{item.name}</CText>
      {!!item.description && (
        <CText size="small" color={R.colors.darkBlue64}>
          {item.description}
        </CText>
      )}
    </View>
    <NumberInputCombo
      value={quantity}
      initValue={0}
      min={0}
      max={item.quantity}
      canDecimal={item.canDecimal}
      onValueChange={onChange}
    />
  </View>
);

const styles = StyleSheet.create({
  row: { minHeight: 56, flexDirection: 'row', alignItems: 'center', gap: 8 },
  texts: { flex: 1, gap: 2 },
});
