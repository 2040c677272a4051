/*
 * Shows the delivery address of an order and opens the address search to choose one. The customer
 * and the restaurant go along as route parameters if they are known, but the current address
 * doesn't.
 */
import { router } from 'expo-router';
import { toRouteParam } from '@/utils/routeParams';
import type { Customer } from '@/utils/transform/transformCustomer';
import type { PickedRestaurant } from '@/utils/transform/transformRestaurant';
import { EmptyInfoRow, InfoRow, InfoText } from './InfoRow';

type Props = {
  customer?: Partial<Customer> | null;
  shippingAddress?: string | null;
  editable?: boolean;
  restaurant?: PickedRestaurant | null;
};

export function OrderShipping({ customer, shippingAddress, editable = false, restaurant }: Props) {
  const search = () =>
    router.push({
      pathname: '/(screens)/search-address',
      params: {
        ...(customer && { serializedCustomer: toRouteParam(customer) }),
        ...(restaurant && { restaurant: toRouteParam(restaurant) }),
      },
    });
  // An empty address counts as missing, so '' also gives the button to choose one. A long address
  // is cut after two lines.
  if (!shippingAddress) return <EmptyInfoRow title="Địa chỉ giao hàng" onPress={search} />;
  return (
    <InfoRow title="Địa chỉ giao hàng" onChange={editable && search}>
      <InfoText numberOfLines={2}>{shippingAddress}</InfoText>
    </InfoRow>
  );
}
