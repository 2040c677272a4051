/*
 * Draws six placeholder rows that fill the parent and lie over whatever is beneath. One pulse
 * wraps all rows, so they fade together. Layout and background come from the real rows' styles,
 * which keeps the change from placeholder to order calm.
 */
import { StyleSheet, View } from 'react-native';
import { HrmSkeletonPulse } from '@/components/hrm';
import { R } from '@/theme/R';
import { orderRowStyles, rowBackground } from './OrderRowFrame';

const { colors, values } = R;

/**
 * The index also selects the background, as it does for real rows.
 */
const ROWS = [0, 1, 2, 3, 4, 5];
/**
 * The widths serve as keys too, so each may occur only once.
 */
const BARS = ['45%', '30%', '75%', '55%'] as const;

/** Placeholders for the rows while orders are loading. */
export const OrderListSkeleton = () => (
  <View style={styles.list}>
    <HrmSkeletonPulse style={styles.rows}>
      {ROWS.map((index) => (
        <View key={index} style={[orderRowStyles.row, styles.row, { backgroundColor: rowBackground(index) }]}>
          <View style={[styles.bone, styles.picture]} />
          <View style={orderRowStyles.lines}>
            {BARS.map((width) => (
              <View key={width} style={[styles.bone, styles.bar, { width }]} />
            ))}
          </View>
        </View>
      ))}
    </HrmSkeletonPulse>
  </View>
);

/**
 * The white background hides the list below, which stays mounted during a refetch. `overflow` cuts
 * off rows that don't fit on a low screen.
 */
const styles = StyleSheet.create({
  list: { ...StyleSheet.absoluteFill, overflow: 'hidden', backgroundColor: colors.white() },
  // As wide as the lines between orders.
  rows: { gap: 1 },
  row: {
    borderTopWidth: StyleSheet.hairlineWidth,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: colors.darkBlue08,
  },
  bone: { borderRadius: values.borderRadius, backgroundColor: colors.darkBlue16 },
  picture: { width: 44, height: 44 },
  bar: { height: 14 },
});
