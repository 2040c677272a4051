import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Tìm nhà hàng');
