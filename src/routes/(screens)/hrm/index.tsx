export { HrmHubScreen as default } from '@/features/hrm/home/hub/HrmHubScreen';
