export { MyReportsScreen as default } from '@/features/handover/MyReportsScreen';
