/*
 * Draws the staff shortcuts as a wrapping row of tiles and opens a tile's route with `goHrm` when
 * it is pressed. The interview tile joins the end of the row once the recruitment access answer
 * contains its permission code.
 */
import { View } from 'react-native';
import { HrmQuickActionTile } from '@/components/hrm';
import { goHrm } from '@/components/layout/navigation';
import { useRecruitmentAccessQuery } from '@/features/recruitment/useRecruitmentAccessQuery';
import { hrmLayout } from '@/theme/hrmLayout';
import { HRM_PERMISSIONS } from '@/utils/permissions';
import { INTERVIEW_QUICK_ACTION, STAFF_QUICK_ACTIONS } from './homeTiles';

export function QuickActions() {
  const codes = useRecruitmentAccessQuery().data?.codes;
  // Undefined while the access query has no data, so the row starts without the interview tile.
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
