import { StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';

/** A restaurant's name, with a dot before it unless it is the only one. */
export default function RestaurantItem({ restaurant, single }: { restaurant: string; single?: boolean }) {
  return (
    <View style={styles.row}>
      {single ? null : <View style={styles.dot} />}
      <CText size="medium" lineHeight="medium">
        {restaurant}
      </CText>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  dot: { width: 3, height: 3, borderRadius: 2, marginHorizontal: 5, backgroundColor: 'black' },
});
