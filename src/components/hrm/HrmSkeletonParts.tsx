/*
 * Builds grey placeholder shapes for content that is still loading, from single bones up to cards,
 * bars and rows. The larger pieces are composed of `HrmBone` and repeated with `drawTimes`. The
 * shapes themselves stand still: the movement comes from one `HrmSkeletonPulse` around them, which
 * animates the opacity of its whole subtree, so pieces placed outside it don't pulse. The pieces
 * carry their own outer margins, which whoever stacks them has to count in.
 */
import { Fragment, type ReactNode, useEffect } from 'react';
import { type DimensionValue, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import Animated, { Easing, useAnimatedStyle, useSharedValue, withRepeat, withTiming } from 'react-native-reanimated';
import { hrmPalette } from '@/theme/hrmPalette';
import { SHADOW_SKELETON } from '@/theme/hrmTones';

type StyleProps = { style?: StyleProp<ViewStyle> };

/**
 * Wraps each result in a keyed fragment, so `draw` needn't set a key. The index will do as the key
 * because the drawn shapes hold no state and are not reordered. A count of 0 draws nothing.
 */
export const drawTimes = (count: number, draw: (index: number) => ReactNode) =>
  Array.from({ length: count }, (_, index) => <Fragment key={index}>{draw(index)}</Fragment>);

/**
 * Far more than half the height of the bones here, and a radius is limited to what fits, so the
 * ends become half circles.
 */
const PILL = 999;

/**
 * `width` also takes a percentage, which counts against the parent and not against the screen.
 */
type BoneProps = StyleProps & { height?: number; width?: DimensionValue; radius?: number };

/**
 * Without a width the bone stretches across a column; in a row it needs a width or a flexing
 * style. `style` comes last and so wins over the size props.
 */
export const HrmBone = ({ height, width, radius = 6, style }: BoneProps) => (
  <View style={[styles.bone, { height, width, borderRadius: radius }, style]} />
);

/**
 * Equal sides with the pill radius make a circle.
 */
export const HrmBoneCircle = ({ size }: { size: number }) => <HrmBone height={size} width={size} radius={PILL} />;
export const HrmBonePill = (props: { height: number; width?: DimensionValue }) => <HrmBone {...props} radius={PILL} />;

/** Two lines of text, which take the free width of their row. */
export const HrmBonePair = ({ upper, lower }: { upper: BoneProps; lower: BoneProps }) => (
  <View style={styles.bars}>
    <HrmBone {...upper} />
    <HrmBone {...lower} />
  </View>
);

/**
 * The time for one direction: a full breath, up and down again, takes 1600 ms.
 */
const breath = { duration: 800, easing: Easing.inOut(Easing.ease) };

/** Makes all bones inside pulse together. */
export function HrmSkeletonPulse({ style, children }: StyleProps & { children?: ReactNode }) {
  // Starts at the dim end; the animation runs between 0.55 and 1, so the bones never vanish
  // entirely.
  const opacity = useSharedValue(0.55);
  useEffect(() => {
    // -1 repeats without end, and `true` runs every second round backwards. Without it the opacity
    // would jump from 1 back to 0.55.
    opacity.set(withRepeat(withTiming(1, breath), -1, true));
  }, [opacity]);
  // Reads the shared value within the animated style, so the pulse goes on without rendering the
  // component again.
  const pulse = useAnimatedStyle(() => ({ opacity: opacity.get() }));
  // `accessible` joins the subtree into one element, so a screen reader announces the loading
  // label once instead of meeting many empty shapes.
  return (
    <Animated.View accessible accessibilityLabel="Đang tải" style={[style, pulse]}>
      {children}
    </Animated.View>
  );
}

/** The skeleton of a card. */
export const HrmBoneCard = ({ style, children }: StyleProps & { children?: ReactNode }) => (
  <View style={[styles.card, style]}>{children}</View>
);

/**
 * Uneven widths look like real labels. The list starts over when it runs out: with 7 chips, the
 * sixth takes 5 % 5 = 0, hence 64, and the seventh 80.
 */
const CHIP_WIDTHS = [64, 80, 96, 64, 80] as const;

/**
 * Chips that don't fit in the width are cut off by the bar's `overflow`, not wrapped.
 */
export const HrmSkeletonChipBar = ({ count = 4 }: { count?: number }) => (
  <View style={styles.chipBar}>
    {drawTimes(count, (i) => (
      <HrmBonePill height={28} width={CHIP_WIDTHS[i % CHIP_WIDTHS.length]} />
    ))}
  </View>
);

/**
 * The bones have no width of their own; `equal` divides the bar evenly among them.
 */
export const HrmSkeletonSegments = ({ count = 3 }: { count?: number }) => (
  <View style={styles.segments}>
    {drawTimes(count, () => (
      <HrmBone height={32} radius={8} style={styles.equal} />
    ))}
  </View>
);

/**
 * With 0 tiles the row is left out altogether, since an empty one would still add a gap and its
 * top margin.
 */
export const HrmSkeletonHero = ({ tiles = 3 }: { tiles?: number }) => (
  <View style={styles.hero}>
    <HrmBone height={10} width={96} />
    <HrmBone height={32} width={128} />
    <HrmBone height={10} width={160} />
    {tiles > 0 && (
      <View style={[styles.row, styles.heroTiles]}>
        {drawTimes(tiles, () => (
          <HrmBone height={56} radius={12} style={styles.equal} />
        ))}
      </View>
    )}
  </View>
);

/** Three tiles per row if that fills all rows, otherwise two. */
export const HrmSkeletonStatTiles = ({ count = 4 }: { count?: number }) => (
  <View style={styles.tiles}>
    {drawTimes(count, () => (
      <HrmBoneCard style={[styles.tile, { flexBasis: count % 3 === 0 ? '30%' : '46%' }]}>
        <HrmBone height={28} width={28} radius={8} />
        <HrmBone height={20} width={56} />
        <HrmBone height={10} width={80} />
      </HrmBoneCard>
    ))}
  </View>
);

const SectionHead = () => (
  <View style={styles.row}>
    <HrmBone height={24} width={24} radius={8} />
    <HrmBone height={12} width={112} />
  </View>
);

/**
 * `rows` counts the lines below the head, each a label on the left and a value on the right.
 */
export const HrmSkeletonSection = ({ rows = 3, style }: StyleProps & { rows?: number }) => (
  <HrmBoneCard style={style}>
    <SectionHead />
    {drawTimes(rows, () => (
      <View style={[styles.row, styles.line]}>
        <HrmBone height={12} width={96} />
        <HrmBone height={12} width={64} />
      </View>
    ))}
  </HrmBoneCard>
);

type RequestCardProps = { avatar?: boolean; metaLines?: number; withPill?: boolean };

/**
 * The lines under the head alternate between 40% and 33.3% of the card, beginning with 40%. The
 * pair in the head takes whatever width the avatar and the pill leave, so hiding either one widens
 * it.
 */
export const HrmSkeletonRequestCard = ({ avatar = true, metaLines = 2, withPill = true }: RequestCardProps) => (
  <HrmBoneCard style={styles.request}>
    <View style={styles.row}>
      {avatar && <HrmBoneCircle size={40} />}
      <HrmBonePair upper={{ height: 14, width: '50%' }} lower={{ height: 10, width: '75%' }} />
      {withPill && <HrmBonePill height={24} width={64} />}
    </View>
    {drawTimes(metaLines, (i) => (
      <HrmBone height={10} width={i % 2 === 0 ? '40%' : '33.3%'} style={styles.meta} />
    ))}
  </HrmBoneCard>
);

/**
 * The widths of the three captions double as their keys, so they must differ from one another.
 */
export const HrmSkeletonQuotaCard = () => (
  <HrmBoneCard>
    <View style={styles.row}>
      <HrmBone height={36} width={36} radius={12} />
      <HrmBonePair upper={{ height: 14, width: '40%' }} lower={{ height: 10, width: '25%' }} />
      <HrmBone height={24} width={56} />
    </View>
    <HrmBone height={8} radius={PILL} style={styles.quotaBar} />
    <View style={styles.spread}>
      {[56, 64, 48].map((width) => (
        <HrmBone key={width} height={10} width={width} />
      ))}
    </View>
  </HrmBoneCard>
);

/**
 * Has no margins or background of its own; the card around it supplies them.
 */
export const HrmSkeletonFormFields = ({ fields = 3 }: { fields?: number }) => (
  <View style={styles.fields}>
    {drawTimes(fields, () => (
      <View style={styles.field}>
        <HrmBone height={10} width={80} />
        <HrmBone height={44} radius={12} />
      </View>
    ))}
  </View>
);

/** @internal the sections of a form */
export const FormSection = ({ fields }: { fields: number }) => (
  <HrmBoneCard style={styles.formSection}>
    <SectionHead />
    <HrmSkeletonFormFields fields={fields} />
  </HrmBoneCard>
);

/**
 * A connecting line hangs below each marker except the last: with 3 steps, those at index 0 and 1
 * get one. The line also sets the distance between the steps, as the rows have no gap.
 */
export const HrmSkeletonTimeline = ({ steps = 3 }: { steps?: number }) => (
  <HrmBoneCard>
    <HrmBone height={12} width={112} style={styles.timelineTitle} />
    {drawTimes(steps, (i) => (
      <View style={styles.step}>
        <View style={styles.marker}>
          <HrmBoneCircle size={12} />
          {i < steps - 1 && <HrmBone height={32} width={1} radius={0} />}
        </View>
        <HrmBonePair upper={{ height: 12, width: '33.3%' }} lower={{ height: 10, width: '50%' }} />
      </View>
    ))}
  </HrmBoneCard>
);

/**
 * The automatic top margin pushes the bar to the bottom of a column that has height left over.
 */
export const HrmSkeletonActionBar = ({ buttons = 2 }: { buttons?: number }) => (
  <View style={styles.actionBar}>
    {drawTimes(buttons, () => (
      <HrmBone height={44} radius={PILL} style={styles.equal} />
    ))}
  </View>
);

/**
 * Returns an array without a view around it, so the rows become direct children of the caller's
 * container.
 */
export const HrmSkeletonPickerRows = ({ rows = 6, avatar = true }: { rows?: number; avatar?: boolean }) =>
  drawTimes(rows, () => (
    <View style={[styles.row, styles.pickerRow]}>
      {avatar && <HrmBoneCircle size={40} />}
      <HrmBonePair upper={{ height: 12, width: '50%' }} lower={{ height: 10, width: '33.3%' }} />
      <HrmBonePill height={20} width={48} />
    </View>
  ));

export const HrmSkeletonPeriodNav = () => (
  <View style={styles.periodNav}>
    <View style={styles.row}>
      <HrmBoneCircle size={20} />
      <HrmBone height={12} width={160} />
      <HrmBoneCircle size={20} />
    </View>
    <HrmBonePill height={24} width={64} />
  </View>
);

export const HrmSkeletonSectionLabel = () => <HrmBone height={10} width={112} style={styles.sectionLabel} />;

const card = hrmPalette['surface-container-lowest'];
const divider = hrmPalette['surface-variant'];

/**
 * A tile is a card without the card's outer margins, because the grid spaces the tiles itself. Its
 * basis of 30% or 46% leaves room for the gaps, and `flexGrow` then fills the row: 6 tiles make
 * two rows of three, 4 make two rows of two, and the last of 5 spans a row alone.
 */
const styles = StyleSheet.create({
  bone: { maxWidth: '100%', backgroundColor: hrmPalette['surface-container-high'] },
  bars: { flex: 1, gap: 6 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  spread: { flexDirection: 'row', justifyContent: 'space-between' },
  equal: { flex: 1 },
  card: {
    marginHorizontal: 16,
    marginBottom: 10,
    padding: 14,
    borderRadius: 12,
    backgroundColor: card,
    ...SHADOW_SKELETON,
  },
  chipBar: { flexDirection: 'row', gap: 8, marginHorizontal: 16, marginVertical: 12, overflow: 'hidden' },
  segments: {
    flexDirection: 'row',
    gap: 4,
    marginHorizontal: 16,
    marginVertical: 12,
    padding: 4,
    borderRadius: 12,
    backgroundColor: hrmPalette['surface-container'],
  },
  hero: { gap: 8, padding: 16, backgroundColor: hrmPalette['surface-container-low'] },
  heroTiles: { marginTop: 4 },
  tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginHorizontal: 16 },
  tile: { flexGrow: 1, gap: 8, marginHorizontal: 0, marginBottom: 0 },
  line: { justifyContent: 'space-between', marginTop: 14 },
  request: { marginBottom: 8 },
  meta: { marginTop: 10 },
  quotaBar: { marginVertical: 12 },
  fields: { gap: 14 },
  field: { gap: 6 },
  formSection: { gap: 14 },
  timelineTitle: { marginBottom: 14 },
  step: { flexDirection: 'row', gap: 10 },
  marker: { width: 12, alignItems: 'center' },
  actionBar: {
    flexDirection: 'row',
    gap: 12,
    marginTop: 'auto',
    paddingHorizontal: 16,
    paddingVertical: 12,
    borderTopWidth: 1,
    borderTopColor: divider,
    backgroundColor: card,
  },
  pickerRow: { marginHorizontal: 16, paddingVertical: 12, borderBottomWidth: 1, borderBottomColor: divider },
  periodNav: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 16,
    paddingVertical: 12,
    backgroundColor: card,
  },
  sectionLabel: { marginHorizontal: 16, marginVertical: 8 },
});
