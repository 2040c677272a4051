/*
 * Draws a full-width row that works as a checkbox: the icon, its colour and the state told to
 * screen readers all follow `value`.
 */
import { Pressable, StyleSheet } from 'react-native';
import { Icon } from '@/components/design';
import { Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { OC, OPS_TEXT } from './opsLooks';

type Props = {
  label: string;
  /**
   * The row keeps no copy of it. A press only passes the opposite to `onChange`, so the tick stays
   * as it is until the caller passes the new value back.
   */
  value: boolean;
  onChange: (value: boolean) => void;
  /** Of the tick. */
  color?: string;
  testID?: string;
};

export const OpsToggleRow = ({ label, value, onChange, color = OC.primary.main, testID }: Props) => (
  <Pressable
    testID={testID}
    accessibilityRole="checkbox"
    aria-checked={value}
    onPress={() => onChange(!value)}
    style={({ pressed }) => [styles.row, pressed && hrmLayout.pressed]}
  >
    <Icon
      name={`solar:${value ? 'check' : 'minus'}-circle-bold-duotone`}
      size={22}
      color={value ? color : OC.grey.g500}
    />
    <Text weight="semibold" {...OPS_TEXT.title} color={OC.text.primary} style={hrmLayout.fill}>
      {label}
    </Text>
  </Pressable>
);

const styles = StyleSheet.create({
  row: { minHeight: 48, flexDirection: 'row', alignItems: 'center', gap: 10, paddingHorizontal: 16 },
});
