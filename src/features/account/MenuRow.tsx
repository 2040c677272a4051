/*
 * Draws one pressable row of a menu: an icon on a coloured chip, a label with an optional badge,
 * an optional second line and an arrow. The type of the icon decides how it is drawn: a string is
 * taken as a glyph name, anything else as a picture. Both get the same size and colour, so the two
 * kinds can be mixed in one section.
 */
import Ionicons from '@expo/vector-icons/Ionicons';
import { StyleSheet, View, type ImageSourcePropType } from 'react-native';
import { CIcon } from '@/components/CIcon';
import { CText } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import { R } from '@/theme/R';

/**
 * Taken from the glyph map itself, so a misspelt name fails to compile.
 */
type GlyphName = keyof typeof Ionicons.glyphMap;

export type MenuRowProps = {
  /** A picture of the theme, or the name of an outline glyph. */
  icon: ImageSourcePropType | GlyphName;
  /**
   * The colour of the chip behind the icon; iconHex colours the glyph or tints the picture.
   */
  iconBg: string;
  iconHex: string;
  label: string;
  /**
   * Kept to one line, so longer text is cut off.
   */
  sub?: string;
  /**
   * An empty string hides the badge, but the text '0' shows it, since only the empty string is
   * falsy.
   */
  badge?: string;
  onPress: () => void;
  /**
   * Removes the dividing line below. The row can't see its neighbours, so the caller must set
   * this.
   */
  last?: boolean;
};

/**
 * The testID is built from the label, so changing a label changes the id that tests look for, and
 * two rows with the same label share one.
 */
export function MenuRow({ icon, iconBg, iconHex, label, sub, badge, onPress, last }: MenuRowProps) {
  return (
    <CTouchable accessibilityRole="button" testID={`MenuRow#${label}`} style={styles.row} onPress={onPress}>
      <View style={[styles.chip, { backgroundColor: iconBg }]}>
        {typeof icon === 'string' ? (
          <Ionicons name={icon} size={20} color={iconHex} />
        ) : (
          <CIcon source={icon} size={20} tintColor={iconHex} />
        )}
      </View>
      <View style={[styles.content, !last && styles.line]}>
        <View style={styles.texts}>
          <View style={styles.first}>
            <CText type="medium" style={styles.label}>
              {label}
            </CText>
            {badge ? (
              <View style={styles.badge}>
                <CText type="semiBold" size="x-small" color={R.colors.white()}>
                  {badge}
                </CText>
              </View>
            ) : null}
          </View>
          {sub ? (
            // At this size the time of the last menu update fits on a phone 360 wide.
            <CText size={13} lineHeight="medium" color={R.colors.darkBlue64} numberOfLines={1}>
              {sub}
            </CText>
          ) : null}
        </View>
        <Ionicons name="chevron-forward" size={18} color={R.colors.darkBlue32} />
      </View>
    </CTouchable>
  );
}

/**
 * The dividing line belongs to the content, not the row, so it starts beside the chip: 14 padding,
 * 36 chip and 12 gap put it 62 from the left. A long label may shrink to leave room for the badge.
 * With a minimum width equal to its height of 20 and a radius of 10, a badge of one digit is a
 * circle and a longer one a pill.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', paddingLeft: 14, gap: 12 },
  chip: { width: 36, height: 36, borderRadius: 10, alignItems: 'center', justifyContent: 'center' },
  content: {
    flex: 1,
    minHeight: 60,
    flexDirection: 'row',
    alignItems: 'center',
    paddingVertical: 10,
    paddingRight: 8,
  },
  line: { borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: R.colors.darkBlue16 },
  texts: { flex: 1, gap: 3 },
  first: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  label: { flexShrink: 1 },
  badge: {
    minWidth: 20,
    height: 20,
    paddingHorizontal: 6,
    borderRadius: 10,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: R.colors.red,
  },
});
