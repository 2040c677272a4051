import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Duyệt ca');
