/*
 * Draws a row with a back arrow, the month's label and a forward arrow, plus an optional button
 * that returns to the current month. It holds no state and computes no dates: the caller passes
 * the finished label and decides through the handlers which steps are possible.
 */
import { StyleSheet, View } from 'react-native';
import { PressableView, RoundIconButton, Text } from '@/components/hrm';
import { hrmPalette } from '@/theme/hrmPalette';

type Props = {
  /** "Tháng 3/2027" */
  label: string;
  /** Missing if there is no earlier month to show; the same holds for `onNext`. */
  onPrevious?: () => void;
  /**
   * Without it the forward arrow stays visible but disabled, so the label doesn't shift.
   */
  onNext?: () => void;
  /**
   * Without it the button “Tháng này” isn't drawn at all, unlike the arrows.
   */
  onCurrent?: () => void;
  /**
   * Blocks the arrows and the button together, even where a handler is given.
   */
  disabled?: boolean;
};

/** Steps from month to month. */
export function MonthStepper({ label, onPrevious, onNext, onCurrent, disabled = false }: Props) {
  // Shared by both arrows so that they stay the same size on either side of the label.
  const arrow = { size: 40, iconSize: 20, disabledOpacity: 0.4 };
  return (
    <View style={styles.stepper}>
      <RoundIconButton
        {...arrow}
        icon="chevron-back"
        label="Tháng trước"
        disabled={disabled || !onPrevious}
        onPress={onPrevious}
      />
      <Text weight="semibold" size={15} narrowSize={14}>
        {label}
      </Text>
      <RoundIconButton
        {...arrow}
        icon="chevron-forward"
        label="Tháng sau"
        disabled={disabled || !onNext}
        onPress={onNext}
      />
      {onCurrent && (
        <PressableView disabled={disabled} onPress={onCurrent} style={styles.current} pressedStyle={styles.pressed}>
          <Text weight="medium" size={13} color="primary">
            Tháng này
          </Text>
        </PressableView>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  stepper: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 4, paddingHorizontal: 16 },
  current: { minHeight: 48, justifyContent: 'center', paddingHorizontal: 10, borderRadius: 8 },
  pressed: { backgroundColor: hrmPalette['surface-container'] },
});
