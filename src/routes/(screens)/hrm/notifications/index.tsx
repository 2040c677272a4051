import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Thông báo');
