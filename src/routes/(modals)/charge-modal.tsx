import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Yêu cầu tính tiền');
