import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CButton } from '@/components/CButton';
import { CIcon } from '@/components/CIcon';
import { CText } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import { R } from '@/theme/R';
import type { PaymentMethod } from '@/utils/orders/paymentRecords';
import { isCashMethod } from '../payment/paymentRules';

const { colors, images, values } = R;

type Props = {
  paymentMethods: readonly PaymentMethod[];
  /** Of the methods that have a line, joined: the text stays the same while amounts are entered. */
  chosenIds: string;
  onSelectMethod: (method: PaymentMethod) => void;
  isLoading?: boolean;
  /** Only transfers are recorded here: all methods stand side by side. */
  transferOnly?: boolean;
};

const isTransfer = ({ id, name }: PaymentMethod) => id === 2 || /chuyển khoản|transfer/.test(name.toLowerCase());

/** Cash and transfer have tiles of their own; the others wait behind a button. */
export const PaymentMethodsSection = memo(function PaymentMethodsSection({
  paymentMethods,
  chosenIds,
  onSelectMethod,
  isLoading = false,
  transferOnly = false,
}: Props) {
  const [isOpen, setIsOpen] = useState(false);
  if (isLoading) return <CText color={R.colors.darkBlue64}>Đang tải...</CText>;

  const common = [paymentMethods.find(isCashMethod), paymentMethods.find(isTransfer)];
  const isMain = (method: PaymentMethod) => transferOnly || common.includes(method);
  const main = transferOnly ? paymentMethods : [...new Set(common)].filter((method) => method !== undefined);
  const others = paymentMethods.filter((method) => !isMain(method));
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

type PaymentMethodItemProps = { paymentMethod: PaymentMethod; isChosen: boolean; onTap: () => void };

export const PaymentMethodItem = ({ paymentMethod, isChosen, onTap }: PaymentMethodItemProps) => (
  <CTouchable
    accessibilityRole="button"
    aria-selected={isChosen}
    style={[styles.tile, isChosen && styles.chosen]}
    onPress={onTap}
  >
    <CText
      type="medium"
      size="small"
      numberOfLines={2}
      color={isChosen ? colors.white() : colors.textDefault}
      style={styles.name}
    >
      {paymentMethod.name}
    </CText>
    {isChosen && (
      <View style={styles.check}>
        <CIcon source={images.icCheck} size={12} tintColor={colors.white()} />
      </View>
    )}
  </CTouchable>
);

const styles = StyleSheet.create({
  section: { gap: 8 },
  row: { flexDirection: 'row', gap: 8 },
  more: { color: R.colors.textDefault },
  tile: {
    flex: 1,
    minHeight: 48,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 8,
    paddingVertical: 6,
    borderWidth: 1,
    borderColor: colors.primary,
    borderRadius: values.borderRadiusLarge,
    backgroundColor: colors.primary20,
  },
  chosen: { backgroundColor: colors.primary },
  check: { position: 'absolute', top: 6, right: 6 },
  name: { textAlign: 'center' },
});
