import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Kết quả phỏng vấn');
