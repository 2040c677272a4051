/*
 * Shows the restaurant of an order and opens the search screen to choose another. The row only
 * passes parameters on: both the confirmation and the result are left to other code.
 */
import { router } from 'expo-router';
import { toRouteParam } from '@/utils/routeParams';
import type { PickedRestaurant } from '@/utils/transform/transformRestaurant';
import { EmptyInfoRow, InfoRow, InfoText } from './InfoRow';

type Props = {
  restaurant?: PickedRestaurant | null;
  editable?: boolean;
  /** Asks before another restaurant is chosen, since that removes the order's dishes. */
  needConfirmWhenUpdate?: boolean;
};

export function OrderRestaurant({ restaurant, editable = false, needConfirmWhenUpdate = false }: Props) {
  // The flag travels as the text 'true' or 'false', so the reader must compare text: 'false' is
  // truthy.
  const search = () =>
    router.push({
      pathname: '/(screens)/search-restaurant',
      params: {
        needConfirm: String(needConfirmWhenUpdate),
        ...(restaurant && { restaurant: toRouteParam(restaurant) }),
      },
    });
  if (!restaurant) return <EmptyInfoRow title="Nhà hàng" onPress={search} />;
  return (
    <InfoRow title="Nhà hàng" onChange={editable && search}>
      <InfoText>{restaurant.name}</InfoText>
    </InfoRow>
  );
}
