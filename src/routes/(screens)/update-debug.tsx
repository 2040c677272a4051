export { UpdateDebugScreen as default } from '@/features/appUpdate/UpdateDebugScreen';
