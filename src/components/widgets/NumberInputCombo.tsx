/*
 * Edits a number that the caller owns, by buttons or by typing. Typed text is kept as a draft next
 * to the number it belongs to, because texts such as "1," and "1,0" stand for the same number.
 * Each render decides whether the draft still fits `value`; if not, the field shows the formatted
 * number. Buttons, typing and blur all report through one function that applies the bounds.
 */
import { useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { CInput } from '@/components/CInput';
import { CText } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import { R } from '@/theme/R';
import { fieldText, readNumber, toStepperValue, typeNumber } from '@/utils/numberTexts';
import { useNumbSeparator } from './useNumbSeparator';

const { colors, values } = R;

type Props = {
  value: number;
  /** The value of an empty or unreadable entry. */
  initValue: number;
  /**
   * Called for each readable entry, each step and each blur, even if the number is the same. The
   * caller must pass the result back as `value`.
   */
  onValueChange: (value: number) => void;
  /** The step of minus and plus. */
  minInterval?: number;
  /**
   * Defaults to the step, so a stepper that may reach zero needs an explicit 0.
   */
  min?: number;
  max?: number;
  canDecimal?: boolean;
  unit?: string;
  /** Overrides the styles of minus, field and plus. */
  containerStyle?: StyleProp<ViewStyle>;
  disabled?: boolean;
};

/** Minus, a number field, plus and a unit. */
export default function NumberInputCombo({
  value,
  initValue,
  onValueChange,
  minInterval = 1,
  min = minInterval,
  max = 999,
  canDecimal = false,
  unit,
  containerStyle,
  disabled = false,
}: Props) {
  const [, , decimal] = useNumbSeparator();
  const reading = { canDecimal, initValue };
  /** The text being typed, as long as it belongs to the current `value`. */
  const [draft, setDraft] = useState<{ text: string; value: number } | null>(null);
  // The key of the input. It changes on blur only: if it followed `value`, a typed digit could
  // remount the field and take away its focus.
  const [fieldIdentity, setFieldIdentity] = useState(value);

  // While "1,05" is typed, "1,0" must stay as it is, although it has changed the number to 1.
  const isCurrent = draft && (draft.value === value || (draft.text && readNumber(draft.text, reading) === value));
  // Setting state while rendering is allowed here because both branches make their own condition
  // false. The second ties the draft to the number it produced: "1," typed at 1.5 reports 1, and
  // the draft then belongs to 1. An empty text isn't read for this, or it would pass for a new
  // value equal to `initValue`.
  if (draft && !isCurrent) setDraft(null);
  else if (draft && draft.value !== value) setDraft({ ...draft, value });
  const shown = draft && isCurrent ? draft.text : fieldText(value, decimal);

  // With the default bounds, 1000 is reported as 999. The draft "1000" then no longer matches, and
  // the field shows 999.
  const updateNumb = (number: number) => onValueChange(toStepperValue(number, min, max));

  const step = (difference: number) => {
    // Needed even if the number stays the same: at the minimum, an emptied field would otherwise
    // remain empty after a press on minus.
    setDraft(null);
    updateNumb(value + difference);
  };

  const onChangeText = (typed: string) => {
    // An undefined `text` leaves the draft alone, and an undefined `number` reports nothing, as
    // when the field is emptied.
    const { text, number } = typeNumber(typed, { shown, value, decimal, ...reading });
    if (text !== undefined) setDraft({ text, value });
    if (number !== undefined) updateNumb(number);
  };

  const onBlur = () => {
    // Reads the text as shown, so an emptied field reports `initValue`, within the bounds.
    updateNumb(readNumber(shown, reading));
    setDraft(null);
    setFieldIdentity(value);
  };

  return (
    <View style={[styles.row, disabled && styles.disabled]}>
      <CTouchable
        accessibilityRole="button"
        accessibilityLabel="Giảm"
        disabled={disabled}
        onPress={() => step(-minInterval)}
        style={styles.touch}
      >
        <View style={[styles.circle, styles.minus, containerStyle]}>
          <CText type="medium" size="xx-large" color={colors.primary}>
            -
          </CText>
        </View>
      </CTouchable>
      <CInput
        key={fieldIdentity}
        accessibilityLabel="Số lượng"
        value={shown}
        onChangeText={onChangeText}
        onBlur={onBlur}
        keyboardType={canDecimal ? 'decimal-pad' : 'number-pad'}
        editable={!disabled}
        selectTextOnFocus
        type="medium"
        size="medium"
        textAlign="center"
        style={[styles.field, containerStyle]}
        focusStyle={styles.focusedField}
      />
      <CTouchable
        accessibilityRole="button"
        accessibilityLabel="Tăng"
        disabled={disabled}
        onPress={() => step(minInterval)}
        style={styles.touch}
      >
        <View style={[styles.circle, styles.plus, containerStyle]}>
          <CText type="medium" size="x-large" color={colors.primary}>
            +
          </CText>
        </View>
      </CTouchable>
      {unit ? <CText style={styles.unit}>{unit}</CText> : null}
    </View>
  );
}

/**
 * The circles are 36 wide inside touch areas of 48, which leaves 6 around them.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  disabled: { opacity: 0.5 },
  touch: { minWidth: 48, minHeight: 48, alignItems: 'center', justifyContent: 'center' },
  circle: {
    width: 36,
    height: 36,
    borderRadius: 18,
    borderWidth: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.white(),
  },
  minus: { borderColor: colors.darkBlue08 },
  plus: { borderColor: colors.primary },
  field: {
    width: 56,
    height: 36,
    borderWidth: 1,
    borderColor: colors.darkBlue08,
    borderRadius: values.borderRadius,
    backgroundColor: colors.white(),
    textAlign: 'center',
  },
  focusedField: { borderColor: colors.primary },
  unit: { marginLeft: values.paddingMicro },
});
