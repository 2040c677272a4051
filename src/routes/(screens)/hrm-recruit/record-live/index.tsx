import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Ghi nhận phỏng vấn');
