export { HandoverInfoScreen as default } from '@/features/handover/HandoverInfoScreen';
