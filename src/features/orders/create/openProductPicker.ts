import { router } from 'expo-router';
import type { PickedRestaurant } from '@/utils/transform/transformRestaurant';

/** The menu of a restaurant, for the new order. */
export const openProductPicker = ({ id }: Pick<PickedRestaurant, 'id'>) =>
  router.push({
    pathname: '/(screens)/product-picker',
    params: { previousRoute: '/(screens)/create-order', restaurantId: String(id) },
  });
