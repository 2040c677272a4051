import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Thu tiền');
