import { StyleSheet, View } from 'react-native';
import { CIcon } from '@/components/CIcon';
import { R } from '@/theme/R';

const { colors, images } = R;

/** A ring on a line that can be picked, with a tick once it is. */
export const PickMark = ({ isPicked }: { isPicked: boolean }) => (
  <View style={[styles.circle, isPicked && styles.picked]}>
    {isPicked && <CIcon source={images.icCheck} size={16} tintColor={colors.white()} />}
  </View>
);

const styles = StyleSheet.create({
  circle: {
    width: 26,
    height: 26,
    marginTop: 3,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderColor: colors.slate400,
    borderRadius: 13,
    backgroundColor: colors.white(),
  },
  picked: { borderColor: colors.primary, backgroundColor: colors.primary },
});
