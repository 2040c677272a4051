import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Báo cáo tăng ca');
