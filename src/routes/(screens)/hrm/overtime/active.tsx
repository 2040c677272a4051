import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Đang tăng ca');
