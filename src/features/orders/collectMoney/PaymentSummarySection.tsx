/*
 * Shows what is due, the lines entered so far, and how far they are above or below the amount due.
 * The parent holds all values; the switches and amount boxes here only report changes. The five
 * settlement fields travel together as `settlement` to `applicable`, which limits tip and
 * reduction, and to `Balance`, which shows the result. An excess can bring up the tip switch and a
 * shortfall the reduction switch, so the two are never visible together.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import { Switch } from '@/components/design/Switch';
import { SteadyRows } from '@/components/SteadyRows';
import { R } from '@/theme/R';
import { formatAmount } from '@/utils/money';
import { AmountInput } from '../payment/AmountInput';
import { isCashMethod } from '../payment/paymentRules';
import { PaymentItem } from './PaymentItem';
import { applicable, balanceOf, type PaymentLine } from './paymentLines';

const { colors, values } = R;

type Props = {
  /** Still due. */
  totalAmount: number;
  /** Before deposits. */
  grossTotal: number;
  /**
   * Above 0, it adds the rows for gross total and deposit. It is only displayed: `totalAmount`
   * must already have it taken off.
   */
  totalDeposits?: number;
  payments: readonly PaymentLine[];
  /**
   * The sum of the lines minus the amount due, with its sign. It isn't worked out from `payments`
   * here, so the parent must keep the two in step.
   */
  extraMoney: number;
  tipped: boolean;
  tipAmount: number;
  reduced: boolean;
  reducedAmount: number;
  /**
   * An id is enough to find the line, since each method has at most one.
   */
  onRemovePayment: (methodId: number) => void;
  onTipChange: (on: boolean) => void;
  /**
   * Gets at most the excess: with 200,000 too much, typing 250,000 reports 200,000.
   */
  onTipAmountChange: (amount: number) => void;
  onReducedChange: (on: boolean) => void;
  /**
   * Gets at most the shortfall as a positive number: with `extraMoney` at -2000, typing 5000
   * reports 2000.
   */
  onReducedAmountChange: (amount: number) => void;
  transferOnly?: boolean;
};

/** The amount due, the entered payments, and what is left over or missing. */
export function PaymentSummarySection({
  totalAmount,
  grossTotal,
  totalDeposits = 0,
  payments,
  onRemovePayment,
  onTipChange,
  onTipAmountChange,
  onReducedChange,
  onReducedAmountChange,
  transferOnly = false,
  ...settlement
}: Props) {
  const { extraMoney, tipped, tipAmount, reduced } = settlement;
  // These are limited to the present excess or shortfall. If 50,000 was waived and only 1000 is
  // missing now, `reduction` is 1000, and that is what the box shows.
  const { tip, reduction } = applicable(settlement);
  return (
    <View style={styles.section}>
      <CText type="medium">Số tiền cần thu</CText>
      {totalDeposits > 0 && (
        <View>
          <AmountRow label="Tổng hóa đơn:" amount={formatAmount(grossTotal)} />
          <AmountRow label="Đã đặt cọc:" amount={`-${formatAmount(totalDeposits)}`} color={colors.red} />
        </View>
      )}
      <View style={styles.due}>
        <CText>{totalDeposits > 0 ? 'Cần thu:' : 'Tổng cộng:'}</CText>
        <CText type="bold" size="xx-large">
          {formatAmount(totalAmount)}
        </CText>
      </View>

      <CText type="medium">Hình thức đã chọn</CText>
      <ScrollView nestedScrollEnabled style={styles.lines} keyboardShouldPersistTaps="handled">
        <SteadyRows>
          {payments.map(({ paymentMethod, amount }) => (
            <PaymentItem
              key={paymentMethod.id}
              paymentMethod={paymentMethod}
              amount={amount}
              onRemove={() => onRemovePayment(paymentMethod.id)}
            />
          ))}
        </SteadyRows>
      </ScrollView>

      <Balance payments={payments} transferOnly={transferOnly} {...settlement} />
      {payments.length > 0 && extraMoney > 0 && (
        <SwitchedAmount
          label="Khách tip/không lấy tiền thừa"
          isOn={tipped}
          onSwitch={onTipChange}
          // Only for recorded transfers is the tip limited to the excess: see `balanceOf`.
          amount={transferOnly ? tip : tipAmount}
          onChangeAmount={(amount) => onTipAmountChange(Math.min(amount, extraMoney))}
        />
      )}
      {payments.length > 0 && extraMoney < 0 && !transferOnly && (
        <SwitchedAmount
          label="Giảm lẻ"
          isOn={reduced}
          onSwitch={onReducedChange}
          amount={reduction}
          onChangeAmount={(amount) => onReducedAmountChange(Math.min(amount, -extraMoney))}
        />
      )}
    </View>
  );
}

/**
 * Takes the amount as finished text, so the caller can put a minus sign before a deposit.
 */
const AmountRow = ({ label, amount, color }: { label: string; amount: string; color?: string }) => (
  <View style={styles.row}>
    <CText style={styles.label}>{label}</CText>
    <CText type="medium" color={color}>
      {amount}
    </CText>
  </View>
);

type BalanceProps = Pick<
  Props,
  'payments' | 'transferOnly' | 'extraMoney' | 'tipped' | 'tipAmount' | 'reduced' | 'reducedAmount'
>;

/**
 * Shows the one row that tells what to give back or what is missing. With no lines yet, the whole
 * amount due counts as missing.
 */
function Balance({ payments, transferOnly, ...settlement }: BalanceProps) {
  const { extraMoney } = settlement;
  const balance = balanceOf(settlement, transferOnly);
  // Both must be 0 to hide the row. If an excess of 200,000 is left as a tip in full, the balance
  // is 0 but the row stays.
  if (balance === 0 && extraMoney === 0) return null;

  // A shortfall is expected when only a transfer is recorded, so it gets a note in place of the
  // red colour.
  const isRestOfTransfer = transferOnly && balance < 0;
  let label = transferOnly ? 'Còn phải thu:' : 'Tiền thiếu:';
  if (balance > 0) {
    // A single cash line is enough for the label about handing back change; without one, the label
    // speaks of an excess to refund.
    const hasCash = payments.some(({ paymentMethod }) => isCashMethod(paymentMethod));
    label = hasCash ? 'Tiền trả lại cho khách:' : 'Tiền dư cần hoàn lại cho khách:';
  } else if (extraMoney > 0) label = 'Tiền thừa (chưa trừ tip):';
  // The sign is carried by label and colour, since the amount itself is shown without it.
  const color = balance < 0 ? colors.red : colors.green;
  return (
    <View>
      <AmountRow label={label} amount={formatAmount(Math.abs(balance))} color={isRestOfTransfer ? undefined : color} />
      {isRestOfTransfer && (
        <CText size="small" color={colors.darkBlue64}>
          Thu ngân thu nốt phần còn lại.
        </CText>
      )}
    </View>
  );
}

type SwitchedProps = {
  label: string;
  isOn: boolean;
  onSwitch: (on: boolean) => void;
  amount: number;
  onChangeAmount: (amount: number) => void;
};

/**
 * The amount box exists only while the switch is on. The label also names the box and the switch
 * for screen readers, so it must make sense by itself.
 */
const SwitchedAmount = ({ label, isOn, onSwitch, amount, onChangeAmount }: SwitchedProps) => (
  <View style={styles.row}>
    <CText size="small" style={styles.label}>
      {label}
    </CText>
    {isOn && (
      <AmountInput
        accessibilityLabel={`Số tiền ${label}`}
        placeholder="0"
        amount={amount}
        onChangeAmount={onChangeAmount}
        type="medium"
        style={styles.amount}
      />
    )}
    <Switch accessibilityLabel={label} value={isOn} onValueChange={onSwitch} />
  </View>
);

const styles = StyleSheet.create({
  section: { gap: 8 },
  row: { minHeight: 36, flexDirection: 'row', alignItems: 'center', gap: 12 },
  label: { flex: 1 },
  due: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: 12,
    paddingHorizontal: 12,
    paddingVertical: 10,
    borderRadius: values.borderRadiusLarge,
    backgroundColor: colors.primary20,
  },
  // Two and a half lines are visible; the rest can be scrolled to.
  lines: { maxHeight: 120, borderRadius: values.borderRadiusLarge, backgroundColor: colors.darkBlue04 },
  amount: {
    width: 110,
    height: 44,
    paddingHorizontal: 10,
    textAlign: 'right',
    borderWidth: 1,
    borderColor: colors.slate300,
    borderRadius: values.borderRadius,
  },
});
