/*
 * Draws a title, an optional subtitle and, at the end, either a check mark or a button that calls
 * onSelect. It keeps no state: after a press, the row changes only when the parent passes
 * selected.
 */
import { StyleSheet, View } from 'react-native';
import { CIcon } from '@/components/CIcon';
import { CText } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import { R } from '@/theme/R';
import { pixelPerfect } from '@/theme/pixelPerfect';

const { colors, images, values } = R;

type Props = {
  /**
   * May take two lines if there is no subtitle. With one, each gets a single line, because the
   * height of the row is fixed.
   */
  title?: string;
  subtitle?: string;
  /**
   * The check mark replaces the button, so a selected row can't be pressed again, nor deselected
   * from here.
   */
  selected?: boolean;
  onSelect?: () => void;
  /** Every second row is white. */
  odd?: boolean;
  /**
   * Greys the button and blocks its presses. It has no effect on a selected row, which has no
   * button.
   */
  isDisabled?: boolean;
};

/** A row of a picker. */
export default function SimpleSelectableItem({
  title,
  subtitle,
  selected = false,
  onSelect,
  odd = false,
  isDisabled = false,
}: Props) {
  // The white of odd comes later in the array and so overrides the tint of the row.
  return (
    <View style={[styles.row, odd && styles.odd]}>
      <View style={styles.texts}>
        <CText type="medium" numberOfLines={subtitle ? 1 : 2}>
          {title}
        </CText>
        {subtitle ? (
          <CText type="light" size="small" color={colors.darkBlue64} numberOfLines={1} ellipsizeMode="tail">
            {subtitle}
          </CText>
        ) : null}
      </View>
      {selected ? (
        <CIcon source={images.IC_CHECK} size={24} tintColor={colors.black()} accessibilityLabel="Đã chọn" />
      ) : (
        <CTouchable
          accessibilityRole="button"
          disabled={isDisabled}
          onPress={onSelect}
          style={[styles.button, isDisabled && styles.disabled]}
        >
          <CText type="medium" color={colors.white()}>
            Chọn
          </CText>
        </CTouchable>
      )}
    </View>
  );
}

/**
 * The texts take all the width that the check mark or the button leaves, which keeps either at the
 * right edge.
 */
const styles = StyleSheet.create({
  row: {
    height: pixelPerfect(64),
    flexDirection: 'row',
    alignItems: 'center',
    gap: values.paddingSmall,
    paddingHorizontal: values.padding,
    backgroundColor: colors.darkBlue08,
  },
  odd: { backgroundColor: colors.white() },
  texts: { flex: 1, gap: values.paddingMicro },
  button: {
    height: values.buttonHeight,
    justifyContent: 'center',
    paddingHorizontal: values.padding,
    borderRadius: values.borderRadiusLarge,
    backgroundColor: colors.primary,
  },
  disabled: { backgroundColor: colors.gray() },
});
