/*
 * Supplies the building blocks for showing amounts: a label-and-value row, two cards to hold such
 * rows, a titled section and a coloured notice. They keep no state and format nothing, so callers
 * pass values that are ready to display. The choice of card decides how rows are set apart:
 * RowsCard draws lines between its children, MoneyCard just leaves gaps.
 */
import { Children, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { CText, type CTextProps } from '@/components/CText';
import { HrmIcon, type HrmIconName } from '@/components/hrm';
import { R } from '@/theme/R';

const { colors, values } = R;

type RowProps = {
  label: string;
  /**
   * Any node will do: callers also pass counts as plain numbers, and a 0 is still shown.
   */
  value: ReactNode;
  /** Of the value. */
  color?: string;
  /**
   * Applies to the value; the label keeps its fixed look.
   */
  type?: CTextProps['type'];
  size?: CTextProps['size'];
  /** The value is a text that may need several lines; an amount never breaks. */
  isText?: boolean;
  isIndented?: boolean;
};

/**
 * The label takes the free width and wraps first, while the value keeps its natural width. isText
 * lets the value shrink too and caps it at 60% of the row.
 */
export const MoneyRow = ({ label, value, color, type = 'medium', size, isText, isIndented }: RowProps) => (
  <View style={[styles.row, isIndented && styles.indented]}>
    <CText size="small" lineHeight="medium" color={colors.slate600} style={styles.label}>
      {label}
    </CText>
    <CText type={type} size={size} color={color} style={[styles.value, isText && styles.text]}>
      {value}
    </CText>
  </View>
);

/** A card of rows, separated by thin lines. */
export const RowsCard = ({ children }: { children: ReactNode }) => (
  <View style={styles.card}>
    {Children.toArray(children).map((row, index) => (
      <View key={index} style={[styles.cell, index > 0 && styles.line]}>
        {row}
      </View>
    ))}
  </View>
);

/** The card of one payment method, day or past handover, with its amounts. */
export const MoneyCard = ({ children }: { children: ReactNode }) => <View style={styles.several}>{children}</View>;

export const MoneySection = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={styles.section}>
    <CText type="bold" accessibilityRole="header">
      {title}
    </CText>
    {children}
  </View>
);

/**
 * Notice tests title and text with a double negation, because a bare string straight inside a View
 * is an error in React Native.
 */
type NoticeProps = { icon: HrmIconName; color: string; background?: string; title?: string; text?: string };

/** A coloured box with a status or a hint. */
export const Notice = ({ icon, color, background = colors.slate100, title, text }: NoticeProps) => (
  <View style={[styles.notice, { backgroundColor: background }]}>
    <HrmIcon name={icon} size={24} color={color} />
    <View style={styles.noticeText}>
      {!!title && (
        <CText type="bold" color={color}>
          {title}
        </CText>
      )}
      {!!text && (
        <CText size="small" lineHeight="medium">
          {text}
        </CText>
      )}
    </View>
  </View>
);

/**
 * line is a top border that RowsCard gives to each cell after the first. Children.toArray drops
 * false and null, so a row hidden by a condition takes neither a cell nor a line.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  indented: { paddingLeft: 28 },
  label: { flex: 1 },
  value: { textAlign: 'right' },
  text: { flexShrink: 1, maxWidth: '60%' },
  card: {
    paddingHorizontal: values.padding,
    borderRadius: values.borderRadiusLarge,
    borderWidth: 1,
    borderColor: colors.slate200,
    backgroundColor: colors.white(),
  },
  several: {
    gap: 6,
    padding: values.padding,
    borderRadius: values.borderRadiusLarge,
    borderWidth: 1,
    borderColor: colors.slate200,
  },
  cell: { paddingVertical: 8 },
  line: { borderTopWidth: 1, borderTopColor: colors.slate200 },
  section: { gap: 8 },
  notice: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingHorizontal: values.padding,
    paddingVertical: 8,
    borderRadius: values.borderRadiusLarge,
  },
  noticeText: { flex: 1, gap: 2 },
});
