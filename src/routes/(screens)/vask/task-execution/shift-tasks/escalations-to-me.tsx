export { EscalationsToMeScreen as default } from '@/features/vask/escalations/EscalationsToMeScreen';
