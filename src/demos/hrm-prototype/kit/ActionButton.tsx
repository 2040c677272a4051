import { Pressable, StyleSheet } from 'react-native';
import { Text } from '@/components/hrm';
import { PShadow, PT } from '@/theme/PT';
import { Sign, type SignOf } from './Sign';

type Props = {
  label: string;
  icon?: SignOf;
  /** Behind the label. */
  endIcon?: SignOf;
  /** Else that of the label. */
  iconColor?: string;
  color?: string;
  bg?: string;
  border?: string;
  /** Of the width of its line; without one it is as wide as its column. */
  share?: number;
  shadow?: keyof typeof PShadow;
  disabled?: boolean;
  /** Its text while disabled. */
  disabledColor?: string;
  /** Paler, and waits for no press. */
  busy?: boolean;
  small?: boolean;
  /** With room beside its texts, where nothing else gives it a width. */
  wide?: boolean;
  onPress?: () => void;
};

/** Filled in the main colour unless told otherwise; grey while disabled. */
export function ActionButton({
  label,
  icon,
  endIcon,
  iconColor,
  color = '#FFFFFF',
  bg = PT.color.primary.main,
  border,
  share,
  shadow,
  disabled,
  disabledColor = '#FFFFFF',
  busy,
  small,
  wide,
  onPress,
}: Props) {
  const ink = disabled ? disabledColor : color;
  return (
    <Pressable
      accessibilityRole="button"
      disabled={disabled || busy}
      hitSlop={small ? 6 : undefined}
      onPress={onPress}
      style={[
        styles.button,
        small && styles.small,
        wide && styles.wide,
        { flex: share, backgroundColor: disabled ? PT.color.grey.g300 : bg },
        !!border && !disabled && { borderWidth: 1.5, borderColor: border },
        shadow && !disabled && PShadow[shadow],
        busy && styles.busy,
      ]}
    >
      {icon && <Sign icon={icon} size={16} color={iconColor ?? ink} />}
      <Text size={small ? 12 : 14} weight="bold" color={ink} style={styles.label}>
        {label}
      </Text>
      {endIcon && <Sign icon={endIcon} size={16} color={ink} />}
    </Pressable>
  );
}

/** The grey button beside the one that acts. */
export const QuietButton = (props: Omit<Props, 'color' | 'bg'>) => (
  <ActionButton color={PT.color.grey.g600} bg={PT.color.grey.g200} {...props} />
);

/** The button beside the one that acts, with a line around it. */
export const OutlineButton = (props: Omit<Props, 'bg' | 'border'>) => (
  <ActionButton color={PT.color.grey.g600} bg={PT.color.bg.paper} border={PT.color.grey.g300} {...props} />
);

const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    minHeight: 48,
    paddingHorizontal: 4,
    paddingVertical: 8,
    borderRadius: 14,
  },
  small: { minHeight: 36, paddingHorizontal: 10, paddingVertical: 4, borderRadius: 10 },
  wide: { paddingHorizontal: 18, borderRadius: 999 },
  busy: { opacity: 0.5 },
  label: { flexShrink: 1, textAlign: 'center' },
});
