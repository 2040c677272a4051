import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Tạo bộ việc sự kiện');
