export { VaskHubScreen as default } from '@/features/vask/hub/VaskHubScreen';
