/*
 * Offers the payment methods as tiles and passes a tapped one to the parent, which owns the
 * choice. The only state held here is whether the other methods are unfolded. The list is split
 * into main methods and the others on each render, and both groups are drawn by the same `tile`
 * function.
 */
import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CButton } from '@/components/CButton';
import { CText } from '@/components/CText';
import { R } from '@/theme/R';
import type { PaymentMethod } from '@/utils/orders/paymentRecords';
import { isCashMethod } from '../payment/paymentRules';
import { PaymentMethodItem } from './PaymentMethodItem';

type Props = {
  paymentMethods: readonly PaymentMethod[];
  /** The ids of the methods that have a line. A text, because it stays equal while amounts are entered. */
  chosenIds: string;
  /**
   * Should stay the same function between renders of the parent, or `memo` can't skip this section
   * while amounts are entered.
   */
  onSelectMethod: (method: PaymentMethod) => void;
  isLoading?: boolean;
  /** Only transfers are recorded here: all methods stand side by side. */
  transferOnly?: boolean;
};

const isTransfer = ({ id, name }: PaymentMethod) => id === 2 || /chuyển khoản|transfer/.test(name.toLowerCase());

/** Cash and transfer are always visible; a button shows the other methods. */
export const PaymentMethodsSection = memo(function PaymentMethodsSection({
  paymentMethods,
  chosenIds,
  onSelectMethod,
  isLoading = false,
  transferOnly = false,
}: Props) {
  // Stays above the early return, because React needs the same hooks in the same order on every
  // render.
  const [isOpen, setIsOpen] = useState(false);
  if (isLoading) return <CText color={R.colors.darkBlue64}>Đang tải...</CText>;

  // Each `find` takes the first match in list order and gives undefined if there is none.
  const common = [paymentMethods.find(isCashMethod), paymentMethods.find(isTransfer)];
  const isMain = (method: PaymentMethod) => transferOnly || common.includes(method);
  // One method may match both tests. The set then keeps it once, so that no two tiles share a key,
  // and the filter drops a missing one.
  const main = transferOnly ? paymentMethods : [...new Set(common)].filter((method) => method !== undefined);
  // Empty with `transferOnly`, as each method is main then, so the button and the extra rows don't
  // appear.
  const others = paymentMethods.filter((method) => !isMain(method));
  // Ids are compared whole after the split: id 1 isn't found in "12,3".
  const tile = (method: PaymentMethod) => (
    <PaymentMethodItem
      key={method.id}
      paymentMethod={method}
      isChosen={chosenIds.split(',').includes(String(method.id))}
      onTap={() => onSelectMethod(method)}
    />
  );
  return (
    <View style={styles.section}>
      <CText type="medium">Phương thức thanh toán</CText>
      {main.length > 0 && <View style={styles.row}>{main.map(tile)}</View>}
      {transferOnly && (
        <CText size="small" color={R.colors.darkBlue64}>
          Tiền mặt và thẻ do thu ngân thu.
        </CText>
      )}
      {others.length > 0 && (
        <CButton
          title={isOpen ? 'Thu gọn' : 'PTTT Khác'}
          variant="secondary"
          textStyle={styles.more}
          onPress={() => setIsOpen(!isOpen)}
        />
      )}
      {isOpen &&
        others.map((method) => (
          <View key={method.id} style={styles.row}>
            {tile(method)}
          </View>
        ))}
    </View>
  );
});

const styles = StyleSheet.create({
  section: { gap: 8 },
  row: { flexDirection: 'row', gap: 8 },
  more: { color: R.colors.textDefault },
});
