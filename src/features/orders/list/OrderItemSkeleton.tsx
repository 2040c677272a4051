/*
 * Draws one pulsing placeholder in the shape of an order row: a square for the picture and four
 * bars for the lines of text. It shares its layout and background with the real rows through
 * `OrderRowFrame`, so a change there shows here too.
 */
import { StyleSheet, View } from 'react-native';
import { HrmSkeletonPulse } from '@/components/hrm';
import { R } from '@/theme/R';
import { orderRowStyles, rowBackground } from './OrderRowFrame';

const { colors, values } = R;

/** Stands where an order's row will stand. */
export const OrderItemSkeleton = ({ index }: { index: number }) => (
  <HrmSkeletonPulse style={[orderRowStyles.row, styles.row, { backgroundColor: rowBackground(index) }]}>
    <View style={[styles.bone, styles.picture]} />
    <View style={orderRowStyles.lines}>
      {(['45%', '30%', '75%', '55%'] as const).map((width) => (
        <View key={width} style={[styles.bone, styles.bar, { width }]} />
      ))}
    </View>
  </HrmSkeletonPulse>
);

/**
 * These styles are added to the shared row style and, coming later in the array, win over it where
 * both set a value.
 */
const styles = StyleSheet.create({
  row: {
    borderTopWidth: StyleSheet.hairlineWidth,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: colors.darkBlue08,
  },
  bone: { borderRadius: values.borderRadius, backgroundColor: colors.darkBlue16 },
  picture: { width: 44, height: 44 },
  bar: { height: 14 },
});
