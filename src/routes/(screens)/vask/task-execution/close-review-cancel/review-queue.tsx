import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Công việc chờ duyệt');
