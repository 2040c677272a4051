export { ConfirmHandoverScreen as default } from '@/features/handover/ConfirmHandoverScreen';
