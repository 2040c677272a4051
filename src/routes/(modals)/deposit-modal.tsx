import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Đặt cọc');
