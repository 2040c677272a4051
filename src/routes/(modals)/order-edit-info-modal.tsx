import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Sửa thông tin đơn');
