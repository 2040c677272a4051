export { HandoverCashScreen as default } from '@/features/handover/HandoverCashScreen';
