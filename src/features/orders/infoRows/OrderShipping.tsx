import { router } from 'expo-router';
import { toRouteParam } from '@/utils/routeParams';
import type { Customer } from '@/utils/transform/transformCustomer';
import type { PickedRestaurant } from '@/utils/transform/transformRestaurant';
import { ButtonChange } from './ButtonChange';
import { InfoRow, InfoText } from './InfoRow';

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
  if (!shippingAddress)
    return (
      <InfoRow title="Địa chỉ giao hàng">
        <ButtonChange title="Chọn địa chỉ giao hàng" onPress={search} />
      </InfoRow>
    );
  return (
    <InfoRow
      title="Địa chỉ giao hàng"
      control={editable && <ButtonChange accessibilityLabel="Thay đổi địa chỉ giao hàng" onPress={search} />}
    >
      <InfoText numberOfLines={2}>{shippingAddress}</InfoText>
    </InfoRow>
  );
}
