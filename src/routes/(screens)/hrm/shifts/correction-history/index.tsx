import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Lịch sử sửa công');
