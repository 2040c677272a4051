import { hrmService } from '../hrmRequest';

/** What the signed-in person may do there; not a matter of the profile's permissions. */
export type RecruitmentAccess = { codes?: string[] | null };

const { getDetail } = hrmService('/hrm-recruitment/v1');

export const getMyRecruitmentAccess = () => getDetail<RecruitmentAccess>('/me/access');
