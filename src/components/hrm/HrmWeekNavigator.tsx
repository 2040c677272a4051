/*
 * Draws a bar with a label between a back and a forward arrow, followed by a link to today if the
 * caller handles it. It knows no dates: presses run the caller's callbacks, and the bar changes
 * when the caller passes a new label.
 */
import { StyleSheet, View } from 'react-native';
import { CTouchable } from '@/components/CTouchable';
import { hrmPalette } from '@/theme/hrmPalette';
import { RoundIconButton } from './RoundIconButton';
import { Text } from './Text';

type Props = {
  label: string;
  onPrev: () => void;
  onNext: () => void;
  /**
   * False disables the arrow but leaves it in its place, so the label doesn't move at the end of a
   * range.
   */
  canPrev?: boolean;
  canNext?: boolean;
  /** Shows the link "Hôm nay". */
  onToday?: () => void;
  /** The names of the two arrows for screen readers. */
  prevLabel?: string;
  nextLabel?: string;
};

/**
 * RoundIconButton adds 10 on each side of a button of 28, so each arrow has 48 to touch.
 */
const button = { size: 28, iconSize: 18, color: '#637381' };

/** Steps through days or weeks. The screen decides what a step is. */
export const HrmWeekNavigator = ({
  label,
  onPrev,
  onNext,
  canPrev = true,
  canNext = true,
  onToday,
  prevLabel = 'Lùi lại',
  nextLabel = 'Tiến tới',
}: Props) => (
  <View style={styles.row}>
    <RoundIconButton {...button} icon="chevron-back" label={prevLabel} disabled={!canPrev} onPress={onPrev} />
    <Text weight="semibold" size={14} narrowSize={13} numberOfLines={2} style={styles.label}>
      {label}
    </Text>
    <RoundIconButton {...button} icon="chevron-forward" label={nextLabel} disabled={!canNext} onPress={onNext} />
    {onToday && (
      <CTouchable accessibilityRole="button" style={styles.today} onPress={onToday}>
        <Text weight="semibold" size={12} color="primary">
          Hôm nay
        </Text>
      </CTouchable>
    )}
  </View>
);

/**
 * The label takes the width that is left, so its centre moves when the link appears.
 */
const styles = StyleSheet.create({
  row: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 16,
    backgroundColor: hrmPalette['surface-container-lowest'],
  },
  label: { flex: 1, textAlign: 'center' },
  today: { minWidth: 48, minHeight: 48, alignItems: 'center', justifyContent: 'center' },
});
