/*
 * Shows the restaurants that the opener has serialized into a route parameter, and gives the
 * tapped one to the opener's callback in the store. Nothing is loaded here, so the parameter
 * decides what can be chosen.
 */
import { useLocalSearchParams } from 'expo-router';
import { Fragment, useState } from 'react';
import { CommonBottomSheet } from '@/components/CommonBottomSheet';
import ItemSeparatorComponent from '@/components/widgets/ItemSeparatorComponent';
import SimpleSelectableItem from '@/components/widgets/SimpleSelectableItem';
import { fromRouteParam } from '@/utils/routeParams';
import type { PickedRestaurant } from '@/utils/transform/transformRestaurant';
import { useCallbackSheet } from './useCallbackSheet';

/** Asks for the restaurant of a new order and passes it to the callback in the store. */
export function RestaurantPicker() {
  const { restaurantList } = useLocalSearchParams<{ restaurantList?: string }>();
  // Parsed once, at the first render, so later renders reuse the same array. A missing list
  // becomes an empty sheet.
  const [restaurants] = useState(() => fromRouteParam<PickedRestaurant[]>(restaurantList) ?? []);
  // The callback runs 300 ms after the sheet has closed, not in the next frame as for order types.
  const { sheet, onClose, choose } = useCallbackSheet('restaurantPickerCallback', (work) => setTimeout(work, 300));
  return (
    <CommonBottomSheet ref={sheet} title="Chọn nhà hàng" snapPoint={70} enableScroll onClose={onClose}>
      {restaurants.map((restaurant, i) => (
        <Fragment key={restaurant.id}>
          {i > 0 && <ItemSeparatorComponent />}
          <SimpleSelectableItem
            title={restaurant.name}
            subtitle={restaurant.address ?? undefined}
            odd={i % 2 === 1}
            onSelect={() => choose(restaurant)}
          />
        </Fragment>
      ))}
    </CommonBottomSheet>
  );
}
