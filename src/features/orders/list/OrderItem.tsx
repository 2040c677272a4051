/*
 * Draws the list row of an order that isn't eaten at a table. The shared frame gets all row props
 * plus a picture and the customer's name; the place below depends on whether the order is
 * delivered or picked up.
 */
import { View } from 'react-native';
import { CText } from '@/components/CText';
import { R } from '@/theme/R';
import { ORDER_TYPE } from '@/utils/orders/orderConstants';
import { WALK_IN_NAME } from '@/utils/transform/transformCustomer';
import { CustomerName, OrderRowFrame, type OrderRowProps } from './OrderRowFrame';

const { images } = R;

/** A takeaway or delivery order. */
export const OrderItem = (row: OrderRowProps) => {
  const { orderType, customer, restaurant, shippingAddress } = row.item;
  // Every other type is drawn as takeaway, so the caller must pass only these two kinds.
  const isDelivery = orderType === ORDER_TYPE.delivery;
  return (
    <OrderRowFrame
      {...row}
      picture={isDelivery ? images.icOrderTypeShiping : images.icOrderTypeTakeaway}
      heading={<CustomerName name={customer.name || WALK_IN_NAME} />}
    >
      {isDelivery ? <ShippingInfo address={shippingAddress} /> : <TakeawayInfo restaurant={restaurant?.name} />}
    </OrderRowFrame>
  );
};

const Place = ({ label, name }: { label: string; name: string }) => (
  <View>
    <CText type="light" size="tiny" numberOfLines={1}>
      {label}
    </CText>
    <CText size="tiny" numberOfLines={2}>
      {name}
    </CText>
  </View>
);

/**
 * `||` also replaces an empty address, so the label never stands above a blank line.
 */
const ShippingInfo = ({ address }: { address?: string | null }) => <Place label="Giao đến:" name={address || '_'} />;
/**
 * The default applies to an undefined name, as when the order has no restaurant.
 */
const TakeawayInfo = ({ restaurant = '' }: { restaurant?: string }) => (
  <Place label="Lấy tại nhà hàng:" name={restaurant} />
);
