import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Lịch sử ca làm');
