import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Mẫu tuần');
