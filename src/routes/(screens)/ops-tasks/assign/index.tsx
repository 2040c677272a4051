import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Giao việc');
