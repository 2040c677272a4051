export { MyInterviewsLiveScreen as default } from '@/features/hrm/recruitment/list/MyInterviewsLiveScreen';
