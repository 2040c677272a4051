/*
 * Lets a person enter an amount in two ways: by typing it into the box or by tapping the cash
 * keyboard below. Nothing is stored here: the box shows `customerAmount`, and a change goes out
 * through a callback and comes back as a new prop. The clear button appears only above 0 and sends
 * 0 through the same callback as typing.
 */
import { StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import { RoundIconButton } from '@/components/hrm';
import { R } from '@/theme/R';
import { AmountInput } from '../payment/AmountInput';
import { CashKeyboard } from './CashKeyboard';

const { colors, values } = R;

type Props = {
  customerAmount: number;
  /**
   * Gets the new amount for the whole box, which replaces the old one.
   */
  onAmountChange: (amount: number) => void;
  /**
   * Gets the tapped value alone. It isn't added to `customerAmount` here, so the parent decides
   * how the two combine.
   */
  onAmountTap: (value: number) => void;
};

export const PaymentInputSection = ({ customerAmount, onAmountChange, onAmountTap }: Props) => (
  <View style={styles.section}>
    <View style={styles.row}>
      <CText type="medium" style={styles.label}>
        Nhập số tiền
      </CText>
      <View style={styles.box}>
        <AmountInput
          accessibilityLabel="Nhập số tiền"
          placeholder="Nhập số tiền"
          amount={customerAmount}
          onChangeAmount={onAmountChange}
          plainWhileFocused
          type="medium"
          size="large"
          style={styles.input}
        />
        {customerAmount > 0 && (
          <RoundIconButton
            icon="close-circle"
            label="Xoá số tiền"
            size={32}
            iconSize={20}
            color={colors.slate400}
            onPress={() => onAmountChange(0)}
          />
        )}
      </View>
    </View>
    <CText size="small" color={colors.darkBlue64}>
      Bàn phím nhanh
    </CText>
    <CashKeyboard onAmountTap={onAmountTap} />
  </View>
);

const styles = StyleSheet.create({
  section: { gap: 8 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  label: { flexShrink: 1 },
  box: {
    flex: 1,
    minWidth: 170,
    height: 48,
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: 12,
    paddingRight: 4,
    borderWidth: 1,
    borderColor: colors.slate300,
    borderRadius: values.borderRadiusLarge,
  },
  input: { flex: 1, minWidth: 0, height: 46 },
});
