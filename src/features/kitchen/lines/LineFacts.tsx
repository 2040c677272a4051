/*
 * Lays out what a cook needs to know about one line, and ends with the controls to act on it. It
 * keeps no state: the label, badges, waiting time and buttons come from their own helpers, which
 * get the item and the grouping passed on. The caller decides on the mark, the set name and the
 * start of the note, so a list can adapt the layout without changing it.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import { ProductExtra } from '@/components/orders/ProductExtra';
import NumberFormat from '@/components/widgets/NumberFormat';
import { R } from '@/theme/R';
import { roundDecimals } from '@/utils/decimals';
import type { ProcessProduct } from '../data/processProducts';
import { LineActions } from './LineActions';
import { LineBadges } from './LineBadges';
import { lineLabel } from './lineLabel';
import { WaitingMinutes } from './WaitingMinutes';

const { colors } = R;

type Props = {
  /**
   * A quantity that isn't above zero, or isn't a number, shows as "-". Text of more than four
   * characters, such as 0.333, gets a smaller size to fit its column. The unit and the note are
   * hidden only when they are exactly an empty string.
   */
  item: ProcessProduct;
  groupBy: { readonly id: string };
  /**
   * Used only by the buttons, which send it with their requests.
   */
  orderId: number | string;
  /** The name of the set that the line belongs to. */
  setName?: string | null;
  /**
   * Stands before the quantity. It may be false, which React draws as nothing.
   */
  mark?: ReactNode;
  /** Begins the note. */
  notePrefix?: string;
};

/** The dish with its quantity and note; below them its waiting time and its buttons. */
export const LineFacts = ({ item, groupBy, orderId, setName, mark, notePrefix = '' }: Props) => (
  <>
    <View style={styles.facts}>
      {mark}
      <View style={styles.quantity}>
        <NumberFormat
          // A third of a set moved to another table is 0.333…: more digits would only cover the dish's name.
          value={roundDecimals(Number(item.quantity), 3)}
          renderText={(text) => (
            <CText type="bold" size={text.length > 4 ? 'x-large' : 28}>
              {Number(item.quantity) > 0 ? text : '-'}
            </CText>
          )}
        />
        {item.unit !== '' && (
          <CText type="medium" numberOfLines={1}>
            {item.unit}
          </CText>
        )}
        {Number(item.selling_unit_count) > 0 && (
          <CText type="semiBold" color={colors.primaryStrong} style={styles.count}>
            (<NumberFormat value={item.selling_unit_count} /> con)
          </CText>
        )}
      </View>
      <View style={styles.main}>
        <LineBadges item={item} setName={setName} />
        <CText type="semiBold" size={22} style={styles.name}>
          {lineLabel(item, groupBy)}
        </CText>
        {item.productExtra && <ProductExtra data={item.productExtra} odd selected textSize="x-large" />}
      </View>
    </View>
    {item.note !== '' && (
      <CText type="semiBold" size="x-large" color={colors.primaryStrong} style={styles.note}>
        {notePrefix}
        {item.note}
      </CText>
    )}
    <View style={styles.foot}>
      <WaitingMinutes since={item.processRequestedAt} />
      <LineActions item={item} orderId={orderId} groupBy={groupBy} />
    </View>
  </>
);

/**
 * The quantity column has a minimum width, so that names line up after short quantities, and a
 * maximum, so that a long one leaves room for the name.
 */
const styles = StyleSheet.create({
  facts: { flexDirection: 'row', alignItems: 'flex-start', gap: 6 },
  quantity: { minWidth: 42, maxWidth: 72, alignItems: 'center' },
  count: { textAlign: 'center' },
  main: { flex: 1, gap: 4 },
  name: { lineHeight: 26 },
  note: {
    lineHeight: 25,
    paddingHorizontal: 8,
    paddingVertical: 3,
    borderRadius: 6,
    backgroundColor: colors.primary50,
  },
  foot: { flexDirection: 'row', alignItems: 'center', gap: 6 },
});
