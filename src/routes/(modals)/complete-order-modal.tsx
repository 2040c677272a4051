import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Hoàn thành đơn');
