import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Tạo khách hàng');
