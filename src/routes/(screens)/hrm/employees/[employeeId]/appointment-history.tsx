import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Lịch sử bổ nhiệm');
