import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Báo cáo công việc');
