/*
 * Draws a gradient card with a heading, a large figure, a caption, a row of chips and a footer,
 * where each part is left out if its prop is missing. The name of the gradient selects everything
 * that depends on colour: the gradient itself, the glow around it and the colour of small texts.
 * That last colour is handed down to the chips, so they match the card they stand on.
 */
import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { hrmLayout } from '@/theme/hrmLayout';
import { HRM_GLASS, HRM_GRADIENT, HRM_GRADIENT_GLOW, heroShadow, type HrmGradientName } from '@/theme/hrmTones';
import { HrmIcon, type HrmIconName } from './HrmIcon';
import { Text } from './Text';
import { useNarrow } from './useNarrow';

/**
 * `value` is a string, so the caller formats numbers and adds units.
 */
export type HrmHeroChip = { label: string; value: string; icon?: HrmIconName };

type Props = {
  gradient?: HrmGradientName;
  eyebrow?: string;
  /** Shown only with an eyebrow. */
  eyebrowIcon?: HrmIconName;
  title?: string;
  /**
   * Only `undefined` hides the figure, so 0 is shown as a real result.
   */
  value?: string | number;
  /**
   * Stands in the same row as `value` and doesn't appear without it.
   */
  valueUnit?: string;
  caption?: string;
  /** At the top right, usually an `HrmHeroPill`. */
  trailing?: ReactNode;
  /**
   * With an empty list, the whole row is left out, including its top margin. Labels may repeat, as
   * the key also contains the index.
   */
  chips?: HrmHeroChip[];
  footer?: ReactNode;
};

/**
 * The title, the figure and the values in the chips use `textStrong` on every gradient. `textSoft`
 * is reached only through the table below.
 */
const { textStrong, textSoft } = HRM_GLASS;

/** The colour of small texts: white on gradients where a softer colour couldn't be read. */
const SMALL_TEXT: Record<HrmGradientName, string> = {
  primary: textStrong,
  navy: textSoft,
  pay: textStrong,
  leave: textSoft,
  overtime: textSoft,
  success: textStrong,
};

export function HrmGradientHero({
  gradient = 'primary',
  eyebrow,
  eyebrowIcon,
  title,
  value,
  valueUnit,
  caption,
  trailing,
  chips = [],
  footer,
}: Props) {
  // Must match the two sizes of the figure's `Text` below: 34 normally and 28 in a narrow window.
  // Change them together, or the digits get cut off or stand in too much space.
  const lineHeight = useNarrow() ? 28 : 34;
  // Used twice: as the card's own background beneath the gradient, and to build its shadow.
  const glow = HRM_GRADIENT_GLOW[gradient];
  // For example, 'navy' gives `textSoft` and 'pay' gives `textStrong`.
  const small = SMALL_TEXT[gradient];
  return (
    <View style={[styles.card, { backgroundColor: glow }, heroShadow(glow)]}>
      <LinearGradient
        colors={HRM_GRADIENT[gradient]}
        start={{ x: 0, y: 0 }}
        end={{ x: 1, y: 1 }}
        style={styles.gradient}
      >
        <View style={styles.head}>
          <View style={styles.headText}>
            {!!eyebrow && (
              <View style={styles.eyebrow}>
                {eyebrowIcon && <HrmIcon name={eyebrowIcon} size={13} color={small} />}
                <Text weight="semibold" size={11} color={small} style={[styles.capitals, styles.shrink]}>
                  {eyebrow}
                </Text>
              </View>
            )}
            {!!title && (
              <Text weight="semibold" size={17} narrowSize={15} color={textStrong} numberOfLines={2}>
                {title}
              </Text>
            )}
          </View>
          {trailing}
        </View>
        {value !== undefined && (
          <View style={styles.figure}>
            <Text weight="bold" size={34} narrowSize={28} color={textStrong} style={{ lineHeight }}>
              {value}
            </Text>
            {!!valueUnit && (
              <Text weight="medium" size={14} narrowSize={13} color={small}>
                {valueUnit}
              </Text>
            )}
          </View>
        )}
        {!!caption && (
          <Text size={12} color={small} style={styles.caption}>
            {caption}
          </Text>
        )}
        {chips.length > 0 && (
          <View style={styles.chips}>
            {chips.map((chip, index) => (
              <Chip key={`${chip.label} ${index}`} {...chip} small={small} />
            ))}
          </View>
        )}
        {!!footer && <View style={styles.footer}>{footer}</View>}
      </LinearGradient>
    </View>
  );
}

/**
 * Chips share the row equally and never wrap to a second one, so each further chip makes the
 * others narrower. That is why a label may take two lines, while a value is cut after one.
 */
const Chip = ({ label, value, icon, small }: HrmHeroChip & { small: string }) => (
  <View style={[styles.glass, styles.chip]}>
    <View style={styles.chipHead}>
      {icon && <HrmIcon name={icon} size={12} color={small} />}
      <Text weight="semibold" size={10} color={small} numberOfLines={2} style={[styles.capitals, styles.shrink]}>
        {label}
      </Text>
    </View>
    <Text weight="bold" size={15} narrowSize={14} color={textStrong} numberOfLines={1}>
      {value}
    </Text>
  </View>
);

/**
 * Made for `trailing`. It isn't told which gradient it stands on, so it uses `textStrong` even for
 * its small text.
 */
export const HrmHeroPill = ({ label, icon }: { label: string; icon?: HrmIconName }) => (
  <View style={[styles.glass, styles.pill]}>
    {icon && <HrmIcon name={icon} size={12} color={textStrong} />}
    <Text weight="semibold" size={11} color={textStrong}>
      {label}
    </Text>
  </View>
);

/**
 * `overflow: 'hidden'` on the card cuts the gradient to the rounded corners. `headText` takes all
 * the free width, which pushes `trailing` to the right edge. `shrink` is needed for text beside an
 * icon: React Native doesn't shrink items by default, so a long text would run out of its row
 * instead of wrapping.
 */
const styles = StyleSheet.create({
  shrink: { flexShrink: 1 },
  card: { marginHorizontal: 16, marginBottom: 12, borderRadius: 12, overflow: 'hidden' },
  gradient: { padding: 18 },
  head: { flexDirection: 'row', alignItems: 'flex-start' },
  headText: { flex: 1, paddingRight: 12 },
  eyebrow: { flexDirection: 'row', alignItems: 'center', gap: 5, marginBottom: 2 },
  capitals: { textTransform: 'uppercase', letterSpacing: 0.8 },
  figure: { flexDirection: 'row', alignItems: 'baseline', gap: 6, marginTop: 12 },
  caption: { marginTop: 4 },
  chips: { flexDirection: 'row', gap: 10, marginTop: 16 },
  glass: { backgroundColor: HRM_GLASS.fill, borderWidth: 1, borderColor: HRM_GLASS.border },
  // On a phone, the name of a request type takes two lines. The figures below must still stand level.
  chip: { flex: 1, justifyContent: 'space-between', gap: 4, padding: 12, borderRadius: 12 },
  chipHead: { flexDirection: 'row', gap: 4 },
  pill: { ...hrmLayout.row, gap: 4, paddingHorizontal: 10, paddingVertical: 4, borderRadius: 6 },
  footer: { marginTop: 16 },
});
