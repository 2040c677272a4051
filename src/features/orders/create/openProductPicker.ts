import { router } from 'expo-router';
import type { PickedRestaurant } from '@/utils/transform/transformRestaurant';

/** Opens the restaurant's menu to add dishes to the new order. */
export const openProductPicker = ({ id }: Pick<PickedRestaurant, 'id'>) =>
  router.push({
    pathname: '/(screens)/product-picker',
    params: { previousRoute: '/(screens)/create-order', restaurantId: String(id) },
  });
