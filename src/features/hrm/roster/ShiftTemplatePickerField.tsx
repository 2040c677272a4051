/*
 * Shows the shift template chosen in a form, or a placeholder while none is chosen. Both forms
 * only call `onPress`: the parent opens the picker and passes the new choice back as `value`, so
 * no state is held here.
 */
import { Pressable, StyleSheet } from 'react-native';
import { fieldStyles, HrmCodeBadge, HrmSelectorTrigger, Text, TitleAndNote } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { codeTable } from '@/utils/codeTable';
import type { ShiftTemplate } from '../shifts/rostersApi';
import { templateTimeLabel } from '../shifts/shiftTemplateGroups';

type Props = {
  value: ShiftTemplate | null | undefined;
  /** How many people work this template that day; null or undefined while that is unknown. */
  headcount?: number | null;
  disabled?: boolean;
  onPress: () => void;
};

const TYPE_LABEL = codeTable({ regular: 'Ca thường', overnight: 'Ca đêm', split: 'Ca gãy' });

/**
 * Keeps "unknown" apart from "nobody": null and undefined give no text, while 0 passes the number
 * check and gives “Chưa có ai làm”.
 */
const peopleText = (count: number | null | undefined) => {
  if (typeof count !== 'number') return undefined;
  return count ? `${count} người đang làm` : 'Chưa có ai làm';
};

/** The field of a form that opens `ShiftTemplatePickerSheet`. */
export function ShiftTemplatePickerField({ value, headcount, disabled = false, onPress }: Props) {
  if (!value)
    return (
      <HrmSelectorTrigger
        testID="ShiftTemplatePickerField#empty"
        leadingIcon="time-outline"
        placeholder="Chọn ca mẫu"
        disabled={disabled}
        onPress={onPress}
        style={null}
      />
    );
  // An unknown headcount leaves undefined in this array, and `filter(Boolean)` drops it before the
  // join, so no separator is left dangling. With a regular template and a headcount of 3, the note
  // begins with “Ca thường” and ends with “ · 3 người đang làm”.
  const details = [TYPE_LABEL[value.type], templateTimeLabel(value), peopleText(headcount)];
  return (
    <Pressable
      testID="ShiftTemplatePickerField#value"
      accessibilityRole="button"
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [
        fieldStyles.box,
        styles.box,
        pressed && hrmLayout.pressedLight,
        disabled && styles.disabled,
      ]}
    >
      <HrmCodeBadge code={value.code} />
      <TitleAndNote size={14} weight="medium" note={details.filter(Boolean).join(' · ')}>
        {value.name}
      </TitleAndNote>
      <Text weight="semibold" size={13} color="primary">
        Đổi
      </Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  box: { minHeight: 60, gap: 10, padding: 10 },
  disabled: { opacity: 0.5 },
});
