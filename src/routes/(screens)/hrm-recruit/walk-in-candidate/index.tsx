export { WalkInCandidateScreen as default } from '@/features/hrm/recruitment/walkIn/WalkInCandidateScreen';
