import type { Href } from 'expo-router';
import { View } from 'react-native';
import { HrmQuickActionTile } from '@/components/hrm';
import type { HrmIconName } from '@/components/hrm/HrmIcon';
import { goHrm } from '@/components/layout/navigation';
import { hrmLayout } from '@/theme/hrmLayout';
import type { HrmTone } from '@/theme/hrmTones';
import { HRM_PERMISSIONS } from '@/utils/permissions';
import { PATH } from '@/utils/routePaths';
import { useRecruitmentAccessQuery } from '../recruitment/useRecruitmentAccessQuery';

type QuickAction = { title: string; icon: HrmIconName; tone: HrmTone; route: Href };

export const STAFF_QUICK_ACTIONS: readonly QuickAction[] = [
  { title: 'Xin nghỉ', icon: 'sunny-outline', tone: 'purple', route: PATH.HRM.LEAVE_CREATE },
  { title: 'Xin tăng ca', icon: 'trending-up-outline', tone: 'warning', route: PATH.HRM.OT_CREATE },
  { title: 'Đổi ca', icon: 'swap-horizontal-outline', tone: 'info', route: PATH.HRM.SHIFT_SWAP_CREATE },
  { title: 'Chỉnh công', icon: 'create-outline', tone: 'brand', route: PATH.HRM.CORRECTION_CREATE },
  { title: 'Lịch làm', icon: 'calendar-outline', tone: 'info', route: PATH.HRM.SHIFTS },
  { title: 'Đơn của tôi', icon: 'documents-outline', tone: 'neutral', route: PATH.HRM.MY_REQUESTS },
  { title: 'Quỹ tăng ca', icon: 'time-outline', tone: 'warning', route: PATH.HRM.OT_QUOTA },
];

export const INTERVIEW_QUICK_ACTION: QuickAction = {
  title: 'Phỏng vấn',
  icon: 'chatbubbles-outline',
  tone: 'info',
  route: PATH.HRM_RECRUIT.MY_INTERVIEWS,
};

export function QuickActions() {
  const codes = useRecruitmentAccessQuery().data?.codes;
  const holdsInterviews = codes?.includes(HRM_PERMISSIONS.RECRUITMENT_INTERVIEW);
  const actions = holdsInterviews ? [...STAFF_QUICK_ACTIONS, INTERVIEW_QUICK_ACTION] : STAFF_QUICK_ACTIONS;
  return (
    <View style={[hrmLayout.wrap, hrmLayout.inset]}>
      {actions.map(({ route, ...tile }) => (
        <HrmQuickActionTile key={tile.title} {...tile} onPress={() => goHrm(route)} />
      ))}
    </View>
  );
}
