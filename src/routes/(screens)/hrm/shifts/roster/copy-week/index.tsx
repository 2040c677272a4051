import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Sao chép tuần');
