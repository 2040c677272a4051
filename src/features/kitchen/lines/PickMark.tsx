import { StyleSheet, View } from 'react-native';
import { CIcon } from '@/components/CIcon';
import { R } from '@/theme/R';

const { colors, images } = R;

/** The round tick of a line that is picked, or can be. */
export const PickMark = ({ isPicked }: { isPicked: boolean }) => (
  <View style={[styles.circle, isPicked && styles.picked]}>
    <CIcon source={images.icCheck} size={18} tintColor={colors.white()} />
  </View>
);

const styles = StyleSheet.create({
  circle: {
    width: 32,
    height: 32,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: colors.slate400,
    borderRadius: 16,
    backgroundColor: colors.lightGray,
  },
  picked: { borderColor: colors.primary, backgroundColor: colors.primary },
});
