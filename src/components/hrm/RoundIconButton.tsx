/*
 * Draws a round touchable around a single icon. It shows no text, so the label is what a screen
 * reader has to go by.
 */
import { type GestureResponderEvent } from 'react-native';
import { CTouchable } from '@/components/CTouchable';
import { hrmLayout } from '@/theme/hrmLayout';
import { HrmIcon, type HrmIconName } from './HrmIcon';

type Props = {
  icon: HrmIconName;
  /** What the button does, for screen readers. */
  label: string;
  /**
   * Also decides the touch area, which grows to at least 48 with no less than 8 on each side. A
   * size of 28 gets 10 and reaches 48; 36 would need 6 but gets 8 and reaches 52.
   */
  size: number;
  iconSize: number;
  color?: string;
  background?: string;
  disabled?: boolean;
  disabledOpacity?: number;
  onPress?: (event: GestureResponderEvent) => void;
  testID?: string;
};

/** A round button with only an icon. Its touch area is larger than the button. */
export const RoundIconButton = ({
  icon,
  label,
  size,
  iconSize,
  color,
  background,
  disabled = false,
  disabledOpacity = 0.3,
  onPress,
  testID,
}: Props) => (
  <CTouchable
    testID={testID}
    accessibilityRole="button"
    accessibilityLabel={label}
    disabled={disabled}
    hitSlop={Math.max(8, (48 - size) / 2)}
    onPress={onPress}
    style={[
      hrmLayout.center,
      { width: size, height: size, borderRadius: size / 2, backgroundColor: background },
      disabled && { opacity: disabledOpacity },
    ]}
  >
    <HrmIcon name={icon} size={iconSize} color={color} />
  </CTouchable>
);
