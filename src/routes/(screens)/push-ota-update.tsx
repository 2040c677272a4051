export { PushOtaUpdateScreen as default } from '@/features/kitchenUpdate/PushOtaUpdateScreen';
