import { router } from 'expo-router';
import { toRouteParam } from '@/utils/routeParams';
import type { PickedRestaurant } from '@/utils/transform/transformRestaurant';
import { ButtonChange } from './ButtonChange';
import { InfoRow, InfoText } from './InfoRow';

type Props = {
  restaurant?: PickedRestaurant | null;
  editable?: boolean;
  /** Another restaurant would cost the order its dishes. */
  needConfirmWhenUpdate?: boolean;
};

export function OrderRestaurant({ restaurant, editable = false, needConfirmWhenUpdate = false }: Props) {
  const search = () =>
    router.push({
      pathname: '/(screens)/search-restaurant',
      params: {
        needConfirm: String(needConfirmWhenUpdate),
        ...(restaurant && { restaurant: toRouteParam(restaurant) }),
      },
    });
  if (!restaurant)
    return (
      <InfoRow title="Nhà hàng">
        <ButtonChange title="Chọn nhà hàng" onPress={search} />
      </InfoRow>
    );
  return (
    <InfoRow
      title="Nhà hàng"
      control={editable && <ButtonChange accessibilityLabel="Thay đổi nhà hàng" onPress={search} />}
    >
      <InfoText>{restaurant.name}</InfoText>
    </InfoRow>
  );
}
