/*
 * Shows the current restaurant at the right end of a row, after any children. With two or more
 * restaurants it is a dropdown that reports a choice through `onSelect`; with fewer it is plain
 * text, as there is nothing to switch to. It holds no state, so the caller must pass the chosen
 * restaurant back in.
 */
import { type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import { RestaurantDropdownModal } from '@/components/widgets/RestaurantDropdownModal';
import type { ProfileRestaurant } from '@/services/apis/userProfile';
import { R } from '@/theme/R';

const { colors, values } = R;

type Props = {
  restaurants: ProfileRestaurant[];
  /**
   * Not looked up in `restaurants`, so its name is shown even while that list is empty.
   */
  restaurant: ProfileRestaurant;
  onSelect: (restaurant: ProfileRestaurant) => void;
  /** Shown before the restaurant. */
  children?: ReactNode;
};

/** The restaurant whose orders or tables are shown. In the header, it shrinks to fit beside the view switch. */
export const RestaurantSwitch = ({ restaurants, restaurant, onSelect, children }: Props) => (
  <View style={styles.row}>
    {children}
    {restaurants.length > 1 ? (
      <RestaurantDropdownModal compact restaurantList={restaurants} restaurant={restaurant} onSelect={onSelect} />
    ) : (
      <CText size="small" color={colors.slate950} numberOfLines={1} style={styles.name}>
        {restaurant.name}
      </CText>
    )}
  </View>
);

const styles = StyleSheet.create({
  row: {
    alignSelf: 'stretch',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: values.paddingSmall,
  },
  name: { flexShrink: 1 },
});
