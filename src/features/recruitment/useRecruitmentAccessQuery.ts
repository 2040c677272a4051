import { useHrmDetailQuery } from '@/services/hrm/hrmRequest';
import { getMyRecruitmentAccess } from './recruitmentApi';

export const recruitmentKeys = { access: ['hrm', 'recruitment', 'me-access'] };

/** What the person may do in recruitment. Until this is known, nothing leads them to the recruitment screens. */
export const useRecruitmentAccessQuery = () =>
  useHrmDetailQuery(recruitmentKeys.access, getMyRecruitmentAccess, { staleTime: 60_000 });
