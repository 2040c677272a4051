import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Số ngày phép');
