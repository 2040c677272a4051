/*
 * Draws a centred row with a people icon, a label and a downward arrow, and reports each press to
 * the caller. It keeps no expanded state, so the caller has to show the people and change or
 * remove the row itself.
 */
import { Pressable, StyleSheet } from 'react-native';
import { Icon } from '@/components/design';
import { Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { OC, OPS_BOX, OPS_TEXT } from './opsLooks';

type Props = { label: string; onPress: () => void; testID?: string };

/** A button that shows more people. */
export const OpsExpandRow = ({ label, onPress, testID }: Props) => (
  <Pressable
    testID={testID}
    accessibilityRole="button"
    onPress={onPress}
    style={({ pressed }) => [styles.row, pressed && hrmLayout.pressed]}
  >
    <Icon name="solar:users-group-rounded-bold-duotone" size={18} color={OC.grey.g600} />
    <Text weight="semibold" {...OPS_TEXT.small} color={OC.grey.g700} style={hrmLayout.shrink}>
      {label}
    </Text>
    <Icon name="solar:alt-arrow-down-bold-duotone" size={18} color={OC.grey.g500} />
  </Pressable>
);

/**
 * The minimum height keeps the row easy to press, and it can still grow when a long label wraps.
 */
const styles = StyleSheet.create({
  row: { ...OPS_BOX, ...hrmLayout.row, minHeight: 48, justifyContent: 'center', padding: 8, borderRadius: 12 },
});
