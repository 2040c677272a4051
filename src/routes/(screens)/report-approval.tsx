import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Duyệt báo cáo');
