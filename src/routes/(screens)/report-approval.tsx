export { ReportApprovalScreen as default } from '@/features/webPages/ReportApprovalScreen';
