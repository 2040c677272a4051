import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Tìm khách hàng');
