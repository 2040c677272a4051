import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { hrmLayout } from '@/theme/hrmLayout';
import { HRM_NEUTRAL_ICON, type HrmTone, TONE_ICON_COLOR } from '@/theme/hrmTones';
import { FieldFrame, type FieldFrameProps, fieldStyles } from './FieldFrame';
import { HrmIcon, HrmIconChip, type HrmIconName } from './HrmIcon';
import { Text } from './Text';

type Props = FieldFrameProps & {
  value?: string | null;
  placeholder?: string;
  leadingIcon: HrmIconName;
  leadingTone?: HrmTone;
  trailingIcon?: HrmIconName;
  /** For a narrow field: leaves almost all of its width to the value. */
  compact?: boolean;
  disabled?: boolean;
  onPress?: () => void;
  /** Under the value, within the box. */
  children?: ReactNode;
  testID?: string;
};

/** A field that shows a chosen value and opens the caller's picker. */
export function HrmSelectorTrigger({
  label,
  value,
  placeholder,
  leadingIcon,
  leadingTone = 'brand',
  trailingIcon = 'chevron-down',
  compact = false,
  disabled = false,
  onPress,
  children,
  testID,
  ...frame
}: Props) {
  const text = value || placeholder;
  return (
    <FieldFrame {...frame} label={label || undefined}>
      <Pressable
        testID={testID}
        accessibilityRole="button"
        // Without children, this label is all that there is to read.
        accessibilityLabel={!children && label ? `${label}: ${text ?? ''}` : undefined}
        disabled={disabled}
        onPress={onPress}
        style={({ pressed }) => [
          fieldStyles.box,
          styles.box,
          compact && styles.compact,
          !!frame.error && fieldStyles.boxInvalid,
          pressed && hrmLayout.pressedLight,
          disabled && styles.disabled,
        ]}
      >
        {compact ? (
          <HrmIcon name={leadingIcon} size={18} color={TONE_ICON_COLOR[leadingTone]} />
        ) : (
          <HrmIconChip round icon={leadingIcon} tone={leadingTone} size={32} />
        )}
        <View style={hrmLayout.fill}>
          <Text
            weight="medium"
            size={14}
            color={value ? 'on-surface' : 'on-surface-variant'}
            numberOfLines={compact ? 2 : 1}
          >
            {text}
          </Text>
          {children}
        </View>
        {!compact && <HrmIcon name={trailingIcon} size={16} color={HRM_NEUTRAL_ICON} />}
      </Pressable>
    </FieldFrame>
  );
}

const styles = StyleSheet.create({
  box: { minHeight: 50, gap: 8, paddingHorizontal: 10, paddingVertical: 8 },
  // A value of two lines must not make the box higher than its neighbour.
  compact: { paddingVertical: 4 },
  disabled: { opacity: 0.5 },
});
