import { Alert, Pressable } from 'react-native';
import { HrmStatusPill } from '@/components/hrm';
import { ROSTER_PROTECTED_HINT_DETAIL } from '../employees/employeeLabels';

/** Marks a person whom labour law specially protects. A tap explains what that means for their shifts. */
export const ProtectedPill = () => (
  <Pressable
    accessibilityRole="button"
    hitSlop={{ top: 12, bottom: 12, left: 4, right: 4 }}
    onPress={() => Alert.alert('Cần lưu ý khi xếp ca', ROSTER_PROTECTED_HINT_DETAIL)}
  >
    <HrmStatusPill tone="warning" icon="shield-checkmark-outline" label="Cần lưu ý" />
  </Pressable>
);
