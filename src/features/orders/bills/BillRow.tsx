/*
 * The building blocks of both bills: rows with an amount, rows with two texts, centred text and
 * rules. They share one set of styles, so that labels and amounts line up alike on the temporary
 * bill and on the receipt.
 */
import { StyleSheet, View } from 'react-native';
import { CText, type CTextProps } from '@/components/CText';
import { R } from '@/theme/R';
import { formatAmount } from '@/utils/money';
import type { BillLine } from './billLines';

const { colors } = R;

/**
 * Extends BillLine, so a line can be spread straight into a row. The notes of one row serve as
 * React keys and have to differ.
 */
type Props = BillLine & {
  /** A final sum, in large bold type. */
  isTotal?: boolean;
  /** Before each note. */
  bullet?: string;
};

/** An amount on a bill, with its label and notes. */
export function BillRow({ label, amount, notes = [], remark, isTotal = false, bullet = '' }: Props) {
  // Deductions such as -70,000 are written in red, but a negative total keeps the normal colour.
  const look = isTotal ? ({ type: 'bold', size: 'large' } as const) : ({ size: 'small' } as const);
  return (
    <View>
      <View style={styles.row}>
        <CText {...look} style={styles.label}>
          {label}
        </CText>
        <CText {...look} color={amount < 0 && !isTotal ? colors.red : undefined} style={styles.amount}>
          {[formatAmount(amount), remark].filter(Boolean).join(' ')}
        </CText>
      </View>
      {notes.map((note) => (
        <CText key={note} type="italic" size="tiny" lineHeight="medium" color={colors.slate600}>
          {bullet + note}
        </CText>
      ))}
    </View>
  );
}

/** Two texts, one at each end of the line. */
export const BillTexts = ({ left, right, ...look }: { left: string; right: string } & Pick<CTextProps, 'type'>) => (
  <View style={styles.row}>
    <CText size="small" {...look} style={styles.label}>
      {left}
    </CText>
    <CText size="small" {...look} style={styles.amount}>
      {right}
    </CText>
  </View>
);

/**
 * The other props come last and can replace the default size, whereas a given style is merged with
 * the centring.
 */
export const BillText = ({ style, ...rest }: CTextProps) => (
  <CText size="small" lineHeight="medium" style={[styles.centered, style]} {...rest} />
);

/**
 * The dashed style comes second, so its darker colour replaces that of the solid rule.
 */
export const BillRule = ({ isDashed = false }: { isDashed?: boolean }) => (
  <View style={[styles.rule, isDashed && styles.dashed]} />
);

/**
 * Both ends of a row may shrink, so that a long label wraps instead of pushing the amount out.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'space-between', gap: 12 },
  label: { flexShrink: 1 },
  amount: { flexShrink: 1, textAlign: 'right' },
  centered: { textAlign: 'center' },
  rule: { borderTopWidth: 1, borderColor: colors.darkBlue16 },
  dashed: { borderStyle: 'dashed', borderColor: colors.darkBlue32 },
});
