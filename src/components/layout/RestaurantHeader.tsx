import { StyleSheet, View } from 'react-native';
import type { ProfileRestaurant } from '@/services/apis/userProfile';
import { R } from '@/theme/R';
import { Header } from './Header';
import { HeaderRestaurant } from './HeaderRestaurant';

const { colors, values } = R;

type Props = {
  title: string;
  restaurants: ProfileRestaurant[];
  restaurant: ProfileRestaurant | undefined;
  onSelect: (restaurant: ProfileRestaurant) => void;
  canGoBack?: boolean;
};

/** A title with the restaurant that the screen shows, which may be changed there. */
export const RestaurantHeader = ({ title, restaurants, restaurant, onSelect, canGoBack }: Props) => (
  <Header
    title={title}
    centerTitle={false}
    canGoBack={canGoBack}
    backgroundColor={colors.white()}
    tintColor={colors.black()}
    rightComponent={
      restaurant && (
        <View style={styles.restaurant}>
          <HeaderRestaurant restaurants={restaurants} restaurant={restaurant} onSelect={onSelect} />
        </View>
      )
    }
  />
);

const styles = StyleSheet.create({ restaurant: { maxWidth: 125, paddingRight: values.padding } });
