import { StyleSheet, View } from 'react-native';
import { R } from '@/theme/R';

// Android can only draw dashes around a whole box, so the band is cut to one side of it.
const styles = StyleSheet.create({
  band: { height: 3, justifyContent: 'center', backgroundColor: R.colors.white() },
  clip: { height: 1, overflow: 'hidden' },
  dashes: { height: 3, borderWidth: 1, borderStyle: 'dashed', borderColor: R.colors.darkBlue16 },
});

const line = (
  <View style={styles.band}>
    <View style={styles.clip}>
      <View style={styles.dashes} />
    </View>
  </View>
);

export const BillItemSeparator = () => line;
