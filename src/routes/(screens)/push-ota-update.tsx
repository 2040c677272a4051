import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Cập nhật máy bếp');
