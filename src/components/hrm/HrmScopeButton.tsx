import { Pressable } from 'react-native';
import { TONE_ICON_COLOR } from '@/theme/hrmTones';
import { HrmIcon, type HrmIconName } from './HrmIcon';
import { toolbarStyles } from './HrmToolbarButton';
import { Text } from './Text';

type Props = {
  icon: HrmIconName;
  /** The unit or place that the screen shows. */
  label: string;
  onPress?: () => void;
  disabled?: boolean;
  /** The widest that the label may become. */
  maxWidth?: number;
};

/** In the header of a wide screen: shows which unit or place it covers, and opens the list of others. */
export const HrmScopeButton = ({ icon, label, onPress, disabled = false, maxWidth = 170 }: Props) => (
  <Pressable
    accessibilityRole="button"
    accessibilityLabel={`Phạm vi: ${label}. Đổi phạm vi`}
    disabled={disabled}
    hitSlop={{ top: 6, bottom: 6 }}
    onPress={onPress}
    style={({ pressed }) => [toolbarStyles.button, pressed && toolbarStyles.pressed]}
  >
    <HrmIcon name={icon} size={15} color={TONE_ICON_COLOR.neutral} />
    <Text weight="medium" size={13} numberOfLines={1} style={{ maxWidth }}>
      {label}
    </Text>
    <HrmIcon name="chevron-down" size={14} color={TONE_ICON_COLOR.neutral} />
  </Pressable>
);
