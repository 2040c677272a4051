import { RecordInterviewLiveScreen } from '@/features/hrm/recruitment/record/RecordInterviewLiveScreen';

export default function HrmRecruitRecordLiveRoute() {
  return <RecordInterviewLiveScreen />;
}
