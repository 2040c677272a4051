import { StyleSheet } from 'react-native';
import { R } from '@/theme/R';

const { colors, values } = R;

/** The frame of a dish of the menu, and of its placeholder. */
export const tileStyles = StyleSheet.create({
  tile: {
    minHeight: 64,
    flexDirection: 'row',
    alignItems: 'center',
    gap: values.paddingSmall,
    paddingVertical: values.paddingSmall,
    paddingHorizontal: values.padding,
    backgroundColor: colors.darkBlue04,
  },
  odd: { backgroundColor: colors.white() },
  texts: { flex: 1, alignItems: 'flex-start', gap: values.paddingMicro },
});
