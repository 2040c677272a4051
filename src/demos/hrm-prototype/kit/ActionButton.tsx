import { Pressable, StyleSheet } from 'react-native';
import { Text } from '@/components/hrm';
import { PShadow, PT } from '@/theme/PT';
import { Sign, type SignOf } from './Sign';

type Props = {
  label: string;
  icon?: SignOf;
  /** After the label. */
  endIcon?: SignOf;
  /** By default the colour of the label. */
  iconColor?: string;
  color?: string;
  bg?: string;
  border?: string;
  /** Its share of the row's width. Without it, the button fills the width of its column. */
  share?: number;
  shadow?: keyof typeof PShadow;
  disabled?: boolean;
  /** Colour of the text while disabled. */
  disabledColor?: string;
  /** Paler, and can't be pressed. */
  busy?: boolean;
  small?: boolean;
  /** A pill with more padding, for a button that is only as wide as its label. */
  wide?: boolean;
  onPress?: () => void;
};

/** Filled with the main colour by default; grey while disabled. */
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

/** A grey button for the less important action, such as closing a form. */
export const QuietButton = (props: Omit<Props, 'color' | 'bg'>) => (
  <ActionButton color={PT.color.grey.g600} bg={PT.color.grey.g200} {...props} />
);

/** A white button with a border for the less important action, such as closing a form. */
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
