/*
 * Draws the table of dishes that both bills share. The saved order lines go through billDishes,
 * which drops the parts of combos and works out unit prices, and each remaining dish becomes one
 * numbered row.
 */
import { StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import NumberFormat from '@/components/widgets/NumberFormat';
import { R } from '@/theme/R';
import { formatAmount } from '@/utils/money';
import type { SavedOrderProduct } from '@/utils/transform/transformOrderProduct';
import { type BillDish, billDishes } from './billLines';

const { colors } = R;

/**
 * Gifts are left out by default. The temporary bill asks for them, the receipt doesn't.
 */
type Props = { lines: readonly SavedOrderProduct[]; showsGifts?: boolean };

/**
 * Numbers are given after billDishes has filtered the lines, so a combo's hidden parts leave no
 * gaps in the count.
 */
export const BillProductTable = ({ lines, showsGifts = false }: Props) => (
  <View style={styles.table}>
    <View style={[styles.row, styles.head]}>
      <CText type="medium" size="tiny" style={styles.number}>
        #
      </CText>
      <CText type="medium" size="tiny" style={[styles.name, styles.cell]}>
        Sản phẩm
      </CText>
      <CText type="medium" size="tiny" style={[styles.quantity, styles.cell]}>
        SL
      </CText>
      <CText type="medium" size="tiny" style={[styles.unitPrice, styles.cell]}>
        ĐG
      </CText>
      <CText type="medium" size="tiny" style={[styles.total, styles.cell]}>
        TT
      </CText>
    </View>
    {billDishes(lines).map((dish, i) => (
      <DishRow key={dish.id} dish={dish} number={i + 1} showsGifts={showsGifts} />
    ))}
  </View>
);

/**
 * The unit price is the total divided by the quantity, so a dish with 4 units and a total of 100
 * shows 25. Prices stay on one line and shrink to fit, because a wrapped number could be misread.
 */
const DishRow = ({ dish, number, showsGifts }: { dish: BillDish; number: number; showsGifts: boolean }) => (
  <View style={styles.row}>
    <CText size="tiny" style={styles.number}>
      {number}
    </CText>
    <View style={[styles.name, styles.cell]}>
      <CText size="tiny" lineHeight="medium">
        {dish.name}
      </CText>
      {!!dish.note && (
        <CText type="italic" size="tiny" lineHeight="medium" color={colors.red}>
          {`Ghi chú: ${dish.note}`}
        </CText>
      )}
      {showsGifts && !!dish.gift && (
        <CText type="italic" size="tiny" lineHeight="medium" color={colors.primary}>
          {dish.gift}
        </CText>
      )}
    </View>
    <CText size="tiny" style={[styles.quantity, styles.cell]}>
      <NumberFormat value={dish.quantity} />
    </CText>
    <CText size="tiny" numberOfLines={1} adjustsFontSizeToFit style={[styles.unitPrice, styles.cell]}>
      {formatAmount(dish.unitPrice)}
    </CText>
    <CText size="tiny" numberOfLines={1} adjustsFontSizeToFit style={[styles.total, styles.cell]}>
      {formatAmount(dish.total)}
    </CText>
  </View>
);

/**
 * One border colour for the table, its rows and its cells. Each style adds its own widths.
 */
const line = { borderColor: colors.darkBlue16 };
const amount = { paddingRight: 4, paddingVertical: 6, textAlign: 'right' } as const;

/**
 * The table draws the top and the sides, and each row draws its own bottom line. A bottom border
 * on the table would double the last one. The fixed columns take 24 + 36 + 70 + 78 = 208 points,
 * and the name gets the rest.
 */
const styles = StyleSheet.create({
  table: { ...line, borderWidth: 1, borderBottomWidth: 0 },
  row: { ...line, flexDirection: 'row', borderBottomWidth: 1 },
  head: { backgroundColor: colors.darkBlue08 },
  cell: { ...line, borderLeftWidth: 1 },
  number: { width: 24, paddingVertical: 6, textAlign: 'center' },
  name: { flex: 1, paddingHorizontal: 4, paddingVertical: 6 },
  quantity: { width: 36, paddingVertical: 6, textAlign: 'center' },
  // Room for millions, and for tens of millions. Phones write larger amounts in smaller type.
  unitPrice: { ...amount, width: 70 },
  total: { ...amount, width: 78 },
});
