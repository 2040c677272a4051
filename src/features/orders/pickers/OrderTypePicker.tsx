/*
 * Lists four order types in a bottom sheet and marks the one that the route names. A tap goes
 * through `useCallbackSheet`, which closes the sheet first and then runs the callback that the
 * opener has put in the store. That callback must therefore be set before this route opens; the
 * row itself holds no state.
 */
import { useLocalSearchParams } from 'expo-router';
import { Fragment } from 'react';
import { StyleSheet } from 'react-native';
import { CIcon } from '@/components/CIcon';
import { CommonBottomSheet } from '@/components/CommonBottomSheet';
import { CText } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import ItemSeparatorComponent from '@/components/widgets/ItemSeparatorComponent';
import { ORDER_TYPE_ICON } from '@/theme/orderTypeIcons';
import { R } from '@/theme/R';
import { ORDER_TYPE, ORDER_TYPE_TITLE, type OrderTypeId } from '@/utils/orders/orderConstants';
import { useCallbackSheet } from './useCallbackSheet';

const { colors, images, values } = R;
const { now, takeaway, delivery, reservation } = ORDER_TYPE;

/** Asks for the type of an order and passes it to the callback in the store. */
export function OrderTypePicker() {
  // The route gives the type as text, so the ids are turned into text for the comparison. Without
  // the parameter no row is marked.
  const { orderType } = useLocalSearchParams<{ orderType?: string }>();
  // The callback waits for one animation frame after the sheet has closed, since it may open
  // another route.
  const { sheet, onClose, choose } = useCallbackSheet('orderTypePickerCallback', requestAnimationFrame);
  return (
    <CommonBottomSheet ref={sheet} title="Chọn loại đơn" fitContent showHandle={false} onClose={onClose}>
      {[now, takeaway, delivery, reservation].map((type, i) => (
        <Fragment key={type}>
          {i > 0 && <ItemSeparatorComponent />}
          <OrderTypeItem item={type} selected={String(type) === orderType} onPress={() => choose(type)} />
        </Fragment>
      ))}
    </CommonBottomSheet>
  );
}

type ItemProps = { item: OrderTypeId; selected: boolean; onPress: () => void };

const OrderTypeItem = ({ item, selected, onPress }: ItemProps) => (
  <CTouchable accessibilityRole="menuitem" accessibilityState={{ selected }} style={styles.row} onPress={onPress}>
    <CIcon source={ORDER_TYPE_ICON[item]} size={32} />
    <CText type="medium" style={styles.title}>
      {ORDER_TYPE_TITLE[item]}
    </CText>
    {selected && <CIcon source={images.IC_CHECK} size={24} tintColor={colors.primary} />}
  </CTouchable>
);

const styles = StyleSheet.create({
  row: {
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    gap: values.padding,
    paddingHorizontal: values.padding,
  },
  title: { flex: 1 },
});
