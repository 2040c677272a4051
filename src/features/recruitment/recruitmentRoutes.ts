import { router } from 'expo-router';
import { goHrm } from '@/components/layout/navigation';
import { PATH, recordInterviewPath, withQuery } from '@/utils/routePaths';

export const goRecordLiveInterview = (id: string) => goHrm(recordInterviewPath(id));
/** Replaces the current screen, so that going back from the record screen skips it. */
export const replaceWithRecordLiveInterview = (id: string) => router.replace(recordInterviewPath(id));
export const goWalkInCandidate = () => goHrm(PATH.HRM_RECRUIT.WALK_IN_CANDIDATE);
export const goWalkInExisting = () => goHrm(PATH.HRM_RECRUIT.WALK_IN_EXISTING);

// In the demo

export const goRecordInterview = (id: string) => goHrm(withQuery(PATH.HRM_RECRUIT.RECORD, { id }));
export const goRecordWalkIn = (applicationId: string) =>
  goHrm(withQuery(PATH.HRM_RECRUIT.RECORD, { apply: applicationId }));
