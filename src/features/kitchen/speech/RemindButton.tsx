/*
 * Draws the button that starts a reminder and, with automatic reminders on, a ring with the
 * countdown before its label. It keeps no state: the ring moves only when the caller renders it
 * with a new ratio and label.
 */
import { StyleSheet, View } from 'react-native';
import Svg, { Circle } from 'react-native-svg';
import { CText } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import { R } from '@/theme/R';

const { colors } = R;

type Props = {
  disabled: boolean;
  onPress: () => void;
  label: string;
  /** The time until the next reminder. */
  countdownLabel: string | null;
  /** How much of the wait is over, from 0 to 1. */
  progressRatio: number;
  autoRemindEnabled: boolean;
};

export const RemindButton = ({ disabled, onPress, label, countdownLabel, progressRatio, autoRemindEnabled }: Props) => (
  <CTouchable
    accessibilityRole="button"
    accessibilityLabel={label}
    aria-disabled={disabled}
    disabled={disabled}
    onPress={onPress}
    style={[styles.button, autoRemindEnabled && styles.withRing, disabled && styles.disabled]}
  >
    {autoRemindEnabled && <Ring ratio={progressRatio} label={countdownLabel} />}
    <CText type="semiBold" color={disabled ? colors.slate200 : colors.white()}>
      {label}
    </CText>
  </CTouchable>
);

/**
 * The radius and half of the stroke make 14 + 1 = 15, half of SIDE, so the stroke just fits
 * without being clipped.
 */
const SIDE = 30;
const RADIUS = 14;
const LENGTH = 2 * Math.PI * RADIUS;
const circle = { cx: SIDE / 2, cy: SIDE / 2, r: RADIUS, strokeWidth: 2, fill: 'none' };

/**
 * The white circle is one dash as long as the circumference, about 88, shifted back by the share
 * still to come: a ratio of 0.25 gives an offset of 66 and shows 22. The ratio is clamped because
 * a value above 1 would open a gap at the start of the full ring. Without a label the ring stays
 * empty.
 */
const Ring = ({ ratio, label }: { ratio: number; label: string | null }) => (
  <View style={styles.ring}>
    <Svg width={SIDE} height={SIDE} style={StyleSheet.absoluteFill}>
      <Circle {...circle} stroke={colors.white03} />
      <Circle
        {...circle}
        stroke={colors.white()}
        strokeLinecap="round"
        strokeDasharray={[LENGTH, LENGTH]}
        strokeDashoffset={LENGTH * (1 - Math.min(1, Math.max(0, ratio)))}
        // From the top, clockwise.
        transform={`rotate(-90 ${SIDE / 2} ${SIDE / 2})`}
      />
    </Svg>
    {label && (
      <CText type="semiBold" size="micro" color={colors.white()}>
        {label}
      </CText>
    )}
  </View>
);

const styles = StyleSheet.create({
  button: {
    height: 48,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    paddingHorizontal: 16,
    borderRadius: 10,
    backgroundColor: colors.primary,
  },
  withRing: { paddingHorizontal: 10 },
  disabled: { opacity: 0.6 },
  ring: { width: SIDE, height: SIDE, alignItems: 'center', justifyContent: 'center' },
});
