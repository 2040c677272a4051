/*
 * Shows a dish line as one row for each part that `lineParts` returns, so that a flash sale
 * portion can have its own quantity, price and total. The parts share the line's name, extra, note
 * and status icon. Each row has the icon at the left, the texts in the middle and, at the right,
 * either the serve button or the total. The row itself keeps no state: taps go to `onPress` and
 * `onPressServe`.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { type GestureResponderEvent, StyleSheet, View } from 'react-native';
import { CIcon } from '@/components/CIcon';
import { CText } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import { ProductExtra } from '@/components/orders/ProductExtra';
import NumberFormat from '@/components/widgets/NumberFormat';
import { accents } from '@/theme/accents';
import { R } from '@/theme/R';
import { dishStage } from '@/utils/orders/dishStage';
import { type DishStage, ORDER_TYPE, type OrderTypeId, PROCESS_PRODUCT_STATUS } from '@/utils/orders/orderConstants';
import type { OrderProduct } from '@/utils/transform/transformOrderProduct';
import type { ProductSetItem } from '@/utils/transform/transformProduct';
import { Badge, badgeStyle } from './Badge';
import { type LinePart, lineParts } from './linePrices';
import { preparationText } from './preparationText';
import { SetItems } from './SetItems';

const { colors, images, values } = R;
const { tinged } = PROCESS_PRODUCT_STATUS;

/**
 * The `Record` type demands an icon for each stage, so a new stage fails the type check until it
 * has one. A queued dish and one in the kitchen look the same.
 */
const stageIcons: Readonly<Record<DishStage, number>> = {
  unsent: images.icProductStatusWaiting,
  queued: images.icProductStatusProcessing,
  inKitchen: images.icProductStatusProcessing,
  ready: images.icProductStatusProcessed,
  served: images.icProductStatusServed,
  cancelled: images.icStatusCancel,
};

export type OrderProductInfoProps = {
  orderProduct: OrderProduct;
  /** Rows at odd positions are white. */
  index: number;
  /**
   * Only decides the serve button's text: "Đóng gói" for takeaway and delivery, "Lên món" for
   * other types. Without it, the order counts as takeaway.
   */
  orderType?: OrderTypeId;
  /**
   * Makes the row a button. It has no effect on a deleted line.
   */
  editable?: boolean;
  /**
   * Strikes through the name, the quantity and the total, hides the note and makes the row ignore
   * taps.
   */
  deleted?: boolean;
  /** The order has unsaved changes: until they are saved, no dish can be served. */
  editing?: boolean;
  onPress?: (event: GestureResponderEvent) => void;
  /**
   * Without this handler no serve button appears, and a ready dish shows its total instead.
   */
  onPressServe?: (event: GestureResponderEvent) => void;
  /** On the page of cancelled and returned dishes. */
  isReturn?: boolean;
  /** The dishes of a set. */
  comboChildren?: readonly ProductSetItem[];
};

/** Shows one dish line. A tap opens its controls. */
export function OrderProductInfo(props: OrderProductInfoProps) {
  // `isFlash` is the key, so there may be at most one flash sale part and one other part. A second
  // part of the same kind would need a different key.
  return lineParts(props.orderProduct, props.isReturn).map((part) => (
    <Part key={String(part.isFlash)} {...props} part={part} />
  ));
}

/**
 * Chooses the icon by what matters most: first a return, then the dish's stage. A status that has
 * no stage counts as unsent.
 */
function statusIcon({ statusId, product, returned_quantity }: OrderProduct, isReturn: boolean) {
  // A missing count becomes NaN, which isn't above 0, so the line falls through to its stage.
  if (isReturn && Number(returned_quantity) > 0) return images.icStatusReturn;
  const stage = dishStage(statusId) ?? 'unsent';
  // A queued dish that needs no processing has nothing to wait for and gets the ready icon. Only
  // the icon differs: `canServe` looks at the real stage, so such a dish has no serve button while
  // it is queued.
  return stageIcons[stage === 'queued' && !product?.needProcess ? 'ready' : stage];
}

function Part({
  part,
  orderProduct: line,
  index,
  orderType = ORDER_TYPE.takeaway,
  editable = false,
  deleted = false,
  editing = false,
  onPress,
  onPressServe,
  isReturn = false,
  comboChildren = [],
}: OrderProductInfoProps & { part: LinePart }) {
  const { product, productExtra, note } = line;
  const isChild = !!line.parentId;
  const isSet = !!product?.isProductSet;
  const isOdd = index % 2 === 1;
  const unitName = product?.unitName || '';
  // `false` when the line isn't deleted, which React Native ignores as a style.
  const struck = deleted && styles.struck;
  // When this holds, the button takes the place of the total. A set then shows neither, as it has
  // no serve button of its own. With unsaved changes the total comes back.
  const canServe = dishStage(line.statusId) === 'ready' && !editing && !!onPressServe;
  const warning = preparationText(product?.preparationTime);
  // Not a disabled button: browsers would disable the serve button inside it, too.
  const [Row, opens] =
    deleted || !editable ? [View, {}] : [CTouchable, { accessibilityRole: 'button', onPress } as const];
  // The `!!` matters: a count of 0 would otherwise be printed as a stray "0" in the text. With 3
  // pieces and 2 "Nồi", the line reads "(3 con) 2 Nồi x" and then the price.
  const hasPieces = !!line.sellingUnitCount && product?.sellingUnitType === 1;

  // A flash sale part also shows the product's usual price, struck through. Gifts are listed only
  // on the other part, so a split line doesn't mention them twice. A line with a parent shows its
  // quantity and unit, but neither price nor total.
  return (
    <Row {...opens} style={[styles.row, isOdd && styles.odd]}>
      <CIcon source={statusIcon(line, isReturn)} size={32} />
      <View style={styles.main}>
        <View style={styles.top}>
          <View style={styles.texts}>
            <View style={styles.badges}>
              {part.isFlash && (
                <LinearGradient colors={accents.flashSaleGradient} start={LEFT} end={RIGHT} style={badgeStyle.badge}>
                  <CText type="medium" size="tiny" color={colors.white()}>
                    ϟ Flash Sale
                  </CText>
                </LinearGradient>
              )}
              {isSet && <Badge text="COMBO" color={colors.primary} />}
              {line.statusId === tinged.id && <Badge text="Bếp đã Ting" color={colors.secondary} />}
            </View>
            <CText type="medium" size={isChild ? 'small' : 'medium'} lineHeight="medium" style={struck}>
              {product?.name}
            </CText>
            {isSet && !isChild && <SetItems items={comboChildren} />}
            {productExtra && <ProductExtra data={productExtra} selected odd={isOdd} />}
            {!deleted && !!note && (
              <CText size="small" lineHeight="medium" color={colors.darkBlue64}>
                {`Ghi chú: ${note}`}
              </CText>
            )}
            <CText size="small" lineHeight="medium" color={colors.darkBlue64} style={struck}>
              {hasPieces && (
                <>
                  (<NumberFormat value={line.sellingUnitCount} /> con){' '}
                </>
              )}
              <NumberFormat value={part.quantity} />
              {isChild ? ` ${unitName}` : ` ${unitName} x `}
              {!isChild && <NumberFormat isMoney value={part.price} />}
            </CText>
            {part.isFlash && <Money value={product?.price} style={styles.struck} color={colors.darkBlue32} />}
            {!part.isFlash && Number(line.giftQuantity) > 0 && (
              <CText size="small" color={colors.green}>{`Tặng x${line.giftQuantity} ${unitName}`}</CText>
            )}
          </View>
          {canServe
            ? !isSet && (
                <ServeButton
                  title={
                    orderType === ORDER_TYPE.takeaway || orderType === ORDER_TYPE.delivery ? 'Đóng gói' : 'Lên món'
                  }
                  onPress={onPressServe}
                />
              )
            : !isChild && <Money value={part.total} type="medium" style={struck} />}
        </View>
        {warning && (
          <CText size="tiny" lineHeight="medium" color={colors.red}>
            <CText type="bold" size="tiny" lineHeight="medium" color={colors.red}>
              {'Lưu ý:  '}
            </CText>
            {warning}
          </CText>
        )}
      </View>
    </Row>
  );
}

type MoneyProps = Pick<Parameters<typeof CText>[0], 'type' | 'color' | 'style'> & { value?: number };

/**
 * A missing value is shown as 0. The props can't change the size, so all amounts stay small.
 */
const Money = ({ value = 0, ...look }: MoneyProps) => (
  <CText size="small" {...look}>
    <NumberFormat isMoney value={value} />
  </CText>
);

type ServeButtonProps = { title: string; onPress: (event: GestureResponderEvent) => void };

/**
 * The innermost touchable takes the press, so serving a dish doesn't also open its row. The
 * `hitSlop` of 4 extends the height of 40 to as much as 48 points.
 */
const ServeButton = ({ title, onPress }: ServeButtonProps) => (
  <CTouchable accessibilityRole="button" hitSlop={4} onPress={onPress} style={styles.serve}>
    <CText type="medium" size="small" color={colors.white()}>
      {title}
    </CText>
  </CTouchable>
);

/**
 * Gradient points are fractions of the label's size. Both have the same `y`, so the colours run
 * straight from left to right.
 */
const LEFT = { x: 0, y: 0 };
const RIGHT = { x: 1, y: 0 };

/**
 * `odd` comes after `row` in the style list, so its white replaces the tint. In `texts`,
 * `flex-start` keeps labels as wide as their text instead of stretching them.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    gap: values.paddingSmall,
    minHeight: 56,
    paddingVertical: values.paddingSmall,
    paddingHorizontal: values.padding,
    backgroundColor: colors.darkBlue04,
  },
  odd: { backgroundColor: colors.white() },
  main: { flex: 1, gap: values.paddingMicro },
  top: { flexDirection: 'row', gap: values.paddingSmall, alignItems: 'center' },
  texts: { flex: 1, gap: values.paddingMicro, alignItems: 'flex-start' },
  badges: { flexDirection: 'row', flexWrap: 'wrap', gap: 4 },
  struck: { textDecorationLine: 'line-through' },
  serve: {
    height: 40,
    justifyContent: 'center',
    paddingHorizontal: values.padding,
    borderRadius: values.borderRadius,
    backgroundColor: colors.secondary,
  },
});
