import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Chấm công nhóm');
