/*
 * Draws the bar of actions for an open order. orderActionRows derives the rows from the order, the
 * permissions and whether there are unsaved changes, and each row carries the step that a press
 * leads to. Save and discard are handled by their key; for the others, take carries out the step
 * by showing an alert, opening a route or calling one of the props. A question holds a further
 * step, which goes back into take once it is confirmed.
 */
import { router } from 'expo-router';
import { memo } from 'react';
import { Alert, type AlertButton, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { CIcon } from '@/components/CIcon';
import { CText } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import { HrmIcon, type HrmIconName } from '@/components/hrm';
import type { EditOrderSession } from '@/stores/useOrderEditStore';
import { R } from '@/theme/R';
import { shadow } from '@/theme/shadow';
import type { OrderDetail } from '@/utils/transform/transformOrderDetail';
import { ItemSeparatorComponent } from '../../infoRows';
import type { OrderStep } from './actionStep';
import { askToSave } from './askToSave';
import { orderActionFacts } from './orderActionFacts';
import { type OrderActionKey, orderActionRows } from './orderActionRows';
import { hasEdits } from '../orderEdits';
import { orderStepRoute } from './orderStepRoute';

const { colors, images, values } = R;

type Props = {
  editing: boolean;
  /** Asks, then drops the unsaved changes. */
  resetEdit: () => void;
  orderId: string;
  orderDetail: OrderDetail;
  editOrderSession: EditOrderSession | null;
  permissions: readonly string[];
  /**
   * While `requesting` is true, an update is on its way and save does nothing.
   */
  updateOrderData: { requesting: boolean };
  onUpdateOrder: (session: EditOrderSession) => void;
  onUpdateOrderStatus: (statusId: number) => void;
  onRequestProcessOrder: () => void;
  onConfirmOrderInfo: () => void;
};

/**
 * An action has its icon either here or in GLYPHS, and GLYPHS wins if it has the key. Both maps
 * are Partial, so the compiler won't tell when a new action key is in neither; its row would then
 * get an image without a source.
 */
const IMAGES: Partial<Record<OrderActionKey, number>> = {
  save: images.icSave,
  discard: images.icStatusCancel,
  sendToKitchen: images.icSend,
  next: images.icStatusConfirm,
  deposit: images.icDeposit,
  confirmDeposit: images.icConfirm,
  cancelEarly: images.icStatusCancel,
  temporaryBill: images.icReceipt,
};
const GLYPHS: Partial<Record<OrderActionKey, HrmIconName>> = {
  collectMoney: 'cash-outline',
  recordTransfer: 'card-outline',
  moveDishes: 'swap-horizontal',
  receipt: 'receipt-outline',
  cancelOrder: 'close-circle-outline',
};

/**
 * Has no onPress: choosing it only closes the alert, and the step behind the question is dropped.
 */
const back: AlertButton = { text: 'Quay lại', style: 'cancel' };

/** Every step that may be taken on the open order now. */
export const OrderBottomAction = memo((props: Props) => {
  const { editing, orderId, orderDetail: order, editOrderSession: session, permissions, updateOrderData } = props;
  const { height } = useWindowDimensions();
  const { bottom } = useSafeAreaInsets();
  const rows = orderActionRows(orderActionFacts(order, permissions), editing);
  // Must stay below the hooks, which have to run in the same order at each render even when there
  // is no bar.
  if (!rows) return null;

  // Handed to askToSave as the action to run. Both conditions are checked when it is called: there
  // must be edits, and a save already under way isn't sent a second time.
  const save = () => {
    if (hasEdits(session) && !updateOrderData.requesting) props.onUpdateOrder(session);
  };

  // Carries out a step; null does nothing. Questions recurse: completing an unpaid delivery that
  // needs no further photo first asks for confirmation, and the confirming button then calls take
  // with a notice that the order isn't paid.
  function take(step: OrderStep | null): void {
    if (!step) return;
    switch (step.kind) {
      case 'notice':
        return Alert.alert('Thông báo', step.message, [{ text: step.button }], { cancelable: true });
      case 'question':
        return Alert.alert(
          step.title,
          step.message ?? '',
          [back, { text: step.button, onPress: () => take(step.then) }],
          { cancelable: true },
        );
      case 'route':
        return router.push(orderStepRoute(step.to, orderId, order));
      case 'request':
        // Only a status request carries an id. The other two kinds have a prop of their own.
        if (step.request === 'status') return props.onUpdateOrderStatus(step.statusId);
        return step.request === 'confirmInfo' ? props.onConfirmOrderInfo() : props.onRequestProcessOrder();
    }
  }
  // The key is checked before the step, so whatever step a save or discard row carries is ignored.
  // Discard needs no question here, since resetEdit asks by itself.
  const press = (key: OrderActionKey, step: OrderStep | null) => {
    if (key === 'save') askToSave(order, session, save);
    else if (key === 'discard') props.resetEdit();
    else take(step);
  };

  // The bar takes what ROOM_ABOVE leaves, but at least LOWEST. A window 800 high with a bottom
  // inset of 34 allows max(160, 400) + 34 = 434. The inset is added to the limit because it is
  // also the padding, and would otherwise be taken from the rows.
  return (
    <View style={[styles.bar, { maxHeight: Math.max(LOWEST, height - ROOM_ABOVE) + bottom, paddingBottom: bottom }]}>
      <CText type="medium" size="small" color={colors.slate600} accessibilityRole="header" style={styles.header}>
        Thao tác
      </CText>
      <ScrollView bounces={false} persistentScrollbar style={styles.rows}>
        {rows.map(({ key, label, step }) => (
          <View key={key}>
            <ItemSeparatorComponent />
            <CTouchable
              testID={`OrderBottomAction#${key}`}
              accessibilityRole="button"
              style={styles.row}
              onPress={() => press(key, step)}
            >
              <View style={styles.icon}>
                {GLYPHS[key] ? (
                  <HrmIcon name={GLYPHS[key]} size={24} color={key === 'cancelOrder' ? colors.red : colors.primary} />
                ) : (
                  <CIcon source={IMAGES[key]} size={key === 'deposit' || key === 'confirmDeposit' ? 32 : 24} />
                )}
              </View>
              <CText
                type="medium"
                size="large"
                numberOfLines={1}
                color={key === 'cancelOrder' ? colors.red : colors.textDefault}
                style={styles.label}
              >
                {label}
              </CText>
            </CTouchable>
          </View>
        ))}
      </ScrollView>
    </View>
  );
});
// The component inside memo is an anonymous arrow function, so React's tools have no name to show
// without this.
OrderBottomAction.displayName = 'OrderBottomAction';

/** The bar leaves this height free, so that header, tabs and two dishes stay visible on the smallest phones. */
const ROOM_ABOVE = 400;
/**
 * Takes effect in windows lower than 560, where height - ROOM_ABOVE falls below 160 and could even
 * become negative. The rows scroll within what is left.
 */
const LOWEST = 160;

/**
 * A ScrollView grows to fill its parent by default; flexGrow 0 on the rows lets the bar be only as
 * high as a short list needs.
 */
const styles = StyleSheet.create({
  bar: { flexShrink: 0, backgroundColor: colors.white(), ...shadow(colors.grayBlue, -2, 0.12, 6, 12) },
  header: { paddingHorizontal: values.padding, paddingVertical: values.paddingSmall },
  rows: { flexGrow: 0 },
  row: {
    height: 54,
    flexDirection: 'row',
    alignItems: 'center',
    gap: values.padding,
    paddingHorizontal: values.padding,
  },
  icon: { width: 32, alignItems: 'center' },
  label: { flex: 1 },
});
