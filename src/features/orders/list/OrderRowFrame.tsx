/*
 * Draws one order as a pressable row: an icon at the left, then a line with the heading and the
 * status, the caller's own lines, and a last line with the creation time and the total. A row for
 * one type of order, such as ReservationItem, spreads its OrderRowProps into OrderRowFrame and
 * builds the rest from CustomerName and OrderRowFact. The frame hands the whole order back through
 * onPress.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { CIcon } from '@/components/CIcon';
import { CText } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import { R } from '@/theme/R';
import type { Order } from '@/utils/transform/transformOrder';
import { OrderCreateTimeAgo } from './OrderCreateTimeAgo';
import { OrderRowTotal } from './OrderRowTotal';
import { Status } from './Status';

const { colors, images, values } = R;

export type OrderRowProps = {
  item: Order;
  index: number;
  onPress: (order: Order) => void;
};

type Props = OrderRowProps & {
  /** The icon of the order type. */
  picture: number;
  pictureSize?: number;
  /**
   * Makes the row 120 high instead of 112, and sets its gap to values.padding.
   */
  isHigh?: boolean;
  /** At the left of the first line, before the status. */
  heading: ReactNode;
  children: ReactNode;
};

/**
 * Index 0 gives darkBlue04, 1 white and 2 darkBlue04 again. The colour follows the position and
 * not the order, so a row changes colour when one is inserted above it.
 */
export const rowBackground = (index: number) => (index % 2 ? colors.white() : colors.darkBlue04);

/** What the rows of all order types have in common. */
export const OrderRowFrame = ({
  item,
  index,
  onPress,
  picture,
  pictureSize = 44,
  isHigh = false,
  heading,
  children,
}: Props) => (
  <CTouchable
    accessibilityRole="button"
    onPress={() => onPress(item)}
    style={[orderRowStyles.row, isHigh && styles.high, { backgroundColor: rowBackground(index) }]}
  >
    <CIcon source={picture} size={pictureSize} />
    <View style={orderRowStyles.lines}>
      <View style={styles.line}>
        <View style={styles.heading}>{heading}</View>
        {item.status && <Status status={item.status.title} statusId={item.status.id} />}
      </View>
      {children}
      <View style={styles.line}>
        <OrderCreateTimeAgo dateTime={item.createdAt} />
        <OrderRowTotal finalBill={item.totalPrice} />
      </View>
    </View>
  </CTouchable>
);

/** Shrinks a long name rather than cutting it off, since the given name comes last. */
export const CustomerName = ({ name }: { name?: string }) => (
  <CText type="medium" numberOfLines={1} adjustsFontSizeToFit minimumFontScale={0.75}>
    {name}
  </CText>
);

/**
 * These keys are the values that OrderRowFact accepts for `of`, so another kind of fact needs just
 * an entry here.
 */
const factPictures = { time: images.icCalendar, guests: images.icUser };

export const OrderRowFact = ({ of, children }: { of: keyof typeof factPictures; children: string }) => (
  <View style={styles.fact}>
    <CIcon source={factPictures[of]} tintColor={colors.grayBlue} size={16} />
    <CText size="small" numberOfLines={1}>
      {children}
    </CText>
  </View>
);

/**
 * The row's height is fixed. `lines` stretches to it and pushes its first and last line to the
 * edges, with the children between them.
 */
export const orderRowStyles = StyleSheet.create({
  row: {
    height: 112,
    flexDirection: 'row',
    alignItems: 'center',
    gap: values.paddingNormal,
    paddingHorizontal: values.padding,
    paddingVertical: values.paddingSmall,
  },
  lines: { flex: 1, alignSelf: 'stretch', justifyContent: 'space-between' },
});

/**
 * `high` stands after orderRowStyles.row in the style array, so its height and gap win.
 */
const styles = StyleSheet.create({
  high: { height: 120, gap: values.padding },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: values.paddingSmall },
  heading: { flex: 1, alignItems: 'flex-start' },
  fact: { flexDirection: 'row', alignItems: 'center', gap: values.paddingMicro * 2 },
});
