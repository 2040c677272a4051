import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Ứng viên đã có hồ sơ');
