import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Chỉ số kinh doanh');
