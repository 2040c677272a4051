import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import { RoundIconButton } from '@/components/hrm';
import { R } from '@/theme/R';
import { AmountInput } from '../payment/AmountInput';

const { colors, values } = R;

type Props = {
  customerAmount: number;
  onAmountChange: (amount: number) => void;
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

const NOTES = [500_000, 200_000, 100_000, 50_000, 20_000, 10_000, 5000, 2000, 1000];

/** A key for each note, to count what the guest hands over. */
export const CashKeyboard = memo(function CashKeyboard({ onAmountTap }: { onAmountTap: (value: number) => void }) {
  return (
    <View style={styles.keys}>
      {NOTES.map((value) => (
        <CTouchable key={value} accessibilityRole="button" style={styles.key} onPress={() => onAmountTap(value)}>
          <CText type="medium">{value / 1000}K</CText>
        </CTouchable>
      ))}
    </View>
  );
});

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
  keys: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  key: {
    flexGrow: 1,
    flexBasis: '30%',
    height: 48,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: R.values.borderRadiusLarge,
    backgroundColor: R.colors.darkBlue04,
  },
});
