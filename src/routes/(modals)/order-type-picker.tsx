import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Loại đơn');
