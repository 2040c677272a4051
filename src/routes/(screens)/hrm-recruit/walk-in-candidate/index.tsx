export { WalkInCandidateScreen as default } from '@/features/recruitment/walkIn/WalkInCandidateScreen';
