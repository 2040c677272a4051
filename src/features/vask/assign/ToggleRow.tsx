/*
 * Draws a whole row that acts as a switch, with a label and an optional note. The row is
 * controlled: a press only reports the opposite of `value`, and the icon changes once the parent
 * passes the new value back. The icon and its colour are the visible sign of the state, while the
 * role and `aria-checked` tell it to screen readers.
 */
import { StyleSheet, View } from 'react-native';
import { Icon } from '@/components/design';
import { PressableView } from '@/components/hrm';
import { NC, Text } from '@/components/vask';
import { hrmLayout } from '@/theme/hrmLayout';

type Props = { label: string; note?: string; value: boolean; onChange: (isOn: boolean) => void; testID: string };

/** A switch that shows more fields of a form. */
export const ToggleRow = ({ label, note, value, onChange, testID }: Props) => (
  <PressableView
    testID={testID}
    accessibilityRole="switch"
    aria-checked={value}
    onPress={() => onChange(!value)}
    style={styles.row}
    pressedStyle={hrmLayout.pressed}
  >
    <Icon
      name={value ? 'solar:check-circle-bold-duotone' : 'solar:minus-circle-bold-duotone'}
      size={22}
      color={value ? NC.primary.main : NC.grey.g400}
    />
    <View style={hrmLayout.fill}>
      <Text weight="semibold" size={14} color={NC.text.primary}>
        {label}
      </Text>
      {!!note && (
        <Text size={12} color={NC.text.secondary}>
          {note}
        </Text>
      )}
    </View>
  </PressableView>
);

const styles = StyleSheet.create({
  row: {
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 16,
    paddingVertical: 12,
  },
});
