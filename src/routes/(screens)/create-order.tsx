import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Tạo đơn');
