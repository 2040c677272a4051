/*
 * Lists the restaurants' names under a caption, or draws nothing for an empty list. A sole
 * restaurant is marked as single, so its row has no dot.
 */
import { View } from 'react-native';
import { CText } from '@/components/CText';
import type { ProfileRestaurant } from '@/services/apis/userProfile';
import RestaurantItem from './RestaurantItem';

export default function RestautantList({ restaurantList }: { restaurantList: ProfileRestaurant[] }) {
  if (!restaurantList.length) return null;
  return (
    <View style={{ alignItems: 'flex-start' }}>
      <CText size="small">Nhà hàng</CText>
      {restaurantList.map(({ id, name }) => (
        <RestaurantItem key={id} restaurant={name} single={restaurantList.length === 1} />
      ))}
    </View>
  );
}
