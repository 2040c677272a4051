/*
 * Lists the signed-in user's restaurants from the auth store and hands the tapped one back as
 * `pendingRestaurant`. The opener controls two things through the route: which restaurant is
 * marked as current, and whether a change has to be confirmed first.
 */
import { useLocalSearchParams } from 'expo-router';
import { Alert, ScrollView } from 'react-native';
import { Header } from '@/components/layout/Header';
import { Page } from '@/components/layout/Page';
import SimpleSelectableItem from '@/components/widgets/SimpleSelectableItem';
import type { ProfileRestaurant } from '@/services/apis/userProfile';
import { useAuthStore } from '@/stores/useAuthStore';
import { fromRouteParam } from '@/utils/routeParams';
import type { PickedRestaurant } from '@/utils/transform/transformRestaurant';
import { useHandBack } from '../choices/useHandBack';

/** Sets the restaurant of a new order. */
export function SearchRestaurantScreen() {
  const params = useLocalSearchParams<{ restaurant?: string; needConfirm?: string }>();
  const current = fromRouteParam<PickedRestaurant>(params.restaurant);
  // The fallback stands outside the selector, because an array created inside it would be a new
  // reference on each run and look like a change of the store.
  const restaurants = useAuthStore((state) => state.restaurantList) ?? [];
  const handBack = useHandBack();

  function choose({ id, name, address }: ProfileRestaurant): void {
    // An empty or null address is left out of the object instead of being passed on.
    const hand = () => handBack({ pendingRestaurant: { id, name, ...(address && { address }) } });
    // Route parameters are text, so only the exact string 'true' asks for confirmation. After
    // that, cancelling or dismissing the alert hands nothing back and the list stays open.
    if (params.needConfirm !== 'true') return hand();
    Alert.alert(
      'Thay đổi nhà hàng?',
      '"Bàn/Phòng" và "Thực đơn" đã chọn sẽ bị xoá. Bạn có chắc muốn thực hiện thay đổi nhà hàng?',
      [
        { text: 'Huỷ', style: 'cancel' },
        { text: 'Xác nhận', onPress: hand },
      ],
      { cancelable: true },
    );
  }

  return (
    <Page>
      <Header title="Nhà hàng" centerTitle={false} isWhite />
      <ScrollView>
        {restaurants.map((restaurant, index) => (
          <SimpleSelectableItem
            key={restaurant.id ?? `restaurant-${restaurant.name}`}
            title={restaurant.name}
            subtitle={restaurant.address ?? undefined}
            odd={index % 2 === 1}
            selected={!!current && restaurant.id === current.id}
            onSelect={() => choose(restaurant)}
          />
        ))}
      </ScrollView>
    </Page>
  );
}
