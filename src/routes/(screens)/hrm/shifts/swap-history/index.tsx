import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Lịch sử đổi ca');
