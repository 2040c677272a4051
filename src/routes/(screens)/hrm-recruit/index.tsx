export { MyInterviewsLiveScreen as default } from '@/features/recruitment/list/MyInterviewsLiveScreen';
