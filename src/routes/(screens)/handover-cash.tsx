import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Bàn giao tiền mặt');
