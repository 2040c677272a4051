import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Lịch phỏng vấn');
