/*
 * Draws one option as a card with an icon, its texts and a radio mark. The row doesn't remember
 * the choice: a press calls `onSelect`, and the mark, the border and the accessibility state all
 * follow `selected`, so the caller must pass the new value back and keep one row selected at a
 * time.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import { HRM_NEUTRAL_ICON, type HrmTone, TONE_ICON_COLOR } from '@/theme/hrmTones';
import { HrmIcon, HrmIconChip, type HrmIconName } from './HrmIcon';
import { RowNotes } from './RowNotes';
import { Text } from './Text';

type Props = {
  title: string;
  subtitle?: string | null;
  meta?: string | null;
  selected?: boolean;
  /**
   * Also called when the row is already selected, so it should bear being repeated.
   */
  onSelect: () => void;
  leadingIcon?: HrmIconName;
  tone?: HrmTone;
};

/** A shift in a list to choose from, with a radio button. */
export const HrmShiftPickerRow = ({
  title,
  subtitle,
  meta,
  selected = false,
  onSelect,
  leadingIcon = 'time-outline',
  tone = 'brand',
}: Props) => (
  <Pressable
    accessibilityRole="radio"
    aria-checked={selected}
    onPress={onSelect}
    style={({ pressed }) => [styles.row, selected && styles.selected, pressed && styles.pressed]}
  >
    <HrmIconChip round icon={leadingIcon} tone={tone} size={40} iconSize={18} />
    <View style={styles.texts}>
      <Text weight="medium" size={15} narrowSize={14}>
        {title}
      </Text>
      <RowNotes subtitle={subtitle} meta={meta} />
    </View>
    <HrmIcon
      name={selected ? 'radio-button-on' : 'radio-button-off'}
      size={22}
      color={selected ? TONE_ICON_COLOR.brand : HRM_NEUTRAL_ICON}
    />
  </Pressable>
);

/**
 * The border is 1 wide in both states and only changes colour, so selecting a row doesn't shift
 * its content.
 */
const styles = StyleSheet.create({
  row: { ...hrmLayout.rowCard, alignItems: 'center', borderWidth: 1, borderColor: hrmPalette['outline-variant'] },
  selected: { borderColor: hrmPalette.primary },
  pressed: { opacity: 0.9 },
  texts: { flex: 1, gap: 2 },
});
