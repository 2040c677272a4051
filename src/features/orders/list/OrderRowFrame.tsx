import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { CIcon } from '@/components/CIcon';
import { CText } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import { useNarrow } from '@/components/hrm';
import NumberFormat from '@/components/widgets/NumberFormat';
import { R } from '@/theme/R';
import { NOW_STATUS } from '@/utils/orders/orderConstants';
import { timeAgo } from '@/utils/relativeTime';
import type { Order } from '@/utils/transform/transformOrder';
import { useNow } from '@/utils/useNow';

const { colors, images, values } = R;

export type OrderRowProps = {
  item: Order;
  index: number;
  onPress: (order: Order) => void;
};

type Props = OrderRowProps & {
  /** Of the order type. */
  picture: number;
  pictureSize?: number;
  isHigh?: boolean;
  /** At the left of the first line, before the status. */
  heading: ReactNode;
  children: ReactNode;
};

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

/** Beside a long status a small phone has little room, and the given name stands last. */
export const CustomerName = ({ name }: { name?: string }) => (
  <CText type="medium" numberOfLines={1} adjustsFontSizeToFit minimumFontScale={0.75}>
    {name}
  </CText>
);

const factPictures = { time: images.icCalendar, guests: images.icUser };

export const OrderFact = ({ of, children }: { of: keyof typeof factPictures; children: string }) => (
  <View style={styles.fact}>
    <CIcon source={factPictures[of]} tintColor={colors.grayBlue} size={16} />
    <CText size="small" numberOfLines={1}>
      {children}
    </CText>
  </View>
);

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

const A_DAY = 86_400;

/** How long ago an order was created; after a day when that was. */
export function OrderCreateTimeAgo({ dateTime }: { dateTime?: number | null }) {
  const now = useNow();
  const isNarrow = useNarrow();
  if (!dateTime) return <View />;
  return (
    <View style={styles.age}>
      <CIcon source={images.icClock} tintColor={colors.grayBlue} size={16} />
      <CText
        type="light"
        size={isNarrow ? 13 : 'small'}
        color={colors.grayBlue}
        numberOfLines={1}
        style={styles.ageText}
      >
        {timeAgo({ dateTime, limitBy: A_DAY, now })}
      </CText>
    </View>
  );
}

/** "125." large and "000 đ" small behind it. */
const TAIL = 5;

export const OrderRowTotal = ({ finalBill = 0 }: { finalBill?: number }) =>
  finalBill > 0 ? (
    <NumberFormat
      isMoney
      value={finalBill}
      renderText={(text) => (
        <CText type="medium" size="large" color={R.colors.primary} style={styles.total}>
          {text.slice(0, -TAIL)}
          <CText type="light" size="medium" color={R.colors.primary}>
            {text.slice(-TAIL)}
          </CText>
        </CText>
      )}
    />
  ) : null;

const colorOf: Readonly<Record<number, string>> = {
  [NOW_STATUS.requestingBill.id]: colors.primary,
  [NOW_STATUS.billConfirmed.id]: colors.red,
  [NOW_STATUS.completed.id]: colors.green,
};

/** An order's status as a chip; on a small phone it leaves more of the line to the guest's name. */
export const Status = ({ status, statusId }: { status: string; statusId?: number }) => (
  <View style={[styles.status, { backgroundColor: colorOf[statusId ?? 0] ?? colors.blue }]}>
    <CText type="light" size={useNarrow() ? 'small' : 'large'} color={colors.white()} numberOfLines={1}>
      {status}
    </CText>
  </View>
);

const styles = StyleSheet.create({
  high: { height: 120, gap: values.padding },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: values.paddingSmall },
  heading: { flex: 1, alignItems: 'flex-start' },
  fact: { flexDirection: 'row', alignItems: 'center', gap: values.paddingMicro * 2 },
  age: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: values.paddingMicro },
  ageText: { flexShrink: 1 },
  // An amount that is cut off is a wrong one.
  total: { flexShrink: 0 },
  status: {
    flexShrink: 1,
    height: 30,
    justifyContent: 'center',
    paddingHorizontal: values.paddingSmall,
    borderRadius: values.borderRadius,
  },
});
