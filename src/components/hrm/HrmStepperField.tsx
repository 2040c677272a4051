/*
 * Changes a number by a fixed step with a minus and a plus button in a form field frame. It holds
 * no copy of the number: a press reports the new value through onChange, and the display follows
 * once the parent passes it back. Props that the stepper doesn't take out, such as label and
 * error, go on to FieldFrame.
 */
import { StyleSheet, View } from 'react-native';
import { hrmPalette } from '@/theme/hrmPalette';
import { R } from '@/theme/R';
import { FieldFrame, type FieldFrameProps, fieldStyles } from './FieldFrame';
import { RoundIconButton } from './RoundIconButton';
import { Text } from './Text';

type Props = FieldFrameProps & {
  label: string;
  value: number;
  onChange: (value: number) => void;
  min?: number | null;
  max?: number | null;
  step?: number;
  unit?: string;
  disabled?: boolean;
};

/** @public */
export function HrmStepperField({ value, onChange, min, max, step = 1, unit, disabled = false, ...frame }: Props) {
  // A missing or null bound becomes infinite, so the checks below need no special case. A step
  // that would overshoot lands on the bound: with max 10 and step 4, 8 becomes 10, and the plus
  // button is then disabled.
  const least = min ?? -Infinity;
  const most = max ?? Infinity;
  const button = { size: 36, iconSize: 20, color: R.colors.primary, background: hrmPalette['primary-container'] };
  return (
    <FieldFrame {...frame}>
      <View style={[fieldStyles.box, styles.box, !!frame.error && fieldStyles.boxInvalid]}>
        <RoundIconButton
          {...button}
          icon="remove"
          label={`Giảm ${frame.label}`}
          disabled={disabled || value <= least}
          disabledOpacity={0.4}
          onPress={() => onChange(Math.max(least, value - step))}
        />
        <Text weight="semibold" size={17} narrowSize={15} style={styles.number}>
          {value}
          {!!unit && (
            <Text weight="regular" size={13} narrowSize={12} color="on-surface-variant">
              {` ${unit}`}
            </Text>
          )}
        </Text>
        <RoundIconButton
          {...button}
          icon="add"
          label={`Tăng ${frame.label}`}
          disabled={disabled || value >= most}
          disabledOpacity={0.4}
          onPress={() => onChange(Math.min(most, value + step))}
        />
      </View>
    </FieldFrame>
  );
}

const styles = StyleSheet.create({
  box: { minHeight: 52, justifyContent: 'space-between', gap: 16, paddingHorizontal: 8 },
  number: { flexShrink: 1, textAlign: 'center' },
});
