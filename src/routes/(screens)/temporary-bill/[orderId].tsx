import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Hoá đơn tạm tính');
