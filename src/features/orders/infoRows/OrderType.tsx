/*
 * Shows the service type of an order with its icon and opens a picker to change it. The picker is
 * a separate route, so the choice comes back through a callback kept in the navigation store. That
 * callback either calls `onChange` or sets the type of the new order.
 */
import { router } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { CIcon } from '@/components/CIcon';
import { CText } from '@/components/CText';
import { useCreateOrderStore } from '@/stores/useCreateOrderStore';
import { useOrderNavigationStore } from '@/stores/useOrderNavigationStore';
import { ORDER_TYPE_ICON } from '@/theme/orderTypeIcons';
import { R } from '@/theme/R';
import { ORDER_TYPE, ORDER_TYPE_TITLE, type OrderTypeId } from '@/utils/orders/orderConstants';
import { InfoRow } from './InfoRow';

const { colors, values } = R;

type Props = {
  orderType?: OrderTypeId | null;
  editable?: boolean;
  /** Without `onChange`, the type of the new order is set. */
  onChange?: (orderType: OrderTypeId) => void;
};

export function OrderType({ orderType, editable = false, onChange }: Props) {
  // The type can come from data, so it is checked against the titles. Without this an unknown
  // number would be looked up and give neither title nor icon.
  const isKnown = orderType != null && Object.hasOwn(ORDER_TYPE_TITLE, orderType);
  const choose = () => {
    // Set before the route is opened, so that the picker finds it there. The callback belongs to
    // this press: the next press on such a row replaces it. The new order's store is read only
    // when a type is picked.
    useOrderNavigationStore
      .getState()
      .setOrderTypePickerCallback((picked) => (onChange ?? useCreateOrderStore.getState().setOrderType)(picked));
    // The current type is passed as text, even if it is unknown; null and undefined send no
    // parameter.
    router.push({
      pathname: '/(modals)/order-type-picker',
      params: orderType == null ? {} : { orderType: String(orderType) },
    });
  };
  return (
    <InfoRow title="Dịch vụ" onChange={editable && choose}>
      <View style={styles.box}>
        <View style={styles.circle}>
          <CIcon source={ORDER_TYPE_ICON[isKnown ? orderType : ORDER_TYPE.takeaway]} size={28} />
        </View>
        <CText type="medium" size="small" style={styles.title}>
          {isKnown ? ORDER_TYPE_TITLE[orderType] : 'Lấy tại nhà hàng'}
        </CText>
      </View>
    </InfoRow>
  );
}

/**
 * The circle is 36 wide and the padding 4, so the box is at least 44 high without its border.
 * `flexShrink` on the title lets a long one wrap inside the box.
 */
const styles = StyleSheet.create({
  box: {
    maxWidth: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    gap: values.paddingSmall,
    padding: 4,
    paddingRight: values.padding,
    borderWidth: 1,
    borderColor: colors.darkBlue16,
    borderRadius: 24,
  },
  circle: {
    width: 36,
    height: 36,
    borderRadius: 18,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.primary50,
  },
  title: { flexShrink: 1 },
});
