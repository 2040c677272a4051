import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Sửa công thay nhân viên');
