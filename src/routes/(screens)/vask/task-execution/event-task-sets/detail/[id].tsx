import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Bộ việc sự kiện');
