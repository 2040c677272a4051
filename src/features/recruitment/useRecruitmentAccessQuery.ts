import { useHrmDetailQuery } from '@/services/hrm/hrmRequest';
import { getMyRecruitmentAccess } from './recruitmentApi';

export const recruitmentKeys = { access: ['hrm', 'recruitment', 'me-access'] };

/** Until it says so, nobody sees a way to the recruitment screens. */
export const useRecruitmentAccessQuery = () =>
  useHrmDetailQuery(recruitmentKeys.access, getMyRecruitmentAccess, { staleTime: 60_000 });
