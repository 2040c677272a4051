import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Nhân viên sắp nhận việc');
