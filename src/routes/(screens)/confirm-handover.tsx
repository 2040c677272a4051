import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Xác nhận bàn giao tiền');
