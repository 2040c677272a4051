/*
 * Renders `RecordInterviewLiveScreen` without handing it props or route parameters.
 */
import { RecordInterviewLiveScreen } from '@/features/recruitment/record/RecordInterviewLiveScreen';

export default function HrmRecruitRecordLiveRoute() {
  return <RecordInterviewLiveScreen />;
}
