import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Thông tin bàn giao');
