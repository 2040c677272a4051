/*
 * Draws a small button that opens the choice of a person for a task, worded and marked as a change
 * if somebody is assigned already and as a first assignment if not.
 */
import { Pressable, StyleSheet } from 'react-native';
import { Icon } from '@/components/design';
import { NC, Text } from '@/components/vask';

type Props = { hasAssignee: boolean; onPress: () => void };

/**
 * The chip is 36 high, and hitSlop adds 6 above and below, which makes 48 to touch.
 */
export const TaskAssignButton = ({ hasAssignee, onPress }: Props) => (
  <Pressable
    testID="task-detail-assign"
    accessibilityRole="button"
    hitSlop={6}
    onPress={onPress}
    style={({ pressed }) => [styles.chip, pressed && styles.pressed]}
  >
    <Icon
      name={`solar:${hasAssignee ? 'refresh-circle' : 'user-check-rounded'}-bold-duotone`}
      size={18}
      color={NC.primary.dark}
    />
    <Text weight="bold" size={13} color={NC.primary.dark} numberOfLines={1}>
      {hasAssignee ? 'Đổi người' : 'Giao'}
    </Text>
  </Pressable>
);

/**
 * A radius of 18 is half the height, which rounds the ends fully; change both together.
 */
const styles = StyleSheet.create({
  chip: {
    height: 36,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 12,
    borderRadius: 18,
    backgroundColor: NC.primary.lighter,
  },
  pressed: { opacity: 0.7 },
});
