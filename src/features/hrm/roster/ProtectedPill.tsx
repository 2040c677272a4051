import { Alert, Pressable } from 'react-native';
import { HrmStatusPill } from '@/components/hrm';
import { ROSTER_PROTECTED_HINT_DETAIL } from '../employees/employeeLabels';

/** Says that labour law protects somebody, and on a tap what that means for the plan. */
export const ProtectedPill = () => (
  <Pressable
    accessibilityRole="button"
    hitSlop={{ top: 12, bottom: 12, left: 4, right: 4 }}
    onPress={() => Alert.alert('Cần lưu ý khi xếp ca', ROSTER_PROTECTED_HINT_DETAIL)}
  >
    <HrmStatusPill tone="warning" icon="shield-checkmark-outline" label="Cần lưu ý" />
  </Pressable>
);
