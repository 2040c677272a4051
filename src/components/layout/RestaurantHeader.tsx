import { StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import { useNarrow, useWindowWidth } from '@/components/hrm';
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
export const RestaurantHeader = ({ title, restaurants, restaurant, onSelect, canGoBack }: Props) => {
  // The narrowest phones keep the room for the title.
  const maxWidth = useWindowWidth((width) => Math.max(125, width - 235));
  return (
    <Header
      centerComponent={
        <CText
          type="medium"
          // Beside the restaurant a phone has room for few letters of the usual size.
          size={useNarrow() ? 'medium' : 'x-large'}
          numberOfLines={2}
          accessibilityRole="header"
        >
          {title}
        </CText>
      }
      centerTitle={false}
      canGoBack={canGoBack}
      backgroundColor={colors.white()}
      tintColor={colors.black()}
      rightComponent={
        restaurant && (
          <View style={[styles.restaurant, { maxWidth }]}>
            <HeaderRestaurant restaurants={restaurants} restaurant={restaurant} onSelect={onSelect} />
          </View>
        )
      }
    />
  );
};

const styles = StyleSheet.create({ restaurant: { paddingRight: values.padding } });
