import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Đơn chờ duyệt');
