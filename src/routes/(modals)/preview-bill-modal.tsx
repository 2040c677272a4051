import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Xem trước hoá đơn');
