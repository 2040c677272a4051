import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Hồ sơ của tôi');
