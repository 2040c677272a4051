/*
 * Lists the order lines that can be moved, each with a checkbox and a stepper for the quantity.
 * The picks belong to the caller: a row gets its quantity from them through pickedQuantity and
 * reports taps through onToggle and onBump. The changed picks then come back as props and redraw
 * the row. Without lines a centred message takes the place of the list.
 */
import { memo } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import { CheckBox } from '@/components/widgets/CheckBox';
import NumberFormat from '@/components/widgets/NumberFormat';
import { R } from '@/theme/R';
import { formatMoney } from '@/utils/money';
import type { SavedOrderProduct } from '@/utils/transform/transformOrderProduct';
import { maxQtyOf, pickedQuantity, type Picks } from './moveRules';
import { StatusChip } from './StatusChip';

const { colors, values } = R;

type Acts = {
  /**
   * Both callbacks get the whole line, so one pair serves all rows and no function has to be
   * created for each row.
   */
  onToggle: (line: SavedOrderProduct) => void;
  onBump: (line: SavedOrderProduct, by: 1 | -1) => void;
};
/**
 * The callbacks are spread into each row unchanged, so they must keep their identity between
 * renders for the memo of PickRow to have any effect.
 */
type Props = Acts & { items: readonly SavedOrderProduct[]; picks: Picks };

/** Which dishes move, and how much of each. */
export const StepPickItems = ({ items, picks, ...acts }: Props) =>
  items.length ? (
    <ScrollView>
      <CText type="semiBold" size="tiny" color={colors.slate600} style={styles.heading}>
        CHỌN MÓN VÀ SỐ LƯỢNG CẦN CHUYỂN
      </CText>
      {items.map((line) => (
        <PickRow key={line.id} line={line} quantity={pickedQuantity(picks, line)} {...acts} />
      ))}
    </ScrollView>
  ) : (
    <View style={styles.none}>
      <CText color={colors.slate600} lineHeight="medium" style={styles.centered}>
        Đơn không còn món nào để chuyển.
      </CText>
    </View>
  );

/**
 * A tap changes the picks and renders the list again, but the memo skips rows whose line object,
 * quantity and callbacks are the same. That is why a row gets its own quantity as a number and not
 * the whole map.
 */
const PickRow = memo(function PickRow({
  line,
  quantity,
  onToggle,
  onBump,
}: Acts & { line: SavedOrderProduct; quantity: number }) {
  const { name, product, statusId } = line;
  // An empty unit name or a false isProductSet is filtered out before joining, so no separator is
  // left without a text beside it.
  const facts = [
    product.unitName,
    formatMoney({ num: product.price, currency: 'đ' }),
    product.isProductSet && 'chuyển cả combo',
  ];
  // The tick and the highlight both follow from quantity > 0, so they can't disagree. The plus
  // button stops at maxQtyOf, while the number after the slash is the line's full quantity.
  return (
    <View style={[styles.row, quantity > 0 && styles.picked]}>
      <CheckBox
        size={20}
        accessibilityLabel={`Chuyển ${name}`}
        checked={quantity > 0}
        onChange={() => onToggle(line)}
      />
      <View style={styles.content}>
        <View style={styles.texts}>
          <CText type="medium" size="small" lineHeight="medium">
            {name}
          </CText>
          <CText size="tiny" color={colors.slate600}>
            {facts.filter(Boolean).join(' · ')}
          </CText>
          <StatusChip status={statusId} />
        </View>
        <View style={styles.stepper}>
          <Step sign="−" label={`Bớt ${name}`} disabled={quantity <= 0} onPress={() => onBump(line, -1)} />
          <CText type="semiBold" style={styles.quantity}>
            <NumberFormat value={quantity} />
          </CText>
          <Step sign="+" label={`Thêm ${name}`} disabled={quantity >= maxQtyOf(line)} onPress={() => onBump(line, 1)} />
          <CText size="small" color={colors.slate600} style={styles.limit}>
            / <NumberFormat value={line.quantity} />
          </CText>
        </View>
      </View>
    </View>
  );
});

type StepProps = { sign: string; label: string; disabled: boolean; onPress: () => void };

/**
 * The label names the dish, because a screen reader would otherwise read the same bare sign in
 * every row. The disabled flag is passed twice: once to block the press and once to announce it.
 */
const Step = ({ sign, label, disabled, onPress }: StepProps) => (
  <CTouchable
    accessibilityRole="button"
    accessibilityLabel={label}
    accessibilityState={{ disabled }}
    disabled={disabled}
    onPress={onPress}
    style={styles.step}
  >
    <CText size="x-large" color={disabled ? colors.slate300 : colors.textDefault}>
      {sign}
    </CText>
  </CTouchable>
);

/**
 * The stepper needs at least 48 + 40 + 48 + 40 = 176. With the basis of 220 for the texts and the
 * gap of 4, it wraps below them when the content is narrower than 400, and its automatic left
 * margin keeps it at the right edge.
 */
const styles = StyleSheet.create({
  heading: { paddingHorizontal: values.padding, paddingVertical: values.paddingNormal },
  none: { flex: 1, justifyContent: 'center', padding: values.paddingBig },
  centered: { textAlign: 'center' },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: values.padding,
    paddingHorizontal: values.padding,
    paddingVertical: values.paddingSmall,
    borderBottomWidth: 1,
    borderBottomColor: colors.darkBlue08,
  },
  picked: { backgroundColor: colors.primary20 },
  // On a phone the quantity buttons wrap below the dish's name, which needs the width.
  content: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 4 },
  texts: { flexGrow: 1, flexShrink: 1, flexBasis: 220, gap: 4 },
  stepper: { flexDirection: 'row', alignItems: 'center', marginLeft: 'auto' },
  step: { width: 48, height: 48, alignItems: 'center', justifyContent: 'center' },
  // Wide enough for the longest quantity, so that the buttons of all rows are aligned.
  quantity: { minWidth: 40, textAlign: 'center' },
  limit: { minWidth: 40 },
});
