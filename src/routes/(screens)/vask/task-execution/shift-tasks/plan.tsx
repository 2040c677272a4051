import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Kế hoạch công việc');
