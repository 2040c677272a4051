import { StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import { useNarrow } from '@/components/hrm';
import type { ProfileRestaurant } from '@/services/apis/userProfile';
import { Header } from './Header';
import { RestaurantSwitch } from './RestaurantSwitch';

type Props = {
  title: string;
  restaurants: ProfileRestaurant[];
  restaurant: ProfileRestaurant | undefined;
  onSelect: (restaurant: ProfileRestaurant) => void;
  canGoBack?: boolean;
};

/** A title with the restaurant that the screen shows, and a way to change it. */
export const RestaurantHeader = ({ title, restaurants, restaurant, onSelect, canGoBack }: Props) => (
  <Header
    centerComponent={
      <View style={styles.row}>
        <CText
          type="medium"
          // On a phone, a title of the usual size doesn't fit beside the restaurant.
          size={useNarrow() ? 'medium' : 'x-large'}
          numberOfLines={2}
          accessibilityRole="header"
          style={styles.title}
        >
          {title}
        </CText>
        {restaurant && (
          <View style={styles.restaurant}>
            <RestaurantSwitch restaurants={restaurants} restaurant={restaurant} onSelect={onSelect} />
          </View>
        )}
      </View>
    }
    centerTitle={false}
    canGoBack={canGoBack}
    isWhite
  />
);

const styles = StyleSheet.create({
  row: { alignSelf: 'stretch', flexDirection: 'row', alignItems: 'center', gap: 8 },
  title: { maxWidth: '60%' },
  restaurant: { flex: 1, alignItems: 'flex-end' },
});
