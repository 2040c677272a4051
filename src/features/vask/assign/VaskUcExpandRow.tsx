/*
 * Draws a pressable row with a people icon and a down arrow. It keeps no open or closed state and
 * only calls `onPress`; it borrows the styles of the assignee rows, so changing those changes this
 * row too.
 */
import { Icon } from '@/components/design';
import { PressableView } from '@/components/hrm';
import { NC, Text } from '@/components/vask';
import { hrmLayout } from '@/theme/hrmLayout';
import { assigneeStyles } from './AssigneeRow';

export const VaskUcExpandRow = ({ label, onPress }: { label: string; onPress: () => void }) => (
  <PressableView onPress={onPress} style={assigneeStyles.row} pressedStyle={assigneeStyles.pressed}>
    <Icon name="solar:users-group-rounded-bold-duotone" size={18} color={NC.grey.g600} />
    <Text weight="semibold" size={14} color={NC.text.primary} style={hrmLayout.fill}>
      {label}
    </Text>
    <Icon name="solar:alt-arrow-down-bold-duotone" size={18} color={NC.grey.g500} />
  </PressableView>
);
