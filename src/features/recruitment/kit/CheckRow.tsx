/*
 * A checkbox with a title and an optional hint, where the whole row takes the press. It keeps no
 * state: `checked` decides the icon, its colour and what screen readers are told, so the tick
 * changes only when the parent passes a new value after `onPress`.
 */
import { StyleSheet, View } from 'react-native';
import { HrmIcon, PressableView, Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { RC } from './recruitLook';

type Props = {
  checked: boolean;
  title: string;
  /**
   * An empty text is treated like none, and no line is drawn.
   */
  hint?: string;
  disabled?: boolean;
  onPress: () => void;
  testID?: string;
};

export const CheckRow = ({ checked, title, hint, disabled = false, onPress, testID }: Props) => (
  <PressableView
    testID={testID}
    accessibilityRole="checkbox"
    aria-checked={checked}
    aria-disabled={disabled}
    disabled={disabled}
    onPress={onPress}
    style={[hrmLayout.row, styles.row, disabled && styles.off]}
  >
    <HrmIcon
      name={checked ? 'checkbox' : 'square-outline'}
      size={24}
      color={checked ? RC.primary.main : RC.grey.g600}
    />
    <View style={hrmLayout.fill}>
      <Text weight="semibold" size={14} color={RC.text.primary}>
        {title}
      </Text>
      {!!hint && (
        <Text size={12} color={RC.grey.g600}>
          {hint}
        </Text>
      )}
    </View>
  </PressableView>
);

/**
 * The minimum height keeps a row without a hint easy to tap.
 */
const styles = StyleSheet.create({ row: { minHeight: 48 }, off: { opacity: 0.48 } });
